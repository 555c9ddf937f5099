# `cmake --install` gives a game that finds its data from wherever the prefix is put.

install(TARGETS trifold DESTINATION bin)
install(DIRECTORY ${CMAKE_BINARY_DIR}/data/resources ${CMAKE_BINARY_DIR}/data/streaming DESTINATION share/trifold)
install(FILES CREDITS.md DESTINATION share/doc/trifold)
# The typeface and the colour icons may only be passed on together with these notices.
install(FILES packaging/licences/fluent-emoji-flat.txt DESTINATION share/doc/trifold/licences)
install(FILES /usr/share/doc/fonts-lxgw-wenkai/copyright DESTINATION share/doc/trifold/licences RENAME lxgw-wenkai.txt)
install(FILES packaging/trifold.desktop DESTINATION share/applications)

# The desktop's icon is the window's, taken out of its bundle.
install(CODE "set(build \"${CMAKE_BINARY_DIR}\")")
install(CODE [[
    set(mod "${build}/data/streaming/mods/native")
    file(READ "${mod}/packpath.json" assets)
    string(JSON bundle GET "${assets}" appIcon.png)
    file(ARCHIVE_EXTRACT INPUT "${mod}/assetsBundles/${bundle}" DESTINATION "${build}" PATTERNS appIcon.png)
]])
install(FILES ${CMAKE_BINARY_DIR}/appIcon.png DESTINATION share/icons/hicolor/256x256/apps RENAME trifold.png)
