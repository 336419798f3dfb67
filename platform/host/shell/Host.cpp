/*
 * Plays the application around one plug-in: it loads the plug-in, sends it messages, acts as the
 * user and reports what was left behind. The constructor prepares the suites, services, clock and
 * session, which `start` needs. Events run through turns_, and those of tools, mouse and menus go
 * through unlessModal, which drops them during a modal run. `quit` closes the documents, sends the
 * last messages and lets `unload` count leaks and open a new session, so that the host can start
 * again. Suites, services and desktop are shared by the process, so one host runs at a time.
 */
#include "platform/host/shell/Host.h"

#include "platform/host/file/DocumentFile.h"
#include "platform/host/shell/Module.h"
#include "platform/host/shell/commands/Commands.h"
#include "platform/host/suites/Bindings.h"
#include "platform/host/text/Font.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/adm/DialogManager.h"
#include "platform/macos/Keys.h"
#include "platform/macos/RunLoop.h"
#include "platform/macos/Services.h"
#include "platform/macos/Threads.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iterator>

#include <stdlib.h>

namespace platform::host {

namespace {

namespace fs = std::filesystem;

// Set by the constructor and cleared by the destructor. Members write host::running, because plain
// `running` would find the member function.
Host* running = nullptr;

std::string makeFolder() {
    // mkdtemp replaces the six X in place, so the string must be writable and holds the real path
    // afterwards.
    std::string path = (fs::temp_directory_path() / "host-XXXXXX").string();
    if (!mkdtemp(path.data())) throw HostFault("No folder for this run");
    return path;
}

/// The number that ends the module's name, "Module17" for example.
int buildOf(const fs::path& bundle) {
    const std::string name = bundle.stem().string();
    // A name that ends in none of 15 to 18 counts as 18.
    for (int build = 15; build <= 18; ++build)
        if (name.ends_with(std::to_string(build))) return build;
    return 18;
}

/// A modal run serves its own window alone: what the user does in the document, the tools and the menus is dropped.
void unlessModal(Turns& turns, const std::function<void()>& action, GesturePart part = GesturePart::none) {
    // A dropped action is not kept for later; it does not run once the modal run ends.
    if (!desktop().modal()) turns.run(action, part);
}

void renewSuites() {
    bindAllSuites();
    for (SuiteTable& suite : suiteTables()) {
        suite.held = suite.withheld = 0;
        // Assigning just the name puts everything else back to its defaults, so counts and armed
        // failures of an earlier host do not carry over.
        for (BoundOperation& operation : suite.operations()) operation = {operation.name};
    }
    // Failures::enter refuses the calls of a suite that is not held, so this one starts out as
    // held. suitesHeld leaves it out for the same reason.
    findSuite("SP Basic Suite")->held = 1;
}

AIRealPoint toDocument(double x, double y) { return {x, -y}; }

bool isSame(const fs::path& one, const fs::path& other) {
    // With the error code, a file that does not exist gives false instead of an exception.
    std::error_code unknown;
    return fs::equivalent(one, other, unknown);
}

std::string read(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

}  // namespace

Host& Host::running() { return *host::running; }
bool Host::isRunning() { return host::running != nullptr; }

Host::Host(HostSettings settings) : settings_(std::move(settings)), folder_(makeFolder()) {
    // Throwing here leaves the other host in place: the destructor does not run for an object
    // whose constructor failed.
    if (host::running) throw HostFault("A host is running already");
    host::running = this;
    // The default lies inside the run's own folder and is deleted with it, while a folder that the
    // caller names elsewhere remains.
    if (settings_.preferencesFolder.empty()) settings_.preferencesFolder = folder_ + "/Preferences";
    fs::create_directories(settings_.preferencesFolder);
    renewSuites();
    loans().clear();
    macos::renewServices();
    macos::renewWeb();
    macos::clock().start();
    macos::threads().start();
    macos::services().preferencesFolder = settings_.preferencesFolder;
    macos::services().trashFolder = folder_ + "/Trash";
    for (const std::string& font : settings_.fonts) addFont(font);
    // The session must exist before applySettings, which writes to its workspace.
    openSession();
    applySettings();
}

Host::~Host() {
    // `quit` can throw, for instance over suites still held, and an exception leaving a destructor
    // would end the process. Callers who want to see the fault call `quit` themselves first.
    try {
        quit();
    } catch (...) {
    }
    // The session goes while Host::running() still answers.
    session_.reset();
    macos::clock().stop();
    host::running = nullptr;
    std::error_code ignored;
    fs::remove_all(folder_, ignored);
}

void Host::openSession() {
    session_ = std::make_unique<Session>(*this);
    session_->contexts.onStepChange = [this] { turns_.changeStep(); };
    session_->workspace.reuseHandles = settings_.reuseDocumentHandles;
    macos::runLoop().open();
}

void Host::applySettings() {
    macos::Services& services = macos::services();
    services.active = settings_.active;
    services.keyboard = settings_.keyboard;
    services.pasteboard = settings_.pasteboard;
    workspace().reuseHandles = settings_.reuseDocumentHandles;
}

void Host::set(const HostSettings& wanted) {
    const HostSettings before = std::exchange(settings_, wanted);
    // The build and the preferences folder are settled for the life of the host, so the wanted
    // values are overwritten with the earlier ones.
    settings_.build = before.build;
    settings_.preferencesFolder = before.preferencesFolder;
    // Fonts are compared by number alone. With two before and three wanted, just the third is
    // added; changing or removing an earlier entry has no effect.
    for (std::size_t i = before.fonts.size(); i < wanted.fonts.size(); ++i) addFont(wanted.fonts[i]);
    applySettings();
    turns_.run([&] {
        // The notifications follow applySettings, so the plug-in already finds the new state when
        // it hears of the change.
        if (before.active != wanted.active)
            turns_.notify(wanted.active ? "AI Application Activated Notifier" : "AI Application Deactivated Notifier");
        if (before.theme != wanted.theme && build() > 15) turns_.notify("AI UI Brightness Changed Notifier");
    });
}

// The run

void Host::start(PluginMainFunction main, const std::string& bundle) {
    // Kept for `restart`, which has no module to load again in this case.
    linked_ = main;
    bundle_ = bundle.empty() ? folder_ + "/Tools/Linked.aip" : fs::absolute(bundle).string();
    fs::create_directories(bundle_);
    begin(main);
}

void Host::start(const std::string& path) {
    module_ = std::make_unique<Module>(path);
    bundle_ = module_->bundle();
    begin(module_->main());
}

void Host::begin(PluginMainFunction main) {
    // A build of 0 means that none was set, and the bundle's name decides. The result stays in the
    // settings, so a restart keeps it.
    if (!settings_.build) settings_.build = buildOf(bundle_);
    if (!settings_.version[0]) settings_.version[0] = settings_.build;
    plugins().load(main, bundle_);
    // Set before the first message, so that `quit` still sends the closing messages if one of
    // these fails.
    started_ = true;
    SPMessageData block;
    // Load and Startup are separate turns but share one block, so what the plug-in stores there at
    // Load is still there at Startup. Shutdown and Unload share one in the same way.
    turns_.run([&] { plugins().send(plugins().ours(), "SP Access", "Load", block); });
    turns_.run([&] { plugins().send(plugins().ours(), "SP Interface", "Startup", block); });
    plugins().ours().started = true;
    turns_.run([&] { panels().restore(preferencesFolder()); });
    notify("AI Application Started Notifier");
}

void Host::quit() {
    // A second call does nothing, which lets the destructor call this after an explicit `quit`.
    if (!std::exchange(started_, false)) return;
    // Whatever goes wrong, the plug-in hears that it ends.
    std::exception_ptr fault;
    // A failing step does not stop the later ones. The first fault is kept and thrown at the end;
    // later ones are dropped.
    const auto attempt = [&fault](const std::function<void()>& step) {
        try {
            step();
        } catch (...) {
            if (!fault) fault = std::current_exception();
        }
    };
    SPMessageData block;
    // The plug-in hides its panels when it hears that the host ends.
    panels().remember(preferencesFolder());
    attempt([&] { notify("AI Application Shutdown Notifier"); });
    while (document()) attempt([&] { close(*document()); });
    attempt([&] { turns_.run([&] { plugins().send(plugins().ours(), "SP Interface", "Shutdown", block); }); });
    attempt([&] { turns_.run([&] { plugins().send(plugins().ours(), "SP Access", "Unload", block); }); });
    // Unloading comes last, so that what the plug-in released during Shutdown and Unload is not
    // counted as a leak.
    attempt([&] { unload(); });
    if (fault) std::rethrow_exception(fault);
}

void Host::unload() {
    leaks.clear();
    // Taken now because the counts are reset further down, while the fault at the end still needs
    // the names.
    const std::vector<std::string> suites = suitesHeld();
    for (const std::string& suite : suites) leaks.push_back("suite: " + suite);
    for (const auto& [kind, count] : references()) leaks.push_back(kind + ": " + std::to_string(count));
    // Stopping and counting are one step here, as they are for the key monitors, transfers and
    // delayed calls below.
    if (const std::size_t monitors = macos::stopKeyboardMonitors())
        leaks.push_back("keyboard monitors: " + std::to_string(monitors));
    if (const std::size_t monitors = std::exchange(desktop().keyMonitors, {}).size())
        leaks.push_back("key monitors: " + std::to_string(monitors));
    if (const std::size_t transfers = macos::web().abort()) leaks.push_back("transfers: " + std::to_string(transfers));
    if (const std::size_t calls = macos::runLoop().close()) leaks.push_back("delayed calls: " + std::to_string(calls));
    // Threads that still run would execute code that is gone if the module were unloaded, so it
    // stays in memory.
    if (const std::size_t threads = macos::threads().remaining()) {
        leaks.push_back("threads: " + std::to_string(threads));
        if (module_) module_->keepLoaded();
    }
    const std::vector<std::string> faults = std::exchange(macos::services().faults, {});
    // Noted faults count for a loaded module alone, and not after failures were forced, since the
    // plug-in may then have been led into them.
    const bool isFaulty = module_ && !faults.empty() && !failures_.forced();
    // The dialogs and the old session go before the module, so whatever they still hold from the
    // plug-in is destroyed while its code is loaded.
    dialogManager().clear();
    openSession();
    module_.reset();
    loans().clear();
    // The comparison gives 1 for the basic suite and 0 for the others, the same state that
    // renewSuites sets.
    for (SuiteTable& suite : suiteTables()) suite.held = suite.name() == "SP Basic Suite";
    // Thrown after all the clearing, so even a faulty run leaves the host ready for another start.
    if (isFaulty) throw HostFault("The plug-in has noted a fault: " + faults.front());
    if (!suites.empty() && !failures_.forced())
        throw HostFault("Suites still held at unload: " + std::to_string(suites.size()) + ", first " + suites.front());
}

void Host::restart() {
    // Inside an event the plug-in's own code may still be on the stack, and `quit` would unload
    // it.
    if (turns_.running()) throw HostFault("The host cannot restart in the middle of an event");
    // Noted before `quit`, which resets module_. bundle_ and linked_ survive it and say what to
    // start again.
    const bool module = module_ != nullptr;
    quit();
    if (module)
        start(bundle_);
    else
        start(linked_, bundle_);
}

// Documents

Document& Host::needDocument() const {
    if (!document()) throw HostFault("No document is open", error::noDocument);
    return *document();
}

Document& Host::newDocument(double width, double height, const std::string& title) {
    Document* made = nullptr;
    turns_.run([&] {
        auto document = std::make_unique<Document>(width, height);
        document->title = title;
        made = &addDocument(std::move(document), "AI Command Notifier: After New");
    });
    return *made;
}

Document& Host::open(const std::string& file) {
    Document* opened = nullptr;
    turns_.run([&] {
        opened = openFile(file);
        if (!opened) throw HostFault("Cannot open " + file);
    });
    return *opened;
}

void Host::save(Document& document, const std::string& file) {
    turns_.run([&] {
        // An empty file name means the document's own file, and the fault then names the document
        // by its title.
        if (const Error refused = saveFile(document, file))
            throw HostFault("Cannot save " + (file.empty() ? document.title : file), refused);
    });
}

void Host::close(Document& document) {
    turns_.run([&] { closeDocument(document); });
}

void Host::makeCurrent(Document& document) {
    turns_.run([&] { workspace().activate(document); });
}

Document& Host::addDocument(std::unique_ptr<Document> document, const std::string& command) {
    Document& added = workspace().add(std::move(document));
    turns_.notify("AI Document Opened Notifier");
    turns_.notify(command);
    return added;
}

// A file that is already open is brought to the front rather than read twice, and no notification
// of opening is sent. Files are compared on disk, so another spelling of the path or a link finds
// the same document.
Document* Host::openFile(const std::string& file) {
    for (Document* document : documents()) {
        if (document->file.empty() || !isSame(document->file, file)) continue;
        workspace().activate(*document);
        return document;
    }
    std::unique_ptr<Document> read = openDocument(file);
    if (!read) return nullptr;
    // The absolute path stays right if the working directory changes later.
    read->file = fs::absolute(file).string();
    return &addDocument(std::move(read), "AI Command Notifier: After Open");
}

Error Host::saveFile(Document& document, const std::string& file) {
    const std::string path = file.empty() ? document.file : fs::absolute(file).string();
    // A document without a file has nowhere to go, which counts as cancelled.
    if (path.empty()) return error::cancelled;
    // The file and the modified mark change after a successful save alone, so a refused one leaves
    // the document as it was.
    if (const Error refused = saveDocument(document, path)) return refused;
    document.file = path;
    document.setModified(false);
    return error::none;
}

void Host::closeDocument(Document& document) {
    // A handle, because the current document may be the one that closes. With A current and B
    // closing, B becomes current for the notification, and afterwards A is found and activated
    // again. If A itself closes, the search fails and the workspace's choice stands.
    const AIDocumentHandle before = this->document()->handle();
    workspace().activate(document);
    // Sent before the close, while the document is still there and current.
    turns_.sendNotification("AI Document About To Close Notifier");
    workspace().close(document);
    // One closed behind the current one leaves that current.
    if (Document* current = nullptr; Document::find(before, current) == error::none) workspace().activate(*current);
    turns_.notify("AI Document Closed Notifier");
}

// Without a document the call is refused but not counted; the count covers changes tried outside
// an active context.
Error Host::mayChange() {
    if (!document()) return error::noDocument;
    if (contexts().mayChange()) return error::none;
    contexts().countRefusal();
    return error::noContext;
}

// Tools and mouse

std::vector<ToolEntry> Host::tools() {
    std::vector<ToolEntry> entries;
    for (const Tool* tool : toolbox().inPaletteOrder())
        entries.push_back({tool->title, tool->name, tool->tip, tool->number, tool->toolset});
    return entries;
}

void Host::chooseTool(const std::string& title) {
    const std::vector<Tool*> tools = toolbox().inPaletteOrder();
    const auto found = std::ranges::find(tools, title, &Tool::title);
    // The search lies outside unlessModal, so a wrong title is reported even during a modal run,
    // when a right one would be dropped.
    if (found == tools.end()) throw HostFault("There is no tool \"" + title + "\"", error::notFound);
    unlessModal(turns_, [&] { mouse().choose(**found); });
}

void Host::chooseTool(int number) {
    const std::vector<Tool*> tools = toolbox().inPaletteOrder();
    const auto found = std::ranges::find(tools, number, &Tool::number);
    if (found == tools.end()) throw HostFault("There is no tool " + std::to_string(number), error::notFound);
    unlessModal(turns_, [&] { mouse().choose(**found); });
}

void Host::press(double x, double y, std::uint16_t keys) {
    needDocument();
    // A press while the button is already down does not begin another gesture.
    const GesturePart part = mouse().down() ? GesturePart::none : GesturePart::press;
    unlessModal(
        turns_, [&] { mouse().press(toDocument(x, y), keys); }, part);
}

void Host::drag(double x, double y, std::uint16_t keys, int steps) {
    needDocument();
    // The start is read once, and each step is measured from there. Four steps from 0 to 10 give
    // 2.5, 5, 7.5 and 10, and std::lerp yields exactly the end at the last one.
    const AIRealPoint from = mouse().position(), to = toDocument(x, y);
    for (int step = 1; step <= steps; ++step) {
        const double part = static_cast<double>(step) / steps;
        const AIRealPoint point{std::lerp(from.h, to.h, part), std::lerp(from.v, to.v, part)};
        unlessModal(turns_, [&] { mouse().move(point, keys); });
    }
}

void Host::release(std::uint16_t keys) {
    // The press was or would have been dropped in a modal run, so the release is dropped too
    // instead of being reported as a fault.
    if (desktop().modal()) return;
    if (!mouse().down()) throw HostFault("The mouse button is not down");
    turns_.run([&] { mouse().release(keys); }, GesturePart::release);
}

void Host::release(double x, double y, std::uint16_t keys) {
    const AIRealPoint there = toDocument(x, y);
    // The exact comparison avoids a further move when the mouse is already there.
    if (there.h != mouse().position().h || there.v != mouse().position().v) drag(x, y, keys);
    release(keys);
}

void Host::click(double x, double y, std::uint16_t keys) {
    press(x, y, keys);
    release(keys);
}

void Host::track(double x, double y, std::uint16_t keys) { drag(x, y, keys); }

void Host::toolOptions() {
    unlessModal(turns_, [&] { mouse().tell("AI Edit Options"); });
}

void Host::diameter(int direction) {
    // Tools without this option hear nothing of the diameter keys.
    if (!(toolbox().selected->options & kToolChangesDiameter)) return;
    unlessModal(turns_,
                [&] { mouse().tell(direction > 0 ? "AI Increase Diameter" : "AI Decrease Diameter", 0, false); });
}

void Host::suspend(const std::string& key) {
    // Every name but "command" counts as the spacebar.
    const bool command = key == "command";
    notify(command ? "AI Tool Suspended by Cmd Key Notifier" : "AI Tool Suspended by Spacebar Notifier");
}

void Host::resume(const std::string& key) {
    const bool command = key == "command";
    notify(command ? "AI Tool Resumed by Cmd Key Notifier" : "AI Tool Resumed by Spacebar Notifier");
}

// Presses the modifiers that are not down yet, then the key, holds them for a while and lets them
// go in the same order. Every press and release is a turn of its own.
void Host::key(const std::string& name, std::uint16_t keys, double hold) {
    const int usage = macos::keyUsage(name);
    if (!usage) throw HostFault("There is no key \"" + name + "\"", error::notFound);
    const std::uint16_t before = macos::services().modifiers;
    // During a gesture the tool learns of changed modifiers through a move to the place where the
    // mouse already is.
    if (mouse().down() && keys != before) unlessModal(turns_, [&] { mouse().move(mouse().position(), keys); });
    macos::services().modifiers = keys;
    // Modifiers that were down before are not pressed again: with shift down, shift and option
    // together press option alone.
    std::vector<int> usages = macos::modifierUsages(keys & ~before);
    usages.push_back(usage);
    for (const int pressed : usages) turns_.run([&] { macos::deliverKey({7, pressed, 1}); });
    if (hold > 0)
        wait(hold);
    else if (build() == 15)
        ticks(1);  // The dialog manager's keyboard is polled, which takes a tick to see a key.
    for (const int pressed : usages) turns_.run([&] { macos::deliverKey({7, pressed, 0}); });
    // While the mouse button is down the new modifiers stay in force for the rest of the gesture.
    if (!mouse().down()) macos::services().modifiers = before;
}

// Menus and commands

void Host::sendMenu(const char* selector, AIMenuItemHandle handle) {
    MenuItem* item = nullptr;
    // An earlier message may have removed the item, in which case there is nobody to tell.
    if (MenuItem::find(handle, item)) return;
    AIMenuMessage message;
    message.menuItem = handle;
    plugins().send(item->plugin, "AI Menu", selector, message.d);
}

void Host::openMenu(const MenuItem* chosen) {
    // Handles are gathered first, because the plug-in may add or remove items while it answers,
    // which could invalidate the list and its pointers.
    std::vector<AIMenuItemHandle> wanting;
    for (const MenuItem* item : menus().toUpdate(chosen)) wanting.push_back(item->handle());
    for (const AIMenuItemHandle item : wanting) sendMenu("AI Update", item);
}

std::vector<MenuEntry> Host::menu() {
    // The plug-in updates its items before they are read. During a modal run this is dropped, and
    // the entries show the last known state.
    unlessModal(turns_, [&] { openMenu(nullptr); });
    std::vector<MenuEntry> entries;
    for (const MenuItem* item : menus().items())
        if (!(item->options & kMenuItemIsSeparator))
            entries.push_back({menus().path(*item), item->enabled, item->checked});
    return entries;
}

void Host::chooseMenu(const std::string& text) {
    MenuItem* item = menus().find(text);
    if (!item) throw HostFault("There is no menu item \"" + text + "\"", error::notFound);
    // The update can remove or disable the item, so it is looked up again by handle and tested
    // before "AI Go" is sent.
    const AIMenuItemHandle handle = item->handle();
    unlessModal(turns_, [&] {
        openMenu(item);
        if (!MenuItem::find(handle, item) && item->enabled && !(item->options & kMenuItemIsSeparator))
            sendMenu("AI Go", handle);
    });
}

void Host::command(const std::string& name, const AIRealMatrix& matrix) {
    unlessModal(turns_, [&] { runCommand(*this, name, matrix); });
}

// Clock

double Host::now() const { return macos::Clock::toSeconds(macos::clock().now()); }
void Host::setNow(double seconds) { macos::clock().set(macos::Clock::fromSeconds(seconds)); }
// Waiting goes through the schedule, unlike setNow, which sets the clock directly.
void Host::wait(double seconds) { schedule().advance(macos::clock().now() + macos::Clock::fromSeconds(seconds)); }
void Host::ticks(std::int64_t count) { schedule().advance(macos::clock().now() + count * macos::Clock::tick); }

// By force

void Host::notify(const std::string& type) {
    // From within a message of the plug-in it is nested in that message.
    if (turns_.running() && !desktop().modal()) return turns_.sendNotification(type);
    // Outside any event, and also during a modal run inside one, the notification gets a turn of
    // its own.
    turns_.run([&] { turns_.notify(type); });
}

Error Host::message(const std::string& caller, const std::string& selector, void* object) {
    Error answer = error::none;
    turns_.run([&] {
        // All four blocks live until the call returns, and the caller's name chooses which one is
        // sent. An unknown caller gets the object message, the only one that carries `object`.
        AIToolMessage tool;
        AINotifierMessage notification;
        AIAnnotatorMessage annotation;
        AIObjectMessage other;
        tool.tool = toolbox().selected->handle();
        tool.cursor = mouse().position();
        notification.type = "";
        other.object = object;
        SPMessageData& block = caller == "AI Tool"         ? tool.d
                               : caller == "AI Notifier"   ? notification.d
                               : caller == "AI Annotation" ? annotation.d
                                                           : other.d;
        answer = plugins().send(plugins().ours(), caller.c_str(), selector.c_str(), block);
    });
    return answer;
}

void Host::during(const std::string& selector, int n, std::function<void()> run) {
    plugins().during(selector, n, std::move(run));
}

// To read

macos::Web& Host::web() { return macos::web(); }
const std::vector<std::string>& Host::trash() const { return macos::services().trash; }
const std::vector<std::string>& Host::tasks() const { return macos::services().tasks; }
int Host::beeps() const { return macos::services().beeps; }
std::map<std::string, int> Host::references() const { return loans().counts(); }

void Host::expectPicture(int number) {
    const std::string file = "PNGI/" + std::to_string(number) + ".png";
    // Number 0 and plug-ins without a module are not checked.
    if (module_ && number && !fs::exists(fs::path(bundle_) / file))
        complain("The plug-in asked for a picture that its bundle lacks: " + file);
}

CursorShown Host::cursor() const {
    const CursorRef& cursor = macos::services().cursor;
    const fs::path pictures = fs::path(bundle_) / "PNGI";
    if (!cursor || !fs::is_directory(pictures)) return {};
    const AIPoint hotSpot{static_cast<int>(cursor->hotSpot.x), static_cast<int>(cursor->hotSpot.y)};
    for (const fs::directory_entry& picture : fs::directory_iterator(pictures))
        if (picture.file_size() == cursor->png.size() && read(picture) == cursor->png)
            return {std::atoi(picture.path().stem().c_str()), hotSpot};
    return {0, hotSpot};
}

std::vector<std::string> Host::suitesHeld() const {
    std::vector<std::string> held;
    for (const SuiteTable& suite : suiteTables())
        if (suite.held && suite.name() != "SP Basic Suite") held.emplace_back(suite.name());
    return held;
}

std::vector<std::string> Host::operations(const std::string& suite) const {
    std::vector<std::string> names;
    // An unknown suite gives an empty list rather than a fault.
    if (SuiteTable* table = findSuite(suite))
        for (const BoundOperation& operation : table->operations()) names.push_back(operation.name);
    return names;
}

std::int64_t Host::calls(const std::string& suite, const std::string& operation) const {
    // For "system", every operation but "view" gives the number of keyboards opened.
    if (suite == "system") return operation == "view" ? macos::services().views : macos::services().keyboardsOpened;
    SuiteTable* table = findSuite(suite);
    const BoundOperation* found = table ? table->operation(operation) : nullptr;
    return found ? found->calls : 0;
}

std::string Host::toolsFolder() const {
    // The bundle's parent is used when the settings ask for it and a bundle is known; otherwise it
    // is a folder inside the run's own, which goes with the host.
    return settings_.toolsFolder && !bundle_.empty() ? fs::path(bundle_).parent_path().string() : folder_ + "/Tools";
}

}  // namespace platform::host
