#include "framework/ui/Owned.h"

#include <vector>

namespace kel::plugin {

namespace {

int openScopes = 0;
std::vector<std::shared_ptr<const void>> waiting;

}  // namespace

EventScope::EventScope() { ++openScopes; }

EventScope::~EventScope() {
    // The list is taken first, since what goes may open scopes of its own.
    if (--openScopes == 0) std::exchange(waiting, {}).clear();
}

void EventScope::keep(std::shared_ptr<const void> object) {
    if (object && openScopes > 0) waiting.push_back(std::move(object));
}

void Dispose::operator()(Disposable* object) const {
    object->cutOff();
    EventScope::keep(std::unique_ptr<Disposable>(object));
}

}  // namespace kel::plugin
