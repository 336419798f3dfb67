/*
 * Forces modifier bits into the event of the dispatcher's last tool message and puts the old state
 * back on destruction. Nested scopes must end innermost first, as each restores what it found.
 */
#include "product/tools/base/ModifierKeys.h"

#include "framework/plugin/BasePlugin.h"

namespace kel::dv {

namespace {

// Returns a reference to the message's pointer itself, so that a scope can put in an event and
// take it out again.
AIEventRecord*& lastEvent() { return plugin::BasePlugin::instance()->dispatcher()->lastToolMessage()->event; }

std::uint16_t bitOf(ModifierKey key) {
    switch (key) {
        case ModifierKey::shift:
            return modifier::shift;
        case ModifierKey::option:
            return modifier::option;
        case ModifierKey::control:
            return modifier::control;
        case ModifierKey::command:
            return modifier::command;
    }
    return 0;
}

}  // namespace

ModifierKeysScope::ModifierKeysScope(const ModifierKeys& keys) {
    AIEventRecord*& event = lastEvent();
    // The address of the scope's own record later tells the destructor to clear the pointer rather
    // than restore bits.
    if (!event) event = &ownEvent_;
    before_ = event->modifiers;
    for (const auto& [key, held] : keys) {
        if (held)
            event->modifiers |= bitOf(key);
        else
            event->modifiers &= ~bitOf(key);
    }
}

ModifierKeysScope::~ModifierKeysScope() {
    AIEventRecord*& event = lastEvent();
    if (event == &ownEvent_)
        event = nullptr;
    else if (event)
        event->modifiers = before_;
}

}  // namespace kel::dv
