#include "foundation/json/Name.h"

#include <array>
#include <functional>

namespace kel::json {

/// Each place remembers the last name that came there, so names from outside cannot fill the memory.
Name::Name(std::string_view text) {
    static std::array<utils::Ref<Shared>, 4096> known;
    utils::Ref<Shared>& place = known[std::hash<std::string_view>()(text) % known.size()];
    if (!place || place->text != text) place = utils::Ref<Shared>::adopt(new Shared{std::string(text)});
    shared_ = place;
}

}  // namespace kel::json
