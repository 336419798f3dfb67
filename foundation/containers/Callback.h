#pragma once

#include <memory>

namespace kel::utils {

/// A deferred action. Whoever is given one owns it.
class Callback {
public:
    virtual ~Callback() = default;
    virtual void execute() const = 0;
    virtual std::unique_ptr<Callback> clone() const = 0;
};

/// Calls a member function of an object that must outlive the callback. Does nothing without an object or a function.
template <class T>
class __Callback : public Callback {
public:
    using Function = void (T::*)();

    __Callback(T* object, Function function) : object_(object), function_(function) {}

    void execute() const override {
        if (object_ && function_) (object_->*function_)();
    }
    std::unique_ptr<Callback> clone() const override { return std::make_unique<__Callback>(*this); }

private:
    T* object_;
    Function function_;
};

/// `callback(this, &Panel::refresh)`
template <class T, class Base>
std::unique_ptr<Callback> callback(T* object, void (Base::*function)()) {
    return std::make_unique<__Callback<Base>>(object, function);
}

}  // namespace kel::utils
