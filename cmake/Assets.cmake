# The game's contents, gathered in the folder `assets` beside its program. Each kind has a file of its own here
# that defines a target of its name and writes below ${HOUSE_ASSETS}.
set(HOUSE_ASSETS ${PROJECT_BINARY_DIR}/assets)
file(MAKE_DIRECTORY ${HOUSE_ASSETS})
add_custom_target(assets ALL)
foreach(kind Pictures Fonts Sounds Texts Seasons)
    include(${kind})
    string(TOLOWER ${kind} target)
    add_dependencies(assets ${target})
endforeach()

# What the game reads as it is written: linked, so that an edit shows at the next start.
foreach(folder layouts data clips)
    file(CREATE_LINK ${PROJECT_SOURCE_DIR}/assets/${folder} ${HOUSE_ASSETS}/${folder} SYMBOLIC)
endforeach()

# What the game's own backend publishes. Its texts and catalogues are those that the game ships.
file(MAKE_DIRECTORY ${HOUSE_ASSETS}/content/files)
file(CREATE_LINK ${HOUSE_ASSETS}/texts/Localizations ${HOUSE_ASSETS}/content/files/Localizations SYMBOLIC)
foreach(folder MailBox Offers Purchasing)
    file(CREATE_LINK ${PROJECT_SOURCE_DIR}/assets/data/${folder} ${HOUSE_ASSETS}/content/files/${folder} SYMBOLIC)
endforeach()
foreach(list leaderboards residents)
    file(CREATE_LINK ${PROJECT_SOURCE_DIR}/assets/data/Leaderboards/${list}.json ${HOUSE_ASSETS}/content/${list}.json SYMBOLIC)
endforeach()
file(CREATE_LINK ${HOUSE_ASSETS}/seasons ${HOUSE_ASSETS}/content/files/TechPass SYMBOLIC)
