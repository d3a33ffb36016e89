# The letters of the game: Inter, the icons, and Noto Sans for the scripts that Inter lacks. All come from Debian packages.
set(font_folder /usr/share/fonts)
set(font_files truetype/materialdesignicons-webfont/materialdesignicons-webfont.ttf truetype/noto/NotoSansSymbols2-Regular.ttf)
foreach(weight Medium SemiBold Bold ExtraBold)
    list(APPEND font_files opentype/inter/Inter-${weight}.otf opentype/inter/InterDisplay-${weight}.otf)
endforeach()
foreach(weight Regular Bold)
    foreach(script "" Arabic Hebrew Devanagari Thai Symbols)
        list(APPEND font_files truetype/noto/NotoSans${script}-${weight}.ttf)
    endforeach()
endforeach()

set(fonts)
foreach(file ${font_files})
    get_filename_component(name ${file} NAME)
    set(font ${HOUSE_ASSETS}/fonts/${name})
    add_custom_command(
        OUTPUT ${font}
        COMMAND ${CMAKE_COMMAND} -E copy ${font_folder}/${file} ${font}
        DEPENDS ${font_folder}/${file}
        VERBATIM)
    list(APPEND fonts ${font})
endforeach()
add_custom_target(fonts DEPENDS ${fonts})
