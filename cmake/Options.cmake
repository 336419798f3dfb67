add_compile_options(-Wall -Wextra -Wpedantic)
# Warnings are errors for the compilers that CI uses. Newer ones know other warnings, which stop nobody's build.
if("${CMAKE_CXX_COMPILER_ID} ${CMAKE_CXX_COMPILER_VERSION}" MATCHES "^(GNU 12|GNU 14|Clang 14)\\.")
    add_compile_options(-Werror)
endif()
if(CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
    # False alarms of g++ 12 on std::string, std::vector, std::variant and std::function in optimised builds.
    add_compile_options(-Wno-restrict -Wno-array-bounds -Wno-stringop-overflow -Wno-stringop-overread -Wno-free-nonheap-object)
    add_compile_options($<$<OR:$<CONFIG:Release>,$<BOOL:${DRAFTOVO_SANITIZE}>>:-Wno-maybe-uninitialized>)
endif()

if(DRAFTOVO_SANITIZE)
    # Reports need no more than the lines, and full debugging information takes gigabytes.
    add_compile_options(-O1 -g1 -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
    # The assertions of the standard library name a fault, such as the first element of an empty vector, in plain words.
    add_compile_definitions(_GLIBCXX_ASSERTIONS)
endif()

if(DRAFTOVO_FUZZ)
    add_compile_options(-fsanitize=fuzzer-no-link)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()
