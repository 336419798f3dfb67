#include "product/app/RulerLabels.h"

#include "framework/plugin/Annotate.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/units/Formatting.h"

#include <algorithm>
#include <utility>

namespace kel::dv {

namespace {

std::string lengthText(double points) {
    const DovunitsSettings& units = *userSettings().units;
    return convertPointsAndFormatNumber(points, units.ruler(), FormattingDimType::length, units.rulerAppendLabels());
}

}  // namespace

void RulerLabels::prepare(double realStep) {
    // A long length shows the unit, its language, the format and the marks between digits, wherever they are set.
    constexpr double sample = 98'765'432'101.234;
    decltype(madeFor_) wanted{realStep, static_cast<int>(userSettings().units->ruler()->precision()),
                              lengthText(sample)};
    if (wanted == madeFor_) return;
    madeFor_ = std::move(wanted);
    realStep_ = realStep;
    labels_.clear();
}

const RulerLabels::Label& RulerLabels::at(std::int64_t major) {
    Label& label = labels_[major];
    // A width that the host failed to tell is asked for again.
    if (label.width == 0) {
        label.text = lengthText(static_cast<double>(major) * realStep_);
        label.width = plugin::annotate::textBounds(label.text).size.width;
    }
    return label;
}

bool RulerLabels::isDrawn(std::int64_t major, std::int64_t first, double room) {
    // Labels and gaps alternate from the last label that is drawn in any case, also where that lies outside the view.
    // The host's largest page has fewer major ticks than are looked at.
    constexpr std::int64_t mostLookedAt = 1000;
    for (std::int64_t before = major; before > std::max(first, major - mostLookedAt); --before)
        if (at(before).width < room) return (major - before) % 2 == 0;
    return (major - first) % 2 == 0;
}

}  // namespace kel::dv
