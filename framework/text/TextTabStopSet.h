#pragma once

#include "framework/text/TextTabStop.h"

namespace kel::plugin {

/// The tab stops of a paragraph, in the engine's order. An index outside the set gives null and changes nothing.
class TextTabStopSet : public TextObject<TextTabStopSet, ATE::ITabStops> {
public:
    using TextObject::TextObject;

    ATE::ITabStops iTabStops() const { return engine_; }

    int size() const { return engine_.GetSize(); }
    Ref<TextTabStop> tabStop(int index) const {
        return hasItem(engine_, index) ? TextTabStop::acquire(engine_.Item(index).GetRef()) : nullptr;
    }
    /// The engine decides which stop is replaced, if any.
    void replaceOrAdd(const TextTabStop* stop) {
        if (stop) engine_.ReplaceOrAdd(stop->iTabStop());
    }
    void remove(int index) {
        if (hasItem(engine_, index)) engine_.Remove(index);
    }
    void removeAll() { engine_.RemoveAll(); }
};

}  // namespace kel::plugin
