#pragma once

#include "platform/interface/Types.h"

#include <atomic>
#include <cstdint>
#include <vector>

namespace platform::host {

/// The bits from here on tell the tables apart. In a 64-bit program they lie above all addresses.
inline constexpr int handleKindBit = sizeof(std::uintptr_t) == 8 ? 48 : 25;

/// Returns a new tag for a table.
inline std::uintptr_t nextHandleKind() {
    static std::atomic<std::uintptr_t> kinds = 0;
    return ++kinds << handleKindBit;
}

/// Gives out handles that are numbers, never addresses, and never the same one twice: a handle of something else and
/// one whose object is gone are both recognised.
template <class Object, class Handle>
class HandleTable {
public:
    Handle add(Object& object) {
        objects_.push_back(&object);
        return reinterpret_cast<Handle>(kind_ | objects_.size() << 4);
    }
    /// Marks the object as gone; its handle stays known.
    void retire(Handle handle) { objects_[index(handle)] = nullptr; }
    /// A known handle names another object from now on.
    void rebind(Handle handle, Object& object) { objects_[index(handle)] = &object; }

    /// Returns error::foreignHandle, or error::objectGone, and then leaves `object` alone.
    Error find(Handle handle, Object*& object) const {
        const auto value = reinterpret_cast<std::uintptr_t>(handle);
        if ((value & ~numberBits) != kind_ || index(handle) >= objects_.size()) return error::foreignHandle;
        if (!objects_[index(handle)]) return error::objectGone;
        object = objects_[index(handle)];
        return error::none;
    }

private:
    /// The objects are counted from bit 4 on.
    static constexpr std::uintptr_t numberBits = (std::uintptr_t(1) << handleKindBit) - (1 << 4);
    static std::size_t index(Handle handle) {
        return ((reinterpret_cast<std::uintptr_t>(handle) & numberBits) >> 4) - 1;
    }

    const std::uintptr_t kind_ = nextHandleKind();
    std::vector<Object*> objects_;
};

/// Base of the objects that the plug-in names: `class Art : public Handled<Art, AIArtHandle>`.
template <class Object, class Handle>
class Handled {
public:
    Handled(const Handled&) = delete;
    Handled& operator=(const Handled&) = delete;

    Handle handle() const { return handle_; }

    static Error find(Handle handle, Object*& object) {
        Handled* found = nullptr;
        if (const Error error = table().find(handle, found)) return error;
        object = static_cast<Object*>(found);
        return error::none;
    }

protected:
    Handled() : handle_(table().add(*this)) {}
    ~Handled() { table().retire(handle_); }

    /// Takes the handle of an object that is gone.
    void takeOver(Handle handle) {
        table().retire(handle_);
        table().rebind(handle, *this);
        handle_ = handle;
    }

private:
    /// The table is never destroyed, because objects may outlive the program's statics.
    static HandleTable<Handled, Handle>& table() {
        static auto& table = *new HandleTable<Handled, Handle>;
        return table;
    }

    Handle handle_;
};

}  // namespace platform::host
