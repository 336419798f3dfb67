#pragma once

#include <cstddef>
#include <utility>

namespace kel {

/// Holds one reference of an object that counts its holders with acquire() and release().
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(const Ref& other) : Ref(share(other.object_)) {}
    Ref(Ref&& other) noexcept : object_(other.detach()) {}
    /// Acquires the new object before it lets go of the old one, which may be what keeps it alive.
    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }
    ~Ref() {
        if (object_) object_->release();
    }

    /// Takes over a reference that the caller owns.
    static Ref adopt(T* object) {
        Ref ref;
        ref.object_ = object;
        return ref;
    }
    /// Adds a reference of its own.
    static Ref share(T* object) {
        if (object) object->acquire();
        return adopt(object);
    }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    explicit operator bool() const { return object_ != nullptr; }
    /// Hands the reference to the caller.
    [[nodiscard]] T* detach() { return std::exchange(object_, nullptr); }

    friend bool operator==(const Ref& a, const Ref& b) { return a.object_ == b.object_; }
    friend bool operator==(const Ref& ref, const T* object) { return ref.object_ == object; }

private:
    T* object_ = nullptr;
};

}  // namespace kel
