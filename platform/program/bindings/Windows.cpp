// What scripts can do with windows and their controls.

#include "platform/program/bindings/Windows.h"

#include "platform/host/windows/Captions.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/LayoutCheck.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/WindowPicture.h"
#include "platform/host/windows/WindowUser.h"
#include "platform/program/bindings/HostValues.h"
#include "platform/program/bindings/Options.h"

#include <algorithm>

namespace platform::program {

using host::Control;
using host::ControlWindow;
using host::desktop;
using host::DrawingStep;
using host::Host;
using host::toBytes;
using host::WindowUser;

// Declared ahead because the conversions below take these functions as template arguments, while
// their definitions need the member tables, which in turn need the conversions.
static const ObjectType& windowType();
static const ObjectType& controlType();

template <>
struct Convert<ControlWindow&> : ConvertHandled<ControlWindow, host::ControlWindowObject*, windowType> {};
template <>
struct Convert<Control&> : ConvertHandled<Control, host::ControlObject*, controlType> {};

template <>
struct Convert<CGRect> {
    // Gives two corners and not a size: origin 10, 20 with width 30 and height 40 reads as `[10,
    // 20, 40, 60]`.
    static Value to(const CGRect& rect) {
        return List{rect.origin.x, rect.origin.y, host::right(rect), host::bottom(rect)};
    }
};

namespace {

// The separator is added only once `all` holds something, so "a" and "b" give "a | b" without one
// at the front.
std::string joined(const std::vector<std::string>& texts, const char* separator) {
    std::string all;
    for (const std::string& text : texts) all += (all.empty() ? "" : separator) + text;
    return all;
}

// The user's hand

/// `{right: true}` stands among the modifiers.
WindowUser userOf(ControlWindow& window, const Value& keys = {}) {
    // The functions below get their WindowUser from here, also by way of the overload for
    // controls, so this call comes before each action on a window or control.
    needFreeHand();
    Options options(Convert<std::optional<Members>>::from(keys));
    // `right` has to be taken out before the remaining options are read as modifier keys. With
    // `{right: true}` alone, no modifiers remain.
    const bool right = options.take<bool>("right").value_or(false);
    return {Host::running(), window, Convert<Keys>::from(options.left()).bits, right};
}

// The window is tested before it is dereferenced. A hidden control is refused as well, since a
// user could not reach it; whether the control is enabled is not asked here.
WindowUser userOf(Control& control, const Value& keys = {}) {
    if (!control.window() || control.hidden) throw ScriptError("this control is in no window");
    return userOf(*control.window(), keys);
}

/// Lets the controls draw themselves, also those of a hidden window.
void displayAll(const std::vector<std::shared_ptr<Control>>& controls) {
    // Controls that the plug-in draws itself are redrawn only when marked, the others on each
    // call. Those without a window are skipped. drawingOf reads the steps right afterwards, so the
    // turn must be finished when this returns.
    Host::running().turns().run([&] {
        for (const auto& control : controls)
            if (control->window() && (control->marked() || !control->drawnByPlugin())) control->display();
    });
}

// Draws first so that the steps fit the control's present state. The reference is to the control's
// own list, so don't keep it across another display. The control must be owned by a shared_ptr for
// `shared_from_this` to work.
const std::vector<DrawingStep>& drawingOf(Control& control) {
    displayAll({control.shared_from_this()});
    return control.drawing();
}

// Controls

const char* kindOf(const Control& control) {
    // Indexed by the number of the ViewKind, so the names must stay in the order of that
    // enumeration, and a new kind needs a name at the same position.
    constexpr const char* names[] = {"container", "box",          "label",     "image",  "button",
                                     "check box", "radio button", "swatch",    "slider", "field",
                                     "text view", "popup",        "combo box", "list",   "custom"};
    return names[static_cast<int>(control.kind)];
}

std::string textOf(const Control& control) {
    // A combo box has items but also a text of its own, and that text counts. For other controls
    // with items it is the title of the selected one, or an empty text if `selected` is negative.
    if (!control.hasItems() || control.kind == ViewKind::comboBox) return toBytes(control.text);
    return control.selected < 0 ? "" : control.items[control.selected].title;
}

/// The colour that fills the middle of a swatch.
Value colourOf(Control& control) {
    // The background is the starting point, and each filled rectangle over the centre replaces it,
    // because later steps paint over earlier ones. A white rectangle over everything followed by a
    // red one in the middle gives red. Without a background or such a rectangle the result is
    // null.
    std::optional<SystemColour> colour = control.background;
    for (const DrawingStep& step : drawingOf(control))
        if (step.kind == DrawingStep::filledRect && host::contains(step.rect, host::centre(control.bounds())))
            colour = step.colour;
    return colour ? Value(Members{{"rgb", List{colour->red, colour->green, colour->blue}}}) : Value(nullptr);
}

// The order of the tests matters: a combo box answers with the index of its selection, although it
// has a text too. Swatches and custom controls answer with a colour, for which they are drawn
// first. What matches none of the tests gives its state as a number.
Value valueOf(Control& control) {
    if (control.hasItems()) return control.selected;
    if (control.kind == ViewKind::slider) return control.value;
    if (control.kind == ViewKind::colourWell || control.kind == ViewKind::custom) return colourOf(control);
    if (control.takesText()) return textOf(control);
    return static_cast<int>(control.state);
}

std::vector<std::string> entriesOf(const Control& control) {
    std::vector<std::string> titles;
    // A separator keeps its place as "-", so a position in this list is also the index of the
    // item, which `choose` relies on.
    for (const ViewItem& item : control.items) titles.push_back(item.separator ? "-" : item.title);
    return titles;
}

/// Lines and polygons by their points, rectangles by two corners.
List linesOf(Control& control) {
    List lines;
    for (const DrawingStep& step : drawingOf(control)) {
        // Relies on the order of the enumeration: the lines and shapes come up to filledRect, and
        // the kinds after it are left out.
        if (step.kind > DrawingStep::filledRect) continue;
        // Steps without points are told by their rectangle. Origin 10, 20 with width 30 and height
        // 40 gives the points `[10, 20]` and `[40, 60]`.
        const bool rectangle = step.points.empty();
        const std::vector<CGPoint> corners{step.rect.origin, {host::right(step.rect), host::bottom(step.rect)}};
        List points;
        for (const CGPoint point : rectangle ? corners : step.points) points.push_back(List{point.x, point.y});
        lines.push_back(
            Members{{"operation", rectangle                        ? "rectangle"
                                  : step.kind == DrawingStep::line ? "line"
                                                                   : "polygon"},
                    {"points", points},
                    {"filled", step.kind == DrawingStep::filledRect || step.kind == DrawingStep::filledPolygon},
                    {"colour", List{step.colour.red, step.colour.green, step.colour.blue}}});
    }
    return lines;
}

// An entry is given by its index, counted from 0, or by its exact title.
void choose(Control& control, const Value& entry) {
    if (!control.hasItems()) throw ScriptError(std::string("a ") + kindOf(control) + " has no entries");
    // `as` yields a pointer, so this asks whether the entry is a number, and index 0 passes too.
    if (entry.as<double>()) return userOf(control).choose(control, Convert<std::size_t>::from(entry));
    const std::vector<std::string> titles = entriesOf(control);
    const auto found = std::ranges::find(titles, Convert<std::string>::from(entry));
    if (found == titles.end())
        throw ScriptError("there is no entry " + entry.text(1) + " among " + joined(titles, " | "));
    // With equal titles the first one is chosen; the others can be reached by index.
    userOf(control).choose(control, std::size_t(found - titles.begin()));
}

void drag(Control& control, const Rest& arguments) {
    std::vector<CGPoint> points;
    // Coordinates come in pairs, and an odd argument at the end holds the keys. For `drag(10, 10,
    // 50, 50, {right: true})` the loop reads pairs at 0 and 2 and stops at 4, and the odd count of
    // 5 makes the last argument the keys. Writing `i + 1 < size` also holds for no arguments,
    // where `size - 1` would wrap around.
    for (std::size_t i = 0; i + 1 < arguments.size(); i += 2)
        points.push_back({Convert<double>::from(arguments[i]), Convert<double>::from(arguments[i + 1])});
    userOf(control, arguments.size() % 2 ? arguments.back() : Value()).drag(control, points);
}

void hover(Control& control, std::optional<double> x, std::optional<double> y) {
    // Only a full pair makes a point; with one coordinate missing, the hover gets no point at all.
    userOf(control).hover(control, x && y ? std::optional(CGPoint{*x, *y}) : std::nullopt);
}

// The methods act through userOf and so need a visible control in a window. The readings don't, so
// they also answer for hidden controls. `lines`, and `value` for swatches and custom controls,
// redraw the control as a side effect.
const std::vector<Member> controlMembers = {
    method("click", [](Control& control, const Value& keys) { userOf(control, keys).click(control); }),
    method("press",
           [](Control& control, double x, double y, const Value& keys) {
               userOf(control, keys).press(control, {x, y});
           }),
    method("release",
           [](Control& control, double x, double y, const Value& keys) {
               userOf(control, keys).release(control, {x, y});
           }),
    method("drag", drag),
    method("hover", hover),
    method("type", [](Control& control, const std::u16string& text,
                      const Value& keys) { userOf(control, keys).type(control, text); }),
    method("choose", choose),
    method("leave", [](Control& control) { userOf(control).leave(); }),

    reading("kind", [](Control& control) { return std::string(kindOf(control)); }),
    reading("text", textOf),
    reading("value", valueOf),
    reading("entries", entriesOf),
    reading("enabled", &Control::enabled),
    reading("frame", &Control::frameInWindow),
    reading("focused", &Control::hasFocus),
    reading("tip", &Control::tip),
    reading("lines", linesOf),
};

// Windows

std::vector<Control*> controlsOf(const ControlWindow& window) {
    // The window keeps ownership; these pointers hold only as long as it keeps the controls.
    std::vector<Control*> controls;
    for (const auto& control : window.controls()) controls.push_back(control.get());
    return controls;
}

// A list is taken as a point in the window, anything else as a name. Both ways end in the error
// below if nothing fits, so the result is never null.
Control* findControl(const ControlWindow& window, const Value& name, std::optional<std::size_t> occurrence) {
    if (name.as<List>()) {
        const AIRealPoint point = Convert<AIRealPoint>::from(name);
        // In an AIRealPoint v grows upwards, in a window y grows downwards, hence the minus.
        Control* found = window.controlAt({point.h, -point.v});
        // Hitting a container means hitting the ground between controls, which counts as finding
        // none.
        if (found && found->kind != ViewKind::container) return found;
    } else {
        const std::vector<Control*> found = host::controlsCalled(window, Convert<std::u16string>::from(name));
        // Occurrences count from 0, and the first is meant if none is given. With two controls of
        // that name, occurrence 2 is past the end and leads to the error.
        if (occurrence.value_or(0) < found.size()) return found[occurrence.value_or(0)];
    }
    // The texts the window does show go into the message, so that a misspelt name is easy to spot.
    std::vector<std::string> texts;
    for (const Control* control : controlsOf(window))
        if (!control->text.empty()) texts.push_back(toBytes(control->text));
    throw ScriptError("\"" + toBytes(window.title) + "\" has no control " + name.text(1) + "; it shows " +
                      joined(texts, " | "));
}

// Does two things: with a text it chooses that entry and returns undefined, without one it lists
// the entries.
Value flyout(ControlWindow& window, std::optional<std::u16string> text) {
    if (text) {
        userOf(window).chooseFlyout(*text);
        return {};
    }
    List items;
    for (const host::FlyoutItem& item : window.flyout())
        items.push_back(Members{{"text", item.separator ? "-" : toBytes(item.text)}, {"checked", item.mark == 1}});
    return items;
}

void picture(ControlWindow& window, const std::string& file, std::optional<Members> given) {
    Options options(std::move(given));
    const double scale = options.take<double>("scale").value_or(1);
    options.finish("a picture");
    // Drawn beforehand so that the picture also has the controls of a window that is hidden.
    displayAll(window.controls());
    // Written as `!(scale > 0)` and not `scale <= 0`, because a NaN has to fail as well. The test
    // stands first, so nothing is written at such a scale.
    if (!(scale > 0) || !host::writePicture(window, file, scale)) throw ScriptError("cannot write " + file);
}

std::vector<std::string> layoutFaults(ControlWindow& window) {
    // Drawn first, as for a picture, so that the check has up-to-date controls to look at.
    displayAll(window.controls());
    return host::layoutFaults(window);
}

void checkLayout(ControlWindow& window) {
    // Gathers all the faults into one error, one to a line, and returns quietly if there are none.
    const std::vector<std::string> faults = layoutFaults(window);
    if (!faults.empty()) throw ScriptError("in \"" + toBytes(window.title) + "\":\n  " + joined(faults, "\n  "));
}

// A dialog is escaped, not merely hidden. Panels and bars are just hidden, and `show` brings them
// back.
void close(ControlWindow& window) {
    if (window.kind == ControlWindow::Kind::dialog)
        userOf(window).escape();
    else
        userOf(window).show(false);
}

const std::vector<Member> windowMembers = {
    method("show", [](ControlWindow& window) { userOf(window).show(true); }),
    method("hide", [](ControlWindow& window) { userOf(window).show(false); }),
    method("close", close),
    method("resize",
           [](ControlWindow& window, double width, double height) {
               userOf(window).resize({width, height});
           }),
    method("flyout", flyout),
    method("control", findControl),
    method("picture", picture),
    method("checkLayout", checkLayout),

    reading("title", &ControlWindow::title),
    reading("visible", &ControlWindow::visible),
    reading("frame", &ControlWindow::frame),
    reading("size",
            [](ControlWindow& window) {
                return List{window.size().width, window.size().height};
            }),
    reading("controls", controlsOf),
    reading("layoutFaults", layoutFaults),
};

// The windows of the plug-in

std::vector<std::string> panelTitles(Host&) {
    std::vector<std::string> titles;
    for (const ControlWindow* window : desktop().windows)
        if (window->kind == ControlWindow::Kind::panel) titles.push_back(toBytes(window->title));
    return titles;
}

// The title must match exactly, and only panels are searched, not dialogs or bars of that title. A
// panel that isn't there is an error, unlike a missing bar.
ControlWindow* panel(Host& host, const std::u16string& title) {
    for (ControlWindow* window : desktop().windows)
        if (window->kind == ControlWindow::Kind::panel && window->title == title) return window;
    throw ScriptError("there is no panel \"" + toBytes(title) + "\" among " + joined(panelTitles(host), " | "));
}

// Gives the first bar, or null if there is none, so a script can ask whether one exists.
ControlWindow* bar(Host&) {
    const auto found = std::ranges::find(desktop().windows, ControlWindow::Kind::bar, &ControlWindow::kind);
    return found == desktop().windows.end() ? nullptr : *found;
}

const std::vector<Member> uiMembers = {
    method("panel", panel),
    reading("panels", panelTitles),
    reading("bar", bar),
    reading("dialog", [](Host&) { return desktop().modal(); }),
};

}  // namespace

// Built on the first call and the same object from then on. The member tables are filled during
// static initialisation, so neither this nor the two functions below may be called from another
// file's static initialisers.
static const ObjectType& controlType() {
    static const ObjectType type("control", controlMembers);
    return type;
}

static const ObjectType& windowType() {
    static const ObjectType type("window", windowMembers);
    return type;
}

const ObjectType& uiType() {
    static const ObjectType type("ui", uiMembers);
    return type;
}

// Gives the same window as `ui.dialog`, for C++ callers.
Value openDialog() { return Convert<ControlWindow*>::to(desktop().modal()); }

}  // namespace platform::program
