#pragma once

// The suites of the dialog manager, and the values that cross to it.

#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/Rect.h"
#include "framework/ui/ModifierKey.h"
#include "platform/interface/suites/DialogManager.h"

// clang-format off
#define KEL_ADM_SUITES(SUITE) \
    SUITE(ADMBasic, admBasic) \
    SUITE(ADMDialog, admDialog) \
    SUITE(ADMDialogGroup, admDialogGroup) \
    SUITE(ADMDrawer, admDrawer) \
    SUITE(ADMEntry, admEntry) \
    SUITE(ADMIcon, admIcon) \
    SUITE(ADMImage, admImage) \
    SUITE(ADMItem, admItem) \
    SUITE(ADMList, admList) \
    SUITE(ADMNotifier, admNotifier) \
    SUITE(ADMTracker, admTracker)
// clang-format on

KEL_ADM_SUITES(KEL_DECLARE_SUITE)

namespace kel::plugin::adm {

// These round to whole pixels in 16 bits. Each edge is rounded on its own, halves away from zero.
ADMPoint toADMPoint(const Point&);
ADMRect toADMRect(const Rect&);
std::int32_t toPixels(double length);

std::u16string toUnits(const std::string&);

/// Calls an operation and returns what it writes to its last argument; an empty value, null or 0 when it fails.
template <class Value, class Operation, class... Arguments>
Value ask(const Operation& operation, Arguments... arguments) {
    Value value{};
    operation(arguments..., &value);
    return value;
}

bool isOfType(ADMNotifierRef, const char* type);
/// Command also reads as Control.
ModifierKey modifierKeysOf(ADMTrackerRef);
/// Returns null when the plug-in has no such picture.
ADMIconRef makeIcon(std::int16_t resource);

/// An image off the screen with a drawer on it. Either may be refused, and `drawer()` is null then.
class OffscreenImage {
public:
    OffscreenImage(std::int32_t width, std::int32_t height);
    ~OffscreenImage();
    OffscreenImage(const OffscreenImage&) = delete;
    OffscreenImage& operator=(const OffscreenImage&) = delete;

    ADMDrawerRef drawer() const { return drawer_; }
    /// Ends the drawing, and copies it to the top left corner of the other drawer.
    void copyTo(ADMDrawerRef);

private:
    void endDrawer();

    ADMImageRef image_;
    ADMDrawerRef drawer_;
};

}  // namespace kel::plugin::adm
