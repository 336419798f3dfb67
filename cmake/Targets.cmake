# A static library of all sources below its folders, but for those of programs. Sources are found again when files come
# or go.
function(draftovo_library name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" "" "FOLDERS;USES")
    list(TRANSFORM arg_FOLDERS APPEND "/*.cpp" OUTPUT_VARIABLE patterns)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${patterns})
    list(FILTER sources EXCLUDE REGEX "/program/")
    if(sources)
        add_library(${name} STATIC ${sources})
        target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR})
        target_link_libraries(${name} PUBLIC ${arg_USES})
    else()
        add_library(${name} INTERFACE)
        target_include_directories(${name} INTERFACE ${PROJECT_SOURCE_DIR})
    endif()
endfunction()

# Makes the text files of a folder part of a library: string views in NAMESPACE, named after the files.
function(draftovo_embed library folder namespace)
    set(source ${CMAKE_CURRENT_BINARY_DIR}/${library}_embedded.cpp)
    set(content "#include <string_view>\n\nusing namespace std::literals;\n\nnamespace ${namespace} {\n")
    file(GLOB files CONFIGURE_DEPENDS ${folder}/*.txt)
    foreach(file ${files})
        set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${file})
        get_filename_component(name ${file} NAME_WE)
        file(READ ${file} text)
        string(APPEND content "extern const std::string_view ${name} = R\"~~(${text})~~\"sv;\n")
    endforeach()
    file(GENERATE OUTPUT ${source} CONTENT "${content}}\n")
    set_source_files_properties(${source} PROPERTIES GENERATED ON COMPILE_OPTIONS -Wno-overlength-strings)
    target_sources(${library} PRIVATE ${source})
endfunction()

# The unit tests of one folder below tests/, as one program.
function(draftovo_tests name folder)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
    if(sources)
        add_executable(${name} ${sources})
        target_link_libraries(${name} PRIVATE ${ARGN} GTest::gtest_main GTest::gmock)
        gtest_discover_tests(${name} DISCOVERY_MODE PRE_TEST TEST_PREFIX "${name}: ")
    endif()
endfunction()

# Where product/resources draws the pictures, unless another build has drawn them.
set(DRAFTOVO_PICTURES "" CACHE PATH "The pictures of another build")
set(picture_folder ${PROJECT_BINARY_DIR}/product/resources/PNGI)
if(DRAFTOVO_PICTURES)
    set(picture_folder ${DRAFTOVO_PICTURES})
endif()

# A plug-in as the host loads it: a bundle folder with the library and its pictures. It shows PluginMain alone, and
# finds the system's services in the running program.
function(draftovo_module name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" "" "SOURCES;USES")
    set(bundle ${CMAKE_CURRENT_BINARY_DIR}/${name})
    add_library(${name} MODULE ${arg_SOURCES})
    target_link_libraries(${name} PRIVATE ${arg_USES})
    target_link_options(${name} PRIVATE -Wl,--version-script=${PROJECT_SOURCE_DIR}/cmake/exports.map)
    set_target_properties(${name} PROPERTIES PREFIX "" LIBRARY_OUTPUT_DIRECTORY ${bundle}
        LINK_DEPENDS ${PROJECT_SOURCE_DIR}/cmake/exports.map)
    add_custom_command(OUTPUT ${name}.pictures
        COMMAND ${CMAKE_COMMAND} -E rm -rf ${bundle}/PNGI
        COMMAND ${CMAKE_COMMAND} -E copy_directory ${picture_folder} ${bundle}/PNGI
        COMMAND ${CMAKE_COMMAND} -E touch ${name}.pictures
        DEPENDS pictures ${picture_folder}.made
        COMMENT "Copying the pictures into ${name}")
    add_custom_target(${name}-pictures DEPENDS ${name}.pictures)
    add_dependencies(${name} ${name}-pictures)
endfunction()
