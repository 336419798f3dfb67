#include "product/tools/dimensions/round/CenterMarks.h"

#include "product/markup/GestureEnd.h"
#include "product/tools/pieces/Pieces.h"

#include <vector>

namespace kel::dv {

namespace {

constexpr double longDash = 36, halfShortDash = 4.5, gap = gapInCenterLine;

/// The distances of a dash's ends from the middle of the line.
struct Dash {
    double from, to;
};

/// The dashes of one half of a line: whole blocks of a short, a long and a short dash, then as much of a block as fits.
/// The last dash runs to the end.
std::vector<std::vector<Dash>> dashesUpTo(double half) {
    constexpr double block = 2 * halfShortDash + 2 * gap + longDash;
    std::vector<std::vector<Dash>> steps;
    double done = 0;
    for (; done + block < half; done += block) {
        const double middle = done + halfShortDash + gap, end = done + block;
        steps.push_back({{done, done + halfShortDash}, {middle, middle + longDash}, {end - halfShortDash, end}});
    }
    for (const double dash : {halfShortDash, longDash}) {
        if (half - done <= dash) continue;
        steps.push_back({{done, done + dash}});
        done += dash + gap;
    }
    if (half > done) steps.push_back({{done, half}});
    return steps;
}

/// Draws the part of a centre mark along one axis, for an object of the given size in that direction.
void drawAxis(const ArtboardPoint& center, const ArtboardPoint& axis, double size, bool arms, const NewMarkup& markup) {
    constexpr double overhang = 9, largeObject = 54, halfCross = 9, armStart = 18;
    const bool isLarge = size > largeObject;
    const double cross = isLarge ? halfCross : size / 6, arm = isLarge ? armStart : size / 3, end = size / 2 + overhang;
    const AIPathStyle look = markup.dimensionStyle().pathStyle();
    const auto stroke = [&](double from, double to) {
        draw::piece({center + axis * from, center + axis * to}, look, markup.art());
    };
    if (arms) stroke(-end, -arm);
    stroke(-cross, 0);
    stroke(0, cross);
    if (arms) stroke(arm, end);
}

}  // namespace

void draw::centerLineDim(const ArtboardPoint& from, const ArtboardPoint& to, const NewMarkup& markup) {
    const Line line{from, to};
    const AIPathStyle look = markup.dimensionStyle().pathStyle();
    for (const std::vector<Dash>& step : dashesUpTo(line.length() / 2))
        for (const Angle& way : {to ^ from, from ^ to})
            for (const Dash& dash : step)
                piece({line.middle().move(dash.from, way), line.middle().move(dash.to, way)}, look, markup.art());
    markup.record().setCanBeMarkedUp(true);
}

void draw::objectCenterDim(const ArtboardRect& box, bool arms, const NewMarkup& markup) {
    drawAxis(box.midCenter(), {0, 1}, box.size.height, arms, markup);
    drawAxis(box.midCenter(), {1, 0}, box.size.width, arms, markup);
    markup.record().setCanBeMarkedUp(true);
}

HitData objectToMark(const DrawRequest& request) {
    return request.hitThatSuits(0, [](const HitData& hit) { return !MarkupArt(hit.art()).isMarkupArtChild(); });
}

KindOfMarkup kindOfCenterLine(MarkupData::Type type) {
    return {.type = type,
            .clicks = RedrawClicks::anywhere,
            .neededLinks = NeededLinks::none,
            .texts = MarkupTexts::none,
            .numbered = false,
            .gestureEnd = gestureEnd::inTheOpen,
            .endsInTheOpen = true,
            .returnsToArt = true};
}

KindOfMarkup kindOfCenterMark(MarkupData::Type type) {
    return {
        .type = type,
        .clicks = RedrawClicks::onArt,
        .keys = {{&Keys::option, &MarkupData::centerPtDimCrosshairsOnly, &MarkupData::setCenterPtDimCrosshairsOnly}},
        .texts = MarkupTexts::none,
        .numbered = false,
        .gestureEnd = gestureEnd::atClick,
        .marksMiddle = true};
}

}  // namespace kel::dv
