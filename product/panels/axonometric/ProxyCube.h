#pragma once

#include "framework/host/values/Rect.h"
#include "framework/ui/ModifierKey.h"
#include "product/settings/views/AxoView.h"

#include <functional>

namespace kel::plugin {
class CustomWidget;
}

namespace kel::dv {

class Form;

/// A small wire-frame cube that shows a view. A drag turns it, and a click chooses one of its faces.
class ProxyCube {
public:
    /// Any of the listeners may be left out.
    struct Listeners {
        /// This is called at a press, before the cube takes note of its view. If it returns false, the gesture is
        /// ignored.
        std::function<bool()> mayBegin = {};
        /// This is called after each step of a drag.
        std::function<void()> turning = {};
        /// This is called at the end of a drag.
        std::function<void()> turned = {};
        /// Without this, a face does not show that it is pressed.
        std::function<void(AxoFace, plugin::ModifierKey)> clicked = {};
    };

    ProxyCube(Form&, const plugin::Point& origin, Listeners);
    ProxyCube(const ProxyCube&) = delete;
    ProxyCube& operator=(const ProxyCube&) = delete;

    /// After a drag the view is named "Freestyle".
    const AxoView& view() const { return view_; }
    void show(const AxoView&);
    /// Fills the face that a tool draws on, or none.
    void highlight(AxoFace);

private:
    enum class Gesture { none, pressed, dragged };

    void press();
    void drag();
    void release();
    void draw();

    plugin::CustomWidget& widget_;
    const Listeners listeners_;
    AxoView view_;
    AxoFace highlighted_ = AxoFace::none;
    Gesture gesture_ = Gesture::none;
    geo::Angle rotationAtPress_, tiltAtPress_;
};

/// The view of a new document, and of a cube that has been shown no other.
AxoView defaultView();
/// A view that the user has set without giving it a name.
AxoView freestyleView(const geo::Angle& rotation, const geo::Angle& tilt);

}  // namespace kel::dv
