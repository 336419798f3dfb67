/*
 * Defines the functions that acquire the dialog manager's suites, and turns the toolkit's points,
 * lengths and texts into the types those suites take. It also holds the image off the screen,
 * whose drawer has to be ended before the image is copied or destroyed.
 */
#include "framework/ui/adm/AdmSuites.h"

#include "foundation/numbers/Numbers.h"
#include "framework/host/suites/FirstUse.h"
#include "framework/host/values/TextConversion.h"

#include <utility>

namespace kel::plugin::host {

// Expanded for each entry of the suite list. The accessor goes unused here; it is a parameter
// because the entries have two arguments.
#define KEL_ACQUIRE_ADM_SUITE(Type, accessor) \
    const Type##Suite* acquire##Type() { return firstUse(__kelplugin_s##Type); }

KEL_ADM_SUITES(KEL_ACQUIRE_ADM_SUITE)

}  // namespace kel::plugin::host

namespace kel::plugin::adm {

namespace {

// The rounded value has to fit in 16 bits, from -32768 to 32767.
std::int16_t toCoordinate(double value) { return static_cast<std::int16_t>(utils::round(value)); }

}  // namespace

ADMPoint toADMPoint(const Point& point) { return {toCoordinate(point.x), toCoordinate(point.y)}; }

ADMRect toADMRect(const Rect& rect) {
    const ADMPoint topLeft = toADMPoint(rect.origin);
    const ADMPoint bottomRight = toADMPoint(rect.origin.offset(rect.size.width, rect.size.height));
    return {topLeft.h, topLeft.v, bottomRight.h, bottomRight.v};
}

std::int32_t toPixels(double length) { return static_cast<std::int32_t>(utils::round(length)); }

std::u16string toUnits(const std::string& text) { return stdStringToUString(text).units(); }

bool isOfType(ADMNotifierRef notifier, const char* type) {
    return notifier && ask<AIBoolean>(host::admNotifier()->isType, notifier, type);
}

ModifierKey modifierKeysOf(ADMTrackerRef tracker) {
    const auto held = ask<std::uint32_t>(host::admTracker()->modifiers, tracker);
    // One held bit of the mask is enough, which is how Command alone also yields Control.
    const auto key = [held](std::uint32_t bits, ModifierKey key) { return held & bits ? key : noModifierKeys; };
    return key(kADMShift, ModifierKey::shift) | key(kADMOption, ModifierKey::option) |
           key(kADMControl | kADMCommand, ModifierKey::control) | key(kADMCommand, ModifierKey::command);
}

ADMIconRef makeIcon(std::int16_t resource) {
    return ask<ADMIconRef>(host::admIcon()->fromResource, runningPlugin, "", resource, 0);
}

// The members are initialized in the order of their declaration, so `image_` has to stay declared
// before `drawer_`, which is made from it.
OffscreenImage::OffscreenImage(std::int32_t width, std::int32_t height)
    : image_(ask<ADMImageRef>(host::admImage()->create, width, height, 0)),
      drawer_(image_ ? ask<ADMDrawerRef>(host::admImage()->beginDrawer, image_) : nullptr) {}

OffscreenImage::~OffscreenImage() {
    endDrawer();
    if (image_) host::admImage()->destroy(image_);
}

void OffscreenImage::endDrawer() {
    // The exchange ends the drawer once, even when `copyTo` has run before the destructor.
    if (std::exchange(drawer_, nullptr)) host::admImage()->endDrawer(image_);
}

void OffscreenImage::copyTo(ADMDrawerRef target) {
    constexpr ADMPoint corner;
    // From here on `drawer()` is null and nothing more can be drawn. Callers check `drawer()`
    // before they draw and copy, which also proves that there is an image.
    endDrawer();
    host::admDrawer()->image(target, image_, &corner);
}

}  // namespace kel::plugin::adm
