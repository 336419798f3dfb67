#pragma once

#include "product/app/commands/CommandText.h"
#include "product/app/commands/ParsedGeometry.h"
#include "product/units/UnitType.h"

#include <array>

namespace kel::dv {

/// What follows the words that name a tool: points such as "(0, 2 in)", then the items in their order.
struct CommandGrammar {
    enum class Points {
        /// Nothing at all may follow the words.
        none,
        any,
        /// A comma may follow each.
        list,
        /// A list that counts only with exactly two.
        pair
    };
    enum class Item {
        end,
        // Lengths
        width,
        height,
        depth,
        radius,
        length,
        /// Width and height in one.
        diameter,
        /// "x" and a height; without them the height is the width.
        optionalHeight,
        // Separators: "x" or "by", and "@" or "at".
        by,
        at,
        angle,
        secondAngle,
        /// "left", "top", "right" or "bottom".
        side,
        /// "@" and an angle, or else a side.
        angleOrSide,
        numSides,
        /// It is not typed: the words have told it.
        drawDir
    };

    Points points = Points::none;
    std::array<Item, 6> items = {};
    BezierToolDrawDir drawDir = BezierToolDrawDir::none;
};

/// Reads no further than the last item. Numbers without a unit count in the default one.
bool readCommandValues(CommandText&, const CommandGrammar&, UnitType defaultUnit, ParsedGeometry&);

}  // namespace kel::dv
