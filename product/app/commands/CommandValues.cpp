/*
 * Reads the values after a tool's words into a ParsedGeometry, guided by the grammar of the
 * phrase. Points come first, then the items in order, and the first failure ends the reading.
 * Nothing is rolled back: the text stays where reading stopped, and values already read keep their
 * marks, so "rect 2" fails but leaves widthGiven set.
 */
#include "product/app/commands/CommandValues.h"

#include "product/units/Parsing.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace kel::dv {

namespace {

using Item = CommandGrammar::Item;
using Points = CommandGrammar::Points;

struct ValueReader {
    CommandText& text;
    const CommandGrammar& grammar;
    UnitType defaultUnit;
    ParsedGeometry& values;

    bool length(double& points) {
        return parseStringToPoints(text.takeNumber(), defaultUnit, FormattingDimType::length, points) &&
               std::isfinite(points);
    }

    bool points() {
        // A malformed point fails before pointsGiven is set, so earlier points may be in the list
        // and still not count.
        while (text.takeCharacter('(')) {
            plugin::ArtboardPoint point;
            if (!length(point.x) || !text.takeCharacter(',') || !length(point.y) || !text.takeCharacter(')'))
                return false;
            // The comma is optional, and its absence is no error. With Points::any it stays in the
            // text.
            if (grammar.points != Points::any) text.takeCharacter(',');
            values.points.push_back(point);
        }
        values.pointsGiven = grammar.points == Points::pair ? values.points.size() == 2 : !values.points.empty();
        return true;
    }

    bool side() {
        using Side = ParsedGeometry::Side;
        constexpr std::pair<const char*, Side> sides[] = {
            {"left", Side::left}, {"top", Side::top}, {"right", Side::right}, {"bottom", Side::bottom}};
        for (const auto& [word, named] : sides) {
            if (!text.takeOneOf(word)) continue;
            values.side = named;
            return true;
        }
        return false;
    }

    bool numSides() {
        const std::string number = text.takeNumber();
        double count = 0;
        // Only digits and white space pass, so "6.5", "-6" and "6 in" are refused before any
        // conversion.
        const bool isWhole = number.find_first_not_of("0123456789 \t\n\r\v\f") == std::string::npos;
        // The upper limit keeps the cast to short in range.
        if (!isWhole || !parseStringToNumber(number, count) || count < 3 || count > std::numeric_limits<short>::max())
            return false;
        values.numSides = static_cast<short>(std::round(count));
        return true;
    }

    bool heightAsWidth() {
        values.height = values.width;
        return values.heightGiven = true;
    }

    // Reads one item and marks its value as given only on success. Composite items call this
    // method again for their parts.
    bool read(Item item) {
        switch (item) {
            case Item::end:
                return true;
            case Item::width:
                return values.widthGiven = length(values.width);
            case Item::height:
                return values.heightGiven = length(values.height);
            case Item::depth:
                return values.depthGiven = length(values.depth);
            case Item::radius:
                return values.radiusGiven = length(values.radius);
            case Item::length:
                return values.lengthGiven = length(values.length);
            case Item::diameter:
                return read(Item::width) && heightAsWidth();
            case Item::optionalHeight:
                // Once a separator is typed the height is required: "2 x" fails and does not fall
                // back to the width.
                return read(Item::by) ? read(Item::height) : heightAsWidth();
            case Item::by:
                // "x" needs no blank after it, so "2x3" works; "by" is matched as a whole word and
                // needs one, as in "2 by 3".
                return text.takeCharacter('x') || text.takeOneOf("by");
            case Item::at:
                return text.takeCharacter('@') || text.takeOneOf("at");
            case Item::angle:
                // An angle is a single word, so white space ends it.
                return values.angleGiven = parseStringToAngle(text.takeWord(), values.angle);
            case Item::secondAngle:
                return values.secondAngleGiven = parseStringToAngle(text.takeWord(), values.secondAngle);
            case Item::side:
                return values.sideGiven = side();
            case Item::angleOrSide:
                // The inner call takes the "@" if there is one, and its result picks what must
                // follow: "2 in @ 30" reads an angle, "2 in left" a side.
                return read(read(Item::at) ? Item::angle : Item::side);
            case Item::numSides:
                return values.numSidesGiven = numSides();
            case Item::drawDir:
                // Takes nothing from the text.
                values.drawDir = grammar.drawDir;
                return values.drawDirGiven = true;
        }
        return false;
    }
};

}  // namespace

bool readCommandValues(CommandText& text, const CommandGrammar& grammar, UnitType defaultUnit, ParsedGeometry& values) {
    ValueReader reader{text, grammar, defaultUnit, values};
    // The test for Points::none comes first, so such a grammar fails without touching text or
    // values.
    return grammar.points != Points::none && reader.points() &&
           std::ranges::all_of(grammar.items, [&reader](Item item) { return reader.read(item); });
}

}  // namespace kel::dv
