#include "product/tools/walls/InsertionTool.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "framework/plugin/Annotate.h"
#include "product/markup/DocumentData.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"
#include "product/styles/DimensionStyle.h"
#include "product/tools/base/ValueBox.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::VirtualKey;

namespace {

constexpr char tooSmallKey[] = "InsertionWidthTooSmallKey";

/// The wall under the cursor. There is none if its record no longer fits its path, as the record tells which segments
/// are faces.
std::optional<WallHit> wallForOpening(const DrawRequest& request) {
    std::optional<WallHit> wall = WallHit::atCursor(request);
    return wall && wall->art->recordFitsPath() ? std::move(wall) : std::nullopt;
}

/// The place on a face where an opening starts.
struct Site {
    ArtboardPoint origin;
    Angle along, inwards;
    double roomBehind, roomAhead;

    bool hasRoomFor(const Opening& opening) const {
        constexpr double rounding = 1e-6;
        return roomBehind + rounding >= opening.roomBehind && roomAhead + rounding >= opening.roomAhead;
    }
    ArtboardPoint onPage(const ArtboardPoint& point) const {
        return origin.move(point.x, along).move(point.y, inwards);
    }
};

/// An opening runs along the face as seen from the click. The outline of a mirrored wall runs the other way round. A
/// clicked corner counts as the start of the face that runs from there, and a click on an end cap as one on the start
/// of the face that leads to it.
std::optional<Site> siteOf(const WallHit& wall) {
    const bool isMirrored = wall.outline.turnOutwards() != rightAngle, isBefore = isMirrored && wall.t == 0;
    const int clicked = wall.outline.wrapped(isBefore ? wall.segment - 1 : wall.segment);
    const bool onEndCap = wall.outline.isEndCap(clicked);
    const int face = wall.outline.wrapped(!onEndCap ? clicked : isMirrored ? clicked + 1 : clicked - 1);
    const double start = isMirrored ? 1 : 0, t = onEndCap || isBefore ? start : wall.t;
    const std::optional<plugin::Bezier> segment = wall.art->path()->bezier(static_cast<short>(face));
    plugin::Bezier before, after;
    if (!segment || !segment->divide(t, before, after)) return {};
    const Angle along = wall.outline.direction(face), inwards = along - wall.outline.turnOutwards();
    if (isMirrored) return Site{after.startPoint(), along + Angle::Pi(), inwards, after.length(), before.length()};
    return Site{after.startPoint(), along, inwards, before.length(), after.length()};
}

/// The opening is drawn first, and looks as new art does.
std::optional<AIPathStyle> styleOf(OpeningShape::Pen pen, AIPathStyle style, const AIPathStyle& opening) {
    if (pen == OpeningShape::Pen::none) return {};
    const bool coversFace = pen == OpeningShape::Pen::cover,
               runsAlongFace = coversFace || pen == OpeningShape::Pen::face;
    // Where neither the opening nor the wall has a fill, the faces are drawn in white.
    const bool wallHasFill = style.fillPaint;
    if (!wallHasFill) style.fill.color = plugin::ArtColor::white().toAIColor();
    if (runsAlongFace && opening.fillPaint && (coversFace || !wallHasFill)) style.fill = opening.fill;
    const double faceWidth = style.strokePaint ? style.stroke.width : 0;
    style.strokePaint = true;
    style.stroke.width = 1;
    style.stroke.join = kAIBevelJoin;
    style.stroke.miterLimit = 1;
    style.stroke.dash.length = 0;
    style.stroke.overprint = false;
    style.clip = false;
    style.fillPaint = pen != OpeningShape::Pen::outline;
    if (runsAlongFace) {
        style.stroke.color = style.fill.color;
        // The outline of the opening lies there too, so a thin wall gets no thinner cover.
        style.stroke.width = std::max(style.stroke.width, faceWidth);
        style.stroke.cap = kAIButtCap;
    }
    return style;
}

std::unique_ptr<Art> drawShape(const OpeningShape& shape, const Site& site, const std::optional<AIPathStyle>& own,
                               const Art& group) {
    std::vector<ArtboardPoint> points;
    for (const ArtboardPoint& point : shape.points) points.push_back(site.onPage(point));
    const AIPathStyle* style = own ? &*own : nullptr;
    if (shape.form == OpeningShape::Form::line) return plugin::draw::line(points[0], points[1], &group, style);
    if (shape.form == OpeningShape::Form::polygon) return plugin::draw::polygon(points, &group, style);
    return plugin::draw::arc(points[0], points[1], points[2], &group, style);
}

/// A wall is usually drawn into a group of its own, and its openings lie beside that.
std::unique_ptr<Art> containerFor(const Art& wall) {
    std::unique_ptr<Art> parent = wall.parent(), grandparent = parent ? parent->parent() : nullptr;
    return grandparent ? std::move(grandparent) : std::move(parent);
}

}  // namespace

InsertionTool::InsertionTool(const ToolPlace& place, const plugin::Size& ofDialog, const char* widthLabelKey)
    : WallTool(place, {.arrows = ToolTraits::Arrows::all, .inputDialog = ofDialog}), widthLabelKey_(widthLabelKey) {}

Outcome InsertionTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const std::optional<WallHit> wall = wallForOpening(request);
    const std::optional<Site> site = wall ? siteOf(*wall) : std::nullopt;
    const std::unique_ptr<Art> container = site ? containerFor(*wall->art) : nullptr;
    if (!container) return nothingDrawn();

    const double scale = scaleOfLayer(wall->art.get());
    const OpeningSize size{std::round(*width().get()) * scale, wallThickness(scale)};
    const Opening wanted = opening(size);
    if (size.width <= 0 || !site->hasRoomFor(wanted)) return request.preview ? warn(tooSmallKey) : refuse(tooSmallKey);

    const AIPathStyle wallStyle = wall->art->path()->style();
    const Art& group =
        edit.add(std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, container.get()), DocumentEdit::unnoticed);
    AIPathStyle ofOpening;
    for (const OpeningShape& shape : wanted.shapes) {
        const auto art = drawShape(shape, *site, styleOf(shape.pen, wallStyle, ofOpening), group);
        if (shape.pen == OpeningShape::Pen::none) ofOpening = art->path()->style();
    }
    return drawn();
}

int InsertionTool::mouseUp() {
    if (const int refused = Tool::mouseUp()) return refused;
    if (mouseDownLocs().empty()) return handled;
    showCursor(ToolCursors::Phase::idle);
    const DrawRequest request = gesture();
    if (!wallForOpening(request))
        resetCursorLocs();
    else if (request.keys.option)
        drawFinal(request);
    else
        showInputDialog();
    return handled;
}

// Keys

void InsertionTool::arrowPressed(VirtualKey key) {
    if (key != VirtualKey::left && key != VirtualKey::right) return WallTool::arrowPressed(key);
    stepStyle(key == VirtualKey::right ? 1 : -1);
    plugin::annotate::invalidateAll();
}

void InsertionTool::stepWidth(int step) {
    width().set(steppedByInputUnits(*width().get(), step));
    plugin::annotate::invalidateAll();
}

void InsertionTool::annotateDrag() {
    drawValueBox(productText(widthLabelKey_) + lengthInCurrentStyle(*width().get()), styleText());
    WallTool::annotateDrag();
}

}  // namespace kel::dv
