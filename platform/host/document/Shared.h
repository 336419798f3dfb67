#pragma once

#include <cstddef>
#include <utility>

namespace platform::host {

/// An object that lives as long as a `Ref` holds it. Art in the tree is held by its parent, deleted art by the journal.
class Shared {
public:
    Shared(const Shared&) = delete;
    Shared& operator=(const Shared&) = delete;

    void retain() const { ++uses_; }
    void release() const {
        if (--uses_ == 0) delete this;
    }

protected:
    Shared() = default;
    virtual ~Shared() = default;

private:
    mutable std::size_t uses_ = 0;
};

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object) {
        if (object_) object_->retain();
    }
    Ref(const Ref& other) : Ref(other.object_) {}
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }
    ~Ref() {
        if (object_) object_->release();
    }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    explicit operator bool() const { return object_ != nullptr; }
    bool operator==(const Ref&) const = default;

private:
    T* object_ = nullptr;
};

}  // namespace platform::host
