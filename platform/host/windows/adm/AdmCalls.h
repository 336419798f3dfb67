#pragma once

// Rows that the suites of the dialog manager share.

#include "platform/host/suites/MemberCalls.h"
#include "platform/host/windows/adm/AdmDialog.h"
#include "platform/host/windows/adm/DialogManager.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

inline CGPoint fromADM(const ADMPoint& point) { return {double(point.h), double(point.v)}; }

inline CGRect fromADM(const ADMRect& rect) {
    return {{double(rect.left), double(rect.top)}, {double(rect.right) - rect.left, double(rect.bottom) - rect.top}};
}

/// Edges have 16 bits.
inline ADMRect toADM(const CGRect& rect) {
    const auto edge = [](double value) { return int(std::lround(std::clamp(value, -32768.0, 32767.0))); };
    return {edge(rect.origin.x), edge(rect.origin.y), edge(right(rect)), edge(bottom(rect))};
}

/// Binds an operation (handle, where to write) for the length of the text that `Text` gives of an object.
template <class Object, auto Text>
struct TextLength {
    template <class Handle>
    Error operator()(Handle handle, std::int32_t* length) const {
        return Read<Object, lengthOf>()(handle, length);
    }
    static std::size_t lengthOf(Object& object) { return Text(object).size(); }
};

/// Binds an operation (handle, buffer, maximum) that copies that text.
template <class Object, auto Text>
struct CopyText {
    template <class Handle>
    Error operator()(Handle handle, char16_t* buffer, std::int32_t maximum) const {
        Object* object = nullptr;
        if (const Error refused = Object::find(handle, object)) return refused;
        if (!buffer || maximum < 0) return error::badArgument;
        buffer[Text(*object).copy(buffer, std::size_t(maximum))] = 0;
        return error::none;
    }
};

/// Binds an operation (handle, pointer) that hands on what the pointer points to; texts become strings.
template <class Object, auto Function>
struct Take {
    template <class Handle, class Value>
    Error operator()(Handle handle, const Value* value) const {
        Object* object = nullptr;
        if (const Error refused = Object::find(handle, object)) return refused;
        if (!value) return error::badArgument;
        if constexpr (std::is_same_v<Value, char16_t>)
            return run(Function, *object, std::u16string(value));
        else
            return run(Function, *object, *value);
    }
};

/// Binds an operation (handle, ...) that is accepted and ignored, since neither the plug-in nor a picture could tell
/// its effect.
template <class Object>
struct Accept {
    template <class Handle, class... Arguments>
    Error operator()(Handle handle, Arguments...) const {
        Object* object = nullptr;
        return Object::find(handle, object);
    }
};

}  // namespace platform::host
