# The season passes of years ahead, made by a rule into ${HOUSE_ASSETS}/seasons.
set(passes ${HOUSE_ASSETS}/seasons/tech_pass.json)
add_custom_command(
    OUTPUT ${passes}
    COMMAND /usr/bin/python3 ${PROJECT_SOURCE_DIR}/tools/seasons/make.py ${passes}
    DEPENDS tools/seasons/make.py
    COMMENT "Planning the seasons"
    VERBATIM)
add_custom_target(seasons DEPENDS ${passes})
