#pragma once

#include "product/app/commands/CommandValues.h"

#include <array>
#include <string_view>

namespace kel::dv {

/// One way to name a tool in a typed command.
struct CommandPhrase {
    struct Word {
        /// The spellings are separated by blanks. Unused words at the end of a phrase have none.
        std::string_view spellings = {};
        bool optional = false;
    };

    std::array<Word, 4> words;
    /// The tool's class name.
    std::string_view tool;
    CommandGrammar grammar;
};

/// Consumes the phrase that the text begins with. Returns null if there is none.
const CommandPhrase* readCommandPhrase(CommandText&);

}  // namespace kel::dv
