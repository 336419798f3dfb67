/*
 * Feeds arbitrary bytes to parseCommand as a text in inches and aborts, which the fuzzer records
 * as a crash, when the result is unsound. The position is checked for every input, the values only
 * for a complete command. The part that was read is then parsed alone and must give the same tool.
 */
#include "localisation/ProductTexts.h"
#include "product/app/commands/Commands.h"

#include <cmath>
#include <cstdint>
#include <cstdlib>

using namespace kel::dv;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    // Runs once per process, before the first parse; the comma turns the call into a value that a
    // static can hold.
    [[maybe_unused]] static const bool texts = (addLocalizedStrings(), true);
    const std::string_view text(reinterpret_cast<const char*>(data), size);
    const ParsedCommand command = parseCommand(text, UnitType::inch);
    const ParsedGeometry& values = command.geometry;

    bool sound = command.position <= size;
    if (command.complete) {
        for (const double value : {values.width, values.height, values.depth, values.radius, values.length,
                                   values.angle.asRadians(), values.secondAngle.asRadians()})
            sound = sound && std::isfinite(value);
        for (const auto& point : values.points) sound = sound && std::isfinite(point.x) && std::isfinite(point.y);
        sound = sound && (!values.numSidesGiven || values.numSides >= 3);
        // What was read is a command by itself.
        const ParsedCommand again = parseCommand(text.substr(0, command.position), UnitType::inch);
        sound = sound && again.complete && again.tool == command.tool && !command.tool.empty();
    }
    if (!sound) std::abort();
    return 0;
}
