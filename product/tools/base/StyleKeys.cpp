/*
 * Lets the user change the current style by key while a tool is in use. At the start, keys are
 * bound to the attributes that the tool's traits name. Each key press then looks up the current
 * style of the tool's family, moves one attribute on in place, and has panels and annotations
 * refreshed. The lookup returns null for the other family, which makes a step that does not apply
 * do nothing. Shift turns the cycles round.
 */
#include "product/tools/base/StyleKeys.h"

#include "framework/plugin/Annotate.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"
#include "product/tools/base/Tool.h"
#include "product/tools/base/ValueBox.h"
#include "product/units/Formatting.h"

#include <algorithm>
#include <iterator>

namespace kel::dv {

using plugin::VirtualKey;

namespace {

using Format = DimensionStyle::Format;
using Placement = DimensionStyle::TextPlacement;
using Terminator = TerminatorStyle::Type;
using Leader = LabelStyle::Leader;
using Border = LabelStyle::Border;

// The order in these arrays is the order in which the keys walk through the values. A value that
// is missing from its array can be neither reached nor left by key.
constexpr Format dimensionFormats[] = {Format::measurement, Format::letters, Format::numbers, Format::custom};
constexpr LabelStyle::Format labelFormats[] = {LabelStyle::Format::letters, LabelStyle::Format::numbers,
                                               LabelStyle::Format::custom, LabelStyle::Format::geometry};
constexpr Terminator terminators[] = {Terminator::filledArrow, Terminator::halfArrow,  Terminator::slash,
                                      Terminator::backslash,   Terminator::filledDot,  Terminator::noTerminator,
                                      Terminator::openArrow,   Terminator::hollowArrow};
constexpr Leader leaders[] = {Leader::shoulder, Leader::curved, Leader::broken,
                              Leader::wave,     Leader::none,   Leader::straight};
constexpr Border borders[] = {Border::none,     Border::rectangle, Border::roundedRectangle, Border::circle,
                              Border::triangle, Border::hexagon,   Border::diamond};
// Placement has a cycle for each direction of dimension, as the style stores a separate placement
// for each.
constexpr Placement horizontalPlacements[] = {Placement::inlineLevel, Placement::horizontalAbove};
constexpr Placement verticalPlacements[] = {Placement::inlineLevel, Placement::verticalInlineUpwards,
                                            Placement::verticalInlineDownwards, Placement::verticalLeft,
                                            Placement::verticalRight};
constexpr Placement inclinedPlacements[] = {Placement::otherInlineAligned, Placement::otherAbove,
                                            Placement::otherInlineLevel};

/// The next value of the cycle, or the one before. A value outside the cycle stays.
template <class Value, std::size_t count>
Value step(const Value (&cycle)[count], Value value, bool backwards) {
    // Adding `count - 1` goes one back without the unsigned index falling below zero. With four
    // formats, back from index 0 gives (0 + 3) % 4 = 3, the last; forward from 3 gives (3 + 1) % 4
    // = 0.
    const auto place = std::ranges::find(cycle, value);
    if (place == std::end(cycle)) return value;
    const std::size_t index = place - std::begin(cycle);
    return cycle[(index + (backwards ? count - 1 : 1)) % count];
}

/// The user's key for an option; none when it has none.
VirtualKey keyFor(const std::string& option) {
    // Keys are stored under the option's name plus a suffix, such as `LabelLeaders_VirtKeyVal`. A
    // missing map and a missing entry both count as no key.
    const plugin::PersistentDictionary* keys = userSettings().keyMap.get();
    const auto key = keys ? keys->get<plugin::PersistentNumber>(option + "_VirtKeyVal") : nullptr;
    return key ? VirtualKey{static_cast<int>(key->intValue())} : VirtualKey::none;
}

}  // namespace

void StyleKeys::listen() {
    // An option without a key is skipped here, so no monitor is ever added for `VirtualKey::none`.
    const auto listenTo = [this](bool wanted, VirtualKey key, void (StyleKeys::*step)()) {
        if (wanted && key != VirtualKey::none) monitors_.add(key, utils::callback(this, step));
    };
    const SteppedAttributes& stepped = tool_.traits().styleKeys;
    listenTo(stepped.format, keyFor("MarkupFormatting"), &StyleKeys::stepFormat);
    listenTo(stepped.terminator, keyFor("MarkupTerminators"), &StyleKeys::stepTerminator);
    // The arrows for the font size are fixed; the other keys come from the user's key map.
    listenTo(stepped.fontSize, VirtualKey::up, &StyleKeys::raiseFontSize);
    listenTo(stepped.fontSize, VirtualKey::down, &StyleKeys::lowerFontSize);
    // The placement trait is a type of dimension rather than a flag, and `none` means that the
    // tool does not step it.
    listenTo(stepped.placement != DimensionType::none, keyFor("DimTextPlacement"), &StyleKeys::stepPlacement);
    listenTo(stepped.leader, keyFor("LabelLeaders"), &StyleKeys::stepLeader);
    listenTo(stepped.border, keyFor("LabelShapes"), &StyleKeys::stepBorder);
}

// The style is fetched anew at each call, so a key press reaches the style that is current then,
// not the one from when listening began.
DimensionStyle* StyleKeys::dimensionStyle() const {
    return family_ == MarkupFamily::dimension ? &currentDimensionStyle() : nullptr;
}

LabelStyle* StyleKeys::labelStyle() const { return family_ == MarkupFamily::label ? &currentLabelStyle() : nullptr; }

MarkupStyle* StyleKeys::style() const {
    if (DimensionStyle* style = dimensionStyle()) return style;
    return labelStyle();
}

// Every step calls this after its change, or else panels and annotations would go on showing the
// old value.
void StyleKeys::changed() const {
    events::panelsOutdated.announce();
    plugin::annotate::invalidateAll();
}

void StyleKeys::stepFormat() {
    const bool backwards = tool_.shiftKeyDown();
    // At most one of these two lines acts, since the family lets only one of the lookups return a
    // style.
    if (DimensionStyle* style = dimensionStyle()) style->setFormat(step(dimensionFormats, style->format(), backwards));
    if (LabelStyle* style = labelStyle()) style->setFormat(step(labelFormats, style->format(), backwards));
    if (style()) changed();
}

void StyleKeys::stepTerminator() {
    if (!style()) return;
    TerminatorStyle& terminator = *style()->terminator();
    // The terminator is reached through the common base style, so this step serves dimensions and
    // labels alike.
    terminator.setTermType(step(terminators, terminator.termType(), tool_.shiftKeyDown()));
    changed();
}

void StyleKeys::raiseFontSize() {
    if (!style()) return;
    style()->font()->setSize(style()->font()->size() + 1);
    changed();
}

void StyleKeys::lowerFontSize() {
    if (!style()) return;
    constexpr double smallest = 2;
    const double size = style()->font()->size();
    if (size >= smallest) style()->font()->setSize(size - 1);
    changed();
}

void StyleKeys::stepPlacement() {
    DimensionStyle* style = dimensionStyle();
    if (!style) return;
    const bool backwards = tool_.shiftKeyDown();
    // The option key can change which type the tool draws, so the step goes to the placement of
    // the type that would be drawn at this moment. Whatever is neither horizontal nor vertical
    // uses the inclined cycle.
    const DimensionType drawn = typeToDraw(tool_.traits().styleKeys.placement, tool_.optionKeyDown());
    if (drawn == DimensionType::horizontal)
        style->setHPlacement(step(horizontalPlacements, style->hPlacement(), backwards));
    else if (drawn == DimensionType::vertical)
        style->setVPlacement(step(verticalPlacements, style->vPlacement(), backwards));
    else
        style->setUPlacement(step(inclinedPlacements, style->uPlacement(), backwards));
    changed();
}

// Only labels have a leader to step; for a dimension tool the lookup gives null and nothing is
// refreshed.
void StyleKeys::stepLeader() {
    LabelStyle* style = labelStyle();
    if (!style) return;
    style->setLeaderType(step(leaders, style->leaderType(), tool_.shiftKeyDown()));
    changed();
}

void StyleKeys::stepBorder() {
    LabelStyle* style = labelStyle();
    if (!style) return;
    style->setBorderShape(step(borders, style->borderShape(), tool_.shiftKeyDown()));
    changed();
}

void StyleKeys::annotate() const {
    // `listen` adds both arrows together, and only for tools that step the font size, so the box
    // with the size appears for those alone.
    if (!style() || !monitors_.has(VirtualKey::up) || !monitors_.has(VirtualKey::down)) return;
    drawValueBox(productText("KeypressAnnotationFontSizeStrKey") +
                 formatNumber(style()->font()->size(), UnitsStyle::LineWeightAndFontUnitsStyle().get(),
                              FormattingDimType::length, true));
}

}  // namespace kel::dv
