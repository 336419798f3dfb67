#include "product/app/Rulers.h"

#include "framework/art/documents/Artboard.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Annotate.h"
#include "product/markup/DocumentData.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovguidesSettings.h"
#include "product/settings/panels/DovunitsSettings.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <initializer_list>
#include <span>

namespace kel::dv {

namespace {

namespace annotate = plugin::annotate;
using plugin::Color;
using plugin::Illustrator;
using plugin::Point;

constexpr double thickness = Rulers::thickness;
constexpr double majorTick = thickness, longTick = 11.2, mediumTick = 6.4, shortTick = 3.2;

/// The lengths of the ticks between two major ones.
struct MinorTicks {
    double half, quarter, other;
};

MinorTicks minorTicks(const UnitsStyle& style, bool horizontal) {
    using enum UnitType;
    const auto isAmong = [&](std::initializer_list<UnitType> units) {
        return std::ranges::find(units, style.units()) != units.end();
    };
    if (isAmong({point, pixel, pica, mil, thousandth, mile, nauticalMile})) return {longTick, shortTick, shortTick};
    if (isAmong({millimeter, centimeter, meter, kilometer, shaku})) return {longTick, mediumTick, mediumTick};
    if (isAmong({inch, decimalFeet, yard}) && style.valueFormat() == ValueFormatType::decimal)
        return {horizontal ? mediumTick : longTick, mediumTick, mediumTick};
    return {longTick, mediumTick, shortTick};
}

double tickLength(std::int64_t index, int subdivisions, const MinorTicks& minor) {
    const std::int64_t count = index % subdivisions;
    const auto isMultipleOf = [count](int part) { return part > 0 && count % part == 0; };
    if (count == 0) return majorTick;
    if (isMultipleOf(subdivisions / 2)) return minor.half;
    return isMultipleOf(subdivisions / 4) ? minor.quarter : minor.other;
}

/// The grid's spacing doubles at each of these zoom factors on the way down, so that the ticks stay apart.
double coarsening(double zoom, ValueFormatType format) {
    static constexpr double fractions[] = {0.5, 0.15, 0.1, 0.04}, decimals[] = {0.2, 0.1, 0.06};
    using Limits = std::span<const double>;
    double factor = 1;
    for (const double limit : format == ValueFormatType::fractional ? Limits(fractions) : Limits(decimals))
        if (zoom < limit) factor *= 2;
    return factor;
}

Color themeColor(Illustrator::ThemeComponentType component) {
    return Illustrator::instance()->uiThemeColor(Illustrator::PanelWindow, component);
}

/// A host without themes answers black, on which the black labels could not be read.
Color bandColor() {
    const Color color = themeColor(Illustrator::BackgroundComponent);
    return color.r + color.g + color.b > 0 ? color : Color::lightGray();
}

/// Evenly spaced marks from the origin in one direction, in pixels along a ruler.
struct Marks {
    double origin;
    /// Negative on the side before the origin.
    double step;
    /// Both sides begin at the origin, whose own mark is drawn only once: with the side after it.
    std::int64_t first() const { return step < 0 ? 1 : 0; }

    /// Gives the index and the place of each mark between the two, however far away the origin is.
    void forEachBetween(double low, double high, const auto& visit) const {
        const auto [from, to] = std::minmax({(low - origin) / step, (high - origin) / step});
        for (auto i = std::max(first(), static_cast<std::int64_t>(std::floor(from))); static_cast<double>(i) <= to; ++i)
            if (const double place = origin + static_cast<double>(i) * step; low < place && place < high)
                visit(i, place);
    }
};

/// One of the two rulers. Places are measured along it and across it, from the top left corner of the view.
class Ruler {
public:
    Ruler(const plugin::Rect& view, bool horizontal)
        : corner_(view.topLeft()), length_(horizontal ? view.size.width : view.size.height), horizontal_(horizontal) {}

    void drawBand() const {
        double across = thickness;
        for (const double shadow : {0.3, 0.2, 0.1}) drawAlong(++across, {0, 0, 0, shadow});
        const Point start = at(thickness, 0), end = at(thickness + length_, thickness);
        annotate::setColor(bandColor());
        annotate::rect({start.x, start.y, end.x - start.x, end.y - start.y}, true);
        drawAlong(thickness, Color::gray());
    }

    void drawScale(const Point& origin, double step, int subdivisions, RulerLabels& labels) const {
        const double zero = horizontal_ ? origin.x - corner_.x : origin.y - corner_.y;
        for (const Marks& ticks : {Marks{horizontal_ ? zero : zero - 1, step}, Marks{zero, -step}}) {
            drawTicks(ticks, subdivisions);
            drawLabels({ticks.origin, ticks.step * subdivisions}, labels);
        }
    }

private:
    Point at(double along, double across) const {
        return horizontal_ ? Point(corner_.x + along, corner_.y + across)
                           : Point(corner_.x + across, corner_.y + along);
    }

    void drawAlong(double across, const Color& color) const {
        annotate::setColor(color);
        annotate::line(at(thickness, across), at(thickness + length_, across));
    }

    void drawTicks(const Marks& ticks, int subdivisions) const {
        const MinorTicks minor = minorTicks(*userSettings().units->ruler(), horizontal_);
        annotate::setColor(Color::gray());
        ticks.forEachBetween(thickness, length_, [&](std::int64_t index, double place) {
            annotate::line(at(place, thickness - tickLength(index, subdivisions, minor)), at(place, thickness));
        });
    }

    void drawLabels(const Marks& majors, RulerLabels& labels) const {
        constexpr double inset = 2, rise = 12;
        const double room = std::abs(majors.step);
        // A label right of the origin may reach into the band from a tick that lies outside it.
        const double start = horizontal_ && majors.step > 0 ? thickness - 2 * room : thickness;
        annotate::setColor(themeColor(Illustrator::TextComponent));
        majors.forEachBetween(start, length_, [&](std::int64_t index, double place) {
            if (horizontal_ && !labels.isDrawn(index, majors.first(), room)) return;
            const RulerLabels::Label& label = labels.at(index);
            if (place + inset + label.width > thickness)
                annotate::text(label.text, at(horizontal_ ? place + inset : place - rise, inset));
        });
    }

    Point corner_;
    double length_;
    bool horizontal_;
};

/// Points on the page for one point in reality.
double currentScale() {
    constexpr double least = 1e-12;
    const double factor = scaleOfLayer();
    return factor < least ? 1 : factor;
}

}  // namespace

void Rulers::draw(plugin::CurrentDocument& document) {
    const plugin::DocumentView* view = document.currentView();
    const auto artboard = document.currentArtboard();
    if (!view || !artboard) return;
    const plugin::Rect area = view->artworkRectToViewRect(view->bounds());
    const plugin::ArtboardPoint offset = artboard->rulerOrigin();
    const Point origin = view->artworkPointToViewPoint(artboard->bounds().topLeft().offset(offset.x, offset.y));

    const DovguidesSettings& guides = *userSettings().guides;
    const double zoom = view->zoom();
    const double spacing = guides.gridSpacing() * coarsening(zoom, userSettings().units->ruler()->valueFormat());
    const int subdivisions = guides.gridSubdivisions();
    const double step = spacing / subdivisions * zoom;
    // Closer ticks could not be told apart, and there would be no end of them.
    constexpr double leastStep = 0.01;
    const bool hasTicks = std::isfinite(step) && step >= leastStep;

    annotate::setFontType(annotate::smallFont);
    labels_.prepare(spacing / currentScale());
    for (const bool horizontal : {true, false}) {
        const Ruler ruler(area, horizontal);
        ruler.drawBand();
        if (hasTicks) ruler.drawScale(origin, step, subdivisions, labels_);
    }
    annotate::setColor(Color::red());
    annotate::rect({area.left(), area.top(), thickness, thickness}, true);
}

}  // namespace kel::dv
