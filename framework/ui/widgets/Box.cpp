#include "framework/ui/widgets/Box.h"

#include "framework/ui/Binding.h"

namespace kel::plugin {

namespace {

Size separatorSize(double length, bool horizontal) {
    const double thickness = binding().metrics().separatorThickness;
    return horizontal ? Size(length, thickness) : Size(thickness, length);
}

}  // namespace

Box::Box(const Rect& frame, const std::string& title) : Widget(Type::box, frame, title) { createPeer(); }

Box::Box(const Point& origin, double length, bool horizontal) : Box(Rect(origin, separatorSize(length, horizontal))) {}

Owned<Widget> Box::clone() const { return makeOwned<Box>(*this); }

}  // namespace kel::plugin
