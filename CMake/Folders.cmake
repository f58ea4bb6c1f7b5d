# Every file is found by itself: a new feature is a new folder and nothing else.

get_target_property(moc Qt6::moc LOCATION)
get_target_property(rcc Qt6::rcc LOCATION)
find_file(qml_macros QtQmlIntegration/qqmlintegration.h PATH_SUFFIXES qt6 REQUIRED)

# Compiles each folder below these roots as one file, which spares most of the compiler's time. Programs
# (main.cpp) are left out.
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

# Packs files into `name`.rcc beside the programs, so that a changed picture compiles and links nothing.
# Each entry is "path in the resources=file".
function(add_resources name)
    foreach(entry ${ARGN})
        string(REGEX MATCH "^([^=]*)=(.*)$" _ ${entry})
        string(APPEND list "<file alias=\"${CMAKE_MATCH_1}\">${CMAKE_MATCH_2}</file>\n")
        list(APPEND files ${CMAKE_MATCH_2})
    endforeach()
    file(CONFIGURE OUTPUT ${name}.qrc CONTENT "<RCC><qresource>\n${list}</qresource></RCC>\n")
    # A running game keeps the old file.
    add_custom_command(OUTPUT ${name}.rcc DEPENDS ${CMAKE_BINARY_DIR}/${name}.qrc ${files}
        COMMAND ${rcc} --binary --no-compress ${name}.qrc -o ${name}.new
        COMMAND ${CMAKE_COMMAND} -E rename ${name}.new ${name}.rcc VERBATIM)
    add_custom_target(${name} DEPENDS ${name}.rcc)
endfunction()

# The QML module `Game`, in which files are named without their folders, the assets and the configuration.
function(add_game_resources name)
    file(GLOB_RECURSE scenes CONFIGURE_DEPENDS Engine/*.qml Features/*.qml Scenes/*.qml)
    set(qmldir "module Game\n")
    foreach(scene ${scenes})
        cmake_path(GET scene STEM type)
        if(type IN_LIST types)
            message(FATAL_ERROR "There are two files called ${type}.qml")
        endif()
        list(APPEND types ${type})
        file(STRINGS ${scene} is_singleton LIMIT_COUNT 1 REGEX "^pragma Singleton")
        if(is_singleton)
            string(APPEND qmldir "singleton ")
        endif()
        string(APPEND qmldir "${type} 1.0 ${type}.qml\n")
        list(APPEND entries Game/${type}.qml=${scene})
    endforeach()
    file(CONFIGURE OUTPUT qmldir CONTENT "${qmldir}")
    file(GLOB_RECURSE assets RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS Assets/*.svg Assets/*.ogg)
    list(APPEND assets configuration.ini)
    list(TRANSFORM assets REPLACE "^.+$" "\\0=${CMAKE_SOURCE_DIR}/\\0")
    add_resources(${name} Game/qmldir=${CMAKE_BINARY_DIR}/qmldir ${entries} ${assets})
endfunction()
