#pragma once

#include "foundation/geometry/Angle.h"
#include "product/forms/Row.h"

namespace kel::dv {

class AxoView;
class ValueField;

/// The boxes "2D" and "3D": the slopes of a view's axes on the page, and fields for its rotation and tilt.
class ViewAngles {
public:
    struct Layout {
        /// The left edges of the two boxes.
        double slopesLeft, fieldsLeft;
        double top, boxWidth;
        /// This is the distance from the edge of the first box to its pictures.
        double slopesInset;
        double valueWidth;
        /// Whether a click on the picture of a field gives the field the focus.
        bool linksPictures;
    };

    /// The action runs after an edit in either field.
    ViewAngles(Form&, const Layout&, const Action& edited);

    void show(const AxoView&);
    // These return the exact values behind what the fields show. Unreadable text counts as 0.
    geo::Angle rotation() const;
    geo::Angle tilt() const;

private:
    plugin::Label *slopeA_, *slopeB_;
    ValueField *rotation_, *tilt_;
};

}  // namespace kel::dv
