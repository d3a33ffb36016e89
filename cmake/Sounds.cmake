# The sounds: a program of ours plays them all into ${HOUSE_ASSETS}/sounds, anew when one of its sources changes.
file(GLOB sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/sounds/*.cpp)
add_executable(make-sounds ${sources})
# It works for seconds, so it is always optimised, and never watched by the sanitizers.
target_compile_options(make-sounds PRIVATE -O2 -fno-sanitize=all)
target_link_libraries(make-sounds PRIVATE PkgConfig::VORBIS)

set(played ${PROJECT_BINARY_DIR}/sounds.played)
add_custom_command(
    OUTPUT ${played}
    COMMAND ${CMAKE_COMMAND} -E rm -rf ${HOUSE_ASSETS}/sounds
    COMMAND make-sounds ${HOUSE_ASSETS}/sounds
    COMMAND ${CMAKE_COMMAND} -E touch ${played}
    DEPENDS make-sounds
    COMMENT "Playing the sounds"
    VERBATIM)
add_custom_target(sounds DEPENDS ${played})
