#pragma once

#include "product/forms/Form.h"

#include <optional>
#include <string>

namespace kel::plugin {
class TextField;
}

namespace kel::dv {

/// Scales the selection around its pin point until it has a typed area.
class AreaSection {
public:
    explicit AreaSection(Form&);

    /// The area is in real-world square points. The text may be in other units than those for panels, such as acres: as
    /// long as the user leaves it alone, the value behind it counts.
    void show(double area, const std::string& text);
    void show(double area) { show(area, Quantity::panelArea.show(area)); }
    void resetToPanelUnits();
    void setEnabled(bool field, bool button);

private:
    /// Returns nothing for a text that is no area.
    std::optional<double> read() const;
    void __areaFldCallback();
    void __areaTransformCallback() const;

    PlainRow<plugin::TextField>& field_;
    PlainRow<plugin::Button>& transform_;
    double area_ = 0;
    std::string written_;
};

}  // namespace kel::dv
