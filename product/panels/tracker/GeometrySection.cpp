/*
 * Holds the nine lines of the read-out and writes them to their labels. Setting a value formats it
 * at once in the panel's units but keeps the number too, so that the text can be made anew when
 * the units change. Nothing reaches the labels before present(), which lets a caller clear and
 * refill the lines in one go. One table, indexed by line, gives the places on the panel and the
 * widths for the control bar.
 */
#include "product/panels/tracker/GeometrySection.h"

#include "framework/ui/widgets/Label.h"
#include "product/forms/ControlBarWidgets.h"
#include "product/panels/tracker/TypedValues.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovtrackerSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/units/Formatting.h"

#include <algorithm>
#include <utility>

namespace kel::dv {

namespace {

using enum Align;

struct LinePlaces {
    Place caption, value;
    /// The width of the caption on the control bar, in English and in Chinese; 0 is that on the panel.
    double barCaption = 0, chineseBarCaption = 0;
    /// The share of its width that the value keeps there.
    double barShare = 1;
};

constexpr Place title{"Dovtracker_GeometrySectionStrKey", {2, 4, 236}};

// In the order of the lines; English, then Chinese.
constexpr LinePlaces places[] = {
    {{"Dovtracker_GeoXLabelStrKey", {2, 28, 48, right}}, {52, 28, 80}, 18, 18},
    {{"Dovtracker_GeoYLabelStrKey", {2, 52, 48, right}}, {52, 52, 80}, 18, 18},
    {{"Dovtracker_GeoWLabelStrKey", {134, 28, 20, right}, {134, 28, 30, right}},
     {Spot(156, 28, 80), Spot(166, 28, 70)},
     18,
     30},
    {{"Dovtracker_GeoHLabelStrKey", {134, 52, 20, right}, {134, 52, 30, right}},
     {Spot(156, 52, 80), Spot(166, 52, 70)},
     18,
     30},
    {{angleSign, {34, 76, 15, 10}}, {52, 76, 180}, 0, 0, 0.5},
    {{"Dovtracker_LengthLabelStrKey", {2, 100, 48, right}}, {52, 100, 180}, 0, 0, 0.5},
    {{"Dovtracker_PerimeterLabelStrKey", {2, 124, 48, right}}, {52, 124, 180}, 0, 0, 0.5},
    {{"Dovtracker_AreaLabelStrKey", {2, 148, 48, right}}, {52, 148, 180}, 0, 0, 2.0 / 3},
    {{"Dovtracker_CurrentScaleLabelStrKey", {2, 172, 48, right}}, {52, 172, 180}},
};

// The number is formatted without a label, because the word for acres is chosen here.
std::string inAcres(double area, PrecisionType precision, bool labelled) {
    constexpr double squarePointsInSurveyAcre = 32517495829.85325;
    const std::string number =
        formatNumber(area / squarePointsInSurveyAcre, UnitType::none, UnitLengthType::commonLabel, precision,
                     ValueFormatType::decimal, FormattingDimType::length, false);
    if (!labelled) return number;
    const std::string one = "1.00000";
    std::string padded = number;
    // Singular or plural depends on the text as rounded: "1.00" is padded to "1.00000" and
    // matches, "1.01" becomes "1.01000" and does not. Taking the larger size keeps longer numbers
    // from being cut.
    padded.resize(std::max(number.size(), one.size()), '0');
    return number + productText(padded == one ? "SingleAcreUnitStrKey" : "PluralAcresUnitStrKey");
}

std::string areaText(double area) {
    const DovtrackerSettings& tracker = *userSettings().tracker;
    const UnitsStyle& style = *userSettings().units->panels();
    const bool labelled = userSettings().units->panelsAppendLabels();
    // Acres win over decimal feet, and decimal feet apply only while the panels use feet and
    // inches. In all other cases the usual area format holds.
    if (tracker.displayAcres()) return inAcres(area, style.precision(), labelled);
    if (!tracker.displayFeetAreaDecimal() || style.units() != UnitType::feetAndInches)
        return Quantity::panelArea.show(area);
    return convertPointsAndFormatNumber(area, UnitType::decimalFeet, style.unitLength(), style.precision(),
                                        style.valueFormat(), FormattingDimType::area, labelled);
}

}  // namespace

void GeometrySection::populate(Form& form) {
    form.heading(title);
    // Labels are added row by row, so X and width come before Y and height. Storing by line keeps
    // the index independent of this order.
    for (const Line line : {x, width, y, height, angle, length, perimeter, area, scale}) {
        lines_[line].caption = &form.label(places[line].caption).widget();
        lines_[line].label = &form.label(places[line].value).widget();
    }
}

void GeometrySection::set(Line line, double value) {
    lines_[line].value = value;
    setText(line, line == area ? areaText(value) : Quantity::panelLength.show(value));
}

// The widget pointers and the shown caption key stay, since present() needs that key to see that a
// caption has to change back.
void GeometrySection::clear() {
    for (State& line : lines_) {
        line.value = 0;
        line.text.clear();
        line.captionKey = nullptr;
    }
}

void GeometrySection::resetToPanelUnits() {
    // Angle and scale are left out because they are set as text and have no number to format.
    // Empty lines are skipped, or they would turn into a shown zero.
    for (const Line line : {x, y, width, height, length, perimeter, area})
        if (!lines_[line].text.empty()) set(line, lines_[line].value);
    present();
}

void GeometrySection::present() {
    for (int i = 0; i < lineCount; ++i) {
        State& line = lines_[i];
        // populate() fills in all labels together, so one missing label means that there are none
        // yet.
        if (!line.label) return;
        line.label->setText(line.text);
        // Captions are rewritten only when the key changes. Keys are compared by address; equal
        // texts at two addresses would merely cause a needless rewrite.
        if (std::exchange(line.shownCaptionKey, line.captionKey) != line.captionKey)
            line.caption->setText(line.captionKey ? productText(line.captionKey) : places[i].caption.text());
    }
}

void GeometrySection::copyTo(ControlBarWidgets& bar, Line line) const {
    // Before the panel is populated there is nothing to copy, and the bar stays as it is.
    if (!lines_[line].label) return;
    const LinePlaces& place = places[line];
    // The cast to a reference throws if the bar returns something other than a label.
    auto& caption = dynamic_cast<plugin::Label&>(bar.add(*lines_[line].caption));
    caption.setAlignment(plugin::TextWidget::AlignmentType::right);
    if (place.barCaption > 0) caption.setWidth(byLanguage(place.barCaption, place.chineseBarCaption, place.barCaption));
    plugin::Widget& value = bar.add(*lines_[line].label);
    // With a share of 0.5, a value 180 wide keeps 90 on the bar.
    value.setWidth(value.frame().size.width * place.barShare);
}

}  // namespace kel::dv
