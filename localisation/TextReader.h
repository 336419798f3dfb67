#pragma once

#include "platform/interface/suites/Interface.h"

#include <functional>
#include <string_view>

namespace kel::dv {

/// Takes the text of a key for one locale of the host.
using TextTaker = std::function<void(std::string_view key, ai::Locale::ID, std::string_view text)>;

/// Reads one of the files that translators edit; texts/README.md tells how they are written.
void readTexts(std::string_view file, const TextTaker&);

}  // namespace kel::dv
