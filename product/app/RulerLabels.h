#pragma once

#include <cstdint>
#include <string>
#include <tuple>
#include <unordered_map>

namespace kel::dv {

/// The texts at the major ticks of the rulers, which are counted from the origin either way. Every move of the cursor
/// redraws the rulers, so each text is formatted and measured once. Works only while an annotator is called.
class RulerLabels {
public:
    struct Label {
        std::string text;
        double width = 0;
    };

    /// Comes first in every redraw, with the points in reality from one major tick to the next.
    void prepare(double realStep);
    const Label& at(std::int64_t major);
    /// Whether a label of the horizontal ruler is drawn: one that is wider than its room only follows a gap. The side
    /// of the origin that it lies on begins with the tick `first`.
    bool isDrawn(std::int64_t major, std::int64_t first, double room);

private:
    double realStep_ = 0;
    /// All that the texts depend on.
    std::tuple<double, int, std::string> madeFor_;
    std::unordered_map<std::int64_t, Label> labels_;
};

}  // namespace kel::dv
