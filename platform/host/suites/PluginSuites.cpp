/*
 * Registers the tables through which a plug-in gets other suites, exchanges messages with
 * plug-ins, walks the list of them and asks for folders, file names and addresses. A plug-in
 * passes a name and version to acquireSuite, calls through the table it receives and gives it back
 * with releaseSuite; both find the suite in the shared suiteTables() and note what happened in the
 * host's log. Access handles and plug-in iterators live in one static list per type, from handOut
 * until takeBack. Binding has to come before the first request, since a suite that is not
 * registered cannot be found.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/MemberCalls.h"

#include <cstdlib>
#include <list>

namespace platform::host {

namespace {

// Derives from the plain table to give it the id that SuiteBinding reads from its Suite type.
struct BasicSuite : SPBasicSuite {
    static constexpr SuiteId id{"SP Basic Suite", {0, 0, 0, 0}};
};

/// Null when the running host does not offer the suite in that version.
SuiteTable* offered(const char* name, std::int32_t version) {
    // Version 0 matches nothing, so a suite for which versionFor gives 0 on the running build
    // cannot be had by asking for 0.
    for (SuiteTable& suite : suiteTables())
        if (version && suite.name() == name && suite.versionFor(host().build()) == version) return &suite;
    return nullptr;
}

// Writes the table pointer only when the request is granted; a refused one leaves the caller's
// pointer as it was.
Error acquireSuite(const char* name, std::int32_t version, const void** table) {
    if (!name || !table) return error::badArgument;
    SuiteTable* suite = offered(name, version);
    if (!suite || suite->withheld) {
        // Counts down positive values only. With withheld at 2, two requests are refused and the
        // third is granted; -1 is never changed and so refuses for ever.
        if (suite && suite->withheld > 0) --suite->withheld;
        host().log.push_back({"refuse", name, version});
        return error::notOffered;
    }
    ++suite->held;
    host().log.push_back({"acquire", name, version});
    *table = suite->table();
    return error::none;
}

// The lookup is the same as for acquiring, so the version must match too. With nothing held the
// answer is objectGone, which keeps the count from falling below zero.
Error releaseSuite(const char* name, std::int32_t version) {
    if (!name) return error::badArgument;
    SuiteTable* suite = offered(name, version);
    if (!suite) return error::notOffered;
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

// One list per object type, made on first use. A list leaves its other elements where they are
// when one is added or removed, which takeBack needs because it compares addresses.
template <class Object>
std::list<Object>& held() {
    static std::list<Object> held;
    return held;
}

// The null check comes first, so that a refused call leaves no object in the list that nobody
// could give back.
template <class Object, class Handle>
Error handOut(Handle* handle) {
    if (!handle) return error::badArgument;
    *handle = held<Object>().emplace_back().handle();
    return error::none;
}

// Finds the object by its address and destroys it. The caller's reference is dangling afterwards
// and must not be used again.
template <class Object>
void takeBack(Object& object) {
    held<Object>().remove_if([&object](const Object& candidate) { return &candidate == &object; });
}

// The end of the list is a null plug-in with no error. With two plug-ins the third call gives
// null, and so do later ones, as next stays at 2. Because next is an index, a plug-in appended
// meanwhile is still reached.
Error nextPlugin(PluginIterator& iterator, SPPluginRef* plugin) {
    if (!plugin) return error::badArgument;
    const std::deque<Plugin>& all = host().plugins().all;
    *plugin = iterator.next < all.size() ? all[iterator.next++].handle() : nullptr;
    return error::none;
}

Error fileOf(Plugin& plugin, SPPlatformFileReference* file) {
    if (!file) return error::badArgument;
    *file = plugin.file.handle();
    return error::none;
}

Error setupMessageData(Plugin& plugin, SPMessageData* block) {
    if (!block) return error::badArgument;
    *block = host().plugins().blockFor(plugin);
    return error::none;
}

Error emptyMessageData(Plugin& plugin, SPMessageData* block) {
    if (!block) return error::badArgument;
    // The globals are saved before the block is cleared; the other way round the plug-in would be
    // left with the cleared value.
    plugin.globals = block->globals;
    *block = {};
    return error::none;
}

// Keeps two results apart: the returned code says whether the message could be sent at all, while
// the receiver's own code goes to answer. A failing receiver therefore still gives none here, and
// its code is lost when answer is null.
Error sendMessage(Plugin& plugin, const char* caller, const char* selector, void* message, Error* answer) {
    if (!caller || !selector || !message) return error::badArgument;
    const Error result = host().plugins().send(plugin, caller, selector, *static_cast<SPMessageData*>(message));
    if (answer) *answer = result;
    return error::none;
}

// The bindings are locals, but the tables they fill and the entries they add to suiteTables() are
// static and stay after this returns.
void bindPlugins() {
    SuiteBinding<BasicSuite> basic;
    basic.bind<&BasicSuite::acquireSuite, acquireSuite>("acquireSuite");
    basic.bind<&BasicSuite::releaseSuite, releaseSuite>("releaseSuite");

    SuiteBinding<SPAccessSuite> access;
    // The plug-in is looked up but not remembered: an Access has no field for it.
    access.bind<&SPAccessSuite::acquirePlugin,
                ByPlugin<[](Plugin&, SPAccessRef* handle) { return handOut<Access>(handle); }>{}>("acquirePlugin");
    access.bind<&SPAccessSuite::releasePlugin, Ask<Access, takeBack<Access>>{}>("releasePlugin");

    SuiteBinding<SPInterfaceSuite> interface;
    interface.bind<&SPInterfaceSuite::setupMessageData, ByPlugin<setupMessageData>{}>("setupMessageData");
    interface.bind<&SPInterfaceSuite::emptyMessageData, ByPlugin<emptyMessageData>{}>("emptyMessageData");
    interface.bind<&SPInterfaceSuite::sendMessage, ByPlugin<sendMessage>{}>("sendMessage");

    SuiteBinding<SPPluginsSuite> plugins;
    plugins.bind<&SPPluginsSuite::file, ByPlugin<fileOf>{}>("file");
    plugins.bind<&SPPluginsSuite::name, Get<&Plugin::name>{}>("name");
    plugins.bind<&SPPluginsSuite::setName, Set<&Plugin::name>{}>("setName");
    plugins.bind<&SPPluginsSuite::started, Get<&Plugin::started>{}>("started");
    plugins.bind<&SPPluginsSuite::broken, Get<&Plugin::broken>{}>("broken");
    // Both template arguments are spelled out, because bind takes the function as a template
    // argument and nothing there would let Handle be deduced.
    plugins.bind<&SPPluginsSuite::newIterator, handOut<PluginIterator, SPPluginListIteratorRef>>("newIterator");
    plugins.bind<&SPPluginsSuite::nextPlugin, Ask<PluginIterator, nextPlugin>{}>("nextPlugin");
    plugins.bind<&SPPluginsSuite::deleteIterator, Ask<PluginIterator, takeBack<PluginIterator>>{}>("deleteIterator");

    SuiteBinding<AIPluginSuite> options;
    options.bind<&AIPluginSuite::options, Get<&Plugin::options>{}>("options");
    options.bind<&AIPluginSuite::setOptions, Set<&Plugin::options>{}>("setOptions");

    // Granted; nothing of them is called.
    SuiteBinding<SPBlocksSuite>{};
    SuiteBinding<SPSuitesSuite>{};
    SuiteBinding<AITagSuite>{};
}

// Folders, files, addresses, preferences

Error folderPath(AIFolderType type, ai::UnicodeString* path) {
    // Places below the run folder: type 7 gives runFolder() followed by "/Plug-ins/Extras". Type
    // 106 is not in the table, as it has a folder of its own.
    constexpr std::pair<AIFolderType, const char*> others[] = {
        {1, "/Plug-ins"}, {7, "/Plug-ins/Extras"}, {19, "/Plug-ins/Added"}, {84, "/Plug-ins/Required"}};
    if (!path) return error::badArgument;
    std::string folder = type == 106 ? host().toolsFolder() : std::string();
    for (const auto& [other, place] : others)
        if (other == type) folder = host().runFolder() + place;
    // An unknown type ends here, and so does type 106 when toolsFolder() is empty; the caller's
    // path is then untouched.
    if (folder.empty()) return error::notFound;
    *path = ai::UnicodeString(folder);
    return error::none;
}

// Takes what follows the last slash: "a/b.ai" gives "b.ai" and "a/" gives an empty name. Without a
// slash rfind returns npos, which plus 1 wraps to 0, so the whole text is the name.
Error fileName(const ai::UnicodeString* path, ai::UnicodeString* name) {
    if (!path || !name) return error::badArgument;
    *name = ai::UnicodeString(path->units().substr(path->units().rfind(u'/') + 1));
    return error::none;
}

// Nothing is launched; the address is appended to the host's opened list. The setting tested here
// is the one browserAvailable reports, so the two answers agree.
Error openAddress(const char* address) {
    if (!address) return error::badArgument;
    if (!host().settings().browser) return error::notOffered;
    host().opened.emplace_back(address);
    return error::none;
}

void bindFiles() {
    SuiteBinding<AIFoldersSuite> folders;
    folders.bind<&AIFoldersSuite::folderPath, folderPath>("folderPath");

    SuiteBinding<AIFilePathSuite> paths;
    paths.bind<&AIFilePathSuite::fromPlatformFile,
               Read<PlatformFile, [](PlatformFile& file) { return ai::UnicodeString(file.path); }>{}>(
        "fromPlatformFile");
    paths.bind<&AIFilePathSuite::fileName, fileName>("fileName");

    SuiteBinding<AIURLSuite> addresses;
    addresses.bind<&AIURLSuite::browserAvailable, Tell<[] { return host().settings().browser; }>{}>("browserAvailable");
    addresses.bind<&AIURLSuite::open, openAddress>("open");

    // Constructing the binding is enough to register the suite; no operation is bound to it.
    const SuiteBinding<AIPreferenceSuite> preferences;
}

}  // namespace

// Meant to run once: a second call would add all these suites to suiteTables() again.
void bindPluginSuites() {
    bindPlugins();
    bindFiles();
}

}  // namespace platform::host
