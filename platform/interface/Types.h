#pragma once

// Plain values and opaque handles that travel between plug-in and host.

#include <cstdint>

using AIBoolean = std::uint8_t;

/// Every host operation returns one of these codes; 0 means success.
using Error = std::int32_t;

namespace error {
inline constexpr Error none = 0;
inline constexpr Error noDocument = 1;
inline constexpr Error foreignHandle = 2;
inline constexpr Error objectGone = 3;
inline constexpr Error indexOutOfRange = 4;
inline constexpr Error notFound = 5;
inline constexpr Error wrongKind = 6;
inline constexpr Error lockedOrHidden = 7;
inline constexpr Error noContext = 8;
inline constexpr Error nameInUse = 9;
inline constexpr Error notOffered = 10;
inline constexpr Error noMemory = 11;
inline constexpr Error cancelled = 12;
inline constexpr Error badArgument = 0x5061726D;
inline constexpr Error noSuchPlugin = 0x50214664;
}  // namespace error

// Document positions: points, y up.
struct AIRealPoint {
    double h = 0, v = 0;
};
struct AIRealRect {
    double left = 0, top = 0, right = 0, bottom = 0;
};
struct AIRealMatrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
};
struct AISize {
    double width = 0, height = 0;
};

// View positions: whole pixels, y down.
struct AIPoint {
    std::int32_t h = 0, v = 0;
};
struct AIRect {
    std::int32_t left = 0, top = 0, right = 0, bottom = 0;
};

// Positions in the dialog manager of host 15.
struct ADMPoint {
    std::int32_t h = 0, v = 0;
};
struct ADMRect {
    std::int32_t left = 0, top = 0, right = 0, bottom = 0;
};

// Positions in the system's windows and views.
struct CGPoint {
    double x = 0, y = 0;
};
struct CGSize {
    double width = 0, height = 0;
};
struct CGRect {
    CGPoint origin;
    CGSize size;
};

/// Full intensity is 65535.
struct AIRGBColor {
    std::uint16_t red = 0, green = 0, blue = 0;
};
struct AIUIThemeColor {
    double alpha = 1, red = 0, green = 0, blue = 0;
};

// Objects of the host. A handle names one object for its whole life and is never used again.
using AIArtHandle = struct AIArtObject*;
using AILayerHandle = struct AILayerObject*;
using AIDocumentHandle = struct AIDocumentObject*;
using AIDocumentViewHandle = struct AIDocumentViewObject*;
using AIArtStyleHandle = struct AIArtStyleObject*;
using AICustomColorHandle = struct AICustomColorObject*;
using AIPatternHandle = struct AIPatternObject*;  // symbols too
using AIGradientHandle = struct AIGradientObject*;
using AIFontKey = struct AIFontObject*;
using AIToolHandle = struct AIToolObject*;
using AIMenuItemHandle = struct AIMenuItemObject*;
using AIMenuGroup = struct AIMenuGroupObject*;
using AINotifierHandle = struct AINotifierObject*;
using AITimerHandle = struct AITimerObject*;
using AIAnnotatorHandle = struct AIAnnotatorObject*;
using AIAnnotatorDrawer = struct AIAnnotatorDrawerObject;
using AIAppContextHandle = struct AIAppContextObject*;
using AIPanelRef = struct AIPanelObject*;
using AIPanelFlyoutMenuRef = struct AIPanelFlyoutMenuObject*;
using AIControlBarRef = struct AIControlBarObject*;
using AIDataFilter = struct AIDataFilterObject;
using SPPlugin = struct SPPluginObject;
using SPPluginRef = SPPlugin*;
using SPAccessRef = struct SPAccessObject*;
using SPPluginListIteratorRef = struct SPPluginListIteratorObject*;
using SPPlatformFileReference = struct SPPlatformFileObject*;

// Counted references: whoever is handed one gives it back.
using AIDictionaryRef = struct AIDictionaryObject*;
using AIArrayRef = struct AIArrayObject*;
using AIEntryRef = struct AIEntryObject*;
using AIDictionaryIterator = struct AIDictionaryIteratorObject*;
using AIUID = struct AIUIDObject*;
using AIUIDREF = struct AIUIDREFObject*;
using AIDictKey = struct AIDictKeyObject*;
