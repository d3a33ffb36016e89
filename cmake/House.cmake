# How the libraries, programs, tests and benchmarks of this house are declared.

# The standard library's own stable sort calls what it has deprecated.
add_compile_options(-Wno-deprecated-declarations)
add_compile_options(-pthread -Wall -Wextra -Werror -Wno-unused-parameter -ffp-contract=off -ffile-prefix-map=${PROJECT_SOURCE_DIR}/= -Xclang -fno-pch-timestamp)
add_compile_options($<$<CONFIG:Debug>:-O1>)
# Leaving out what keeps its usual value is the point of naming fields.
add_compile_options(-Wno-missing-designated-field-initializers)
add_link_options(-fuse-ld=mold)
if(HOUSE_SANITIZE)
    # A finding ends the program, so that a test can't pass over it. The standard library's own checks come with it.
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer -D_GLIBCXX_ASSERTIONS)
    add_link_options(-fsanitize=address,undefined)
endif()

# One precompiled header of outside headers serves every target. It is named so that ccache can leave out where the checkout
# lies: another one then compiles only what differs.
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)
set(CMAKE_CXX_COMPILE_OPTIONS_CREATE_PCH -Xclang -emit-pch -include <PCH_HEADER> -x c++-header)
# By its usual name the compiler would take the old one for the header when it makes the next, also one that was left from before. By
# this one ccache still knows what it is: by any other, what was compiled with the old one would be taken for new.
set(CMAKE_PCH_EXTENSION .pth)
file(REMOVE ${PROJECT_BINARY_DIR}/CMakeFiles/precompiled.dir/cmake_pch.hxx.pch)
add_library(precompiled STATIC ${PROJECT_SOURCE_DIR}/cmake/precompiled.cpp)
# It remembers where its files lie, and the checkout that made it for the cache may be long gone: so it looks from where it is used.
target_compile_options(precompiled PRIVATE -working-directory=/proc/self/cwd)
# That path is a link, and after a link ".." leads elsewhere. So the header is copied to where none is needed; else each build would miss
# it and begin from the start.
configure_file(cmake/precompiled.h precompiled/precompiled.h COPYONLY)
target_include_directories(precompiled PRIVATE ${PROJECT_BINARY_DIR}/precompiled)
target_precompile_headers(precompiled PRIVATE <precompiled.h>)
# It also remembers how long the system's headers were. So ccache must know it by these as they are, not by what the preprocessor leaves
# of them: else, once an update of the system is taken back, the one from between would come back.
set_property(TARGET precompiled PROPERTY CXX_COMPILER_LAUNCHER env CCACHE_DEPEND=1 ${CMAKE_CXX_COMPILER_LAUNCHER})

# house_library(NAME [USES libraries…] [OUTSIDE outside libraries…]): the sources below the folder NAME, but for those in
# NAME/main/. Headers are included as "NAME/Header.h".
function(house_library name)
    cmake_parse_arguments(PARSE_ARGV 1 ARG "" "" "USES;OUTSIDE")
    set(doors ${PROJECT_BINARY_DIR}/include/${name})
    file(MAKE_DIRECTORY ${doors})
    file(CREATE_LINK ${PROJECT_SOURCE_DIR}/${name} ${doors}/${name} SYMBOLIC)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/${name}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/${name}/main/")
    add_library(${name} STATIC ${sources})
    target_precompile_headers(${name} REUSE_FROM precompiled)
    target_include_directories(${name} PUBLIC ${doors})
    target_link_libraries(${name} PUBLIC ${ARG_USES} PRIVATE ${ARG_OUTSIDE})
endfunction()

# house_program(NAME FROM folder USES libraries…)
function(house_program name)
    cmake_parse_arguments(PARSE_ARGV 1 ARG "" "FROM" "USES")
    file(GLOB sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/${ARG_FROM}/*.cpp)
    add_executable(${name} ${sources})
    target_precompile_headers(${name} REUSE_FROM precompiled)
    target_link_libraries(${name} PRIVATE ${ARG_USES})
    if(CMAKE_BUILD_TYPE STREQUAL RelWithDebInfo)
        # Players needn't carry what only debuggers read. These find it in the file beside the program.
        add_custom_command(TARGET ${name} POST_BUILD
            COMMAND ${CMAKE_OBJCOPY} --only-keep-debug ${name} ${name}.debug
            COMMAND ${CMAKE_OBJCOPY} --strip-all --add-gnu-debuglink=${name}.debug ${name}
            VERBATIM)
    endif()
endfunction()

# One test program for each folder below tests/, named and linked as the library that it tests.
function(house_tests)
    find_package(GTest REQUIRED)
    # From here tests read files of the project that are no assets.
    file(CREATE_LINK ${PROJECT_SOURCE_DIR} ${PROJECT_BINARY_DIR}/source SYMBOLIC)
    file(GLOB folders CONFIGURE_DEPENDS LIST_DIRECTORIES true ${PROJECT_SOURCE_DIR}/tests/*)
    foreach(folder ${folders})
        get_filename_component(library ${folder} NAME)
        file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
        if(NOT IS_DIRECTORY ${folder} OR NOT sources)
            continue()
        endif()
        set(uses ${library})
        if(NOT TARGET ${library})
            set(uses startup)
        endif()
        add_executable(test-${library} ${sources})
        target_precompile_headers(test-${library} REUSE_FROM precompiled)
        target_include_directories(test-${library} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
        target_link_libraries(test-${library} PRIVATE ${uses} GTest::gmock GTest::gtest GTest::gtest_main)
        add_dependencies(test-${library} assets)
        add_test(NAME ${library} COMMAND test-${library} --gtest_brief=1)
        set_tests_properties(${library} PROPERTIES TIMEOUT 600)
    endforeach()
endfunction()

# One program a file in bench/.
function(house_benchmarks)
    find_package(benchmark REQUIRED)
    file(GLOB sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/bench/*.cpp)
    foreach(source ${sources})
        get_filename_component(name ${source} NAME_WE)
        add_executable(bench-${name} ${source})
        target_precompile_headers(bench-${name} REUSE_FROM precompiled)
        # They may use what helps the tests.
        target_include_directories(bench-${name} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
        target_link_libraries(bench-${name} PRIVATE startup benchmark::benchmark)
        add_dependencies(bench-${name} assets)
    endforeach()
endfunction()
