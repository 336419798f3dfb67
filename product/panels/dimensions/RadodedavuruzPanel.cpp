/*
 * Builds the dimensions panel from constant tables: the choices of the popups and radio buttons,
 * and the places of the rows in three languages. __populate() runs through the sections from top
 * to bottom, mixing inherited ones with those defined here. Each control that edits the style is
 * bound through attribute() to one member of DimensionStyle, so the methods here copy no values
 * themselves. The one dependence between rows is the settings button, which follows the chosen
 * format.
 */
#include "product/panels/dimensions/RadodedavuruzPanel.h"

#include "product/live/Restyle.h"
#include "product/panels/Panels.h"

namespace kel::dv {

namespace {

using Style = DimensionStyle;
using Format = Style::Format;
using Direction = Style::TerminatorDirection;
using Placement = Style::TextPlacement;
using Position = Style::DiameterLabelPosition;

// Of these formats, measurement is the one that turns the settings button off, as
// addGeneralSection() shows.
constexpr Choice<Format> formats[] = {
    {Format::measurement, "DimFormatMeasurement", "Radodedavuruz_FormatMeasurementPopupStrKey"},
    {Format::letters, "DimFormatAlphaInc", "Radodedavuruz_FormatABCPopupStrKey"},
    {Format::numbers, "DimFormatNumericInc", "Radodedavuruz_Format123PopupStrKey"},
    {Format::custom, "DimFormatCustom", "Radodedavuruz_FormatCustomPopupStrKey"},
};
constexpr Choice<Direction> directions[] = {
    {Direction::outside, "TerminatorsPointOutside", "Radodedavuruz_TerminatorDirectionOutsidePopupStrKey"},
    {Direction::inside, "TerminatorsPointInside", "Radodedavuruz_TerminatorDirectionInsidePopupStrKey"},
    {Direction::bestSide, "TerminatorsPointBestSide", "Radodedavuruz_TerminatorDirectionBestSidePopupStrKey"},
};
constexpr Choice<Position> positions[] = {
    {Position::before, "DiameterLabelPositionBefore", "Radodedavuruz_TextPlaceDAndRBeforePopupStrKey"},
    {Position::after, "DiameterLabelPositionAfter", "Radodedavuruz_TextPlaceDAndRAfterPopupStrKey"},
};

// Height and vertical position are fixed here, so that the three groups of buttons stand on one
// line and differ only in left edge and width.
constexpr Radio<Placement> placement(Placement value, double x, double width, Pictures pictures) {
    return {value, {pictures, {x, 244, width, 26}}};
}

// Neighbours within a group overlap by 1: the first button runs from 8 to 34 and the second starts
// at 33. Between groups there is a space of 5, as this one ends at 59 and the next begins at 64.
constexpr Radio<Placement> horizontalPlacements[] = {
    placement(Placement::inlineLevel, 8, 26, Pictures(21300, 21310, 21320)),
    placement(Placement::horizontalAbove, 33, 26, Pictures(21270, 21280, 21290)),
};
// inlineLevel stands in this table and in the horizontal one. The two do not clash, because each
// table is bound to its own member of the style.
constexpr Radio<Placement> verticalPlacements[] = {
    placement(Placement::inlineLevel, 64, 18, Pictures(21390, 21400, 21410)),
    placement(Placement::verticalInlineUpwards, 81, 17, Pictures(21450, 21460, 21470)),
    placement(Placement::verticalInlineDownwards, 97, 18, Pictures(21420, 21430, 21440)),
    placement(Placement::verticalLeft, 114, 20, Pictures(21360, 21370, 21380)),
    placement(Placement::verticalRight, 133, 20, Pictures(21330, 21340, 21350)),
};
constexpr Radio<Placement> otherPlacements[] = {
    placement(Placement::otherInlineLevel, 158, 26, Pictures(21540, 21550, 21560)),
    placement(Placement::otherInlineAligned, 183, 26, Pictures(21510, 21520, 21530)),
    placement(Placement::otherAbove, 208, 26, Pictures(21480, 21490, 21500)),
};

// English, Chinese, Japanese.
namespace at {
constexpr Align right = Align::right;

// This label, the popup and the label after it read as one line of text. The popup stays 74 wide
// and moves with the length of the first label: in English the label ends at 46 and the popup
// starts at 48, in Chinese they do so at 30 and 32, and in Japanese at 56 and 58. A longer text
// needs all three places changed.
constexpr Place pointTo{"Radodedavuruz_TerminatorDirectionPreLabelStrKey", {2, 162, 44}, {2, 162, 28}, {2, 162, 54}};
constexpr Place direction{{48, 162, 74}, {32, 162, 74}, {58, 162, 74}};
constexpr Place ofWitnessLines{
    "Radodedavuruz_TerminatorDirectionPostLabelStrKey", {126, 162, 90}, {110, 162, 90}, {136, 162, 90}};

// The inherited addTextSection() takes its position from this value. The radio buttons at 244 do
// not depend on it, so both have to be changed to move the section.
constexpr double textSection = 194;
constexpr Place distanceLabel{
    "Radodedavuruz_TextDistanceAboveLineLabelStrKey", {2, 273, 104}, {2, 273, 64}, {2, 273, 120}};
constexpr Place distance{{108, 273, 48}, {68, 273, 47}, {124, 273, 48}};
constexpr Place spacingLabel{"Radodedavuruz_TextInlineSpacingLabelStrKey", {2, 299, 80}, {2, 299, 36}};
constexpr Place spacing{{84, 299, 144}, {40, 299, 144}};
// The two labels lie 15 below the slider and mark its ends. In English the slider runs from 84 to
// 228; this label starts at 84, and the other is aligned to the right and ends at 230.
constexpr Place tight{"Radodedavuruz_TextInlineTightLabelStrKey", {84, 314, 80}, {40, 314, 36}};
constexpr Place loose{"Radodedavuruz_TextInlineLooseLabelStrKey", {150, 314, 80, right}, {146, 314, 36, right}};
constexpr Place sliding{"Radodedavuruz_TextFreeSlidingCheckboxStrKey", {6, 338, 100}};
constexpr Place slidingHint{"Radodedavuruz_TextFreeSlidingPostLabelStrKey", {103, 338, 120}};
constexpr Place placeSymbols{"Radodedavuruz_TextPlaceDAndRPreLabelStrKey", {6, 362, 90}, {6, 362, 104}, {6, 362, 75}};
constexpr Place position{{96, 362, 68}, {110, 362, 68}, {123, 362, 68}};
// The order of the parts depends on the language. In English the popup runs from 96 to 164 and
// this label follows at 167, while in Japanese the label comes first, from 83 to 123, and the
// popup starts at 123.
constexpr Place ofDimension{
    "Radodedavuruz_TextPlaceDandRPostLabelStrKey", {167, 362, 80}, {181, 362, 80}, {83, 362, 40}};

constexpr Place lines{"Radodedavuruz_DimLinesSectionStrKey", {2, 394, 236}};
// English and Chinese fit the three fields of this section on one row at 418. Japanese needs two
// rows, with the snap field at 408 and the weight and extension at 432.
constexpr Place lineWeightLabel{"Radodedavuruz_DimLineWeightLabelStrKey", {2, 418, 20}, {2, 418, 28}, {2, 432, 32}};
constexpr Place lineWeight{{24, 418, 48}, {32, 418, 47}, {36, 432, 48}};
constexpr Place snapLabel{"Radodedavuruz_DimLineSnapLabelStrKey", {74, 418, 32}, {81, 418, 32}, {126, 408, 50, right}};
constexpr Place snap{{108, 418, 48}, {115, 418, 47}, {178, 408, 48}};
// The text key is the same as that of the witness lines' extension, so a change to the text shows
// in both places.
constexpr Place lineExtensionLabel{
    "Radodedavuruz_WitnessLineExtLabelStrKey", {158, 418, 23}, {164, 418, 28}, {95, 432, 82, right}};
constexpr Place lineExtension{{183, 418, 48}, {194, 418, 44}, {179, 432, 48}};

// The second row above pushes the Japanese heading down by 14, from 450 to 464. The places below
// must keep such shifts in step, or rows of neighbouring sections overlap.
constexpr Place witnessLines{"Radodedavuruz_WitnessLineSectionStrKey", {2, 450, 236}, same, {2, 464, 236}};
constexpr Place witnessWeightLabel{
    "Radodedavuruz_WitnessLineWeightLabelStrKey", {2, 474, 20}, {2, 474, 28}, {2, 502, 32}};
constexpr Place witnessWeight{{24, 474, 48}, {32, 474, 47}, {36, 502, 48}};
constexpr Place gapLabel{
    "Radodedavuruz_WitnessLineGapLabelStrKey", {79, 474, 27}, {86, 474, 28}, {56, 478, 120, right}};
constexpr Place gap{{108, 474, 48}, {116, 474, 47}, {178, 478, 48}};
constexpr Place witnessExtensionLabel{
    "Radodedavuruz_WitnessLineExtLabelStrKey", {158, 474, 23}, {165, 474, 28}, {96, 502, 80, right}};
constexpr Place witnessExtension{{183, 474, 48}, {195, 474, 44}, {178, 502, 48}};

// The witness lines take two rows in Japanese as well, so from here on its places lie 28 lower
// than the others: 534 against 506 here, and 590 against 562 for the chains.
constexpr Place diameters{"Radodedavuruz_DiameterDimsSectionStrKey", {2, 506, 236}, same, {2, 534, 236}};
constexpr Place spanCircle{"Radodedavuruz_DiameterSpansCircleCheckboxStrKey", {6, 530, 88}, same, {6, 558, 100}};
constexpr Place leaderLabel{"Radodedavuruz_DiameterLeaderLenLabelStrKey", {94, 530, 59}, same, {106, 558, 32}};
constexpr Place leader{{155, 530, 48}, {155, 530, 47}, {140, 558, 48}};

constexpr Place chains{"Radodedavuruz_ChainDimsSectionStrKey", {2, 562, 236}, same, {2, 590, 236}};
constexpr Place jisTerminator{"Radodedavuruz_ChainDimsJISCheckboxStrKey", {6, 586, 236}, same, {6, 614, 236}};
}  // namespace at

}  // namespace

// The heights follow the same order of languages as the places. The last row starts at 586 in
// English and Chinese and at 614 in Japanese, so rows added below it need a larger height here.
RadodedavuruzPanel::RadodedavuruzPanel(plugin::MenuItem* item)
    : StylePanel(*userSettings().dimensions, item,
                 {.name = "Radodedavuruz", .height = byLanguage(610, 610, 629), .iconID = 21000},
                 MarkupFamily::dimension, updateSelectedDims) {}

// Rows placed from the constants above carry their own coordinates. Moving a section therefore
// means changing its places, not just the order of these calls.
void RadodedavuruzPanel::__populate() {
    addGeneralSection();
    addTerminatorSection();
    addTerminatorDirection();
    addTextSection(at::textSection);
    addTextPlacement();
    addLineSections();
    addDiameterAndChainSections();
}

void RadodedavuruzPanel::addGeneralSection() {
    auto& format = sharedRows_.addFormats(formats, attribute(Style::formatMember));
    Row& settingsButton = sharedRows_.addSettingsButton();
    // The handler runs long after this method has returned. It refers to the row itself, which
    // therefore has to live as long as the format popup can call it.
    const auto offerSettings = [this, &settingsButton] {
        settingsButton.setEnabled(currentStyle().format() != Format::measurement);
    };
    // One call now sets the button for the format that is current already; the next line repeats
    // it after each change. With letters, numbers or custom the button is enabled, with
    // measurement it is not.
    offerSettings();
    format.then(offerSettings);
    sharedRows_.addColorAndDetach(attribute(Style::colorMember));
}

void RadodedavuruzPanel::addTerminatorDirection() {
    form_.popup(at::direction, directions, attribute(Style::terminatorDirectionMember)).caption(at::pointTo);
    form_.label(at::ofWitnessLines);
}

void RadodedavuruzPanel::addTextPlacement() {
    // Each group writes to a member of its own, so a style holds three placements at once and a
    // choice in one group leaves the other two as they are.
    form_.radios(horizontalPlacements, attribute(Style::hPlacementMember));
    form_.radios(verticalPlacements, attribute(Style::vPlacementMember));
    form_.radios(otherPlacements, attribute(Style::uPlacementMember));
    form_.field(at::distance, Quantity::panelLength, attribute(Style::textFloatDistanceMember))
        .caption(at::distanceLabel);
    sharedRows_.addSpacingSlider(at::spacing, attribute(Style::textSpacingMember)).caption(at::spacingLabel);
    form_.label(at::tight);
    form_.label(at::loose);
    form_.check(at::sliding, attribute(Style::textSlideMember));
    form_.italicLabel(at::slidingHint);
    // The check box and the popup are bound to separate members. Unticking the box leaves the
    // chosen position in the style.
    form_.check(at::placeSymbols, attribute(Style::appendDiameterLabelMember));
    form_.popup(at::position, positions, attribute(Style::diameterLabelPositionMember));
    form_.label(at::ofDimension);
}

void RadodedavuruzPanel::addLineSections() {
    // Thicknesses of lines use the weight quantity, and offsets, gaps and extensions the panel's
    // length. A field added here needs the one that fits its member.
    const Quantity &weight = Quantity::weight, &length = Quantity::panelLength;
    form_.section(at::lines);
    form_.field(at::lineWeight, weight, attribute(Style::lineWeightMember)).caption(at::lineWeightLabel);
    form_.field(at::snap, length, attribute(Style::lineSnapOffsetMember)).caption(at::snapLabel);
    form_.field(at::lineExtension, length, attribute(Style::lineExtensionMember)).caption(at::lineExtensionLabel);

    form_.section(at::witnessLines);
    form_.field(at::witnessWeight, weight, attribute(Style::witnessWeightMember)).caption(at::witnessWeightLabel);
    form_.field(at::gap, length, attribute(Style::witnessGapMember)).caption(at::gapLabel);
    form_.field(at::witnessExtension, length, attribute(Style::witnessExtensionMember))
        .caption(at::witnessExtensionLabel);
}

void RadodedavuruzPanel::addDiameterAndChainSections() {
    form_.section(at::diameters);
    form_.check(at::spanCircle, attribute(Style::diameterLeaderSpansCircleMember));
    // The length has its own member and stays as it is when the check box before it changes.
    form_.field(at::leader, Quantity::panelLength, attribute(Style::diameterLeaderLengthMember))
        .caption(at::leaderLabel);

    form_.section(at::chains);
    form_.check(at::jisTerminator, attribute(Style::chainJISTerminatedMember));
}

}  // namespace kel::dv
