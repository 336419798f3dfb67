#pragma once

#include "product/app/commands/ParsedGeometry.h"
#include "product/units/UnitType.h"

#include <cstddef>
#include <string>
#include <string_view>

// A typed command names a tool and gives values for it: "ctr rect 2in x 3in", "h dim (0,0) (144,0) 36",
// "centered polygon 6 @ 2 in". The words alone are a command too. Reading one draws nothing.

namespace kel::dv {

class Tool;

struct ParsedCommand {
    /// Whether the text named a tool and gave all that it needs. Text after that is not looked at.
    bool complete = false;
    /// The tool's class name; empty if the text names none.
    std::string_view tool = {};
    ParsedGeometry geometry = {};
    /// This is the offset in the text at which reading stopped.
    std::size_t position = 0;
};

/// This works without a running plug-in. Numbers without a unit are in `defaultUnit`.
ParsedCommand parseCommand(std::string_view text, UnitType defaultUnit);

/// Parses in the user's input units and also finds the tool itself. Returns whether the command is complete.
bool parseStringAsCommand(const std::string& text, int& position, Tool*& tool, ParsedGeometry&);

}  // namespace kel::dv
