/*
 * Paints an art tree onto a cairo context, back to front. draw picks a method by type, and
 * containers and symbols lead back to it through drawInside. Shapes and text first build up the
 * context's current path, which paint then fills and strokes with the source that setSource
 * chooses. The context is shared by all of them, so changes to matrix, clipping or line stand
 * inside a CanvasState. The current path is not part of that state and has to be cleared
 * explicitly.
 */
#include "platform/host/picture/ArtPainter.h"

#include "platform/host/text/PointText.h"

#include <algorithm>
#include <numbers>

namespace platform::host {

namespace {

// Painters at depths 0 to 3 may set a pattern, and one at depth 4 may not. Without this limit a
// pattern filled with itself would never end.
constexpr int deepestPattern = 4;
constexpr double degree = std::numbers::pi / 180;

using Source = std::unique_ptr<cairo_pattern_t, decltype(&cairo_pattern_destroy)>;

const Art* clippingPath(const Art& group) {
    // Takes the topmost visible child whose style is marked as clipping, looking at direct
    // children only. hasStyle comes first because not all art has a style to read.
    for (const Art* child = group.firstChild(); child; child = child->next())
        if (child->hasStyle() && child->style()->clip && !child->flags().hidden) return child;
    return nullptr;
}

/// Where a gradient runs that was never placed: across the art.
AIGradientStyle placed(AIGradientStyle style, const Extent& extent, AIGradientType type) {
    // A gradient with a length keeps its place. So does one without an extent to stretch across,
    // as for text.
    if (style.gradientLength > 0 || !extent) return style;
    const double width = extent->right - extent->left, middle = (extent->top + extent->bottom) / 2;
    const bool radial = type == kRadialGradient;
    // An extent with left 0, right 100, top 60 and bottom 20 gives a linear gradient from (0, 40)
    // with length 100, or a radial one around (50, 40) with radius 50.
    style.gradientOrigin = {extent->left + (radial ? width / 2 : 0), middle};
    style.gradientLength = radial ? std::max(width, extent->top - extent->bottom) / 2 : width;
    return style;
}

}  // namespace

void ArtPainter::draw(const Art& art) {
    // Hidden art is left out together with everything inside it.
    if (art.flags().hidden) return;
    switch (art.type()) {
        case kPathArt:
        case kCompoundPathArt:
            return drawPath(art);
        case kTextFrameArt:
            return drawText(art);
        case kPlacedArt:
        case kRasterArt:
            return drawPicture(art);
        case kSymbolArt: {
            if (!art.symbol()) return;
            // The symbol's matrix applies only to its definition's art and is undone on leaving
            // this case.
            const CanvasState state(context_);
            const cairo_matrix_t matrix = toCairo(art.matrix());
            cairo_transform(context_, &matrix);
            return drawInside(art.symbol()->group());
        }
        default:
            return drawInside(art);
    }
}

void ArtPainter::drawInside(const Art& container) {
    const CanvasState state(context_);
    // The clipping holds for all children, the clipping path included, and ends with the
    // CanvasState. It must be set before the first child is drawn.
    if (const Art* clip = clippingPath(container)) {
        cairo_new_path(context_);
        clip->type() == kPathArt ? addPath(clip->path()) : addPaths(*clip);
        cairo_clip(context_);
    }
    // The last child lies at the bottom, so it is drawn first.
    for (const Art* child = container.lastChild(); child; child = child->previous()) draw(*child);
}

void ArtPainter::addPath(const Path& path) {
    if (path.points.empty()) return;
    cairo_move_to(context_, path.points.front().p.h, path.points.front().p.v);
    // The start of each curve is not passed on, since cairo continues from the current point.
    for (std::size_t i = 0; i < path.curveCount(); ++i) {
        const AIRealBezier curve = path.curve(i);
        cairo_curve_to(context_, curve.p1.h, curve.p1.v, curve.p2.h, curve.p2.v, curve.p3.h, curve.p3.v);
    }
    // Closing gives the stroke a join where the ends meet, instead of two caps.
    if (path.closed) cairo_close_path(context_);
}

void ArtPainter::addPaths(const Art& container) {
    // All outlines go into one path, so that the fill rule can leave holes where they overlap.
    for (const Art* art = container.firstChild(); art; art = art->nextInside(container))
        if (art->type() == kPathArt && !art->path().guide) addPath(art->path());
}

void ArtPainter::drawPath(const Art& art) {
    cairo_new_path(context_);
    if (art.type() == kPathArt) {
        // A guide leaves the current path empty, so paint has nothing to draw.
        if (!art.path().guide) addPath(art.path());
    } else {
        addPaths(art);
    }
    paint(*art.style(), art.extent(false));
}

void ArtPainter::paint(const AIPathStyle& style, const Extent& extent) {
    cairo_set_fill_rule(context_, style.evenodd ? CAIRO_FILL_RULE_EVEN_ODD : CAIRO_FILL_RULE_WINDING);
    // The fill keeps the path for the stroke, which then lies over it. A paint that is on but has
    // no colour to show is skipped.
    if (style.fillPaint && setSource(style.fill.color, extent)) cairo_fill_preserve(context_);
    if (style.strokePaint && setSource(style.stroke.color, extent)) {
        // Keeps dashes, width, cap and join from reaching whatever is drawn next.
        const CanvasState state(context_);
        setStroke(style.stroke);
        cairo_stroke_preserve(context_);
    }
    // Both calls above preserve the path, so it is dropped here lest the next shape add to it.
    cairo_new_path(context_);
}

void ArtPainter::setStroke(const AIStrokeStyle& stroke) {
    double dashes[6];
    // The count is held to the six lengths that the array has room for.
    const int count = std::clamp<int>(stroke.dash.length, 0, 6);
    std::copy_n(stroke.dash.array, count, dashes);
    // cairo treats dashes that are all zero as an error, after which the context draws nothing
    // more. A count of 0 gives a solid line instead.
    const bool dashed = std::any_of(dashes, dashes + count, [](double length) { return length > 0; });
    cairo_set_dash(context_, dashes, dashed ? count : 0, stroke.dash.offset);
    cairo_set_line_width(context_, stroke.width);
    // The casts need the style's numbers to match cairo's: butt, round, square for caps and miter,
    // round, bevel for joins.
    cairo_set_line_cap(context_, static_cast<cairo_line_cap_t>(stroke.cap));
    cairo_set_line_join(context_, static_cast<cairo_line_join_t>(stroke.join));
    cairo_set_miter_limit(context_, stroke.miterLimit);
}

bool ArtPainter::setSource(const AIColor& colour, const Extent& extent) {
    if (colour.kind == kGradientColor) return setGradient(colour.c.b, extent);
    if (colour.kind == kPatternColor) return setPattern(colour.c.p);
    const std::optional<RGB> shown = shownColour(colour);
    if (shown) setColour(context_, *shown);
    return shown.has_value();
}

bool ArtPainter::setGradient(const AIGradientStyle& style, const Extent& extent) {
    Gradient* gradient = nullptr;
    // find returns zero on success, so any other result means that there is no gradient to show.
    if (Gradient::find(style.gradient, gradient)) return false;
    const AIGradientStyle place = placed(style, extent, (**gradient).type);
    const auto [x, y] = place.gradientOrigin;
    // With length 100, a linear gradient at 90 degrees from (0, 0) ends at (0, 100). A radial one
    // uses the length as its radius.
    const double length = place.gradientLength, angle = place.gradientAngle * degree;
    const Source source(
        (**gradient).type == kRadialGradient
            ? cairo_pattern_create_radial(x, y, 0, x, y, length)
            : cairo_pattern_create_linear(x, y, x + length * std::cos(angle), y + length * std::sin(angle)),
        &cairo_pattern_destroy);
    // The midpoints bend the course of the colours between the stops.
    constexpr int steps = 32;
    // Makes 33 evenly spaced stops: at i = 8 the colour at 25 % gets the offset 0.25.
    for (int i = 0; i <= steps; ++i) {
        const RGB colour = shownColour(gradient->colourAt(100.0 * i / steps)).value_or(RGB{1, 1, 1});
        cairo_pattern_add_color_stop_rgb(source.get(), static_cast<double>(i) / steps, colour[0], colour[1], colour[2]);
    }
    cairo_matrix_t matrix = toCairo(place.matrix);
    // cairo's pattern matrix leads from the drawing to the pattern, the opposite of the placing
    // matrix. One that cannot be inverted shows nothing.
    if (cairo_matrix_invert(&matrix) != CAIRO_STATUS_SUCCESS) return false;
    cairo_pattern_set_matrix(source.get(), &matrix);
    // The context takes its own reference, so the source may be released on return.
    cairo_set_source(context_, source.get());
    return true;
}

bool ArtPainter::setPattern(const AIPatternStyle& style) {
    Definition* pattern = nullptr;
    if (Definition::find(style.pattern, pattern) || depth_ == deepestPattern) return false;
    const Extent tile = pattern->group().extent(false);
    // A tile without width or height cannot be repeated.
    if (!tile || tile->right <= tile->left || tile->top <= tile->bottom) return false;
    // The rectangle starts at its smallest y, which is the bottom because y points up.
    const cairo_rectangle_t area{tile->left, tile->bottom, tile->right - tile->left, tile->top - tile->bottom};
    const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> recording(
        cairo_recording_surface_create(CAIRO_CONTENT_COLOR_ALPHA, &area), &cairo_surface_destroy);
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(recording.get()), &cairo_destroy);
    // The tile is recorded through a context of its own, so the path waiting to be painted in this
    // one stays untouched.
    ArtPainter painter(context.get());
    painter.depth_ = depth_ + 1;
    painter.drawInside(pattern->group());

    cairo_matrix_t matrix = toCairo(style.transform);
    // Each cairo call adds a step that acts before the earlier ones. The tile is thus scaled, then
    // rotated, then shifted, and last put through the style's transform. A scale of 0 ends in the
    // failed inversion below.
    cairo_matrix_translate(&matrix, style.shiftDist * std::cos(style.shiftAngle * degree),
                           style.shiftDist * std::sin(style.shiftAngle * degree));
    cairo_matrix_rotate(&matrix, style.rotate * degree);
    cairo_matrix_scale(&matrix, style.scaleX / 100, style.scaleY / 100);
    if (cairo_matrix_invert(&matrix) != CAIRO_STATUS_SUCCESS) return false;
    const Source source(cairo_pattern_create_for_surface(recording.get()), &cairo_pattern_destroy);
    cairo_pattern_set_extend(source.get(), CAIRO_EXTEND_REPEAT);
    cairo_pattern_set_matrix(source.get(), &matrix);
    cairo_set_source(context_, source.get());
    return true;
}

void ArtPainter::drawText(const Art& art) {
    const PointText* text = textOf(art);
    if (!text) return;
    const CanvasState state(context_);
    const cairo_matrix_t matrix = toCairo(art.matrix());
    cairo_transform(context_, &matrix);
    for (const TextLine& line : text->frame().layout().lines)
        for (const GlyphRun& run : line.runs) drawRun(run);
}

void ArtPainter::drawRun(const GlyphRun& run) {
    cairo_new_path(context_);
    const FontMeasure measure = run.measure();
    const double rotation = run.format.get<float>(Attribute::CharacterRotation) * degree;
    for (const PlacedGlyph& glyph : run.glyphs) {
        // Restoring the state undoes the glyph's matrix but keeps its outline in the path. All
        // glyphs of the run therefore gather there and are painted once, with a stroke width that
        // their scaling does not distort.
        const CanvasState state(context_);
        // A glyph is scaled, then turned about its own origin, and only then moved to its place.
        cairo_translate(context_, glyph.origin.h, glyph.origin.v);
        cairo_rotate(context_, rotation);
        cairo_scale(context_, run.horizontalScale, run.verticalScale);
        addGlyph(context_, measure, glyph.glyph);
    }
    paint(paintOf(run.format), {});
}

void ArtPainter::drawPicture(const Art& art) {
    const CanvasState state(context_);
    const cairo_matrix_t matrix = toCairo(art.matrix());
    cairo_transform(context_, &matrix);
    const AIRealRect& box = art.picture().box;
    // Pictures are not looked into: a grey box with its diagonals stands for them.
    cairo_rectangle(context_, box.left, box.bottom, box.right - box.left, box.top - box.bottom);
    setColour(context_, {0.9, 0.9, 0.9});
    // The rectangle stays in the path, so the last stroke draws the frame along with the
    // diagonals.
    cairo_fill_preserve(context_);
    cairo_move_to(context_, box.left, box.top);
    cairo_line_to(context_, box.right, box.bottom);
    cairo_move_to(context_, box.left, box.bottom);
    cairo_line_to(context_, box.right, box.top);
    setColour(context_, {0.6, 0.6, 0.6});
    cairo_set_line_width(context_, 0.5);
    cairo_stroke(context_);
}

}  // namespace platform::host
