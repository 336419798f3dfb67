#include "framework/persistence/IdentifierNames.h"
#include "platform/interface/UnicodeString.h"

#include <cstdint>
#include <cstdlib>
#include <string>

/// Names come from documents. What is written must come back, but for spaces: they leave a "_", which may look like
/// part of an escape.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    using namespace kel::plugin;
    const std::string bytes(reinterpret_cast<const char*>(data), size);
    (void)unescapedIdentifierName(bytes);

    std::string name = ai::UnicodeString(bytes).as_Platform();
    std::erase(name, ' ');
    if (unescapedIdentifierName(escapedIdentifierName(name)) != name) std::abort();
    return 0;
}
