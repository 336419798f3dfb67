#pragma once

// The host's values as scripts write them: positions as [x, y] with y down, objects of the host as objects.

#include "platform/host/document/Document.h"
#include "platform/host/shell/Host.h"
#include "platform/program/script/ObjectType.h"

namespace platform::program {

const ObjectType& appType();
const ObjectType& documentType();
const ObjectType& layerType();
const ObjectType& itemType();

/// Throws the text of a host error.
void check(Error);

/// Functions of `app` belong to the one host that runs.
template <>
struct Convert<host::Host&> {
    static host::Host& from(const Value&) { return host::Host::running(); }
};

/// An object that the host's handles name.
template <class T, class Handle, const ObjectType& (*type)()>
struct ConvertHandled {
    static T& from(const Value& value) {
        const Native* native = value.as<Native>();
        if (!native || native->type != &type()) refuse(("a " + type().name()).c_str(), value);
        T* object = nullptr;
        check(T::find(static_cast<Handle>(native->handle), object));
        return *object;
    }
    static Value to(T* object) { return object ? Value(Native{&type(), object->handle()}) : Value(nullptr); }
};

template <>
struct Convert<host::Document&> : ConvertHandled<host::Document, AIDocumentHandle, documentType> {};
template <>
struct Convert<host::Layer&> : ConvertHandled<host::Layer, AILayerHandle, layerType> {};
template <>
struct Convert<host::Art&> : ConvertHandled<host::Art, AIArtHandle, itemType> {};

template <class T>
requires requires { Convert<T&>::to(nullptr); }
struct Convert<T*> {
    static T* from(const Value& value) { return value.isThere() ? &Convert<T&>::from(value) : nullptr; }
    static Value to(T* object) { return Convert<T&>::to(object); }
};

/// `{shift: true, command: true}`; may be left out.
struct Keys {
    std::uint16_t bits = 0;
};

template <>
struct Convert<Keys> {
    static Keys from(const Value&);
};

template <>
struct Convert<std::u16string> {
    static std::u16string from(const Value&);
    static Value to(const std::u16string&);
};

template <>
struct Convert<AIRealPoint> {
    static AIRealPoint from(const Value&);
    static Value to(AIRealPoint point) { return List{point.h, 0 - point.v}; }
};

template <>
struct Convert<AIRealRect> {
    static AIRealRect from(const Value&);
    static Value to(const AIRealRect&);
};

/// [a, b, c, d, tx, ty]: x' = a x + c y + tx, with y down.
template <>
struct Convert<AIRealMatrix> {
    static AIRealMatrix from(const Value&);
};

/// A point in the pixels of a view, whose y already grows downwards.
template <>
struct Convert<AIPoint> {
    static Value to(AIPoint point) { return List{point.h, point.v}; }
};

/// A colour with components from 0 to 1.
template <>
struct Convert<AIRGBColor> {
    static AIRGBColor from(const Value&);
    static Value to(AIRGBColor);
};

/// Null, or an object such as `{rgb: [1, 0, 0]}`. Names are looked up in the current document.
template <>
struct Convert<AIColor> {
    static AIColor from(const Value&);
    static Value to(const AIColor&);
};

template <>
struct Convert<AIPathStyle> {
    static Value to(const AIPathStyle&);
};
/// Changes those members of the style that are given.
void changeStyle(AIPathStyle&, const Members&);

/// A function of the script that the host calls in the middle of a message: what it throws must not pass through the
/// plug-in, and fails the run when the turn is over.
std::function<void()> calledByHost(Function);

/// Throws while the mouse button is down, unless a script intrudes on a message.
void needFreeHand();

/// An edit of the user: one turn, one undo step. Needs a free hand.
void asUser(const std::function<void()>& edit);

/// A member whose calls and assignments are edits of the user. One function: a method; two: a property.
template <class... Functions>
Member edits(std::string name, Functions... functions) {
    Member member;
    if constexpr (sizeof...(Functions) == 1) {
        member = method(std::move(name), functions...);
        member.call = [call = std::move(member.call)](const Native& self, const List& arguments) {
            Value result;
            asUser([&] { result = call(self, arguments); });
            return result;
        };
    } else {
        member = property(std::move(name), functions...);
        member.write = [write = std::move(member.write)](const Native& self, const Value& value) {
            asUser([&] { write(self, value); });
        };
    }
    return member;
}

}  // namespace platform::program
