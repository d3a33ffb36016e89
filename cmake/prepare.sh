# Sourced by ./play and ./test: installs the packages that are missing, configures a preset and builds it.
# prepare PRESET; build PRESET [TARGETS]

missing_packages() {
    local package
    while read -r package; do
        dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || echo "$package"
    done < packages.txt
}

install_missing() {
    local missing root=""
    missing=$(missing_packages | xargs)
    [ -n "$missing" ] || return 0
    if [ "$(id -u)" != 0 ]; then
        root=sudo
        if ! command -v sudo > /dev/null; then
            echo "Please run this as root first, as there is no sudo here:" \
                "apt-get update && apt-get install -y --no-install-recommends $missing"
            return 1
        fi
    fi
    echo "Installing what is missing: $missing"
    # A source that fails needn't be one that is needed here.
    packages update || true
    # shellcheck disable=SC2086
    packages install -y --no-install-recommends $missing
}

# Runs apt-get, as `root`. A system that has just started often updates itself: that is waited for.
packages() {
    local said waits=""
    until said=$($root env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 > /dev/null); do
        [[ $said == *"Could not get lock"* ]] || { echo "$said" && return 1; }
        [ -n "$waits" ] || echo "Waiting for another program that installs packages"
        waits=yes
        sleep 2
    done
}

# alone PRESET COMMAND: runs it when nobody else works in the preset's folder any more, where two would write the same files. The lock is
# this shell's: what it starts and leaves behind doesn't keep it. Where there are no locks it goes on without.
alone() {
    local folder=build/$1
    shift
    mkdir -p "$folder"
    {
        flock --nonblock 9 2> /dev/null || [ $? != 1 ] || { echo "Waiting for another build in this folder" && flock 9; }
        "$@" 9>&-
    } 9< "$folder"
}

prepare() { alone "$1" configure "$1"; }

configure() {
    install_missing
    local folder=build/$1 header=build/$1/CMakeFiles/precompiled.dir/cmake_pch.hxx.pth
    if [ ! -f "$folder/build.ninja" ]; then
        cmake --preset "$1" > /dev/null
    elif [ ! "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2> /dev/null)" -ef . ]; then
        # It was made for another folder: this one has been moved or copied since.
        cmake --fresh --preset "$1" > /dev/null
    fi
    # An update of the system leaves headers that are new here but were written long ago, which ninja takes for unchanged.
    if [ -f "$header" ] && [ -n "$(find /usr/include /usr/lib/llvm-19/lib/clang -newercm "$header" -print -quit)" ]; then
        rm "$header"
    fi
}

build() {
    local preset=$1
    shift
    alone "$preset" ninja -C "build/$preset" "$@" | sed -u '/^ninja: /d; /Re-checking globbed/d'
}
