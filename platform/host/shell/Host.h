#pragma once

#include "platform/host/shell/HostRecords.h"
#include "platform/host/shell/HostSettings.h"
#include "platform/interface/Messages.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace platform::host {

class Contexts;
class Document;
class Fonts;
class Menus;
class Notifiers;
class Overlay;
class Panels;
class Plugins;
class Timers;
class Tools;
class Turns;

/// The host around the documents. Its functions are what a user does: each ends its turn, so that notifications,
/// hand-overs and the overlay are done when it returns. Positions are artboard points (x right, y down), `keys` the
/// bits of `modifier`. What cannot be done, and rules that the plug-in broke meanwhile, throw a HostFault.
///
/// One host runs at a time; the suites speak to that one.
class Host {
public:
    explicit Host(HostSettings = {});
    /// Quits, without complaints.
    ~Host();
    Host(const Host&) = delete;
    Host& operator=(const Host&) = delete;

    static Host& running();

    // The run
    /// Starts with a plug-in that is linked into the program; resources come from `bundle`.
    void start(PluginMainFunction, const std::string& bundle = {});
    /// Starts with a module: a bundle folder, or the library itself.
    void start(const std::string& module);
    void quit();
    /// Quits and starts again: same preferences folder, same settings, no documents.
    void restart();
    bool started() const;

    /// Settings take effect at once; a new theme sends its notification.
    const HostSettings& settings() const { return settings_; }
    void set(const HostSettings&);

    // Documents
    Document& newDocument(double width = 612, double height = 792, const std::string& title = {});
    Document& open(const std::string& file);
    void save(Document&, const std::string& file = {});
    void close(Document&);
    /// Null without one.
    Document* document() const;
    void makeCurrent(Document&);
    /// In the order of opening.
    std::vector<Document*> documents() const;
    /// A change by the user: one turn, one undo step.
    void edit(const std::function<void()>& change);

    // Tools and mouse
    std::vector<ToolEntry> tools() const;
    std::string tool() const;
    void chooseTool(const std::string& title);
    void chooseTool(int number);
    void press(double x, double y, std::uint16_t keys = 0);
    void drag(double x, double y, std::uint16_t keys = 0, int steps = 1);
    void release(std::uint16_t keys = 0);
    void release(double x, double y, std::uint16_t keys = 0);
    void click(double x, double y, std::uint16_t keys = 0);
    void track(double x, double y, std::uint16_t keys = 0);
    void toolOptions();
    void diameter(int direction);
    /// "command" or "space", held over the selected tool and let go.
    void suspend(const std::string& key);
    void resume(const std::string& key);
    bool mouseDown() const;
    /// Modifiers held now.
    std::uint16_t keysHeld() const;

    // Menus, commands, keys
    std::vector<MenuEntry> menu() const;
    void chooseMenu(const std::string& text);
    /// The host's own commands by name ("undo", "paste in front" ...).
    void command(const std::string& name, double dx = 0, double dy = 0);

    // Clock
    void wait(double seconds);
    void ticks(std::int64_t count);
    double now() const;
    /// Runs nothing.
    void setNow(double seconds);

    // Failures on purpose
    struct Failure {
        /// Which of the coming calls is the first to fail, how many fail (-1 for ever), and with which code.
        std::int64_t at = 1, times = -1;
        Error code = error::notOffered;
    };
    /// Without an operation all of the suite; without a suite the n-th host call of any kind; suite "system" for the
    /// system's services. `times` 0 ends it.
    void fail(const std::string& suite, const std::string& operation, Failure);
    /// Requests for the suite are refused, -1 for ever; 0 ends it.
    void withhold(const std::string& suite, int times = -1);

    // Messages by force
    void notify(const std::string& type);
    /// Answers the plug-in's result.
    Error message(const std::string& caller, const std::string& selector, void* object = nullptr);
    /// Runs the function inside the n-th coming message with that selector, at the plug-in's first host call in it.
    void during(const std::string& selector, int n, std::function<void()>);
    void answer(Answer);

    // To read
    std::vector<Shown> shown;
    std::vector<std::string> opened, requests, tasks, notifications, trash;
    std::vector<DrawingCall> overlay;
    std::vector<LogEntry> log;
    std::vector<PostedMouse> posted;
    CursorShown cursor;
    int beeps = 0;
    ContextCounts contextCounts() const;
    /// Suites held by the plug-in.
    std::vector<std::string> suitesHeld() const;
    std::vector<std::string> operations(const std::string& suite) const;
    std::int64_t calls(const std::string& suite, const std::string& operation) const;
    /// What the plug-in still held when it was unloaded last, a line for each.
    std::vector<std::string> leaks;

    // For the suites and services
    /// Whether the current document may be changed now: 0, no document, or no open context (which is counted).
    Error mayChange();
    /// All views are out of date.
    void redraw();
    /// Fails the run when the turn is over.
    void complain(const std::string& text);

    Contexts& contexts() { return *contexts_; }
    Fonts& fonts() { return *fonts_; }
    Menus& menus() { return *menus_; }
    Notifiers& notifiers() { return *notifiers_; }
    Overlay& annotations() { return *annotations_; }
    Panels& panels() { return *panels_; }
    Plugins& plugins() { return *plugins_; }
    Timers& timers() { return *timers_; }
    Tools& toolbox() { return *toolbox_; }
    Turns& turns() { return *turns_; }

private:
    HostSettings settings_;
    std::unique_ptr<Contexts> contexts_;
    std::unique_ptr<Fonts> fonts_;
    std::unique_ptr<Menus> menus_;
    std::unique_ptr<Notifiers> notifiers_;
    std::unique_ptr<Overlay> annotations_;
    std::unique_ptr<Panels> panels_;
    std::unique_ptr<Plugins> plugins_;
    std::unique_ptr<Timers> timers_;
    std::unique_ptr<Tools> toolbox_;
    std::unique_ptr<Turns> turns_;
};

}  // namespace platform::host
