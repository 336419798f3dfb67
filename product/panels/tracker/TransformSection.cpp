/*
 * Builds the fields for position, size and angle and applies them to the selected art. The chosen
 * pin point is kept in the settings, from where __xformArt reads it. That method turns the typed
 * values into two matrices, one that resizes and places and one that turns, and TypedTransform
 * applies them to each object, or to its copy. Art on the face of a cube is laid flat for this and
 * projected again. The edit is committed once, after the last object.
 */
#include "product/panels/tracker/TransformSection.h"

#include "framework/host/values/Transformations.h"
#include "framework/plugin/SystemServices.h"
#include "product/axonometric/AxoArt.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/links/Copies.h"
#include "product/panels/tracker/ArtToTransform.h"
#include "product/panels/tracker/TypedValues.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovtrackerSettings.h"
#include "product/tools/base/DocumentEdit.h"

#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::BoundsPinPointType;
using plugin::TransformMatrix;

namespace {

using enum Align;

// English, then Chinese.
namespace at {
constexpr Place title{"Dovtracker_TransformSectionStrKey", {2, 224, 236}};
constexpr Place xLabel{"Dovtracker_TransformXLabelStrKey", {30, 248, 20, right}};
constexpr Place x{{52, 248, 80}, {52, 248, 70}};
constexpr Place yLabel{"Dovtracker_TransformYLabelStrKey", {30, 272, 20, right}};
constexpr Place y{{52, 272, 80}, {52, 272, 70}};
constexpr Place widthLabel{"Dovtracker_TransformWLabelStrKey", {134, 248, 20, right}, {124, 248, 30, right}};
constexpr Place width{156, 248, 80};
constexpr Place heightLabel{"Dovtracker_TransformHLabelStrKey", {134, 272, 20, right}, {124, 272, 30, right}};
constexpr Place height{156, 272, 80};
constexpr Place angleIcon{angleSign, {34, 296, 15, 10}};
constexpr Place angle{{52, 296, 80}, {52, 296, 70}};
constexpr Place constrain{"Dovtracker_ConstrainCheckboxStrKey", {158, 296, 80}};
constexpr Place copy{"Dovtracker_CopyBtnStrKey", {88, 320, 71}};
constexpr Place transform{"Dovtracker_TransformBtnStrKey", {165, 320, 71}};
}  // namespace at

constexpr int pinCount = 9;

DovtrackerSettings& settings() { return *userSettings().tracker; }

// Pin points count from 1 and buttons from 0, so pin 1 is button 0 and pin 9 is button 8. Other
// numbers give 9 / 2 = 4, the middle one.
int positionOf(BoundsPinPointType pin) {
    const int number = static_cast<int>(pin);
    return number >= 1 && number <= pinCount ? number - 1 : pinCount / 2;
}

/// Row by row. Each has six pictures, ten numbers apart: plain, rollover and marked for dark, then for light.
std::vector<PictureChoice::Option> pinButtons() {
    constexpr double side = 7;
    std::vector<PictureChoice::Option> buttons;
    for (int i = 0; i < pinCount; ++i) {
        // Button 4 starts at 26030 + 240 = 26270, and its picture 3 is 26300. The highest number,
        // 26560 for button 8, still fits into 16 bits.
        const auto picture = [i](int n) { return static_cast<std::int16_t>(26030 + 60 * i + 10 * n); };
        const int column = i % 3, row = i / 3;
        buttons.push_back({{6 + side * column, 248 + side * row, side, side},
                           Pictures(picture(3), picture(4), picture(0)),
                           picture(5),
                           picture(2)});
    }
    return buttons;
}

// A typed size of -20 is taken as 20, so a sign cannot mirror the art.
bool parseSize(const std::string& text, double& points) {
    const bool parsed = Quantity::panelLength.parse(text, points);
    points = std::abs(points);
    return parsed;
}

const Quantity panelSize{Quantity::panelLength.show, parseSize, Quantity::Kind::panelUnits};

bool isFlat(double extent) { return std::abs(extent) < 1e-6; }

/// What typed values do to the measured art: they resize and place it, and then turn it. Art on a face of a cube stays
/// on that face.
struct TypedTransform {
    const Measures& measured;
    TransformMatrix resize, turn;

    // Plain groups are opened until a member has a plane of its own or cannot be opened further.
    // The matrices always act on the art passed in; for a copy, the caller passes the duplicate.
    void apply(DocumentEdit& edit, const Art& art) const {
        if (!measured.anyOnFace()) return transform(edit, art, resize * turn, ApplyTo::art);
        const std::unique_ptr<AxoArt> projected = AxoArt(&art).axoArtParent();
        const std::optional<FacePlane> plane = projected ? FacePlane::ofWhole(*projected) : std::nullopt;
        // The members of a plain group may lie on faces, but a solid stays in one piece.
        if (!plane && art.artType() == kGroupArt && !AxoArt(&art).actuallyAxoArt())
            for (const auto& member : art.children()) apply(edit, *member);
        else
            transform(edit, art, plane ? alongFace(*plane) : resize * turn, ApplyTo::art);
    }

    // Reads from left to right: the face is flattened around the pivot, resized, turned and
    // projected back. Resizing also moves the pivot, so the way back has to start from its new
    // place. Without a pivot the art is treated like flat art.
    TransformMatrix alongFace(const FacePlane& plane) const {
        const std::optional<ArtboardPoint> pivot = measured.pivotOn(plane);
        if (!pivot) return resize * turn;
        return *plane.flattening(*pivot) * resize * turn * plane.projection(transformedOnPage(*pivot, resize));
    }
};

}  // namespace

TransformSection::TransformSection(Form& form, Bound<bool> constrain, const Action& pinChosen)
    : pins_(form, pinButtons(), positionOf(settings().moveType()),
            [pinChosen](int position) {
                // Undoes positionOf, so button 4 stores pin 5. The setting is written before the
                // callback, which can then read the new pin. The callback is captured by value,
                // because the parameter is a mere reference.
                settings().setMoveType(BoundsPinPointType(position + 1));
                pinChosen();
            }),
      x_(form.field(at::x, Quantity::panelLength).caption(at::xLabel)),
      y_(form.field(at::y, Quantity::panelLength).caption(at::yLabel)),
      width_(form.field(at::width, panelSize).caption(at::widthLabel).then([this] { keepProportions(width_); })),
      height_(form.field(at::height, panelSize).caption(at::heightLabel).then([this] { keepProportions(height_); })),
      angle_(form.field(at::angle, Quantity::preciseAngle).caption(at::angleIcon)) {
    form.section(at::title);
    form.check(at::constrain, std::move(constrain));
    copy_ = &form.button(at::copy, [this] { __xformArt(ApplyTo::copy); });
    transform_ = &form.button(at::transform, [this] { __xformArt(ApplyTo::art); });
    // The button is made in the body, so this has to come after transform_ is set.
    pressOnReturn({&x_, &y_, &width_, &height_, &angle_}, *transform_);
}

void TransformSection::show(const Values& values) {
    const auto show = [](ValueField& field, const std::optional<double>& value) {
        if (value) field.show(value);
    };
    show(x_, values.x);
    show(y_, values.y);
    show(width_, values.width);
    show(height_, values.height);
    show(angle_, values.radians);
}

void TransformSection::showPinPoint(std::optional<BoundsPinPointType> pin) {
    pins_.show(pin ? std::optional(positionOf(*pin)) : std::nullopt);
}

void TransformSection::setEnabled(bool fields, bool buttons) {
    for (Row* field : {&x_, &y_, &width_, &height_, &angle_}) field->setEnabled(fields);
    for (Row* button : {copy_, transform_}) button->setEnabled(buttons);
}

// Uses the proportions of the measured art and not those shown in the fields. For art of 200 by
// 100, a typed width of 50 gives a height of 100 * 50 / 200 = 25. The edited field is recognised
// by its address, so callers must pass the member itself.
void TransformSection::keepProportions(const ValueField& edited) {
    if (!settings().constrainProportions() && !(plugin::modifierKeysPressed() & plugin::controlPressed)) return;
    const auto selected = selectedArtToTransform();
    if (!selected || !selected->measures.hasBounds()) return;
    double along = selected->measures.x().size(), across = selected->measures.y().size();
    if (&edited == &height_) std::swap(along, across);
    // Flat art has no proportion to keep, and dividing by its extent would fail.
    if (!isFlat(along)) (&edited == &width_ ? height_ : width_).follow(across * edited.value() / along);
}

void TransformSection::__xformArt(ApplyTo target) const {
    if (!allReadable({&x_, &y_, &width_, &height_, &angle_})) return;
    DocumentEdit edit;
    const auto selected = selectedArtToTransform();
    if (!selected || !selected->measures.hasBounds()) return;

    const ArtboardRect box = selected->measures.bounds();
    const double scale = selected->scale;
    // Fields that were left alone leave the art as it is, whatever they show.
    const auto factor = [scale](const ValueField& size, double extent) {
        // The scale turns the typed real-world size into one on the page: with a scale of 0.5, a
        // typed 50 on art 200 wide gives 25 / 200 = 0.125. A flat side cannot be stretched, so its
        // factor is 1.
        return isFlat(extent) || !size.edited() ? 1 : size.value() * scale / extent;
    };
    const double sx = factor(width_, box.size.width), sy = factor(height_, box.size.height);
    // A size of 0 would lose the shapes for good.
    if (sx == 0 || sy == 0) return;

    const ArtboardPoint pin = box.pointFromPinPoint(settings().moveType());
    // With the ruler origin at 100 and a scale of 0.5, a typed X of 20 lands at 110. An axis that
    // was not edited takes its place from the pin, so the art does not shift along it.
    ArtboardPoint place = rulerOrigin() + withUsersY({x_.value(), y_.value()}) * scale;
    if (!x_.edited()) place.x = pin.x;
    if (!y_.edited()) place.y = pin.y;
    // The resizing carries the pin to its place, and the turn then goes around that place, so the
    // pin stays there. Turning first would skew the art whenever sx and sy differ.
    const TypedTransform typed{selected->measures, plugin::placement(pin, place, {}, sx, sy),
                               plugin::placement(place, place, angle_.angle())};
    for (const auto& art : selected->art)
        typed.apply(edit, target == ApplyTo::art ? *art
                                                 : edit.add(duplicateWithOwnMarkup(*art, kPlaceAbove, art.get()),
                                                            DocumentEdit::unnoticed));
    edit.commit();
}

}  // namespace kel::dv
