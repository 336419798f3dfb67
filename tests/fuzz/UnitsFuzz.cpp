/*
 * Reads arbitrary text as lengths, numbers, angles, label indexes, versions and scales, and aborts
 * when a result is out of range. The first byte chooses the unit and the kind of dimension for the
 * length test, and the rest is the text. Lengths are also shown and read again.
 */
#include "localisation/ProductTexts.h"
#include "product/units/Formatting.h"
#include "product/units/LabelNumbering.h"
#include "product/units/Parsing.h"
#include "product/units/Scale.h"
#include "product/units/UnitConversion.h"

#include <cmath>
#include <cstdint>
#include <cstdlib>

using namespace kel;
using namespace kel::dv;

namespace {

void require(bool held) {
    if (!held) std::abort();
}

/// What is accepted is finite, and the text that a field then shows reads back as the same.
void tryLength(const std::string& text, UnitType field, FormattingDimType dim) {
    double value = 0, points = 0;
    UnitType unit{};
    PrecisionType precision{};
    ValueFormatType format{};
    if (!parseStringToUnits(text, field, dim, value, unit, precision, format)) return;
    require(std::isfinite(value));
    for (const auto length : {UnitLengthType::shortLabel, UnitLengthType::commonLabel, UnitLengthType::longLabel}) {
        const std::string shown = formatNumber(value, unit, length, precision, format, dim, true);
        constexpr double exactlyShown = 1e6;
        // Larger values are still formatted, but not read back.
        if (std::abs(value) > exactlyShown) continue;
        require(parseStringToPoints(shown, unit, dim, points));
        // Texts are compared, not numbers: formatting rounds to the precision, so the value read
        // back may differ slightly, yet it must show the same.
        require(convertPointsAndFormatNumber(points, unit, length, precision, format, dim, true) == shown);
    }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    [[maybe_unused]] static const bool texts = (addLocalizedStrings(), true);
    if (size == 0) return 0;
    const int variant = data[0];
    const std::string text(reinterpret_cast<const char*>(data + 1), size - 1);
    const int bit = variant / 2 % 17;
    // Bit 0 gives unit 0 and bits 1 to 15 give single bits from 1 to 16384. A first byte of 7
    // gives bit 3, so unit 4 and dimension 2; 32 gives bit 16 and dimension 1.
    tryLength(text, UnitType{bit == 16 ? 0x40000000 : 1 << bit >> 1}, FormattingDimType{1 + variant % 2});

    double number = 0;
    if (parseStringToNumber(text, number)) require(std::isfinite(number));
    geo::Angle angle;
    parseStringToAngle(text, angle);
    // Checked whether or not the text was accepted, so a refusal must leave a finite angle too.
    require(std::isfinite(angle.asRadians()));
    long long index = 0;
    parseStringToLabelAlpha(text, index);
    require(index >= 0);
    versionAsNumber(text);
    if (const auto scale = Scale::FromString(text, false))
        require(std::isfinite(scale->scaler()) && scale->scaler() != 0);
    return 0;
}
