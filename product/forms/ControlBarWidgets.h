#pragma once

#include "framework/ui/Widget.h"
#include "framework/ui/widgets/RadioButtonGroup.h"

#include <map>
#include <vector>

namespace kel::dv {

/// What panels hand to the control bar, from left to right: their own widgets, each with a copy that the bar owns.
class ControlBarWidgets {
public:
    struct Pair {
        plugin::Widget* source;
        plugin::Owned<plugin::Widget> copy;
    };

    /// Returns the widget's copy. Copies of radio buttons that share a group get a group of their own.
    plugin::Widget& add(plugin::Widget& source);
    const std::vector<Pair>& pairs() const { return pairs_; }
    std::vector<Pair>& pairs() { return pairs_; }

private:
    std::vector<Pair> pairs_;
    std::map<const plugin::RadioButtonGroup*, plugin::RadioButtonGroup> groups_;
};

}  // namespace kel::dv
