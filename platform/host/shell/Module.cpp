/*
 * Loads a plug-in's library with dlopen and keeps its entry point for as long as the object lives.
 * A bundle folder is first turned into the library inside it; a missing path, library or symbol
 * ends in a HostFault.
 */
#include "platform/host/shell/Module.h"

#include "platform/host/shell/HostRecords.h"
#include "platform/interface/system/Files.h"

#include <filesystem>

#include <dlfcn.h>
#include <unistd.h>

namespace platform::host {

namespace {

namespace fs = std::filesystem;

fs::path libraryIn(const fs::path& bundle) {
    const fs::path library = bundleExecutable(bundle);
    if (library.empty()) throw HostFault("No library in " + bundle.string());
    return library;
}

/// Statics must be new after a restart: a library that did not really go is loaded from a copy.
void* open(const fs::path& library) {
    // RTLD_NOLOAD only asks whether the library is still in the process. A hit adds a reference,
    // which the dlclose below gives back.
    void* loaded = dlopen(library.c_str(), RTLD_NOW | RTLD_NOLOAD);
    if (!loaded) return dlopen(library.c_str(), RTLD_NOW | RTLD_LOCAL);
    dlclose(loaded);
    static int copies = 0;
    // The counter gives each copy a new path, such as name-812-1 and then name-812-2, so dlopen
    // can't answer with an image it already holds.
    const fs::path copy = fs::temp_directory_path() /
                          (library.stem().string() + "-" + std::to_string(getpid()) + "-" + std::to_string(++copies));
    fs::copy_file(library, copy, fs::copy_options::overwrite_existing);
    loaded = dlopen(copy.c_str(), RTLD_NOW | RTLD_LOCAL);
    fs::remove(copy);
    return loaded;
}

}  // namespace

Module::Module(const std::string& path) {
    if (!fs::exists(path)) throw HostFault("There is no module " + path);
    const fs::path library = fs::absolute(fs::is_directory(path) ? libraryIn(path) : fs::path(path));
    bundle_ = library.parent_path().string();
    library_ = open(library);
    if (!library_) throw HostFault(dlerror());
    main_ = reinterpret_cast<PluginMainFunction>(dlsym(library_, "PluginMain"));
    if (main_) return;
    // The destructor doesn't run for an object whose constructor throws, so the library is closed
    // here.
    dlclose(library_);
    throw HostFault(library.string() + " exports no PluginMain");
}

Module::~Module() {
    if (library_) dlclose(library_);
}

}  // namespace platform::host
