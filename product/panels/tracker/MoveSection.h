#pragma once

#include "product/forms/Form.h"

namespace kel::dv {

enum class ApplyTo;

/// Moves the selection, or its selected points, by a typed offset: X and Y, or distance and angle. Editing one pair
/// updates the other.
class MoveSection {
public:
    /// `moved` is called after each move and each copy.
    MoveSection(Form&, Action moved);

    void clear();
    void setEnabled(bool fields, bool buttons);

private:
    void followOffset();
    void followDistanceAndAngle();
    void __moveArt(ApplyTo) const;

    ValueField &x_, &y_, &distance_, &angle_;
    PlainRow<plugin::Button>&copy_, &move_;
    Action moved_;
};

}  // namespace kel::dv
