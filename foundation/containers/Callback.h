#pragma once

#include <concepts>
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

/// `callback([this] { refresh(); })`
template <std::invocable Function>
std::unique_ptr<Callback> callback(Function function) {
    struct Call final : Callback {
        explicit Call(Function action) : action(std::move(action)) {}
        void execute() const override { action(); }
        std::unique_ptr<Callback> clone() const override { return std::make_unique<Call>(action); }
        Function action;
    };
    return std::make_unique<Call>(std::move(function));
}

}  // namespace kel::utils
