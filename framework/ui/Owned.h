#pragma once

// Nothing is freed while an event runs: a callback may delete its own widget, its dialog or itself.

#include <memory>
#include <utility>

namespace kel::plugin {

/// Spans one call from the system, one event operation or one modal run. Scopes nest.
class EventScope {
public:
    EventScope();
    ~EventScope();
    EventScope(const EventScope&) = delete;
    EventScope& operator=(const EventScope&) = delete;

    /// Frees the object when the outermost scope ends, or at once outside any.
    static void keep(std::shared_ptr<const void>);
};

/// An object whose event handlers may still be running when its owner releases it.
class Disposable {
public:
    virtual ~Disposable() = default;

    /// Silently ends all ties with the system and with other objects. The memory stays valid.
    virtual void cutOff() = 0;
};

struct Dispose {
    Dispose() = default;
    template <class T>
    Dispose(std::default_delete<T>) {}

    void operator()(Disposable*) const;
};

/// Holds a widget or a dialog. It is cut off as soon as it is let go, and freed when no event runs any more.
template <class T>
using Owned = std::unique_ptr<T, Dispose>;

template <class T, class... Arguments>
Owned<T> makeOwned(Arguments&&... arguments) {
    return Owned<T>(new T(std::forward<Arguments>(arguments)...));
}

}  // namespace kel::plugin
