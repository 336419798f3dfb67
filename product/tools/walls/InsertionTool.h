#pragma once

#include "product/tools/walls/WallTool.h"
#include "product/tools/walls/geometry/Openings.h"

#include <string>

namespace kel::dv {

/// Base of the door and the window tool. It lays a group of plain paths over the face under the cursor, and leaves the
/// wall as it is. Every release on a wall asks for the options first, unless Option is held.
class InsertionTool : public WallTool {
public:
    InsertionTool(const ToolPlace&, const plugin::Size& ofDialog, const char* widthLabelKey);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

    int mouseUp() override;
    void increaseDiameter() override { stepWidth(1); }
    void decreaseDiameter() override { stepWidth(-1); }
    void annotateDrag() override;

protected:
    /// The width is a real-world length.
    virtual Bound<double> width() = 0;
    virtual Opening opening(const OpeningSize&) const = 0;
    /// Goes to the next style, or for -1 to the one before.
    virtual void stepStyle(int step) = 0;
    /// This text is shown in the box in the corner of the view.
    virtual std::string styleText() const = 0;

    void arrowPressed(plugin::VirtualKey) override;

private:
    /// Changes the width by one input unit.
    void stepWidth(int step);

    const char* const widthLabelKey_;
};

}  // namespace kel::dv
