// How the tracker comes by its values, and which of them it shows.

#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/registrations/Timer.h"
#include "product/markup/DocumentData.h"
#include "product/markup/Measures.h"
#include "product/panels/Panels.h"
#include "product/panels/control/DovcontrolControlBar.h"
#include "product/panels/tracker/Sections.h"
#include "product/panels/tracker/Selection.h"
#include "product/panels/tracker/TypedValues.h"
#include "product/units/Scale.h"

#include <cmath>
#include <limits>
#include <numbers>
#include <optional>
#include <utility>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;

namespace {

/// The scale that the layers of some art have in common.
struct CommonScale {
    double factor = 1;
    std::string text = {};
    // `found` means that a layer other than the dimension layer supplied a scale. The caller
    // combines it with `anyOnDimLayer` to recognise art that lies on the dimension layer alone.
    bool found = false, several = false, anyOnDimLayer = false;

    // Walks the art until two factors differ, since after that nothing could change the outcome.
    // Null art and art without a layer are skipped.
    static CommonScale of(const utils::Vector<Art*>& all, DocumentData& data) {
        CommonScale common;
        const plugin::Layer* dimensions = data.dimLayer();
        AILayerHandle previous = nullptr;
        for (auto art = all.begin(); art != all.end() && !common.several; ++art) {
            const auto layer = *art ? (*art)->layer() : nullptr;
            // Neighbours mostly share their layer.
            if (!layer || layer->layerHandle() == previous) continue;
            previous = layer->layerHandle();
            // The dimension layer is noted but adds no scale, so markup among the art cannot cause
            // a clash of scales.
            if (layer->sameAs(dimensions))
                common.anyOnDimLayer = true;
            else if (const LayerData* record = data.dataForLayer(layer.get()))
                common.add(*record->scale());
        }
        return common;
    }

    // The first scale sets factor and text. A later one with the same factor but another text
    // leaves just the description, without a name. One with another factor sets `several` and puts
    // the message in the text, while `factor` stays that of the first.
    void add(const Scale& scale) {
        if (!std::exchange(found, true)) {
            factor = scale.scaler();
            text = scale.nameAndDescription();
        } else if (!Scale::sameFactor(factor, scale.scaler())) {
            several = true;
            text = productText("Dovtracker_MultipleScalesKey");
        } else if (text != scale.nameAndDescription()) {
            text = scale.description();
        }
    }
};

/// The values for a read-out. Its options say how circles and open paths count.
Readout::Values valuesFor(UpdateOptions options, const Measures& measured) {
    Readout::Values values{.x = measured.x().from,
                           .y = measured.y().from,
                           .width = measured.x().size(),
                           .height = measured.y().size(),
                           .length = measured.length,
                           .perimeter = measured.perimeter,
                           .area = measured.area};
    // Exchanges the circumference in the sum for circumference / π. If length and circumference
    // are both 314.16, then 314.16 + 314.16 × (0.3183 − 1) gives 100.
    if (options & (Readout::radius | Readout::diameter))
        values.length += measured.circumference * (1 / std::numbers::pi - 1);
    if (options & Readout::openPathsHavePerimeter) values.perimeter += measured.openLength;
    // This assignment must follow the addition above: it replaces the whole perimeter, open paths
    // included.
    if (options & Readout::circumference) values.perimeter = measured.circumference;
    return values;
}

/// Nothing for infinity, and for the limits that the bounds of no art have.
std::optional<double> inRange(double value) {
    // The comparison is strict, so the largest double itself is refused, and it is false for NaN,
    // which therefore gives nothing too.
    return std::abs(value) < std::numeric_limits<double>::max() ? std::optional(value) : std::nullopt;
}

// NaN has to be caught before inRange(), which would drop it. It shows as 0, while an infinite
// size is not shown.
std::optional<double> validSize(double size) { return std::isnan(size) ? 0 : inRange(size); }

// Rounding residue such as -3e-9 would otherwise be shown as a value, perhaps with a minus sign.
// Negative zero becomes plain zero too.
double withoutNoise(double value) { return std::abs(value) < 1e-7 ? 0 : value; }

}  // namespace

bool DovtrackerPanel::__geoWidgetsVisible() const {
    return settings()->showCursorInfo() || visible() || (panels().controlBar && panels().controlBar->visible());
}

// Callers rely on this before they touch the sections, which are null until the panel is
// populated.
bool DovtrackerPanel::canShow(UpdateOptions options) const {
    return sections_ && options != Readout::nothing && __geoWidgetsVisible() && plugin::currentDocument();
}

// The selection

void DovtrackerPanel::updateGeometryFromSelection() { timer_->activate(); }

void DovtrackerPanel::__updateGeometryFromSelection() {
    constexpr int ticksToWait = 3;
    // Ticks one and two return here; the third resets the count, stops the timer and reads. Calls
    // to updateGeometryFromSelection() in the meantime do not restart the count. With the timer
    // idle, as when a pin point is chosen, the reading happens straight away.
    if (timer_->active()) {
        if (++ticks_ < ticksToWait) return;
        ticks_ = 0;
        // Stopping the timer before the reading lets a request made during the reading start a new
        // wait.
        timer_->deactivate();
    }
    if (!sections_) return;

    // If nobody sees the read-out or there is no document, the selection is not read and counts as
    // empty.
    const bool wanted = __geoWidgetsVisible() && DocumentData::instance();
    const Selection selection = wanted ? Selection::ofDocument() : Selection();
    if (selection.art.empty()) {
        clearGeometry();
        // What is typed while nothing is selected is for the next selection.
        if (std::exchange(hadSelection_, false)) clearTransform();
        // This must come last, because clearGeometry() and clearTransform() switch their sections
        // on again. Markup pieces in a selection without other art turn the fields off.
        return offer({.fields = !selection.hasPiecesOfMarkup});
    }
    hadSelection_ = true;
    utils::Vector<Art*> art;
    // These pointers are borrowed; `selection` owns the art and lives until the update is done.
    for (const auto& one : selection.art) art.push_back(one.get());
    updateGeometry(selection.readoutOptions(), &art);
}

void DovtrackerPanel::followOrigin() {
    // The stored origin is left alone while nobody looks, so a move made meanwhile is still
    // noticed once the read-out is seen again.
    if (!__geoWidgetsVisible()) return;
    const ArtboardPoint origin = rulerOrigin();
    if (std::exchange(origin_, origin) != origin) updateGeometryFromSelection();
}

// Art

void DovtrackerPanel::updateGeometry(UpdateOptions options, utils::Vector<Art*>* art) {
    // The point and angle bits are removed because there is no gesture, so the default points
    // passed on are never shown.
    updateGeometry(options & ~(Readout::pointX | Readout::pointY | Readout::angle), {}, {}, art);
}

void DovtrackerPanel::updateGeometry(UpdateOptions options, const ArtboardPoint& from, const ArtboardPoint& to,
                                     utils::Vector<Art*>* art) {
    DocumentData* data = canShow(options) ? DocumentData::instance() : nullptr;
    if (!data) return;

    CommonScale scale;
    Measures measures;
    bool anyMeasured = false;
    if (art) {
        scale = CommonScale::of(*art, *data);
        // The `|=` evaluates its right side each time, so measuring goes on after the first
        // success and every non-null object is added.
        for (Art* one : *art) anyMeasured |= one && measures.add(*one);
    } else if (const LayerData* layer = data->currentLayerData()) {
        scale.add(*layer->scale());
    }
    // Sizes under different scales have no common real-world value, so the message takes the place
    // of all lines and the buttons go off.
    if (scale.several) options |= Readout::message;

    const bool shows = !art || anyMeasured;
    if (shows) {
        Readout::Values values = valuesFor(options, measures);
        values.angle = from ^ to;
        values.scaleText = scale.text;
        values.scaleFactor = scale.factor;
        showValues(options, to, values);
    } else {
        clearGeometry();
    }
    // Runs after clearGeometry(), which enables the sections. The fields go off only for art on
    // the dimension layer with no scale found elsewhere; a mixture with art on a scaled layer
    // keeps them on.
    offer({.fields = scale.found || !scale.anyOnDimLayer,
           .actions = !(options & Readout::message),
           .area = measures.anyOutline});
}

// Values

void DovtrackerPanel::updateGeometry(UpdateOptions options, const ArtboardPoint& point, const Readout::Values& values) {
    if (!canShow(options)) return;
    showValues(options, point, values);
    offer({.actions = !(options & Readout::message)});
}

void DovtrackerPanel::showValues(UpdateOptions options, const ArtboardPoint& point, const Readout::Values& values) {
    // A message clears the other lines even when the options ask to keep them.
    if (options & Readout::message || !(options & Readout::keepOthers)) __clearGeometry();
    if (options & Readout::message) {
        geometry_.setText(Line::scale, values.scaleText);
        return present();
    }
    showPlace(options, point, values);
    showSums(options, values);

    // The current layer's scale comes first; the given text is used only when that was not asked
    // for or there is no such layer.
    const DocumentData* data = options & Readout::layerScale ? DocumentData::instance() : nullptr;
    if (const LayerData* layer = data ? data->currentLayerData() : nullptr)
        geometry_.setText(Line::scale, layer->scale()->nameAndDescription());
    else if (options & Readout::givenScale && !values.scaleText.empty())
        geometry_.setText(Line::scale, values.scaleText);

    present();
}

void DovtrackerPanel::present() {
    geometry_.present();
    if (panels().controlBar) panels().controlBar->updateCopies();
}

void DovtrackerPanel::showPlace(UpdateOptions options, const ArtboardPoint& point, const Readout::Values& values) {
    // A size that is not shown counts as 0 in the box, so on that axis all pin points fall on the
    // box's own position.
    const std::optional<double> width = validSize(values.width), height = validSize(values.height);
    const auto box = plugin::ArtboardRect::XYWidthHeight(withoutNoise(values.x), withoutNoise(values.y),
                                                         width.value_or(0), height.value_or(0));
    const ArtboardPoint origin = rulerOrigin(), cursor = withUsersY(point - origin);
    const ArtboardPoint pin = withUsersY(box.pointFromPinPoint(settings()->moveType()) - origin);

    // Shows a length that is wanted and known, and answers it in reality.
    const auto show = [&](Line line, UpdateOptions wanted, std::optional<double> onPage) -> std::optional<double> {
        // The factor is page points per real point: 72 points on the page at a factor of 0.5 read
        // as 144.
        if (!(options & wanted) || !onPage) return std::nullopt;
        geometry_.set(line, *onPage / values.scaleFactor);
        return *onPage / values.scaleFactor;
    };
    // The Transform section always holds the pin point, also while the read-out follows the cursor.
    const auto showPosition = [&](Line line, UpdateOptions ofPoint, UpdateOptions ofBounds, double ArtboardPoint::*axis,
                                  bool hasSize) -> std::optional<double> {
        // Without the point option, line and field both get the pin point. With it, the line gets
        // the cursor, and the field gets the pin point only if a size is shown, as there are no
        // bounds to take it from otherwise.
        if (!(options & ofPoint)) return show(line, ofBounds, inRange(pin.*axis));
        const bool shown = show(line, ofPoint, inRange(withoutNoise(cursor.*axis))).has_value();
        return shown && hasSize ? std::optional(pin.*axis / values.scaleFactor) : std::nullopt;
    };

    TransformSection::Values fields;
    // Width and height go first, because the positions below ask whether they were shown.
    fields.width = show(Line::width, Readout::width, width);
    fields.height = show(Line::height, Readout::height, height);
    fields.x = showPosition(Line::x, Readout::pointX, Readout::boundsX, &ArtboardPoint::x, fields.width.has_value());
    fields.y = showPosition(Line::y, Readout::pointY, Readout::boundsY, &ArtboardPoint::y, fields.height.has_value());
    if (options & Readout::angle) {
        fields.radians = withoutNoise(values.angle.asRadians());
        geometry_.setText(Line::angle, Quantity::preciseAngle.show(*fields.radians));
    }
    sections_->transform.show(fields);
}

void DovtrackerPanel::showSums(UpdateOptions options, const Readout::Values& values) {
    const double factor = values.scaleFactor;
    const bool showsLength = options & (Readout::length | Readout::radius | Readout::diameter);
    if (showsLength) {
        // The null key restores the usual caption, which matters when other lines are kept and a
        // tool had set "radius" before.
        geometry_.setCaption(Line::length, options & Readout::radius     ? "Dovtracker_RadiusLabelStrKey"
                                           : options & Readout::diameter ? "Dovtracker_DiameterLabelStrKey"
                                                                         : nullptr);
        geometry_.set(Line::length, values.length / factor);
    }
    // A shown length suppresses the perimeter but not a circumference: length with perimeter gives
    // one line, radius with circumference gives two.
    if (const bool round = options & Readout::circumference; round || (options & Readout::perimeter && !showsLength)) {
        geometry_.setCaption(Line::perimeter, round ? "Dovtracker_CircumferenceLabelStrKey" : nullptr);
        geometry_.set(Line::perimeter, values.perimeter / factor);
    }
    if (options & Readout::area) {
        // Areas scale with the square of the factor: 5184 square points at 0.5 become 5184 / 0.25
        // = 20736.
        const double area = values.area / (factor * factor);
        geometry_.set(Line::area, area);
        // The text is taken after `set`, so the area section receives the same wording as the
        // line.
        sections_->area.show(area, geometry_.text(Line::area));
    }
}

// Clearing

void DovtrackerPanel::clearGeometry() {
    if (!sections_) return;
    __clearGeometry();
    present();
    // Everything is enabled here; a caller that wants less must call offer() afterwards.
    sections_->transform.setEnabled(true, true);
    sections_->area.setEnabled(true, true);
}

// Empties the lines but sets the fields to zero. The labels keep their old texts until present(),
// so a caller can fill in new values first. The sections must exist.
void DovtrackerPanel::__clearGeometry() {
    geometry_.clear();
    sections_->transform.show({0, 0, 0, 0, 0});
    sections_->area.show(0);
}

}  // namespace kel::dv
