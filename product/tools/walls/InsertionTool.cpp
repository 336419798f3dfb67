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
    bool isMirrored() const { return (inwards - along).sin() > 0; }
    ArtboardPoint onPage(const ArtboardPoint& point) const {
        return origin.move(point.x, along).move(point.y, inwards);
    }
};

/// A click on an end cap counts as one on the start of the face that leads to the cap.
std::optional<Site> siteOf(const WallHit& wall) {
    const bool onEndCap = wall.outline.isEndCap(wall.segment);
    const int face = wall.outline.wrapped(onEndCap ? wall.segment - 1 : wall.segment);
    const std::optional<plugin::Bezier> segment = wall.art->path()->bezier(static_cast<short>(face));
    plugin::Bezier behind, ahead;
    if (!segment || !segment->divide(onEndCap ? 0 : wall.t, behind, ahead)) return {};
    const Angle along = wall.outline.direction(face);
    return Site{ahead.startPoint(), along, along - wall.outline.turnOutwards(), behind.length(), ahead.length()};
}

std::optional<AIPathStyle> styleOf(OpeningShape::Pen pen, AIPathStyle style) {
    if (pen == OpeningShape::Pen::none) return {};
    // Where a wall has no fill, white hides its faces across the opening.
    if (!style.fillPaint) style.fill.color = plugin::ArtColor::white().toAIColor();
    const double faceWidth = style.strokePaint ? style.stroke.width : 0;
    style.strokePaint = true;
    style.stroke.width = 1;
    style.stroke.join = kAIBevelJoin;
    style.stroke.miterLimit = 1;
    style.stroke.dash.length = 0;
    style.stroke.overprint = false;
    style.clip = false;
    style.fillPaint = pen != OpeningShape::Pen::outline;
    if (pen == OpeningShape::Pen::cover) {
        style.stroke.color = style.fill.color;
        // The outline of the opening lies there too, so a thin wall gets no thinner cover.
        style.stroke.width = std::max(style.stroke.width, faceWidth);
        style.stroke.cap = kAIButtCap;
    }
    return style;
}

void drawShape(const OpeningShape& shape, const Site& site, const AIPathStyle& wallStyle, const Art& group) {
    std::vector<ArtboardPoint> points;
    for (const ArtboardPoint& point : shape.points) points.push_back(site.onPage(point));
    const std::optional<AIPathStyle> own = styleOf(shape.pen, wallStyle);
    const AIPathStyle* style = own ? &*own : nullptr;
    if (shape.form == OpeningShape::Form::line) plugin::draw::line(points[0], points[1], &group, style);
    if (shape.form == OpeningShape::Form::polygon) plugin::draw::polygon(points, &group, style);
    if (shape.form != OpeningShape::Form::arc) return;
    if (site.isMirrored()) std::swap(points[1], points[2]);
    plugin::draw::arc(points[0], points[1], points[2], &group, style);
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
    for (const OpeningShape& shape : wanted.shapes) drawShape(shape, *site, wallStyle, group);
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
