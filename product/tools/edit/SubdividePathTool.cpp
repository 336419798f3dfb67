/*
 * Divides a clicked path at points that PathDivision works out, then either adds anchors to it or
 * replaces it with separate pieces. The dialog's rows write to the tool's preferences, and the
 * drawing reads them back, so the two share no other state. The division must be computed before
 * its pieces, its whole outline or its marks are used. Crosshairs are drawn last, from the same
 * marks, whichever way the path was cut.
 */
#include "product/tools/edit/SubdividePathTool.h"

#include "framework/art/Draw.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/tools/edit/EditedPaths.h"

#include <memory>

namespace kel::dv {

namespace {

using Increments = SubdividePathTool::DivisionIncrementStyle;
using Cut = SubdividePathTool::DivisionCutStyle;

namespace at {
//                                                                      English       Chinese       Japanese
constexpr Place divideBox{"PathDividerTool_DividePathInputStrKey", {10, 10, 400, 80}};
constexpr Place sections{"PathDividerTool_InInputStrKey", {24, 30, 40}, {24, 30, 48}, {24, 30, 16}};
constexpr Place count{{66, 30, 40}, {74, 30, 40}, {42, 30, 40}};
constexpr Place countLabel{"PathDividerTool_EqualSectionsInputStrKey", {108, 30, 200}, {116, 30, 200}, {84, 30, 200}};
constexpr Place increments{"PathDividerTool_IncrementsOfInputStrKey", {24, 60, 130}};
constexpr Place increment{{156, 60, 80}, same, {201, 60, 80}};
constexpr Place startLabel{"PathDividerTool_FromInputStrKey", {238, 60, 40}, same, {124, 60, 75}};
constexpr Place start{{280, 60, 100}, same, {42, 60, 80}};
// A Japanese sentence ends with the words that stand on the button in other languages.
constexpr Place bareIncrements{24, 60, 16};
constexpr Place incrementsLabel{"PathDividerTool_IncrementsOfInputStrKey", {283, 60, 80}};

constexpr Place optionsBox{"PathDividerTool_OptionsInputStrKey", {10, 100, 400, 110}};
constexpr Place crosshairs{"PathDividerTool_AddCrosshairsInputStrKey", {24, 180, 240}};
}  // namespace at

// The preference stores an entry's key and not its number. Changing a key here makes settings
// saved with the old one read as the middle.
constexpr Choice<DivisionStartStyle> starts[] = {
    {DivisionStartStyle::beginning, "DivisionStartAtBeginning", "PathDividerTool_StartPositionBeginningStrKey"},
    {DivisionStartStyle::middle, "DivisionStartAtMiddle", "PathDividerTool_StartPositionMiddleStrKey"},
    {DivisionStartStyle::end, "DivisionStartAtEnd", "PathDividerTool_StartPositionEndStrKey"},
};

constexpr Radio<Cut> cuts[] = {
    {Cut::addAnchors, {"PathDividerTool_AddAnchorPointsInputStrKey", {24, 120, 240}}},
    {Cut::separatePaths, {"PathDividerTool_CutInSepPathsInputStrKey", {24, 150, 240}}},
};

/// Two short lines, across the path and along it, in a group of their own.
void drawCrosshair(const PathDivision::Mark& mark, const Art& layerGroup, DocumentEdit& edit) {
    // Each line runs this far to both sides of the mark, so it is 10 long in all.
    constexpr double reach = 5;
    const Art& group =
        edit.add(std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, &layerGroup), DocumentEdit::unnoticed);
    // Half a turn gives the same line as the path's own direction: for a direction of 0°, the two
    // lines lie at 90° and 180°.
    for (const Angle& direction : {mark.direction + Angle::Pi() / 2, mark.direction + Angle::Pi()})
        plugin::draw::line(mark.point.move(reach, direction), mark.point.move(-reach, direction), &group);
}

void drawCrosshairs(const PathDivision& division, DocumentEdit& edit) {
    // The crosshairs go to the current layer, which need not be the layer of the divided path.
    // Without a usable layer the edit is abandoned, although the path has been dealt with by then.
    const plugin::Layer* layer = plugin::currentDocument()->currentLayer();
    if (!layer || !layer->group()) return edit.abandon();
    for (const PathDivision::Mark& mark : division.marks()) drawCrosshair(mark, *layer->group(), edit);
}

}  // namespace

void SubdividePathTool::addInputRows(FormDialog& dialog) {
    // The arguments follow the order of the columns above: English, Chinese, Japanese.
    const bool isJapanese = byLanguage(false, false, true) != 0;
    const Radio<Increments> ways[] = {
        {Increments::equalSections, at::sections},
        {Increments::measuredIncrements, isJapanese ? at::bareIncrements : at::increments},
    };
    dialog.box(at::divideBox);
    const auto& way = dialog.radios(ways, inputDivisionIncrementStyleSetting());
    // Both conditions refer to the radio row itself, so the fields follow the button that is
    // chosen now, before anything is stored.
    const Condition inSections = [&way] { return way.value() == Increments::equalSections; };
    const Condition inIncrements = [&way] { return way.value() == Increments::measuredIncrements; };

    dialog.field(at::count, Quantity::inputCount, inputDivisionIncrementEqualValueSetting()).enabledIf(inSections);
    dialog.label(at::countLabel).enabledIf(inSections);
    dialog.field(at::increment, Quantity::inputLength, inputDivisionIncrementMeasuredValueSetting())
        .enabledIf(inIncrements);
    dialog.label(at::startLabel).enabledIf(inIncrements);
    dialog
        .popup(at::start, starts,
               bound(*this, &SubdividePathTool::inputDivisionIncrementMeasuredStart,
                     &SubdividePathTool::setInputDivisionIncrementMeasuredStart))
        .enabledIf(inIncrements);
    if (isJapanese) dialog.label(at::incrementsLabel).enabledIf(inIncrements);

    dialog.box(at::optionsBox);
    dialog.radios(cuts, inputDivisionCutStyleSetting());
    dialog.check(at::crosshairs, inputCrosshairsSetting());
}

DivisionStartStyle SubdividePathTool::inputDivisionIncrementMeasuredStart() const {
    for (const auto& start : starts)
        if (__inputDivisionIncrementMeasuredStartEntryKey() == start.entryID) return start.value;
    return DivisionStartStyle::middle;
}

void SubdividePathTool::setInputDivisionIncrementMeasuredStart(DivisionStartStyle style) {
    // A style that is not in the table leaves the stored key as it was.
    for (const auto& start : starts)
        if (style == start.value) __setInputDivisionIncrementMeasuredStartEntryKey(start.entryID);
}

Outcome SubdividePathTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0);
    // Only a hit on the path's line or on an anchor counts; other kinds of hit are refused like a
    // miss.
    if (hit.hitType() != HitData::SegmentHit && hit.hitType() != HitData::AnchorHit) return refuseWithoutArtwork();
    const Art& path = *hit.art();
    if (hitArtIsMarkupArt(&path)) return refuse("ClickSourceArtOnlyKey");

    PathDivision division(outlineOf(path));
    // A path without length has no positions to divide at, so it is refused before any division is
    // tried.
    if (division.length() == 0) return refuseWithoutArtwork();
    // Both failures return before the document is edited, so the path stays untouched.
    const PathDivision::Result result = divide(division, scaleOfLayer(&path));
    if (result == PathDivision::Result::tooManyPoints) return refuse("PathDividerToolTooManyPointsKey");
    if (result == PathDivision::Result::nothingToDo) return nothingDrawn();

    if (inputDivisionCutStyle() == Cut::separatePaths) {
        const std::optional<FacePlane> face = FacePlane::of(&path);
        // Each piece goes directly above the source, so later pieces lie beneath earlier ones. The
        // source gives every piece its place and style, and may be removed only after the loop.
        for (const Outline& piece : division.pieces()) addPathAbove(path, piece, face, edit, DocumentEdit::unnoticed);
        edit.remove(path);
    } else {
        const Outline whole = division.whole();
        // The art itself stays and only its points are replaced, so no face has to be recorded
        // again.
        edit.reshape(path, whole.points, whole.closed, DocumentEdit::unnoticed);
    }
    if (inputCrosshairs()) drawCrosshairs(division, edit);
    return drawn();
}

PathDivision::Result SubdividePathTool::divide(PathDivision& division, double scale) const {
    // Equal sections don't depend on the scale. An increment does: 72 at a scale of 0.5 becomes a
    // step of 36 on the page.
    if (inputDivisionIncrementStyle() == Increments::equalSections)
        return division.intoSections(inputDivisionIncrementEqualValue());
    return division.byIncrement(inputDivisionIncrementMeasuredValue() * scale, inputDivisionIncrementMeasuredStart());
}

}  // namespace kel::dv
