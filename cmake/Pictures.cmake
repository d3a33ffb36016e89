# Draws the game's pictures with the kit in assets/kit and packs them into one file.

find_library(ZSTD zstd REQUIRED)
target_link_libraries(engine PRIVATE ${ZSTD})

# Takes from the engine only what writes the file, so that a change elsewhere doesn't pack the pictures anew.
add_executable(pack-pictures
    tools/pictures/main.cpp tools/pictures/Raster.cpp
    engine/draw/Picture.cpp engine/draw/PictureFile.cpp engine/draw/PictureWriter.cpp engine/values/Exception.cpp)
target_precompile_headers(pack-pictures REUSE_FROM precompiled)
target_include_directories(pack-pictures PRIVATE ${PROJECT_SOURCE_DIR})
target_link_libraries(pack-pictures PRIVATE PkgConfig::SDL ${SDL_IMAGE} ${ZSTD} Threads::Threads)
# Millions of pixels pass through it, also in a debug build.
target_compile_options(pack-pictures PRIVATE -O2)

file(GLOB kit CONFIGURE_DEPENDS assets/kit/*.py)
# These catalogues are drawn entry by entry. Only what looks different afterwards is rasterised anew.
list(APPEND kit assets/data/ComputerItems.json assets/data/InteriorItems.json assets/data/UpgradeResources.json)
set(drawings ${PROJECT_BINARY_DIR}/drawings)
add_custom_command(
    OUTPUT ${HOUSE_ASSETS}/pictures.pack
    # Debian's own Python is the one that has fonttools.
    COMMAND /usr/bin/python3 ${PROJECT_SOURCE_DIR}/assets/kit/make.py ${drawings}
    COMMAND pack-pictures ${drawings} ${HOUSE_ASSETS}/pictures.pack
    DEPENDS ${kit} pack-pictures
    COMMENT "Drawing and packing the pictures"
    VERBATIM)
add_custom_target(pictures DEPENDS ${HOUSE_ASSETS}/pictures.pack)

# Those that players can choose for their account come from the backend, and the game's own publishes them. Their numbers put
# them in order: the first is that of players who have chosen none.
set(avatars face-mina ava-tom ava-dora ava-soot ava-sana ava-olek ava-pigeon ava-llama ava-pip)
set(backgrounds back-plain back-roofs back-rays back-board back-tank back-paws back-paper)
foreach(kind avatars backgrounds)
    file(MAKE_DIRECTORY ${HOUSE_ASSETS}/content/${kind})
    set(number 0)
    foreach(picture IN LISTS ${kind})
        math(EXPR number "${number} + 1")
        set(published ${HOUSE_ASSETS}/content/${kind}/${number}-${picture})
        add_custom_command(
            OUTPUT ${published}
            COMMAND rsvg-convert --width=320 --output=${published} ${drawings}/${picture}.svg
            DEPENDS ${HOUSE_ASSETS}/pictures.pack
            VERBATIM)
        list(APPEND account_pictures ${published})
    endforeach()
endforeach()
add_custom_target(account-pictures DEPENDS ${account_pictures})
add_dependencies(assets account-pictures)
