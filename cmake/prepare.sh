# Sourced by ./play and ./test: installs the packages that are missing and configures a preset.
# prepare PRESET

missing_packages() {
    local package
    while read -r package; do
        dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || echo "$package"
    done < packages.txt
}

prepare() {
    local missing
    missing=$(missing_packages)
    if [ -n "$missing" ]; then
        echo "Installing what is missing:" $missing
        local root=""
        [ "$(id -u)" = 0 ] || root=sudo
        $root apt-get update -qq
        # shellcheck disable=SC2086
        DEBIAN_FRONTEND=noninteractive $root apt-get install -y -qq --no-install-recommends $missing > /dev/null
    fi
    [ -f "build/$1/build.ninja" ] || cmake --preset "$1" > /dev/null
}
