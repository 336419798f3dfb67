#pragma once

// The rows of which the suites over documents consist:
//
//     arts.bind<&AIArtSuite::type, Read<Art, [](Art& art) { return art.type(); }>{}>("type");
//
// Handles are found, results handed out and changes without a context refused in one place, here.

#include "platform/host/document/Document.h"
#include "platform/host/shell/Host.h"
#include "platform/host/suites/SuiteTable.h"

#include <type_traits>

namespace platform::host {

inline Host& host() { return Host::running(); }

// Values as the suites hand them out

template <class T>
concept Named = requires(T& object) {
    object.handle();
};

template <class Value, class Given>
void give(Value* to, const Given& value) {
    *to = static_cast<Value>(value);
}
template <class Handle, Named Object>
void give(Handle* to, Object* object) {
    *to = object ? object->handle() : nullptr;
}
inline void give(ai::UnicodeString* to, const std::u16string& text) { *to = ai::UnicodeString(text); }
inline void give(const char** to, const std::string& text) { *to = text.c_str(); }

/// Lends the plug-in one more reference.
template <class Handle, class Object>
Error lend(Handle* to, Object& object) {
    if (!to) return error::badArgument;
    loans().lend(object);
    *to = object.handle();
    return error::none;
}

/// Calls the function and returns its error; one that returns nothing succeeds.
template <class Function, class... Arguments>
Error run(const Function& function, Arguments&&... arguments) {
    if constexpr (std::is_void_v<std::invoke_result_t<const Function&, Arguments...>>) {
        function(std::forward<Arguments>(arguments)...);
        return error::none;
    } else {
        return function(std::forward<Arguments>(arguments)...);
    }
}

/// Binds an operation (handle, where to write) that reads one value of an object.
template <class Object, auto Value>
struct Read {
    template <class Handle, class Result>
    Error operator()(Handle handle, Result* result) const {
        Object* object = nullptr;
        if (const Error refused = Object::find(handle, object)) return refused;
        if (!result) return error::badArgument;
        give(result, Value(*object));
        return error::none;
    }
};

/// Binds an operation (handle, ...) that writes its own results.
template <class Object, auto Function>
struct Ask {
    template <class Handle, class... Arguments>
    Error operator()(Handle handle, Arguments... arguments) const {
        Object* object = nullptr;
        if (const Error refused = Object::find(handle, object)) return refused;
        return run(Function, *object, arguments...);
    }
};

/// Binds an operation (handle, ...) that changes the document.
template <class Object, auto Function>
struct Edit {
    template <class Handle, class... Arguments>
    Error operator()(Handle handle, Arguments... arguments) const {
        Object* object = nullptr;
        if (const Error refused = Object::find(handle, object)) return refused;
        if (const Error refused = host().mayChange()) return refused;
        return run(Function, *object, arguments...);
    }
};

/// The place that an order and a reference name. Only places beside or inside something look at the reference.
inline Error findPlace(AIPaintOrder order, AIArtHandle handle, Place& place) {
    Art* reference = nullptr;
    if (handle && order >= kPlaceAbove && order <= kPlaceInsideOnBottom)
        if (const Error refused = Art::find(handle, reference)) return refused;
    Document& document = reference ? reference->document() : *host().document();
    return document.placeFor(order, reference, place);
}

/// Tells whether the art, or an instance of the symbol, would become part of a definition that it shows.
template <class Shown>
bool wouldShowItself(const Shown& shown, const Art& container) {
    const Definition* around = container.enclosingDefinition();
    return around && around->isShownBy(shown);
}

// The following bind operations on the current document in the same ways.

template <auto Value>
struct ReadCurrent {
    template <class Result>
    Error operator()(Result* result) const {
        if (!host().document()) return error::noDocument;
        if (!result) return error::badArgument;
        give(result, Value(*host().document()));
        return error::none;
    }
};

template <auto Function>
struct AskCurrent {
    template <class... Arguments>
    Error operator()(Arguments... arguments) const {
        return host().document() ? run(Function, *host().document(), arguments...) : error::noDocument;
    }
};

template <auto Function>
struct EditCurrent {
    template <class... Arguments>
    Error operator()(Arguments... arguments) const {
        if (const Error refused = host().mayChange()) return refused;
        return run(Function, *host().document(), arguments...);
    }
};

}  // namespace platform::host
