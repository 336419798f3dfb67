#include "product/tools/walls/geometry/Openings.h"

#include <cmath>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;
using Form = OpeningShape::Form;
using Pen = OpeningShape::Pen;
using Shapes = std::vector<OpeningShape>;

namespace {

OpeningShape block(Pen pen, const ArtboardPoint& corner, const ArtboardPoint& first, const ArtboardPoint& second) {
    return {Form::polygon, pen, {corner, corner + first, corner + first + second, corner + second}};
}

OpeningShape line(const ArtboardPoint& from, const ArtboardPoint& to) { return {Form::line, Pen::outline, {from, to}}; }

/// Blanks the wall from the click on; a negative width leads backwards.
Shapes gap(double width, double thickness, Pen alongFaces) {
    return {block(Pen::none, {}, {width, 0}, {0, thickness}),
            {Form::line, alongFaces, {{0, 0}, {width, 0}}},
            {Form::line, alongFaces, {{0, thickness}, {width, thickness}}}};
}

/// A leaf that swings away from the clicked face.
struct Leaf {
    ArtboardPoint hinge;
    /// Negative for a leaf that points backwards when it is shut.
    double reach;
    Angle swing;

    ArtboardPoint way() const { return {reach * swing.cos(), std::abs(reach) * swing.sin()}; }
    /// Across the leaf, to the side that it shuts towards.
    ArtboardPoint across(double thickness) const {
        return {std::copysign(thickness * swing.sin(), reach), -thickness * swing.cos()};
    }
    OpeningShape panel(double thickness) const { return block(Pen::leaf, hinge, way(), across(thickness)); }
    OpeningShape arc() const {
        const ArtboardPoint shut = hinge.offset(reach, 0), open = hinge + way();
        return {Form::arc, Pen::outline, {hinge, reach < 0 ? shut : open, reach < 0 ? open : shut}};
    }
};

/// The panel that folds back to the wall from the tip of a leaf, as its mirror image.
OpeningShape foldedPanel(const Leaf& leaf, double thickness) {
    const ArtboardPoint way = leaf.way(), across = leaf.across(thickness);
    return block(Pen::leaf, leaf.hinge + way + across, {across.x, -across.y}, {way.x, -way.y});
}

void append(Shapes& shapes, const Shapes& more) { shapes.insert(shapes.end(), more.begin(), more.end()); }

Shapes doorLeaves(DoorStyle style, const OpeningSize& size, const Angle& swing, bool showsSwingLine) {
    const double width = size.width, thick = size.thickness / 3;
    const ArtboardPoint nearHinge(0, 2 * thick), farHinge(width, 2 * thick);
    const auto hinged = [&](std::initializer_list<Leaf> leaves) {
        Shapes shapes;
        for (const Leaf& leaf : leaves) {
            shapes.push_back(leaf.panel(thick));
            if (showsSwingLine && swing.asRadians() > 0) shapes.push_back(leaf.arc());
        }
        return shapes;
    };
    switch (style) {
        case DoorStyle::leftHinge:
            return hinged({{nearHinge, -width, swing}});
        case DoorStyle::rightHinge:
            return hinged({{nearHinge, width, swing}});
        case DoorStyle::doubleHinge:
            return hinged({{farHinge, -width / 2, swing}, {nearHinge, width / 2, swing}});
        case DoorStyle::accordion: {
            const Leaf far{farHinge, -width / 4, swing}, near{nearHinge, width / 4, swing};
            return {far.panel(thick), near.panel(thick), foldedPanel(far, thick), foldedPanel(near, thick)};
        }
        case DoorStyle::sliding:
            return {block(Pen::leaf, {0, size.thickness / 2}, {0.55 * width, 0}, {0, -thick}),
                    block(Pen::leaf, {width, size.thickness / 2}, {-0.55 * width, 0}, {0, thick})};
        case DoorStyle::pocket:
            return {block(Pen::leaf, {width / 2, thick}, {-width, 0}, {0, thick})};
    }
    return {};
}

Shapes windowSashes(WindowStyle style, const OpeningSize& size) {
    /// Each sliding sash reaches past the middle by this many points, at any scale.
    constexpr double overlap = 4;
    constexpr Angle swing(45, Angle::degrees);
    const double width = size.width, outer = 0.4 * size.thickness, inner = 0.6 * size.thickness;
    const auto pane = [width](double depth) { return line({0, depth}, {width, depth}); };
    const auto twoPanes = [&](std::initializer_list<Leaf> casements) {
        Shapes shapes{pane(outer), pane(inner)};
        for (const Leaf& leaf : casements) append(shapes, {line(leaf.hinge, leaf.hinge + leaf.way()), leaf.arc()});
        return shapes;
    };
    const ArtboardPoint nearHinge(0, inner), farHinge(width, inner);
    switch (style) {
        case WindowStyle::fixed:
            return {pane(size.thickness / 2)};
        case WindowStyle::doubleHung:
            return twoPanes({});
        case WindowStyle::sliding:
            return {line({0, outer}, {width / 2 + overlap, outer}), line(farHinge, {width / 2 - overlap, inner})};
        case WindowStyle::casementLeft:
            return twoPanes({{farHinge, -width, swing}});
        case WindowStyle::casementRight:
            return twoPanes({{nearHinge, width, swing}});
        case WindowStyle::casementDouble:
            return twoPanes({{farHinge, -width / 2, swing}, {nearHinge, width / 2, swing}});
    }
    return {};
}

}  // namespace

Opening doorOpening(DoorStyle style, const OpeningSize& size, const Angle& swing, bool showsSwingLine) {
    // Both kinds of single door have their hinge at the click.
    const bool liesBehind = style == DoorStyle::leftHinge;
    Opening door{.roomBehind = liesBehind                   ? size.width
                               : style == DoorStyle::pocket ? size.width / 2
                                                            : 0,
                 .roomAhead = liesBehind ? 0 : size.width,
                 .shapes = gap(liesBehind ? -size.width : size.width, size.thickness, Pen::cover)};
    append(door.shapes, doorLeaves(style, size, swing, showsSwingLine));
    return door;
}

Opening windowOpening(WindowStyle style, const OpeningSize& size, Visibility wall, Visibility frame) {
    const ArtboardPoint across(0, size.thickness);
    const double jamb = size.thickness / 4;
    Opening window{.roomAhead = size.width,
                   .shapes = wall == Visibility::shown ? Shapes{block(Pen::outline, {}, {size.width, 0}, across)}
                                                       : gap(size.width, size.thickness, Pen::face)};
    if (frame == Visibility::shown)
        append(window.shapes,
               {block(Pen::leaf, {}, {-jamb, 0}, across), block(Pen::leaf, {size.width, 0}, {jamb, 0}, across)});
    append(window.shapes, windowSashes(style, size));
    return window;
}

}  // namespace kel::dv
