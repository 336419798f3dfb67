#pragma once

#include "product/forms/Form.h"
#include "product/panels/PictureChoice.h"

#include <optional>

namespace kel::plugin {
enum class BoundsPinPointType : int;
}

namespace kel::dv {

enum class ApplyTo;

/// Puts the pin point of the selection in a typed place, gives it a typed size, and turns it.
class TransformSection {
public:
    /// Real-world values, with positions as the user counts them. Fields without a value stay as they are.
    struct Values {
        std::optional<double> x = {}, y = {}, width = {}, height = {}, radians = {};
    };

    /// `pinChosen` runs when the user has chosen another pin point.
    TransformSection(Form&, Bound<bool> constrain, const Action& pinChosen);

    void show(const Values&);
    /// Without a pin point no button is marked; an unknown one is shown as the centre.
    void showPinPoint(std::optional<plugin::BoundsPinPointType>);
    void setEnabled(bool fields, bool buttons);

private:
    /// After an edit of the width or the height, the other one follows if the user wants it so.
    void keepProportions(const ValueField& edited);
    void __xformArt(ApplyTo) const;

    PictureChoice pins_;
    ValueField &x_, &y_, &width_, &height_, &angle_;
    PlainRow<plugin::Button>*copy_, *transform_;
};

}  // namespace kel::dv
