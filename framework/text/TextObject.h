#pragma once

#include "framework/core/suites/TextSuites.h"
#include "framework/persistence/Interned.h"
#include "platform/interface/text/Wrappers.h"

#include <vector>

namespace kel::plugin {

/// Base of what the plug-in sees of the text engine: one wrapper for each object, with an engine reference of its own.
/// Nothing is kept; every call asks the engine. What the engine refuses raises its `ATE::Exception`.
template <class Wrapper, class Engine>
class TextObject : public Interned<Wrapper, ATE::Crossed<Engine>, HostReference::added> {
    using Counted = Interned<Wrapper, ATE::Crossed<Engine>, HostReference::added>;

public:
    using Handle = ATE::Crossed<Engine>;

    explicit TextObject(const Handle& object) : Counted(object), engine_(object) {}

    using Counted::acquire;
    /// Null, too, when the host refuses the suite for objects of this kind.
    static Ref<Wrapper> acquire(const Handle& object) {
        if (!object) return nullptr;
        acquireTextEngine();
        return ATE::suiteOf(object) ? Counted::acquire(object) : nullptr;
    }
    /// One for each item of an engine's iterator.
    template <class Iterator>
    static std::vector<Ref<Wrapper>> acquireAll(const Iterator& items) {
        std::vector<Ref<Wrapper>> wrappers;
        for (; !items.IsNull() && items.IsNotDone(); items.Next())
            if (Ref<Wrapper> wrapper = acquire(items.Item().GetRef())) wrappers.push_back(std::move(wrapper));
        return wrappers;
    }

    static void addHostReference(const Handle& object) {
        if (const Error refused = ATE::suiteOf(object)->addReference(object)) throw ATE::Exception(refused);
    }

protected:
    ~TextObject() = default;

    const Engine engine_;
};

}  // namespace kel::plugin
