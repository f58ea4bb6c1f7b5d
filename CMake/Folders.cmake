# Functions that find and build all files in a folder. New files don't have to be listed in CMake, but a new feature must be listed in
# `AllFeature.cpp`.
#
# `qt_add_qml_module` isn't used because it registers all QML types in one large file, which must be compiled again after a change to almost
# any header. Here, each folder registers its own types.

get_target_property(moc Qt6::moc LOCATION)
get_target_property(rcc Qt6::rcc LOCATION)
get_target_property(registrar Qt6::qmltyperegistrar LOCATION)
get_target_property(qmlcachegen Qt6::qmlcachegen LOCATION)
find_file(qml_macros QtQmlIntegration/qqmlintegration.h PATH_SUFFIXES qt6 REQUIRED)
find_path(metatypes qt6core_none_metatypes.json HINTS ${Qt6_DIR}/../.. PATH_SUFFIXES metatypes qt6/metatypes REQUIRED)

# Adds all C++ files in the given folders to `target`, except for `main.cpp`. Each folder is compiled as one file, which saves most of the
# compile time.
function(add_folders target)
    foreach(root ${ARGN})
        file(GLOB_RECURSE found RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS ${root}/*.cpp ${root}/*.h)
        list(APPEND files ${found})
    endforeach()
    list(FILTER files EXCLUDE REGEX "/main\\.cpp$")
    foreach(file ${files})
        cmake_path(GET file PARENT_PATH folder)
        string(REPLACE / . unit ${folder})
        list(APPEND units ${unit})
        list(APPEND files_of_${unit} ${file})
    endforeach()
    list(REMOVE_DUPLICATES units)
    foreach(unit ${units})
        set(output ${CMAKE_BINARY_DIR}/units/${unit}.cpp)
        add_custom_command(OUTPUT ${output} DEPENDS CMake/write-unit ${files_of_${unit}}
            COMMAND CMake/write-unit ${moc} ${qml_macros} ${output} ${files_of_${unit}}
            WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMENT "Gathering ${unit}" VERBATIM)
        target_sources(${target} PRIVATE ${output})
    endforeach()
    file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/units)
endfunction()

# Describes the QML types of `target` for editors and qmllint, in the module `Game` in build/qml.
function(describe_qml_types target)
    get_target_property(units ${target} SOURCES)
    list(TRANSFORM units REPLACE "cpp$" json OUTPUT_VARIABLE descriptions)
    add_custom_command(OUTPUT qml/Game/game.qmltypes DEPENDS ${units}
        COMMAND ${registrar} --import-name Game --major-version 1 --generate-qmltypes qml/Game/game.qmltypes -o /dev/null
            --foreign-types ${metatypes}/qt6core_none_metatypes.json,${metatypes}/qt6quick_none_metatypes.json ${descriptions} VERBATIM)
    add_custom_target(qmltypes DEPENDS qml/Game/game.qmltypes)
    add_dependencies(${target} qmltypes)
endfunction()

# Packs files into `name`.rcc in the folder of the programs. After a change to an image, nothing has to be compiled or linked. Each argument
# is "path in the resources=file".
function(add_resources name)
    foreach(entry ${ARGN})
        string(REGEX MATCH "^([^=]*)=(.*)$" _ ${entry})
        string(APPEND list "<file alias=\"${CMAKE_MATCH_1}\">${CMAKE_MATCH_2}</file>\n")
        list(APPEND files ${CMAKE_MATCH_2})
    endforeach()
    string(REPLACE "&" "&amp;" list "${list}")
    file(CONFIGURE OUTPUT ${name}.qrc CONTENT "<RCC><qresource>\n${list}</qresource></RCC>\n")
    # A running application continues to use the old file, as the new one is written under another name first.
    add_custom_command(OUTPUT ${name}.rcc DEPENDS ${CMAKE_BINARY_DIR}/${name}.qrc ${files}
        COMMAND ${rcc} --binary --no-compress ${name}.qrc -o ${name}.new
        COMMAND ${CMAKE_COMMAND} -E rename ${name}.new ${name}.rcc VERBATIM)
    add_custom_target(${name} DEPENDS ${name}.rcc)
endfunction()

# Packs the QML files, the assets and the configuration into `name`.rcc. All QML files are in the module `Game`, without their folders.
# They are also compiled into the folder `scenes`, under the names that Qt expects for its cache.
function(add_game_resources name)
    file(GLOB_RECURSE scenes CONFIGURE_DEPENDS Engine/*.qml Features/*.qml Scenes/*.qml)
    set(qmldir "module Game\n")
    # The same list for editors and qmllint, with the paths of the sources. See `describe_qml_types`.
    set(qmldir_of_sources "module Game\ndepends QtQuick\ntypeinfo game.qmltypes\n")
    foreach(scene ${scenes})
        cmake_path(GET scene STEM type)
        if(type IN_LIST types)
            message(FATAL_ERROR "There are two files called ${type}.qml")
        endif()
        list(APPEND types ${type})
        file(STRINGS ${scene} singleton LIMIT_COUNT 1 REGEX "^pragma Singleton")
        string(REPLACE "pragma Singleton" "singleton " singleton "${singleton}")
        string(APPEND qmldir "${singleton}${type} 1.0 ${type}.qml\n")
        file(RELATIVE_PATH source ${CMAKE_BINARY_DIR}/qml/Game ${scene})
        string(APPEND qmldir_of_sources "${singleton}${type} 1.0 ${source}\n")
        list(APPEND entries Game/${type}.qml=${scene})
        string(SHA1 hash :/Game/${type}.qml)
        set(compiled scenes/${hash}.qmlc)
        add_custom_command(OUTPUT ${compiled} DEPENDS ${scene} ${qmlcachegen}
            COMMAND ${qmlcachegen} --only-bytecode ${scene} -o ${compiled} COMMENT "Compiling ${type}.qml" VERBATIM)
        list(APPEND all_compiled ${compiled})
    endforeach()
    add_custom_target(compiled_scenes DEPENDS ${all_compiled})
    file(CONFIGURE OUTPUT qmldir CONTENT "${qmldir}")
    file(CONFIGURE OUTPUT qml/Game/qmldir CONTENT "${qmldir_of_sources}")
    file(GLOB_RECURSE assets RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS Assets/*.svg Assets/*.ogg)
    list(APPEND assets configuration.ini)
    list(TRANSFORM assets REPLACE "^.+$" "\\0=${CMAKE_SOURCE_DIR}/\\0")
    add_resources(${name} Game/qmldir=${CMAKE_BINARY_DIR}/qmldir ${entries} ${assets})
    add_dependencies(${name} compiled_scenes)
endfunction()
