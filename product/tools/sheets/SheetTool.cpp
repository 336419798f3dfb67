/*
 * Turns a click or a drag into a box and lets a derived tool fill it. On release, mouseUp stores
 * the kind of box and, after a drag, its size as preferences; the dialog, whose rows addBoxRows
 * binds to the same preferences, may then change them. farCorner and boxOf read the size back from
 * there and not from the mouse, so the values must be stored before the dialog opens. For the
 * final drawing, draw() makes a group and hands it to fill() in a Pen.
 */
#include "product/tools/sheets/SheetTool.h"

#include "framework/art/Draw.h"
#include "framework/art/documents/Artboard.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "product/events/Events.h"
#include "product/forms/FormDialog.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

constexpr Readout::Options boxReadout = Readout::pointX | Readout::pointY | Readout::width | Readout::height |
                                        Readout::angle | Readout::perimeter | Readout::area | Readout::layerScale;

// Keeps the stroke colour of the given style but resets what would disturb thin ruled lines: fill,
// clipping, overprint, dashes, width and joins.
AIPathStyle thinLines(AIPathStyle look) {
    // This must come before strokePaint is set: a style without a stroke has no colour to keep,
    // and gets black instead.
    if (!look.strokePaint) look.stroke.color = plugin::ArtColor::black().toAIColor();
    look.strokePaint = true;
    look.fillPaint = look.clip = look.stroke.overprint = false;
    look.stroke.width = look.stroke.miterLimit = 1;
    look.stroke.dash.length = 0;
    look.stroke.join = kAIMiterJoin;
    return look;
}

/// Shift makes only the preview a square, not the box that is drawn.
ArtboardRect snappedBox(const DrawRequest& request) { return request.with(&Keys::shift, false).draggedBox(false); }

}  // namespace

// Members are initialised in the order of their declaration, so prefix_ has to stay declared
// before size_, whose key is formed from it.
SheetTool::SheetTool(const ToolPlace& place, const plugin::Size& dialog, std::string prefix)
    : ClickDragTool(place, {.aim = Aim::points, .readout = boxReadout, .showsDragInfo = true, .inputDialog = dialog}),
      prefix_(std::move(prefix)),
      size_(section_->getOrCreateSizeMember(prefix_ + "Size", {540, 720})) {
    // Nothing reads this value, but it is a part of the preferences file.
    section_->getOrCreateIntMember(prefix_ + "BorderStyle", 1);
}

std::string SheetTool::defaultFontName() {
    const auto font = plugin::Font::acquireDefault();
    return font ? font->name() : std::string();
}

// The rows write straight to the preferences. Width and height can be edited only while the
// specific size is chosen, and the margin only while the artboard is.
void SheetTool::addBoxRows(FormDialog& dialog, const BoxKeys& keys) {
    const Radio<BorderDimension> sources[] = {{BorderDimension::specificSize, {keys.specificSize, {24, 30, 100}}},
                                              {BorderDimension::artboard, {keys.artboard, {24, 60, 100}}}};
    const auto& source = dialog.radios(sources, inputBorderTypeSetting());
    // A caption takes 70 from x and its field 90 from x + 72. The width row at 126 therefore ends
    // at 288, just before the height row at 290.
    const auto length = [&](const char* key, double x, double y, Bound<double> value, BorderDimension usedBy) {
        dialog.field({x + 72, y, 90}, Quantity::inputLength, std::move(value))
            .caption({key, {x, y, 70, Align::right}})
            .enabledIf([&source, usedBy] { return source.value() == usedBy; });
    };
    length(keys.width, 126, 30, bound(*this, &SheetTool::inputWidth, &SheetTool::setInputWidth),
           BorderDimension::specificSize);
    length(keys.height, 290, 30, bound(*this, &SheetTool::inputHeight, &SheetTool::setInputHeight),
           BorderDimension::specificSize);
    length(keys.margin, 126, 60, inputMarginSetting(), BorderDimension::artboard);
}

// Any result but 0 from the base class ends the handling here, before a preference changes or a
// dialog opens.
int SheetTool::mouseUp() {
    if (const int refused = Tool::mouseUp()) return refused;
    if (mouseDownLocs().empty() || mouseUpLocs().empty()) return handled;
    showCursor(ToolCursors::Phase::idle);

    // The gesture is copied now, because it is still needed after the dialog, when the tool's own
    // record of it may be gone.
    const DrawRequest request = gesture();
    const bool dragged = wasDragged();
    // The gesture overrides the kind of box chosen last time, but the dialog can still change it
    // before anything is drawn.
    setInputBorderType(dragged ? BorderDimension::specificSize : BorderDimension::artboard);
    if (dragged) {
        const plugin::Size size = snappedBox(request).size;
        // A drag to the left or upwards can give negative sizes, while the preference holds plain
        // lengths. The direction is worked out again in farCorner.
        size_->setSize({std::abs(size.width), std::abs(size.height)});
    }
    // With Option the stored values are used as they are. If the dialog is refused nothing is
    // drawn, but the kind and size stored above remain.
    if (!request.keys.option && !askForInput()) return handled;
    // The host may have ended the gesture while the dialog showed.
    if (!mouseDownLocs().empty()) drawFinal(request.exactlyTo(farCorner(request, dragged)));
    return handled;
}

void SheetTool::editTool() { events::stylePanelWanted.announce(MarkupFamily::dimension); }

ArtboardPoint SheetTool::farCorner(const DrawRequest& request, bool dragged) const {
    ArtboardPoint corner = request.clicks.front().down;
    // The direction is taken from the raw click, before snapping to an anchor can move the corner
    // and change the angle.
    const Angle drag = corner ^ request.cursor;
    request.hit(0, HitData::AnchorHitRequest).snapForHitType(HitData::AnchorHit, corner);
    // A click has no direction, so the box extends to the right and down from it.
    if (!dragged) return corner.offset(inputWidth(), inputHeight());
    // Vertical offsets grow downwards. With a stored size of 540 by 720, a drag up and to the left
    // gives an offset of -540 and -720.
    const bool up = drag.firstQuadrant() || drag.secondQuadrant(), left = drag.secondQuadrant() || drag.thirdQuadrant();
    return corner.offset(left ? -inputWidth() : inputWidth(), up ? -inputHeight() : inputHeight());
}

// For a specific size only the top left corner comes from the request. Width and height are read
// from the preferences, so values typed in the dialog are met exactly.
ArtboardRect SheetTool::boxOf(const DrawRequest& request) const {
    if (inputBorderType() == BorderDimension::specificSize) {
        const ArtboardRect box = snappedBox(request);
        return ArtboardRect::XYWidthHeight(std::min(box.left(), box.right()), std::min(box.top(), box.bottom()),
                                           inputWidth(), inputHeight());
    }
    const std::unique_ptr<plugin::Artboard> artboard = plugin::currentDocument()->currentArtboard();
    const ArtboardRect page = artboard ? artboard->bounds() : ArtboardRect();
    // The margin is taken off every side: 36 on a page of 612 by 792 leaves a box of 540 by 720.
    const ArtboardPoint margin(inputMargin(), inputMargin());
    return {page.topLeft() + margin, page.bottomRight() - margin};
}

Outcome SheetTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    plugin::CurrentDocument& document = *plugin::currentDocument();
    const plugin::Layer* layer = document.currentLayer();
    // The art needs a layer's group as its parent, so without one the drawing ends before anything
    // is added.
    if (!layer || !layer->group()) return nothingDrawn();
    // A preview is only the dragged rectangle. It ignores the stored size and kind of box, and
    // fill() is not called.
    if (request.preview) {
        edit.add(plugin::draw::rect(request.draggedBox(previewsFromCenter(request.keys)), layer->group()));
        return drawn();
    }
    const ArtboardRect box = boxOf(request);
    const Art& group =
        edit.add(std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, layer->group()), {.selected = false});
    // The lines take their stroke colour from the style of the selected art, and the font is the
    // one stored in the preferences.
    fill(box, {group.clone(), thinLines(document.selectedArtPathStyle()), inputFontEntryKey()});
    return drawn();
}

// The pen

SheetTool::Pen SheetTool::Pen::inNewGroup() const {
    // The new group lies inside this pen's group, so its art stays part of the same drawing. Look
    // and font are copied, and later changes to one pen do not reach the other.
    return {std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, group.get()), look, font};
}

void SheetTool::Pen::line(const ArtboardPoint& from, const ArtboardPoint& to) const {
    plugin::draw::line(from, to, group.get(), &look);
}

void SheetTool::Pen::frame(const ArtboardRect& box) const { plugin::draw::rect(box, group.get(), &look); }

// Text is black even where the lines have another stroke colour.
void SheetTool::Pen::text(const std::string& text, const ArtboardPoint& topLeft, double size) const {
    plugin::draw::text(text, topLeft, font, size, ATE::leftJustified, plugin::ArtColor::black(), group.get());
}

// Justification alone does not settle where the text's box lies, so the finished text is moved
// until the top centre of its bounds is at the point.
void SheetTool::Pen::centeredText(const std::string& text, const ArtboardPoint& topCenter, double size) const {
    plugin::draw::text(text, topCenter, font, size, ATE::centreJustified, plugin::ArtColor::black(), group.get())
        ->move(topCenter, plugin::BoundsPinPointType::topCenter, false);
}

}  // namespace kel::dv
