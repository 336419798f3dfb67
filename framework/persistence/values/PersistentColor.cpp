/*
 * Keeps a colour as four numbers in a node, alpha under `__o`, with a copy in color_ that is read
 * back after each write, even a failed one.
 */
#include "framework/persistence/values/PersistentColor.h"

namespace kel::plugin {

PersistentColor::PersistentColor(Ref<json::Node> object)
    : PersistentShape(std::move(object), type), color_(storedColor()) {}

Color PersistentColor::storedColor() const { return {number("__r"), number("__g"), number("__b"), number("__o")}; }

bool PersistentColor::setColor(const Color& color) {
    const bool done = setNumbers({{"__r", color.r}, {"__g", color.g}, {"__b", color.b}, {"__o", color.a}});
    color_ = storedColor();
    return done;
}

}  // namespace kel::plugin
