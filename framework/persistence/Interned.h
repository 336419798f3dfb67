#pragma once

#include "foundation/containers/Ref.h"
#include "framework/persistence/RefCountMap.h"

namespace kel::plugin {

using utils::Ref;

/// How a wrapper gets the one host reference that it holds for its whole life.
enum class HostReference {
    /// The wrapper takes over the reference that came with the handle. This also suits handles that the host does not
    /// count.
    adopted,
    /// The wrapper adds a reference with `Wrapper::addHostReference(handle)`; the caller keeps its own.
    added
};

/// Base of the wrappers that exist once for each object of the host, and live while somebody holds them.
template <class Wrapper, class Handle, HostReference rule = HostReference::adopted>
class Interned {
public:
    using Registry = RefCountMap<Handle, Wrapper*>;

    Interned(const Interned&) = delete;
    Interned& operator=(const Interned&) = delete;

    /// Returns the one wrapper of the handle. Only a new wrapper takes over a reference: see `adopt`.
    static Ref<Wrapper> acquire(const Handle& handle) {
        if (!handle) return nullptr;
        if (Wrapper* known = Registry::find(handle)) return acquire(known);
        if constexpr (rule == HostReference::added) Wrapper::addHostReference(handle);
        return enter(std::make_unique<Wrapper>(handle));
    }
    static Ref<Wrapper> acquire(Wrapper* wrapper) { return Ref<Wrapper>::share(wrapper); }

    void acquire() { Registry::acquire(handle_, static_cast<Wrapper*>(this)); }
    void release() { Registry::release(handle_); }

    /// Takes a reference that the host has just handed out. If the object already has a wrapper, the reference is
    /// released.
    static Ref<Wrapper> adopt(const Handle& handle) {
        static_assert(rule == HostReference::adopted);
        if (Wrapper* known = handle ? Registry::find(handle) : nullptr) {
            Wrapper::releaseHostReference(handle);
            return acquire(known);
        }
        return acquire(handle);
    }

protected:
    explicit Interned(const Handle& handle) : handle_(handle) {}
    ~Interned() = default;

    const Handle& handle() const { return handle_; }

private:
    static Ref<Wrapper> enter(std::unique_ptr<Wrapper> wrapper) {
        static_cast<Interned&>(*wrapper).acquire();
        return Ref<Wrapper>::adopt(wrapper.release());
    }

    Handle handle_;
};

}  // namespace kel::plugin
