/*
 * Draws a cube as an axonometric view shows it, and turns mouse events into new angles or a click
 * on a face. A press records the angles, each drag step derives a view from them, and the release
 * reports either a turn or a click, never both. Drawing and hit testing each build a SeenCube from
 * view_, so a click finds the face that is seen there. What a gesture leads to is left to the
 * listeners.
 */
#include "product/panels/axonometric/ProxyCube.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/ui/widgets/CustomWidget.h"
#include "product/forms/Form.h"
#include "product/settings/views/Cube.h"

#include <algorithm>
#include <array>
#include <cstddef>
#include <utility>

namespace kel::dv {

using plugin::Color;
using plugin::CustomWidget;
using plugin::Illustrator;
using plugin::Point;

namespace {

// The longest diagonal of a cube with edge 32 is 32 × √3, about 55.4, so a cube that is only
// rotated fits into 60 in any position.
constexpr double widgetSize = 60, cubeEdge = 32;

// The corners are indices into the cube's eight points, listed in order round the side. Neighbours
// in the list share an edge, so the outline can be filled as a polygon that does not cross itself.
struct Side {
    std::array<std::size_t, 4> corners;
    AxoFace face;
};

// Named as they appear in the isometric view from above. Opposite sides stand for the same face.
constexpr Side left{{4, 6, 7, 5}, AxoFace::left}, backRight{{0, 2, 3, 1}, AxoFace::left};
constexpr Side right{{2, 4, 5, 3}, AxoFace::right}, backLeft{{1, 7, 6, 0}, AxoFace::right};
constexpr Side top{{3, 5, 7, 1}, AxoFace::top}, bottom{{0, 6, 4, 2}, AxoFace::top};
constexpr const Side* sides[] = {&backRight, &bottom, &right, &top, &backLeft, &left};

constexpr std::pair<std::size_t, std::size_t> edges[] = {{0, 1}, {0, 2}, {1, 3}, {2, 3}, {0, 6}, {1, 7},
                                                         {2, 4}, {3, 5}, {4, 5}, {4, 6}, {5, 7}, {6, 7}};

/// The cube in the widget: y grows downwards, and z away from the eye.
class SeenCube {
public:
    explicit SeenCube(const AxoView& view) {
        Cube3D cube;
        cube.intializeCubeAroundOrigin(cubeEdge);
        corners_ = cube.transform(view.matrix()).translate(widgetSize / 2, widgetSize / 2, 0).points;
        // Taken from the transformed points, so it has to follow the line above.
        farthest_ = std::ranges::max(corners_, {}, &geo::Point3D::z).z;
    }

    Point corner(std::size_t index) const { return {corners_[index].x, corners_[index].y}; }
    std::array<Point, 4> outline(const Side& side) const {
        return eachOf(side.corners, [this](std::size_t index) { return corner(index); });
    }

    /// The farthest corner is hidden, or all that are exactly as far.
    bool shows(std::size_t index) const { return corners_[index].z < farthest_; }
    // Usually one corner is farthest and touches three sides, which leaves three to be seen. When
    // the cube is seen level and cornerwise, two corners are farthest and two sides remain; seen
    // straight on, four are and one side remains.
    bool shows(const Side& side) const {
        return std::ranges::all_of(side.corners, [this](std::size_t index) { return shows(index); });
    }

    /// Null beside the cube.
    const Side* sideAt(const Point& point) const {
        for (const Side* side : sides)
            if (shows(*side) && geo::insidePolygon(point, outline(*side).data(), 4)) return side;
        return nullptr;
    }

    /// Null for no face, and for the top one when the cube is seen level.
    const Side* sideFor(AxoFace face) const {
        // Top and bottom share out the eight corners between them, so the farthest one always
        // rules out at least one of the two.
        if (face == AxoFace::top) return shows(bottom) ? &bottom : shows(top) ? &top : nullptr;
        return face == AxoFace::left ? &left : face == AxoFace::right ? &right : nullptr;
    }

private:
    std::array<geo::Point3D, 8> corners_;
    double farthest_;
};

struct Mouse {
    explicit Mouse(const CustomWidget& widget) { widget.getDragInfo(down, current, frame); }

    Point down, current;
    plugin::Rect frame;
};

}  // namespace

AxoView defaultView() { return *AxoView::FromEnum(AxoView::BuiltinViewType::isometricAbove, false); }

AxoView freestyleView(const geo::Angle& rotation, const geo::Angle& tilt) {
    // Whatever is not set below comes from the default view.
    AxoView view = defaultView();
    view.setRotation(rotation);
    view.setTilt(tilt);
    view.setName(productText("Dovaxo_FreestylePopupStrKey"));
    return view;
}

ProxyCube::ProxyCube(Form& form, const Point& origin, Listeners listeners)
    : widget_(
          form.add(plugin::makeOwned<CustomWidget>(plugin::Rect(origin.x, origin.y, widgetSize, widgetSize))).widget()),
      listeners_(std::move(listeners)),
      view_(defaultView()) {
    // The form owns the widget, and the callbacks hold this object's address. The cube must
    // therefore stay where it is and may not be destroyed while the widget can still call it.
    widget_.setMouseDownCallback(utils::callback([this] { press(); }));
    widget_.setMouseDragCallback(utils::callback([this] { drag(); }));
    widget_.setMouseUpCallback(utils::callback([this] { release(); }));
    widget_.setDrawCallback(utils::callback([this] { draw(); }));
}

void ProxyCube::show(const AxoView& view) {
    // Compared before the view is overwritten. A view that differs only in its name is stored
    // without a redraw, as the name is not drawn.
    const bool isShown = view_.rotation() == view.rotation() && view_.tilt() == view.tilt();
    view_.set(view);
    if (!isShown) widget_.redraw();
}

void ProxyCube::highlight(AxoFace face) {
    if (std::exchange(highlighted_, face) != face) widget_.redraw();
}

void ProxyCube::press() {
    // The listener may call show() and change the view, so the angles are recorded only
    // afterwards. After a refusal the gesture stays none, and the drag and release that follow
    // report nothing.
    if (listeners_.mayBegin && !listeners_.mayBegin()) return;
    gesture_ = Gesture::pressed;
    rotationAtPress_ = view_.rotation();
    tiltAtPress_ = view_.tilt();
    widget_.redraw();
}

/// A drag across the whole widget is half a turn.
void ProxyCube::drag() {
    // Until the widget reports a drag the gesture stays pressed, so the release still counts as a
    // click.
    if (gesture_ == Gesture::none || widget_.getClickDragState() != CustomWidget::ClickDragState::drag) return;
    gesture_ = Gesture::dragged;
    const Mouse mouse(widget_);
    // With a width of 60, a movement of 15 pixels gives a quarter of Pi, or 45 degrees. To the
    // right it lowers the rotation, and downwards it raises the tilt.
    const auto turn = [](double pixels) { return geo::Angle::Pi() * (pixels / widgetSize); };
    // Each step starts from the angles at the press, not from the previous step. Errors do not add
    // up, and moving back to the starting point restores the angles.
    show(freestyleView(rotationAtPress_ - turn(mouse.current.x - mouse.down.x),
                       tiltAtPress_ + turn(mouse.current.y - mouse.down.y)));
    if (listeners_.turning) listeners_.turning();
}

void ProxyCube::release() {
    // The gesture is over before a listener runs, so whatever the listener redraws no longer shows
    // a pressed face.
    const Gesture ended = std::exchange(gesture_, Gesture::none);
    widget_.redraw();
    if (ended == Gesture::dragged && listeners_.turned) listeners_.turned();
    if (ended != Gesture::pressed || !listeners_.clicked) return;
    // The point of the press decides, as it does for the face filled in draw(), and not the point
    // of release. A press beside the cube clicks nothing.
    if (const Side* side = SeenCube(view_).sideAt(Mouse(widget_).down))
        listeners_.clicked(side->face, widget_.getClickDragModifiers());
}

void ProxyCube::draw() {
    const SeenCube cube(view_);
    const Color ink = Illustrator::instance()->uiThemeColor(Illustrator::PanelWindow, Illustrator::TextComponent);
    widget_.setDrawColor(ink);
    widget_.drawRect({0, 0, widgetSize - 1, widgetSize - 1}, false);

    const Side* pressed =
        gesture_ == Gesture::pressed && listeners_.clicked ? cube.sideAt(Mouse(widget_).down) : nullptr;
    widget_.setDrawColor(Color::gray());
    // The faces are filled before the edges are drawn, or they would cover them.
    for (const Side* side : {pressed, cube.sideFor(highlighted_)})
        if (side) widget_.drawPolygon(cube.outline(*side).data(), 4, true);

    widget_.setDrawColor(widget_.mouseIsOver() ? Color::red() : ink);
    // An edge is left out if it touches a farthest corner. With one such corner nine of the twelve
    // edges remain; seen straight on, only the four of the front square do.
    for (const auto& [from, to] : edges)
        if (cube.shows(from) && cube.shows(to)) widget_.drawLine(cube.corner(from), cube.corner(to));
}

}  // namespace kel::dv
