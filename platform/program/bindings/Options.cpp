/*
 * Removes each option as it is read, so that what remains is what no reader knew; finish throws,
 * naming the first of these.
 */
#include "platform/program/bindings/Options.h"

#include <algorithm>

namespace platform::program {

Value Options::take(std::string_view name) {
    const auto found = std::ranges::find(left_, name, &Members::value_type::first);
    if (found == left_.end()) return {};
    Value value = std::move(found->second);
    left_.erase(found);
    return value;
}

void Options::finish(const char* what) const {
    if (!left_.empty()) throw ScriptError(std::string(what) + " has no \"" + left_.front().first + "\"");
}

}  // namespace platform::program
