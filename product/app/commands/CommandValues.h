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
        /// A comma may follow each point.
        list,
        /// The points are read as a list, but count only when there are exactly two.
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
        /// One length gives both width and height.
        diameter,
        /// An "x" and a height may follow; without them the height equals the width.
        optionalHeight,
        // These are separators: "x" or "by", and "@" or "at".
        by,
        at,
        angle,
        secondAngle,
        /// A side is "left", "top", "right" or "bottom".
        side,
        /// This is "@" and an angle, or else a side.
        angleOrSide,
        numSides,
        /// The direction is not typed as a value: it follows from the words that name the tool.
        drawDir
    };

    Points points = Points::none;
    std::array<Item, 6> items = {};
    BezierToolDrawDir drawDir = BezierToolDrawDir::none;
};

/// Reads no further than the last item. Numbers without a unit count in the default one.
bool readCommandValues(CommandText&, const CommandGrammar&, UnitType defaultUnit, ParsedGeometry&);

}  // namespace kel::dv
