#pragma once

#include "foundation/containers/Ref.h"
#include "framework/persistence/RefCountMap.h"

namespace kel::plugin {

using utils::Ref;

/// How a wrapper comes by the one host reference that it holds for its whole life.
enum class HostReference {
    /// It takes over the one that came with the handle. Also for handles that the host does not count.
    adopted,
    /// It adds one with `Wrapper::addHostReference(handle)`, and the caller's stays with the caller.
    added
};

/// Base of the wrappers that exist once for each object of the host, and live while somebody holds them.
template <class Wrapper, class Handle, HostReference rule = HostReference::adopted>
class Interned {
public:
    using Registry = RefCountMap<Handle, Wrapper*>;

    Interned(const Interned&) = delete;
    Interned& operator=(const Interned&) = delete;

    /// The one wrapper of the handle. A reference is taken over only by a new wrapper: see `adopt`.
    static Ref<Wrapper> acquire(const Handle& handle) {
        if (!handle) return nullptr;
        if (Wrapper* known = Registry::find(handle)) return acquire(known);
        if constexpr (rule == HostReference::added) Wrapper::addHostReference(handle);
        return enter(std::make_unique<Wrapper>(handle));
    }
    static Ref<Wrapper> acquire(Wrapper* wrapper) { return Ref<Wrapper>::share(wrapper); }

    void acquire() { Registry::acquire(handle_, static_cast<Wrapper*>(this)); }
    void release() { Registry::release(handle_); }

    /// For a reference that the host has just handed out: when the object has its wrapper already, it goes back.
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
