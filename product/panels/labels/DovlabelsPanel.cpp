/*
 * Builds the panel that sets the style of labels, from their format, colour and text to the
 * leader, border shape and section lines. The tables pair each value with its pictures or text
 * keys and its place, and __populate turns them into rows from top to bottom, each bound to a
 * member of the label style. The leader row is also kept in a pointer, because an event can forbid
 * the leader with a shoulder while the panel is in use. Its handler then swaps the current style
 * to a straight leader, and a flag that outlasts the call tells whether the shoulder has to come
 * back.
 */
#include "product/panels/labels/DovlabelsPanel.h"

#include "framework/ui/Widget.h"
#include "product/live/Restyle.h"
#include "product/panels/Panels.h"

#include <cstddef>

namespace kel::dv {

namespace {

using Style = LabelStyle;
using Format = Style::Format;
using Leader = Style::Leader;
using Border = Style::Border;

constexpr Choice<Format> formats[] = {
    {Format::letters, "LabelFormatAlpha", "Dovlabels_ABCPopupStrKey"},
    {Format::numbers, "LabelFormatNumeric", "Dovlabels_123PopupStrKey"},
    {Format::custom, "LabelFormatCustom", "Dovlabels_CustomTextPopupStrKey"},
    {Format::geometry, "LabelFormatGeometry", "Dovlabels_GeometryPopupStrKey"},
};

constexpr Radio<Leader> leaders[] = {
    {Leader::straight, {Pictures(23130, 23140, 23120), {8, 248, 34, 26}}},
    {Leader::shoulder, {Pictures(23160, 23170, 23150), {45, 248, 34, 26}}},
    {Leader::curved, {Pictures(23040, 23050, 23030), {82, 248, 34, 26}}},
    {Leader::broken, {Pictures(23070, 23080, 23060), {119, 248, 34, 26}}},
    {Leader::wave, {Pictures(23190, 23200, 23180), {156, 248, 34, 26}}},
    {Leader::none, {Pictures(23100, 23110, 23090), {193, 248, 34, 26}}},
};
// The index of the shoulder in the table above, by which setStraightExtRadioEnabled finds its
// button among the widgets of the row. If the table is reordered, the assertion stops the build
// before the wrong button can be disabled.
constexpr std::size_t shoulderButton = 1;
static_assert(leaders[shoulderButton].value == Leader::shoulder);

constexpr Radio<Border> borders[] = {
    {Border::none, {Pictures(23280, 23290, 23270), {8, 332, 29, 26}}},
    {Border::rectangle, {Pictures(23340, 23350, 23330), {40, 332, 29, 26}}},
    {Border::roundedRectangle, {Pictures(23310, 23320, 23300), {72, 332, 29, 26}}},
    {Border::circle, {Pictures(23220, 23230, 23210), {104, 332, 29, 26}}},
    {Border::triangle, {Pictures(23370, 23380, 23360), {136, 332, 29, 26}}},
    {Border::hexagon, {Pictures(23250, 23260, 23240), {168, 332, 29, 26}}},
    {Border::diamond, {Pictures(23400, 23410, 23390), {200, 332, 29, 26}}},
};

// English, Chinese, Japanese.
namespace at {
constexpr double textSection = 168;

constexpr Place leaderSection{"Dovlabels_LeadersSectionStrKey", {2, 224, 236}};
// The caption is 20, 28 or 32 wide according to the language, and its field starts at 24, 32 or
// 36, which leaves a gap of 2 each time (2 + 28 = 30, then 32).
constexpr Place weightLabel{"Dovlabels_LeaderWeightLabelStrKey", {2, 276, 20}, {2, 276, 28}, {2, 276, 32}};
constexpr Place weight{{24, 276, 48}, {32, 276, 47}, {36, 276, 48}};
constexpr Place extensionLabel{"Dovlabels_LeaderLengthLabelStrKey", {74, 276, 58}, {81, 276, 30}, {86, 276, 72}};
constexpr Place extension{{134, 276, 58}, {113, 276, 57}, {160, 276, 58}};

constexpr Place shapeSection{"Dovlabels_ShapesSectionStrKey", {2, 308, 236}};
constexpr Place spacingLabel{"Dovlabels_BorderLabelStrKey", {2, 360, 42}};
constexpr Place spacing{46, 360, 180};
// Chinese takes over the English rectangle through same, so that Japanese can be given one with a
// height of its own.
constexpr Place tight{"Dovlabels_TightLabelStrKey", {46, 375, 42}, same, {46, 375, 42, 20}};
constexpr Place loose{
    "Dovlabels_LooseLabelStrKey", {186, 375, 42, Align::right}, same, {186, 375, 42, 20, Align::right}};
constexpr Place stretch{"Dovlabels_StretchToFitCheckboxStrKey", {6, 399, 90}};
constexpr Place fill{"Dovlabels_FillCheckboxStrKey", {102, 399, 90}};
constexpr Place fillColor{194, 395, 20, 20};

constexpr Place sectionLines{"Dovlabels_SectionLinesSectionStrKey", {2, 427, 236}};
constexpr Place doubleWeight{"Dovlabels_DoubleSectionWeightCheckboxStrKey", {6, 451, 236}};
constexpr Place prime{"Dovlabels_PrimeSectionCheckboxStrKey", {6, 475, 236}};
}  // namespace at

}  // namespace

DovlabelsPanel::DovlabelsPanel(plugin::MenuItem* item)
    : StylePanel(*userSettings().labels, item, {.name = "Dovlabels", .height = 500, .iconID = 23000},
                 MarkupFamily::label, updateSelectedLabels) {
    events::shoulderLeaderAllowed.subscribe(subscriptions_,
                                            [this](bool allowed) { setStraightExtRadioEnabled(allowed); });
}

void DovlabelsPanel::__populate() {
    sharedRows_.addFormats(formats, attribute(Style::formatMember));
    sharedRows_.addSettingsButton();
    sharedRows_.addColorAndDetach(attribute(Style::colorMember));
    addTerminatorSection();
    addTextSection(at::textSection);
    addLeaderSection();
    addShapeSection();

    form_.section(at::sectionLines);
    form_.check(at::doubleWeight, attribute(Style::sectionLineDoubleThickMember));
    form_.check(at::prime, attribute(Style::sectionLinePrimedMember));
}

void DovlabelsPanel::addLeaderSection() {
    form_.section(at::leaderSection);
    // The row is kept because setStraightExtRadioEnabled later needs both its widgets and its show
    // method.
    leader_ = &form_.radios(leaders, attribute(Style::leaderTypeMember));
    form_.field(at::weight, Quantity::weight, attribute(Style::lineWeightMember)).caption(at::weightLabel);
    form_.field(at::extension, Quantity::panelLength, attribute(Style::leaderLengthMember)).caption(at::extensionLabel);
}

void DovlabelsPanel::addShapeSection() {
    // Where the selected labels disagree, these show what new labels get.
    const auto neverMixed = [this](auto member) {
        auto row = attribute(member);
        // The capture copies the former getter before row.get is replaced, so the new one can ask
        // it first. With one filled and one unfilled label selected the former getter gives
        // nothing, and the box shows the fill of the current style.
        row.get = [this, member, common = row.get] {
            const auto value = common();
            return value ? value : member.get(currentStyle());
        };
        return row;
    };
    form_.section(at::shapeSection);
    form_.radios(borders, attribute(Style::borderShapeMember));
    sharedRows_.addSpacingSlider(at::spacing, attribute(Style::borderSpacingMember)).caption(at::spacingLabel);
    form_.label(at::tight);
    form_.label(at::loose);
    form_.check(at::stretch, neverMixed(Style::borderShapeStretchedMember));
    form_.check(at::fill, neverMixed(Style::borderShapeFilledMember));
    form_.color(at::fillColor, neverMixed(Style::borderShapeFillColorMember));
}

void DovlabelsPanel::setStraightExtRadioEnabled(bool enabled) {
    // The event may come before __populate has made the row; then there is no button to change.
    if (!leader_) return;
    plugin::Widget& button = *leader_->widgets()[shoulderButton];
    // A second call with false must not get past this line. It would find the straight leader
    // already in place, clear shoulderWithheld_ and so lose the shoulder that is to be restored.
    if (button.enabled() == enabled) return;
    button.setEnabled(enabled);
    if (!enabled) {
        // This has to be read before replaceLeader changes the style. If the style had a wave, the
        // flag is false and nothing is restored later.
        shoulderWithheld_ = currentStyle().leaderType() == Leader::shoulder;
        if (shoulderWithheld_) replaceLeader(Leader::straight);
    } else if (shoulderWithheld_ && currentStyle().leaderType() == Leader::straight) {
        // A user who has meanwhile picked a curved leader keeps it, since only a leader that is
        // still straight is changed back.
        replaceLeader(Leader::shoulder);
    }
}

/// Selected labels keep theirs.
void DovlabelsPanel::replaceLeader(Leader leader) {
    // Both calls are needed to keep the button and the style in step.
    leader_->show(leader);
    currentStyle().setLeaderType(leader);
}

}  // namespace kel::dv
