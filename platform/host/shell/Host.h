#pragma once

#include "platform/host/document/Workspace.h"
#include "platform/host/shell/Contexts.h"
#include "platform/host/shell/Dialogs.h"
#include "platform/host/shell/Failures.h"
#include "platform/host/shell/HostRecords.h"
#include "platform/host/shell/HostSettings.h"
#include "platform/host/shell/Menus.h"
#include "platform/host/shell/Mouse.h"
#include "platform/host/shell/Notifiers.h"
#include "platform/host/shell/Overlay.h"
#include "platform/host/shell/Panels.h"
#include "platform/host/shell/Plugins.h"
#include "platform/host/shell/Schedule.h"
#include "platform/host/shell/Tools.h"
#include "platform/host/shell/Turns.h"
#include "platform/host/shell/commands/Clipboard.h"
#include "platform/macos/Web.h"

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace platform::host {

class Module;

/// The host around the documents. Its functions are what a user does: each ends its turn, so that notifications,
/// hand-overs and the overlay are done when it returns. Positions are artboard points (x right, y down), `keys` the
/// bits of `modifier`. What cannot be done, and rules that the plug-in broke meanwhile, throw a HostFault.
///
/// One host runs at a time; the suites speak to that one.
class Host {
public:
    explicit Host(HostSettings = {});
    /// Quits without reporting faults.
    ~Host();
    Host(const Host&) = delete;
    Host& operator=(const Host&) = delete;

    static Host& running();
    static bool isRunning();

    // The run
    /// Starts with a plug-in that is linked into the program. Its resources are `bundle`/PNGI/<number>.png.
    void start(PluginMainFunction, const std::string& bundle = {});
    /// Starts with a module: a bundle folder that holds one library, or that library.
    void start(const std::string& module);
    void quit();
    bool started() const { return started_; }
    /// Quits and starts again: same preferences folder, same settings, no documents.
    void restart();

    /// A new theme and coming to the front or leaving it send their notifications.
    void set(const HostSettings&);
    const HostSettings& settings() const { return settings_; }
    /// The build is 15 to 18, and decides which versions of the suites are offered.
    int build() const { return settings_.build; }

    // Documents
    Document& newDocument(double width = 612, double height = 792, const std::string& title = {});
    Document& open(const std::string& file);
    void save(Document&, const std::string& file = {});
    void close(Document&);
    /// Returns the current document, or null when there is none.
    Document* document() const { return session_->workspace.current(); }
    /// The documents are in the order of opening.
    std::vector<Document*> documents() const { return session_->workspace.documents(); }
    void makeCurrent(Document&);
    /// A change by the user: one turn, one undo step.
    void edit(const std::function<void()>& change) { turns_.run(change); }

    // Tools and mouse
    std::vector<ToolEntry> tools();
    /// Returns the title of the selected tool.
    std::string tool() const { return session_->toolbox.selected->title; }
    void chooseTool(const std::string& title);
    void chooseTool(int number);
    void press(double x, double y, std::uint16_t keys = 0);
    /// Moves with the button down.
    void drag(double x, double y, std::uint16_t keys = 0, int steps = 1);
    void release(std::uint16_t keys = 0);
    /// If the mouse is elsewhere, it is first dragged to that point.
    void release(double x, double y, std::uint16_t keys = 0);
    /// Presses and releases without a drag.
    void click(double x, double y, std::uint16_t keys = 0);
    /// Moves with no button down. After a press that the plug-in posted, this arrives as a drag.
    void track(double x, double y, std::uint16_t keys = 0);
    /// Double-clicks the tool's icon.
    void toolOptions();
    /// Presses a bracket key; the direction is 1 or -1.
    void diameter(int direction);
    /// Holds "command" or "space" over the selected tool, and lets it go.
    void suspend(const std::string& key);
    void resume(const std::string& key);
    /// Presses a key as the keyboard monitor sees it, and holds it for `hold` seconds. The name is "up", "f5", "a",
    /// "return" and so on, or a HID usage.
    void key(const std::string& name, std::uint16_t keys = 0, double hold = 0);

    // Menus and commands
    /// Returns all items, as they are after their menus have been opened.
    std::vector<MenuEntry> menu();
    void chooseMenu(const std::string& text);
    /// The host's own commands by name: "undo", "paste in front" ...; the matrix, in document coordinates, is for
    /// "transform" and "duplicate by dragging".
    void command(const std::string& name, const AIRealMatrix& = {});

    // Clock
    /// Timers, delayed calls and URL answers come in order of time.
    void wait(double seconds);
    void ticks(std::int64_t count);
    double now() const;
    /// Sets the clock without running anything that is due.
    void setNow(double seconds);

    // Failures on purpose
    using Failure = host::Failure;
    /// Makes calls fail. Without an operation it applies to the whole suite, and without a suite to host calls of any
    /// kind; the suite "system" stands for the system's services. A `times` of 0 ends the failures.
    void fail(const std::string& suite, const std::string& operation, const Failure& failure) {
        failures_.fail(suite, operation, failure);
    }
    /// Refuses that many requests for the suite: -1 refuses all, and 0 ends the refusals.
    void withhold(const std::string& suite, int times = -1) { failures_.withhold(suite, times); }

    // These send the plug-in what no action of the user has caused.
    void notify(const std::string& type);
    /// Returns the plug-in's result.
    Error message(const std::string& caller, const std::string& selector, void* object = nullptr);
    /// Runs the function inside the n-th coming message with that selector, at the plug-in's first host call in it.
    void during(const std::string& selector, int n, std::function<void()>);
    void answer(Answer answer) { dialogs_.answers.push_back(std::move(answer)); }
    macos::Web& web();

    // To read
    /// Returns the alerts, questions, dialogs and pickers shown so far.
    const std::vector<Shown>& shown() const { return dialogs_.shown; }
    /// Addresses opened in the browser; documents printed.
    std::vector<std::string> opened, printed;
    /// These are the types of the notifications sent. Whoever reads them may clear them.
    std::vector<std::string> notifications;
    /// Drawing calls of the last pass.
    std::vector<DrawingCall> overlay;
    /// Acquisitions, refusals and releases of suites.
    std::vector<LogEntry> log;
    /// Mouse events that the plug-in posted.
    std::vector<MousePost> posted;
    CursorShown cursor() const;
    const std::vector<std::string>& trash() const;
    const std::vector<std::string>& tasks() const;
    int beeps() const;
    const std::string& preferencesFolder() const { return settings_.preferencesFolder; }
    /// Suites held by the plug-in.
    std::vector<std::string> suitesHeld() const;
    /// Counted references held by the plug-in, by kind.
    std::map<std::string, int> references() const;
    std::vector<std::string> operations(const std::string& suite) const;
    /// Counts the calls of an operation. For the suite "system" it counts the views made ("view") or how often the
    /// keyboards were opened ("hid").
    std::int64_t calls(const std::string& suite, const std::string& operation) const;
    /// What the plug-in still held when it was unloaded last, a line for each.
    std::vector<std::string> leaks;

    // For suites and services
    /// Checks whether the current document may be changed now. Returns 0, or the error for no document or for no open
    /// context; the latter is counted.
    Error mayChange();
    /// Fails the run when the turn is over.
    void complain(const std::string& text) { turns_.complain(text); }
    /// Complains when a module's bundle lacks the picture; a real host would only leave a gap. 0 stands for none.
    void expectPicture(int number);
    /// Opens the file, or makes its document current. Returns null when it is unreadable.
    Document* openFile(const std::string& file);
    Document& addDocument(std::unique_ptr<Document>, const std::string& command);
    Error saveFile(Document&, const std::string& file);
    /// The plug-in is notified before and after the document closes.
    void closeDocument(Document&);
    /// The folder that holds the module, unless the settings put it elsewhere.
    std::string toolsFolder() const;
    /// Holds the other plug-ins' folders and the Trash.
    const std::string& runFolder() const { return folder_; }
    const std::string& bundle() const { return bundle_; }

    Clipboard& clipboard() { return clipboard_; }
    Dialogs& dialogs() { return dialogs_; }
    Failures& failures() { return failures_; }
    Turns& turns() { return turns_; }
    Workspace& workspace() { return session_->workspace; }
    Contexts& contexts() { return session_->contexts; }
    Menus& menus() { return session_->menus; }
    Mouse& mouse() { return session_->mouse; }
    Overlay& annotations() { return session_->annotations; }
    Panels& panels() { return session_->panels; }
    Plugins& plugins() { return session_->plugins; }
    Tools& toolbox() { return session_->toolbox; }
    std::deque<Notifier>& notifiers() { return session_->notifiers; }
    Schedule& schedule() { return session_->schedule; }

private:
    struct Session;

    void openSession();
    void applySettings();
    void begin(PluginMainFunction);
    /// Notes down what the plug-in still holds, and lets it go.
    void unload();
    Document& needDocument() const;
    /// Tells the items that ask for it that their menu opens; without a chosen item, the items of all menus.
    void openMenu(const MenuItem* chosen);
    void sendMenu(const char* selector, AIMenuItemHandle);

    HostSettings settings_;
    /// This folder belongs to the run, and is removed with the host.
    std::string folder_;
    std::string bundle_;
    PluginMainFunction linked_ = nullptr;
    std::unique_ptr<Module> module_;
    bool started_ = false;

    Clipboard clipboard_;
    Dialogs dialogs_{*this};
    Failures failures_;
    Turns turns_{*this};

    /// The state that ends when the plug-in is unloaded.
    struct Session {
        explicit Session(Host& host) : mouse(host), annotations(host), plugins(host), schedule(host) {}
        Workspace workspace;
        Contexts contexts;
        Menus menus;
        Tools toolbox;
        Mouse mouse;
        Overlay annotations;
        Panels panels;
        Plugins plugins;
        std::deque<Notifier> notifiers;
        Schedule schedule;
    };
    std::unique_ptr<Session> session_;
};

}  // namespace platform::host
