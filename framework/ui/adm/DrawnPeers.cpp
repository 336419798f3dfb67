// Colour wells and custom widgets: user items that the plug-in draws and tracks.

#include "framework/host/values/Color.h"
#include "framework/ui/adm/ItemPeer.h"
#include "framework/ui/widgets/ColorWell.h"
#include "framework/ui/widgets/CustomWidget.h"

#include <vector>

namespace kel::plugin::adm {

using host::admDrawer;
using host::admItem;
using host::admTracker;

namespace {

// Lets a custom widget draw without knowing the host. The drawer is borrowed from the draw
// procedure, so a painter must not outlive that call.
class DrawerPainter final : public Painter {
public:
    explicit DrawerPainter(ADMDrawerRef drawer) : drawer_(drawer) {}

    void clear() override { admDrawer()->clear(drawer_); }

    void setColor(const Color& color) override {
        const AIRGBColor rgb = color.toAIRGBColor();
        admDrawer()->setColour(drawer_, &rgb);
    }

    void line(const Point& from, const Point& to) override {
        const ADMPoint start = toADMPoint(from), end = toADMPoint(to);
        admDrawer()->line(drawer_, &start, &end);
    }

    void rectangle(const Rect& rect, bool fill) override {
        // Fill and outline use the same rounded edges, so an outline drawn after a fill of the
        // same rectangle fits it.
        const ADMRect edges = toADMRect(rect);
        (fill ? admDrawer()->fillRectangle : admDrawer()->rectangle)(drawer_, &edges);
    }

    void polygon(std::span<const Point> corners, bool fill) override {
        // The host wants its own points in one block of memory, hence the copy. An empty span is
        // passed on with a count of 0.
        std::vector<ADMPoint> points;
        for (const Point& corner : corners) points.push_back(toADMPoint(corner));
        (fill ? admDrawer()->fillPolygon : admDrawer()->polygon)(drawer_, points.data(), std::int32_t(points.size()));
    }

private:
    ADMDrawerRef drawer_;
};

/// `Kind` has `draw(drawer)` and `track(tracker)`, which answer false to leave the matter to the dialog manager.
template <class Kind>
class DrawnPeer : public ItemPeer {
public:
    explicit DrawnPeer(Widget& widget) : ItemPeer(widget, admItemType::user) {}

    /// It can draw only inside its draw procedure.
    void redraw() override {
        // Only marks the item as out of date; the host calls `__drawADM` for it later. Before the
        // item exists there is nothing to mark.
        if (item()) admItem()->invalidate(item());
    }

private:
    /// Keeps a callback that causes more tracking, as the colour picker may, from running a second one inside it.
    struct Tracking {
        // The flag is static in a class template, so there is one for each `Kind`: a colour well
        // blocks other colour wells, but not custom widgets. The destructor also clears it when a
        // callback throws.
        Tracking() { active = true; }
        ~Tracking() { active = false; }
        inline static bool active = false;
    };

    void prepare() override {
        // The procedures are static functions without a peer; they find it again from the item
        // through `of`.
        admItem()->setDrawProcedure(item(), __drawADM);
        admItem()->setTrackProcedure(item(), __trackADM);
    }

    void write(Aspect aspect) override {
        // The host knows nothing of what a user item shows, so a new value has to cause a redraw
        // here.
        if (aspect == Aspect::value) redraw();
        ItemPeer::write(aspect);
    }

    static void __drawADM(ADMItemRef item, ADMDrawerRef drawer) {
        const EventScope event;
        Kind* peer = of<Kind>(item);
        // The default drawing steps in when the item has no peer or the peer declines.
        if (!peer || !peer->draw(drawer)) admItem()->defaultDraw(item, drawer);
    }

    // Offers the event to the peer, then to the default tracking, and reports it as handled either
    // way.
    static bool __trackADM(ADMItemRef item, ADMTrackerRef tracker) {
        const EventScope event;
        // While another peer of this kind is tracking, the peer is left out and the event goes
        // straight to the default tracking.
        if (Kind* peer = Tracking::active ? nullptr : of<Kind>(item)) {
            const Tracking tracking;
            // Nothing touches the peer or the item after a true answer, so a callback may have
            // ended the widget by then. The guard ends with this block, before any default
            // tracking.
            if (peer->track(tracker)) return true;
        }
        admItem()->defaultTrack(item, tracker);
        return true;
    }
};

// Paints its colour as a framed swatch, and opens the picker when the mouse button is released
// over it.
class ColorWellPeer final : public DrawnPeer<ColorWellPeer> {
public:
    using DrawnPeer::DrawnPeer;

    bool draw(ADMDrawerRef target) const {
        // A hidden item, or one whose visibility cannot be asked, is left to the default drawing.
        if (!ask<AIBoolean>(admItem()->visible, item())) return false;
        const auto bounds = ask<ADMRect>(admItem()->localRectangle, item());
        // The swatch is put together off the screen and copied in one step, so the fill is not
        // seen without its frame.
        OffscreenImage image(bounds.right - bounds.left, bounds.bottom - bounds.top);
        if (!image.drawer()) return false;
        const AIThreeColorStyle rgb = well().currentColor().toAIThreeColor();
        // Spreads 0 to 1 over the 16 bits of a channel: 1 gives 65535, and 0.5 gives 32767.5,
        // which rounds to 32768. A part outside that range would not fit.
        const auto channel = [](double part) { return static_cast<std::uint16_t>(toPixels(65535 * part)); };
        const AIRGBColor swatch{channel(rgb.r), channel(rgb.g), channel(rgb.b)};
        admDrawer()->setColour(image.drawer(), &swatch);
        admDrawer()->fillRectangle(image.drawer(), &bounds);
        admDrawer()->setStandardColour(image.drawer(), kADMBlack);
        // Drawn after the fill, which covers the same rectangle and would hide it.
        admDrawer()->rectangle(image.drawer(), &bounds);
        image.copyTo(target);
        return true;
    }

    bool track(ADMTrackerRef tracker) const {
        if (ask<ADMAction>(admTracker()->action, tracker) != kADMButtonUp) return false;
        // Runs inside the tracking guard, so events for colour wells that arrive while the picker
        // is open do not open a second one.
        well().__showPickerCallback();
        return true;
    }

private:
    ColorWell& well() const { return static_cast<ColorWell&>(widget()); }
};

class CustomPeer final : public DrawnPeer<CustomPeer> {
public:
    using DrawnPeer::DrawnPeer;

    bool draw(ADMDrawerRef drawer) const {
        DrawerPainter painter(drawer);
        painter.clear();
        // The widget draws on a cleared item and need not erase what it drew before.
        custom()._drawControl(painter);
        return true;
    }

    bool track(ADMTrackerRef tracker) const {
        const auto action = ask<ADMAction>(admTracker()->action, tracker);
        const Point point = ask<ADMPoint>(admTracker()->point, tracker);
        // Movement without a button updates the hover state and then still goes to the default
        // tracking, because the next line answers false for it.
        if (action == kADMOtherAction) hover(point);
        if (action != kADMButtonDown && action != kADMMovedWithButton && action != kADMButtonUp) return false;
        // A press counts when the widget wants mouse events at all; a move or a release counts
        // only if the widget is already tracking a press.
        const bool wanted =
            custom().willTrackMouseDown() && (action == kADMButtonDown || custom().isTrackingMouseDown());
        // An unwanted press is still claimed, which keeps the default tracking from handling it.
        if (!wanted) return true;
        const ModifierKey keys = modifierKeysOf(tracker);
        if (action == kADMButtonDown) custom().mouseDown(point, keys);
        if (action == kADMMovedWithButton) custom().mouseMove(point, keys);
        // The release carries no position; the last one came with the press or a move.
        if (action == kADMButtonUp) custom().mouseUp(keys);
        return true;
    }

private:
    CustomWidget& custom() const { return static_cast<CustomWidget&>(widget()); }

    void hover(const Point& point) const {
        const Size size = custom().frame().size;
        // The right and bottom edges lie outside: in a widget 100 wide, x 99 is over it and 100 is
        // not.
        const bool over = point.x >= 0 && point.y >= 0 && point.x < size.width && point.y < size.height;
        // The widget hears of entering and leaving, not of each movement between.
        if (over != custom().mouseIsOver()) custom().setMouseIsOver(over);
    }
};

}  // namespace

std::unique_ptr<Peer> makeColorWellPeer(Widget& widget) { return std::make_unique<ColorWellPeer>(widget); }
std::unique_ptr<Peer> makeCustomPeer(Widget& widget) { return std::make_unique<CustomPeer>(widget); }

}  // namespace kel::plugin::adm
