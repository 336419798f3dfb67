#include "platform/host/shell/Host.h"
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Members.h"
#include "platform/host/suites/SuiteTable.h"

#include <cstdlib>
#include <list>

namespace platform::host {

namespace {

Host& host() { return Host::running(); }

struct BasicSuite : SPBasicSuite {
    static constexpr SuiteId id{"SP Basic Suite", {0, 0, 0, 0}};
};

Error acquireSuite(const char* name, std::int32_t version, const void** table) {
    if (!name || !table) return error::badArgument;
    SuiteTable* suite = findSuite(name);
    const bool offered = suite && version && suite->versionFor(host().build()) == version;
    if (!offered || suite->withheld) {
        if (offered && suite->withheld > 0) --suite->withheld;
        host().log.push_back({"refuse", name, version});
        return error::notOffered;
    }
    ++suite->held;
    host().log.push_back({"acquire", name, version});
    *table = suite->table();
    return error::none;
}

Error releaseSuite(const char* name, std::int32_t version) {
    if (!name) return error::badArgument;
    SuiteTable* suite = findSuite(name);
    if (!suite || !version || suite->versionFor(host().build()) != version) return error::notOffered;
    if (!suite->held) return error::objectGone;
    --suite->held;
    host().log.push_back({"release", name, version});
    return error::none;
}

// Access handles and iterators are known as long as the plug-in holds them.

struct Access : Handled<Access, SPAccessRef> {};
struct PluginIterator : Handled<PluginIterator, SPPluginListIteratorRef> {
    std::size_t next = 0;
};

template <class Object>
std::list<Object>& held() {
    static std::list<Object> held;
    return held;
}

template <class Object, class Handle>
Error giveBack(Handle handle) {
    Object* object = nullptr;
    if (const Error refused = Object::find(handle, object)) return refused;
    held<Object>().remove_if([object](const Object& candidate) { return &candidate == object; });
    return error::none;
}

Error acquirePlugin(SPPluginRef handle, SPAccessRef* access) {
    Plugin* plugin = nullptr;
    if (Plugin::find(handle, plugin)) return error::noSuchPlugin;
    if (!access) return error::badArgument;
    *access = held<Access>().emplace_back().handle();
    return error::none;
}

Error setupMessageData(SPPluginRef handle, SPMessageData* block) {
    Plugin* plugin = nullptr;
    if (Plugin::find(handle, plugin)) return error::noSuchPlugin;
    if (!block) return error::badArgument;
    *block = {kSPValidSPMessageData, handle, plugin->globals,
              static_cast<const SPBasicSuite*>(findSuite("SP Basic Suite")->table())};
    return error::none;
}

Error emptyMessageData(SPPluginRef handle, SPMessageData* block) {
    Plugin* plugin = nullptr;
    if (Plugin::find(handle, plugin)) return error::noSuchPlugin;
    if (!block) return error::badArgument;
    plugin->globals = block->globals;
    *block = {};
    return error::none;
}

Error sendMessage(SPPluginRef handle, const char* caller, const char* selector, void* message, Error* answer) {
    Plugin* plugin = nullptr;
    if (Plugin::find(handle, plugin)) return error::noSuchPlugin;
    if (!caller || !selector || !message) return error::badArgument;
    const Error result = host().plugins().send(*plugin, caller, selector, *static_cast<SPMessageData*>(message));
    if (answer) *answer = result;
    return error::none;
}

Error fileOfPlugin(SPPluginRef handle, SPPlatformFileReference* file) {
    Plugin* plugin = nullptr;
    if (Plugin::find(handle, plugin)) return error::noSuchPlugin;
    if (!file) return error::badArgument;
    *file = plugin->file.handle();
    return error::none;
}

Error newIterator(SPPluginListIteratorRef* iterator) {
    if (!iterator) return error::badArgument;
    *iterator = held<PluginIterator>().emplace_back().handle();
    return error::none;
}

Error nextPlugin(SPPluginListIteratorRef handle, SPPluginRef* plugin) {
    PluginIterator* iterator = nullptr;
    if (const Error refused = PluginIterator::find(handle, iterator)) return refused;
    if (!plugin) return error::badArgument;
    const std::deque<Plugin>& all = host().plugins().all;
    *plugin = iterator->next < all.size() ? all[iterator->next++].handle() : nullptr;
    return error::none;
}

// Folders, files, addresses, preferences

Error folderPath(AIFolderType type, ai::UnicodeString* path) {
    if (!path) return error::badArgument;
    constexpr std::pair<AIFolderType, const char*> others[] = {
        {1, "/Plug-ins"}, {7, "/Plug-ins/Extras"}, {19, "/Plug-ins/Added"}, {84, "/Plug-ins/Required"}};
    if (type == 106) {
        *path = ai::UnicodeString(host().toolsFolder());
        return error::none;
    }
    for (const auto& [other, folder] : others) {
        if (other != type) continue;
        *path = ai::UnicodeString(host().runFolder() + folder);
        return error::none;
    }
    return error::notFound;
}

Error fromPlatformFile(SPPlatformFileReference handle, ai::UnicodeString* path) {
    PlatformFile* file = nullptr;
    if (const Error refused = PlatformFile::find(handle, file)) return refused;
    if (!path) return error::badArgument;
    *path = ai::UnicodeString(file->path);
    return error::none;
}

Error fileName(const ai::UnicodeString* path, ai::UnicodeString* name) {
    if (!path || !name) return error::badArgument;
    *name = ai::UnicodeString(path->units().substr(path->units().rfind(u'/') + 1));
    return error::none;
}

Error browserAvailable(AIBoolean* available) {
    if (!available) return error::badArgument;
    *available = host().settings().browser;
    return error::none;
}

Error openAddress(const char* address) {
    if (!address) return error::badArgument;
    if (!host().settings().browser) return error::notOffered;
    host().opened.emplace_back(address);
    return error::none;
}

const std::string* preference(const char* prefix, const char* suffix) {
    const auto& stored = host().settings().preferences;
    const auto found = stored.find(std::string(prefix) + "/" + suffix);
    return found == stored.end() ? nullptr : &found->second;
}

Error realPreference(const char* prefix, const char* suffix, double* value) {
    if (!prefix || !suffix || !value) return error::badArgument;
    if (const std::string* stored = preference(prefix, suffix)) *value = std::atof(stored->c_str());
    return error::none;
}

Error textPreference(const char* prefix, const char* suffix, ai::UnicodeString* value) {
    if (!prefix || !suffix || !value) return error::badArgument;
    if (const std::string* stored = preference(prefix, suffix)) *value = ai::UnicodeString(*stored);
    return error::none;
}

}  // namespace

void bindPluginSuites() {
    SuiteBinding<BasicSuite> basic;
    basic.bind<&BasicSuite::acquireSuite, acquireSuite>("acquireSuite");
    basic.bind<&BasicSuite::releaseSuite, releaseSuite>("releaseSuite");

    SuiteBinding<SPAccessSuite> access;
    access.bind<&SPAccessSuite::acquirePlugin, acquirePlugin>("acquirePlugin");
    access.bind<&SPAccessSuite::releasePlugin, giveBack<Access, SPAccessRef>>("releasePlugin");

    SuiteBinding<SPBlocksSuite>{};
    SuiteBinding<SPSuitesSuite>{};
    SuiteBinding<AITagSuite>{};

    SuiteBinding<SPInterfaceSuite> interface;
    interface.bind<&SPInterfaceSuite::setupMessageData, setupMessageData>("setupMessageData");
    interface.bind<&SPInterfaceSuite::emptyMessageData, emptyMessageData>("emptyMessageData");
    interface.bind<&SPInterfaceSuite::sendMessage, sendMessage>("sendMessage");

    SuiteBinding<SPPluginsSuite> plugins;
    plugins.bind<&SPPluginsSuite::file, fileOfPlugin>("file");
    plugins.bind<&SPPluginsSuite::name, Get<&Plugin::name>{}>("name");
    plugins.bind<&SPPluginsSuite::setName, Set<&Plugin::name>{}>("setName");
    plugins.bind<&SPPluginsSuite::started, Get<&Plugin::started>{}>("started");
    plugins.bind<&SPPluginsSuite::broken, Get<&Plugin::broken>{}>("broken");
    plugins.bind<&SPPluginsSuite::newIterator, newIterator>("newIterator");
    plugins.bind<&SPPluginsSuite::nextPlugin, nextPlugin>("nextPlugin");
    plugins.bind<&SPPluginsSuite::deleteIterator, giveBack<PluginIterator, SPPluginListIteratorRef>>("deleteIterator");

    SuiteBinding<AIPluginSuite> options;
    options.bind<&AIPluginSuite::options, Get<&Plugin::options>{}>("options");
    options.bind<&AIPluginSuite::setOptions, Set<&Plugin::options>{}>("setOptions");

    SuiteBinding<AIFoldersSuite> folders;
    folders.bind<&AIFoldersSuite::folderPath, folderPath>("folderPath");

    SuiteBinding<AIFilePathSuite> paths;
    paths.bind<&AIFilePathSuite::fromPlatformFile, fromPlatformFile>("fromPlatformFile");
    paths.bind<&AIFilePathSuite::fileName, fileName>("fileName");

    SuiteBinding<AIURLSuite> addresses;
    addresses.bind<&AIURLSuite::browserAvailable, browserAvailable>("browserAvailable");
    addresses.bind<&AIURLSuite::open, openAddress>("open");

    SuiteBinding<AIPreferenceSuite> preferences;
    preferences.bind<&AIPreferenceSuite::real, realPreference>("real");
    preferences.bind<&AIPreferenceSuite::text, textPreference>("text");
}

}  // namespace platform::host
