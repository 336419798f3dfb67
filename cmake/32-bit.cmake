# Builds 32-bit programs with Debian's i386 libraries, beside those of the machine's own architecture.
set(CMAKE_SYSTEM_NAME Linux)
set(CMAKE_SYSTEM_PROCESSOR i386)
set(CMAKE_CXX_COMPILER g++)
set(CMAKE_CXX_FLAGS_INIT "-m32 -msse2 -mfpmath=sse")
set(CMAKE_LIBRARY_ARCHITECTURE i386-linux-gnu)

set(libraries /usr/lib/i386-linux-gnu)
execute_process(COMMAND /lib/ld-linux.so.2 --version RESULT_VARIABLE refused OUTPUT_QUIET ERROR_QUIET)
if(refused)
    set(CMAKE_CROSSCOMPILING_EMULATOR qemu-i386)
endif()

# Descriptions that are the same for both architectures are taken from the machine's own.
execute_process(COMMAND g++ -print-multiarch OUTPUT_VARIABLE own OUTPUT_STRIP_TRAILING_WHITESPACE)
set(ENV{PKG_CONFIG_LIBDIR} ${libraries}/pkgconfig:/usr/share/pkgconfig:/usr/lib/${own}/pkgconfig)
# The headers of Duktape can be installed for one architecture only.
set(pkgcfg_lib_DUKTAPE_duktape ${libraries}/libduktape.so.207 CACHE FILEPATH "")
