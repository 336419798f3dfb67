#pragma once

#include "framework/host/suites/TextSuites.h"
#include "framework/persistence/Interned.h"
#include "platform/interface/text/Wrappers.h"

#include <algorithm>
#include <string>
#include <vector>

namespace kel::plugin {

/// Text of the engine as UTF-8. Every end of a paragraph becomes the given text; line feeds stay.
std::string textFromEngine(std::u16string units, const std::string& newline);

/// Names and tab leaders are cut after this many UTF-16 units.
inline constexpr int shortTextLimit = 511;

/// Returns what `copy(buffer, limit)` writes. The count that it reports is not trusted beyond the buffer.
template <class Copy>
std::u16string unitsFromEngine(int limit, const Copy& copy) {
    if (limit < 1) return {};
    std::u16string units(static_cast<std::size_t>(limit), u'\0');
    units.resize(static_cast<std::size_t>(std::clamp(copy(units.data(), limit), 0, limit)));
    return units;
}

/// Tells whether a list of the engine has an item there. The engine is not asked about a negative index.
template <class List>
bool hasItem(const List& list, int index) {
    return index >= 0 && index < list.GetSize();
}

/// Base of what the plug-in sees of the text engine: one wrapper for each object, with an engine reference of its own.
/// Nothing is kept; every call asks the engine. What the engine refuses raises its `ATE::Exception`.
template <class Wrapper, class Engine>
class TextObject : public Interned<Wrapper, ATE::Crossed<Engine>, HostReference::added> {
    using Counted = Interned<Wrapper, ATE::Crossed<Engine>, HostReference::added>;

public:
    using Handle = ATE::Crossed<Engine>;

    explicit TextObject(const Handle& object) : Counted(object), engine_(object) {}

    /// The engine's own wrapper, for templates that serve several kinds of object.
    const Engine& engineObject() const { return engine_; }

    using Counted::acquire;
    /// Returns null also when the host refuses the suite for objects of this kind.
    static Ref<Wrapper> acquire(const Handle& object) {
        if (!object) return nullptr;
        Wrapper::acquireHostSuite();
        acquireTextEngine();
        return ATE::suiteOf(object) ? Counted::acquire(object) : nullptr;
    }
    /// Makes one wrapper for each item of an engine's iterator.
    template <class Iterator>
    static std::vector<Ref<Wrapper>> acquireAll(const Iterator& items) {
        std::vector<Ref<Wrapper>> wrappers;
        for (; !items.IsNull() && items.IsNotDone(); items.Next())
            if (Ref<Wrapper> wrapper = acquire(items.Item().GetRef())) wrappers.push_back(std::move(wrapper));
        return wrappers;
    }

    /// A wrapper that also needs a suite of the host declares its own `acquireHostSuite`.
    static void acquireHostSuite() {}
    static void addHostReference(const Handle& object) {
        if (const Error refused = ATE::suiteOf(object)->addReference(object)) throw ATE::Exception(refused);
    }

protected:
    ~TextObject() = default;

    /// Reads the text of an object that holds `size` UTF-16 units.
    std::string contentsOfSize(int size, const std::string& newline) const {
        const auto copy = [this](char16_t* units, int limit) { return engine_.GetContents(units, limit); };
        return textFromEngine(unitsFromEngine(size, copy), newline);
    }

    const Engine engine_;
};

}  // namespace kel::plugin
