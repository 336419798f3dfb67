#pragma once

#include "framework/host/values/Color.h"
#include "framework/ui/Handler.h"
#include "framework/ui/Widget.h"
#include "framework/ui/mixins/CustomEventsWidget.h"

namespace kel::plugin {

class Painter;

/// A rectangle that its owner draws in a callback, and whose mouse events it hears of.
class CustomWidget : public Widget, public CustomEventsWidget {
public:
    explicit CustomWidget(const Rect& frame);
    CustomWidget(const CustomWidget&);
    Owned<Widget> clone() const override;

    utils::Callback* mouseMoveCallback() const { return on_.move.get(); }
    void setMouseMoveCallback(CallbackPtr callback) { on_.move.set(std::move(callback)); }
    utils::Callback* mouseDownCallback() const { return on_.down.get(); }
    void setMouseDownCallback(CallbackPtr callback) { on_.down.set(std::move(callback)); }
    utils::Callback* mouseDragCallback() const { return on_.drag.get(); }
    void setMouseDragCallback(CallbackPtr callback) { on_.drag.set(std::move(callback)); }
    utils::Callback* mouseUpCallback() const { return on_.up.get(); }
    void setMouseUpCallback(CallbackPtr callback) { on_.up.set(std::move(callback)); }
    /// Drawing starts in black. Without a callback nothing is drawn, not even the background.
    utils::Callback* drawCallback() const { return on_.draw.get(); }
    void setDrawCallback(CallbackPtr);

    void redraw() { update(); }
    bool clearsOnRedraw() const { return clearsOnRedraw_; }
    void setClearsOnRedraw(bool clears) { clearsOnRedraw_ = clears; }

    // These draw only inside the drawing callback. Points count from the widget's top left corner.
    const Color& drawColor() const { return drawColor_; }
    void setDrawColor(const Color&);
    void drawLine(const Point& from, const Point& to);
    void drawRect(const Rect&, bool fill);
    void drawPolygon(const Point* points, unsigned int count, bool fill);

    /// The peer calls this. Returns false when nothing was drawn.
    bool _drawControl(Painter&);

private:
    struct Handlers {
        Handler move, down, drag, up, draw;
    };

    bool _mouseDownTrigger() override { return reports() && on_.down.fire(); }
    bool _mouseUpTrigger() override { return reports() && on_.up.fire(); }
    bool _mouseMoveTrigger() override { return reports() && on_.move.fire(); }
    bool _mouseDragTrigger() override { return reports() && on_.drag.fire(); }

    Handlers on_;
    bool clearsOnRedraw_ = true;
    Color drawColor_;
    Painter* painter_ = nullptr;
};

}  // namespace kel::plugin
