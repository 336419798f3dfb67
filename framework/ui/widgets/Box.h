#pragma once

#include "framework/ui/Widget.h"

namespace kel::plugin {

/// A frame around other widgets, or a line between them. It is always enabled.
class Box : public Widget {
public:
    explicit Box(const Rect& frame, const std::string& title = {});
    /// Makes a separator line.
    Box(const Point& origin, double length, bool horizontal);
    Box(const Box& other) : Box(other.frame(), other.text()) {}
    Owned<Widget> clone() const override;

    std::string text() const override { return state_.text; }
    void setEnabled(bool) override {}
};

}  // namespace kel::plugin
