# The texts: each feature writes its own in all languages side by side; the game reads a file a language.
file(GLOB written CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/assets/texts/*.json)
set(joined ${HOUSE_ASSETS}/texts/Localizations)
# In older build folders this is a link to the texts as they are written, among which the joined ones would land.
if(IS_SYMLINK ${HOUSE_ASSETS}/texts)
    file(REMOVE ${HOUSE_ASSETS}/texts)
endif()
add_custom_command(
    OUTPUT ${joined}/Languages.json
    COMMAND /usr/bin/python3 ${PROJECT_SOURCE_DIR}/tools/texts/join.py ${PROJECT_SOURCE_DIR}/assets/texts ${joined}
    DEPENDS ${written} tools/texts/join.py
    COMMENT "Joining the texts"
    VERBATIM)
add_custom_target(texts DEPENDS ${joined}/Languages.json)
