/*
 * Lays out two boxes of angle rows in a form and later fills them from a view. The constructor
 * creates the rows and keeps plain pointers to them, so the object is of use only while the form's
 * widgets exist. show() writes a view's angles into the rows, and rotation() and tilt() read the
 * two fields back.
 */
#include "product/panels/axonometric/ViewAngles.h"

#include "framework/ui/widgets/Label.h"
#include "product/forms/Form.h"
#include "product/settings/views/AxoView.h"

namespace kel::dv {

using geo::Angle;

namespace {

// A picture 32 wide with its value 40 from the same left edge leaves a space of 8 between them.
constexpr double boxHeight = 72, firstRow = 12, secondRow = 36, fieldsInset = 10, pictureWidth = 32, toValue = 40;

Angle shownIn(const ValueField& field) { return Angle(field.read().value_or(0)); }

}  // namespace

ViewAngles::ViewAngles(Form& form, const Layout& layout, const Action& edited) {
    const auto addSlope = [&](const Pictures& pictures, double row) {
        const double x = layout.slopesLeft + layout.slopesInset, y = layout.top + row;
        form.label({pictures, {x, y, pictureWidth, 20}});
        return &form.label({x + toValue, y + 2, layout.valueWidth}).widget();
    };
    form.box({"Dovaxo_2DBoxStrKey", {layout.slopesLeft, layout.top, layout.boxWidth, boxHeight}});
    slopeA_ = addSlope(Pictures(20050, 0, 20060), firstRow);
    slopeB_ = addSlope(Pictures(20090, 0, 20100), secondRow);

    const Quantity angle = Quantity::preciseAngle.unreadableAs(0);
    const auto addField = [&](const Pictures& pictures, double row) {
        const double x = layout.fieldsLeft + fieldsInset, y = layout.top + row;
        ValueField& field = form.field({x + toValue, y + 2, layout.valueWidth}, angle).then(edited);
        const Place picture{pictures, {x, y, pictureWidth, 22}};
        if (layout.linksPictures)
            field.caption(picture);
        else
            form.label(picture);
        return &field;
    };
    form.box({"Dovaxo_3DBoxStrKey", {layout.fieldsLeft, layout.top, layout.boxWidth, boxHeight}});
    rotation_ = addField(Pictures(20130, 0, 20140), firstRow);
    tilt_ = addField(Pictures(20110, 0, 20120), secondRow);
}

void ViewAngles::show(const AxoView& view) {
    const AxoView::Axes axes = view.anglesABC();
    slopeA_->setText(Quantity::preciseAngle.show(axes.a.asRadians()));
    // The second slope is measured from the opposite direction, so an axis at 150 degrees is shown
    // as 30.
    slopeB_->setText(Quantity::preciseAngle.show((Angle::Pi() - axes.b).asRadians()));
    // What is being typed stays while the view does.
    const auto showOther = [](ValueField& field, const Angle& angle) {
        // The comparison is exact and in radians. The test for a blank field comes first, so that
        // an empty field is filled whatever value it reports.
        if (field.blank() || field.value() != angle.asRadians()) field.show(angle);
    };
    showOther(*rotation_, view.rotation());
    showOther(*tilt_, view.tilt());
}

Angle ViewAngles::rotation() const { return shownIn(*rotation_); }
Angle ViewAngles::tilt() const { return shownIn(*tilt_); }

}  // namespace kel::dv
