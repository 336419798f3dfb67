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

    /// Call this first in every redraw. `realStep` is the real-world distance between major ticks, in points.
    void prepare(double realStep);
    const Label& at(std::int64_t major);
    /// Tells whether a label of the horizontal ruler is drawn. Where labels are wider than their room, only every other
    /// one is. `first` is the first tick on the label's side of the origin.
    bool isDrawn(std::int64_t major, std::int64_t first, double room);

private:
    double realStep_ = 0;
    /// The cached labels are valid as long as these values stay the same.
    std::tuple<double, int, std::string> madeFor_;
    std::unordered_map<std::int64_t, Label> labels_;
};

}  // namespace kel::dv
