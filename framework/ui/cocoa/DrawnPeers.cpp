#include "framework/ui/cocoa/Cells.h"
#include "framework/ui/cocoa/Palette.h"
#include "framework/ui/cocoa/ViewPeer.h"
#include "framework/ui/widgets/CustomWidget.h"
#include "framework/ui/widgets/Label.h"

#include <vector>

namespace kel::plugin::cocoa {

using platform::Graphics;
using platform::MouseEvent;
using platform::ViewKind;

namespace {

class kelpluginCocoaBox : public ViewPeer {
public:
    explicit kelpluginCocoaBox(Widget& box) : ViewPeer(box, ViewKind::box) {
        view_.handlers().draw =
            event([this](Graphics& graphics) { kelpluginCocoaBoxCell(view_, graphics).draw(background()); });
    }
};

class kelpluginCocoaLabel : public ViewPeer {
public:
    explicit kelpluginCocoaLabel(Label& label)
        : ViewPeer(label, label.showsImage() ? ViewKind::image : ViewKind::label) {
        view_.handlers().mouseDown = event([this, &label](const MouseEvent&) {
            view_.makeWindowKey();
            label.click();
        });
    }

    void push(Aspect aspect) override {
        ViewPeer::push(aspect);
        if (aspect == Aspect::theme && widget().window()) view_.setTextColour(palette().text);
    }
};

class kelpluginCocoaPainter : public Painter {
public:
    kelpluginCocoaPainter(Graphics& graphics, const CGRect& bounds, const platform::SystemColour& background)
        : graphics_(graphics), bounds_(bounds), background_(background) {}

    void clear() override {
        graphics_.setColour(background_);
        graphics_.fillRect(bounds_);
    }
    void setColor(const Color& color) override { graphics_.setColour(color.toNSColor()); }
    void line(const Point& from, const Point& to) override { graphics_.strokeLine(from.toNSPoint(), to.toNSPoint()); }
    void rectangle(const Rect& rect, bool fill) override {
        fill ? graphics_.fillRect(rect.toNSRect()) : graphics_.frameRect(rect.toNSRect());
    }
    void polygon(std::span<const Point> corners, bool fill) override {
        std::vector<CGPoint> points;
        for (const Point& corner : corners) points.push_back(corner.toNSPoint());
        graphics_.strokePolygon(points);
        if (fill) graphics_.fillPolygon(points);
    }

private:
    Graphics& graphics_;
    CGRect bounds_;
    platform::SystemColour background_;
};

class kelpluginCocoaCustomControl : public ViewPeer {
public:
    explicit kelpluginCocoaCustomControl(CustomWidget& custom) : ViewPeer(custom, ViewKind::custom) {
        platform::ViewHandlers& on = view_.handlers();
        on.mouseDown = event([this, &custom](const MouseEvent& mouse) {
            focus();
            if (live()) custom.mouseDown(mouse.point, modifierKeys(mouse.flags));
        });
        on.mouseDragged = on.mouseMoved = event([&custom](const MouseEvent& mouse) {
            if (custom.isTrackingMouseDown()) custom.mouseMove(mouse.point, modifierKeys(mouse.flags));
        });
        on.mouseUp = event([&custom](const MouseEvent& mouse) {
            if (custom.isTrackingMouseDown()) custom.mouseUp(modifierKeys(mouse.flags));
        });
        on.mouseEntered = event([&custom] { custom.setMouseIsOver(true); });
        on.mouseExited = event([&custom] { custom.setMouseIsOver(false); });
        on.draw = event([this, &custom](Graphics& graphics) {
            kelpluginCocoaPainter painter(graphics, view_.bounds(), background());
            custom._drawControl(painter);
        });
    }
};

}  // namespace

std::unique_ptr<Peer> boxPeer(Widget& widget) { return makePeer<kelpluginCocoaBox, Widget>(widget); }
std::unique_ptr<Peer> labelPeer(Widget& widget) { return makePeer<kelpluginCocoaLabel, Label>(widget); }
std::unique_ptr<Peer> customWidgetPeer(Widget& widget) {
    return makePeer<kelpluginCocoaCustomControl, CustomWidget>(widget);
}

}  // namespace kel::plugin::cocoa
