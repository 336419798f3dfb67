/*
 * Looks up the members of an object type by name and collects the current values of its readable
 * ones; functions have no `read` and are left out.
 */
#include "platform/program/script/ObjectType.h"

#include <algorithm>

namespace platform::program {

const Member* ObjectType::find(std::string_view name) const {
    const auto found = std::ranges::find(members_, name, &Member::name);
    return found == members_.end() ? nullptr : &*found;
}

Members ObjectType::read(const Native& object) const {
    Members values;
    for (const Member& member : members_) {
        if (member.read) values.emplace_back(member.name, member.read(object));
    }
    return values;
}

}  // namespace platform::program
