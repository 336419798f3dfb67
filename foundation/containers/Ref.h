#pragma once

#include <concepts>
#include <cstddef>
#include <utility>

namespace kel::utils {

/// Holds one reference to an object that counts its holders with `acquire()` and `release()`.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(const Ref& other) : Ref(share(other.object_)) {}
    Ref(Ref&& other) noexcept : object_(other.detach()) {}
    template <std::derived_from<T> Derived>
    Ref(Ref<Derived> other) : object_(other.detach()) {}
    ~Ref() {
        if (object_) object_->release();
    }

    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }

    /// Takes over a reference that the caller holds, such as that of a new object.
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

    /// Hands the reference over to the caller, who has to release it.
    [[nodiscard]] T* detach() { return std::exchange(object_, nullptr); }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    explicit operator bool() const { return object_ != nullptr; }
    friend bool operator==(const Ref& a, const Ref& b) { return a.object_ == b.object_; }

private:
    T* object_ = nullptr;
};

}  // namespace kel::utils
