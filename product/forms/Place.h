#pragma once

#include "framework/host/values/Rect.h"

#include <concepts>
#include <cstdint>
#include <string>

namespace kel::dv {

/// Picks what suits the product's language. Both kinds of Chinese share one layout.
double byLanguage(double english, double chinese, double japanese);

enum class Align { left, center, right };

/// Where a widget lies in one language. Without a height it has that of its kind.
struct Spot {
    constexpr Spot() = default;
    constexpr Spot(double left, double top, double wide, double high = 0, Align alignment = Align::left)
        : x(left), y(top), width(wide), height(high), align(alignment) {}
    constexpr Spot(double left, double top, double wide, Align alignment) : Spot(left, top, wide, 0, alignment) {}

    plugin::Point origin() const { return {x, y}; }
    plugin::Rect frame() const { return {x, y, width, height}; }

    double x = 0, y = 0, width = 0, height = 0;
    Align align = Align::left;
};

/// In a table of places, `same` means the spot of the English layout.
inline constexpr Spot same;

/// The numbers of the pictures that a widget shows in place of a text.
struct Pictures {
    constexpr Pictures() = default;
    constexpr explicit Pictures(std::int16_t lightID, std::int16_t rolloverID, std::int16_t darkID)
        : light(lightID), rollover(rolloverID), dark(darkID) {}

    std::int16_t light = 0, rollover = 0, dark = 0;
};

/// One line of a window's table of places: what a widget shows, and where it lies in each language.
///
///     //                         text or pictures          English        Chinese        Japanese
///     constexpr Place gapLabel{"Dimensions_GapLabelKey", {79, 474, 27}, {86, 474, 28}, {56, 478, 120, Align::right}};
///     constexpr Place gap{{108, 474, 48}, same, {178, 478, 48}};
///     constexpr Place angleIcon{Pictures(21610, 0, 21630), {169, 137, 15, 10}};
///     constexpr Place slider{84, 299, 144};
class Place {
public:
    constexpr Place(double x, double y, double width, double height = 0) : english_(x, y, width, height) {}
    constexpr Place(Spot english, Spot chinese, Spot japanese = same)
        : english_(english), chinese_(chinese), japanese_(japanese) {}
    constexpr Place(const char* textKey, Spot english, Spot chinese = same, Spot japanese = same)
        : textKey_(textKey), english_(english), chinese_(chinese), japanese_(japanese) {}
    // This constructor is a template, so that three numbers in braces are never taken for pictures.
    constexpr Place(std::same_as<Pictures> auto pictures, Spot english, Spot chinese = same, Spot japanese = same)
        : pictures_(pictures), english_(english), chinese_(chinese), japanese_(japanese) {}

    // These return the spot and the text for the product's language.
    const Spot& spot() const;
    std::string text() const;

    /// Returns null for a widget that shows no pictures.
    const Pictures* pictures() const { return pictures_.light ? &pictures_ : nullptr; }

private:
    const char* textKey_ = nullptr;
    Pictures pictures_;
    Spot english_, chinese_, japanese_;
};

}  // namespace kel::dv
