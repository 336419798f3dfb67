/*
 * Reads a phrase, then its values from the same CommandText, since the phrase found decides which
 * grammar applies.
 */
#include "product/app/commands/Commands.h"

#include "product/app/ToolPalette.h"
#include "product/app/commands/CommandPhrases.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"

#include <utility>

namespace kel::dv {

ParsedCommand parseCommand(std::string_view typed, UnitType defaultUnit) {
    CommandText text(typed);
    const CommandPhrase* phrase = readCommandPhrase(text);
    if (!phrase) return {};

    ParsedCommand command{.tool = phrase->tool};
    // At the end of the text no values are read, which is how "door" is complete although its
    // grammar accepts none.
    command.complete = text.atEnd() || readCommandValues(text, phrase->grammar, defaultUnit, command.geometry);
    command.position = text.position();
    return command;
}

bool parseStringAsCommand(const std::string& text, int& position, Tool*& tool, ParsedGeometry& geometry) {
    ParsedCommand command = parseCommand(text, userSettings().units->input()->units());
    position = static_cast<int>(command.position);
    tool = toolOfPalette(command.tool);
    geometry = std::move(command.geometry);
    // The output parameters are written even when this is false.
    return tool && command.complete;
}

}  // namespace kel::dv
