/*
 * Runs scripts on a Duktape heap and carries values between its stack and the program's own
 * `Value`. Each member of an object type becomes a C function that holds a pointer to its
 * description; when a script uses it, `enterMember` fetches the arguments, calls the program and
 * pushes the result. Script functions travel the other way as callables that re-enter the engine
 * through `call`. Objects that the C++ side remembers by raw pointer are first stored in the
 * global stash, or the collector could free them. Failures are C++ exceptions inside the program
 * and are turned into script errors only at the border.
 */
#include "platform/program/script/Engine.h"

#include "platform/interface/UnicodeString.h"

#include <filesystem>
#include <fstream>
#include <sstream>
#include <utility>

#include <duktape.h>

namespace platform::program {

namespace {

// Hidden symbols cannot be reached by ordinary property access in a script. The first three mark
// functions and objects; the last three name entries of the global stash.
constexpr const char* memberKey = DUK_HIDDEN_SYMBOL("member");
constexpr const char* typeKey = DUK_HIDDEN_SYMBOL("type");
constexpr const char* handleKey = DUK_HIDDEN_SYMBOL("handle");
constexpr const char* keptKey = DUK_HIDDEN_SYMBOL("kept");
constexpr const char* thrownKey = DUK_HIDDEN_SYMBOL("thrown");
constexpr const char* settingsKey = DUK_HIDDEN_SYMBOL("settings");

/// How a script uses a member.
enum Use { useRead, useWrite, useCall };

// Ends the recursion of `fetchObject` for a value such as `a[0] = a`. The outermost value has
// depth 0, so depth 500 still passes and 501 throws.
constexpr int deepestValue = 500;

/// An object whose members write through to `owner[name]`.
constexpr const char* settingsSource = R"((function (owner, name, values) {
    var settings = {};
    Object.keys(values).forEach(function (key) {
        Object.defineProperty(settings, key, {
            enumerable: true,
            get: function () { return values[key]; },
            set: function (value) {
                var change = {};
                change[key] = value;
                owner[name] = change;
                values[key] = value;
            }
        });
    });
    return settings;
}))";

/// A failure of a script's function on its way through the program: the engine still has the script's own error.
struct ThrownByScript : ScriptError {
    using ScriptError::ScriptError;
};

// The engine keeps characters beyond U+FFFF as two surrogates of three bytes each.

std::string toEngineText(const std::string& text) {
    // Only characters beyond U+FFFF start with one of these bytes in UTF-8, so other text passes
    // unchanged. U+1F600 is F0 9F 98 80 here and becomes the units D83D DE00, stored as ED A0 BD
    // ED B8 80.
    if (text.find_first_of("\xF0\xF1\xF2\xF3\xF4") == std::string::npos) return text;
    const ai::UnicodeString unicode(text);
    std::string bytes;
    for (const char16_t unit : unicode.units()) ai::appendUTF8(bytes, unit);
    return bytes;
}

std::string fromEngineText(std::string_view bytes) {
    // Surrogates in three bytes begin with ED, so text without that byte needs no work. Some
    // ordinary characters, from U+D000 on, begin with it too and merely take the longer way.
    if (bytes.find('\xED') == std::string_view::npos) return std::string(bytes);
    std::u16string units;
    for (std::size_t i = 0; i < bytes.size();) {
        // Positions past the end read as 0, so a sequence that is cut short does not read outside
        // the text.
        const auto byte = [&bytes](std::size_t at) {
            return at < bytes.size() ? static_cast<unsigned char>(bytes[at]) : 0u;
        };
        const unsigned lead = byte(i);
        if (lead < 0x80) {
            units += static_cast<char16_t>(lead);
            i += 1;
        } else if (lead < 0xE0) {
            units += static_cast<char16_t>((lead & 0x1F) << 6 | (byte(i + 1) & 0x3F));
            i += 2;
        } else {
            // ED A0 BD gives D000 + 0800 + 3D = D83D, one half of a pair; joining the halves is
            // left to the conversion from UTF-16 below.
            units += static_cast<char16_t>((lead & 0x0F) << 12 | (byte(i + 1) & 0x3F) << 6 | (byte(i + 2) & 0x3F));
            i += 3;
        }
    }
    return ai::UnicodeString(std::move(units)).as_Platform();
}

std::string contents(const std::string& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw ScriptError(file + ": this script cannot be read");
    std::ostringstream text;
    text << stream.rdbuf();
    return text.str();
}

// The constructor gave the heap `this` as its user data, which lets the static callbacks find
// their engine without a global variable.
Engine& engineOf(duk_context* context) {
    duk_memory_functions functions;
    duk_get_memory_functions(context, &functions);
    return *static_cast<Engine*>(functions.udata);
}

}  // namespace

// Fills the stash before any script can run, as `keep` and `pushSettings` look up their entries
// there. The members of `globals` are referred to by address, so that type must outlive the
// engine. Both halves leave the stack as they found it.
Engine::Engine(const ObjectType& globals) : context_(duk_create_heap(nullptr, nullptr, nullptr, this, nullptr)) {
    if (!context_) throw std::bad_alloc();
    duk_push_global_stash(context_);
    duk_push_array(context_);
    duk_put_prop_string(context_, -2, keptKey);
    duk_eval_string(context_, settingsSource);
    duk_put_prop_string(context_, -2, settingsKey);
    duk_pop(context_);

    duk_push_global_object(context_);
    defineMembers(globals);
    duk_push_c_function(context_, include, 1);
    duk_put_prop_string(context_, -2, "include");
    duk_pop(context_);
}

Engine::~Engine() { duk_destroy_heap(context_); }

void Engine::run(const std::string& file) {
    // Read before anything is changed: a file that cannot be opened throws with `running_` still
    // intact.
    const std::string source = contents(file);
    files_.insert(file);
    const std::string outer = std::exchange(running_, file);
    // The compiler takes this name from the stack for its traces. It must be the same text as in
    // `files_`, by which `failureText` recognises lines of scripts.
    push(file);
    // A compile error skips the call. Either way exactly one value remains, the result or the
    // error, and the single pop below fits both.
    const bool failed =
        duk_pcompile_lstring_filename(context_, 0, source.data(), source.size()) || duk_pcall(context_, 0);
    const std::string failure = failed ? failureText() : std::string();
    duk_pop(context_);
    // Runs nest through `include`, so the outer script becomes the running one again, also after a
    // failure.
    running_ = outer;
    if (failed) throw ScriptError(failure);
}

int Engine::include(Context* context) {
    Engine& engine = engineOf(context);
    try {
        // With `scripts/a.js` running, `include("b.js")` runs `scripts/b.js`.
        engine.run(std::filesystem::path(engine.running_).replace_filename(duk_safe_to_string(context, 0)));
        return 0;
    } catch (const std::exception& failure) {
        engine.pushFailure(failure.what());
    }
    // Throwing leaves this function by a jump that may skip destructors, so it waits until the C++
    // objects of the `try` block are gone.
    return duk_throw(context);
}

std::string Engine::failureText() {
    // The conversion to text replaces the value in place. Working on a copy keeps the error itself
    // for the trace below and for `call`, which stores it.
    duk_dup_top(context_);
    std::string message = duk_safe_to_string(context_, -1);
    duk_pop(context_);
    if (message.starts_with("Error: ")) message.erase(0, 7);
    // A script may throw anything, such as a plain string, and then there is no trace to read.
    if (!duk_is_error(context_, -1)) return message;

    // Lines of a trace read "    at name (file:line) ...".
    duk_get_prop_string(context_, -1, "stack");
    std::istringstream trace(duk_safe_to_string(context_, -1));
    duk_pop(context_);

    std::string text, last;
    for (std::string line; std::getline(trace, line);) {
        // Searching from the right copes with colons and brackets in the path. For `    at move
        // (a.js:12) strict` the place is `a.js:12` and the file before the last colon `a.js`.
        const std::size_t open = line.rfind(" ("), colon = line.rfind(':'), close = line.rfind(')');
        if (open == std::string::npos || colon == std::string::npos || colon < open || close < colon) continue;
        const std::string place = line.substr(open + 2, close - open - 2);
        // Drops places outside the scripts that were run, such as the engine's own sources, and a
        // place that repeats the one before, as in recursion.
        if (!files_.contains(line.substr(open + 2, colon - open - 2)) || place == last) continue;
        // The innermost place leads with the message and the callers follow, giving `a.js:12:
        // message` and then `  from a.js:30`.
        text += text.empty() ? place + ": " + message : "\n  from " + place;
        last = place;
    }
    return text.empty() ? message : text;
}

void Engine::push(const Value& value) {
    // Nested lists and members recurse while their containers stay on the stack, so each level
    // reserves its own slots.
    duk_require_stack(context_, 8);
    if (const auto* string = value.as<std::string>()) {
        const std::string text = toEngineText(*string);
        duk_push_lstring(context_, text.data(), text.size());
    } else if (const auto* number = value.as<double>()) {
        duk_push_number(context_, *number);
    } else if (const auto* boolean = value.as<bool>()) {
        duk_push_boolean(context_, *boolean);
    } else if (const auto* native = value.as<Native>()) {
        pushNative(*native);
    } else if (const auto* list = value.as<List>()) {
        duk_push_array(context_);
        for (std::size_t i = 0; i < list->size(); ++i) {
            push((*list)[i]);
            duk_put_prop_index(context_, -2, duk_uarridx_t(i));
        }
    } else if (const auto* members = value.as<Members>()) {
        duk_push_object(context_);
        for (const auto& [name, member] : *members) {
            push(name);
            push(member);
            // Takes name and value off the stack; the object lies below them, hence -3.
            duk_put_prop(context_, -3);
        }
    } else if (value.isNull()) {
        duk_push_null(context_);
    } else {
        duk_push_undefined(context_);
    }
}

// Appends the object to an array in the stash, at the index equal to its present length, so the
// collector sees a reference and the returned pointer stays valid. Entries are not removed again.
// The stack ends as it began, with the object on top.
void* Engine::keep() {
    void* object = duk_get_heapptr(context_, -1);
    duk_push_global_stash(context_);
    duk_get_prop_string(context_, -1, keptKey);
    duk_dup(context_, -3);
    duk_put_prop_index(context_, -2, duk_uarridx_t(duk_get_length(context_, -2)));
    duk_pop_2(context_);
    return object;
}

void Engine::pushNative(const Native& native) {
    // The same host object comes back as the same script object, so `===` works and properties
    // that a script added are still there.
    if (const auto known = objects_.find(native); known != objects_.end()) {
        duk_push_heapptr(context_, known->second);
        return;
    }
    duk_push_object(context_);
    duk_push_pointer(context_, const_cast<ObjectType*>(native.type));
    duk_put_prop_string(context_, -2, typeKey);
    duk_push_pointer(context_, native.handle);
    duk_put_prop_string(context_, -2, handleKey);
    pushPrototype(*native.type);
    duk_set_prototype(context_, -2);
    objects_[native] = keep();
}

// Built at the first object of a type and then shared, so the members are defined once per type
// rather than per object.
void Engine::pushPrototype(const ObjectType& type) {
    if (const auto known = prototypes_.find(&type); known != prototypes_.end()) {
        duk_push_heapptr(context_, known->second);
        return;
    }
    duk_push_object(context_);
    defineMembers(type);
    prototypes_[&type] = keep();
}

void Engine::defineMembers(const ObjectType& type) {
    for (const Member& member : type.members()) {
        // Writable and configurable are not given and default to false for a new property, so a
        // script can neither replace nor delete a member.
        duk_uint_t flags = DUK_DEFPROP_SET_ENUMERABLE;
        push(member.name);
        if (member.call) {
            pushMemberFunction(member, useCall);
            flags |= DUK_DEFPROP_HAVE_VALUE;
        } else {
            pushMemberFunction(member, useRead);
            flags |= DUK_DEFPROP_HAVE_GETTER | DUK_DEFPROP_HAVE_SETTER;
            // Without a setter an assignment would pass unnoticed.
            pushMemberFunction(member, useWrite);
        }
        // Above the target object lie the name and either one function or the getter and setter,
        // which puts the object at -3 or -4.
        duk_def_prop(context_, member.call ? -3 : -4, flags);
    }
}

// One C function serves all members: its magic number tells the kind of use, and a hidden property
// points to the `Member`. That address must stay valid, so a type's list of members must not
// change once it is defined here.
void Engine::pushMemberFunction(const Member& member, int use) {
    duk_push_c_function(context_, enterMember, DUK_VARARGS);
    duk_set_magic(context_, -1, use);
    duk_push_pointer(context_, const_cast<Member*>(&member));
    duk_put_prop_string(context_, -2, memberKey);
}

// By now `useMember` has returned and its C++ objects are destroyed, so the jump made by
// `duk_throw` skips none of them.
int Engine::enterMember(Context* context) { return engineOf(context).useMember() ? 1 : duk_throw(context); }

bool Engine::useMember() {
    duk_push_this(context_);
    const Native self = fetchNative(-1);
    duk_pop(context_);
    duk_push_current_function(context_);
    duk_get_prop_string(context_, -1, memberKey);
    const Member& member = *static_cast<const Member*>(duk_get_pointer(context_, -1));
    // What was pushed here has to go before `use`, which takes everything in the frame for
    // arguments.
    duk_pop_2(context_);
    try {
        const Value result = use(member, self);
        if (member.settings && result.as<Members>()) {
            pushSettings(member, result);
        } else {
            push(result);
        }
        return true;
    } catch (const ThrownByScript&) {
        // Throws the script's own error again, with its type and trace, instead of a new one
        // around its text. This handler must precede the general one, which would catch the
        // derived type as well.
        duk_push_global_stash(context_);
        duk_get_prop_string(context_, -1, thrownKey);
    } catch (const std::exception& failure) {
        pushFailure(failure.what());
    }
    return false;
}

Value Engine::use(const Member& member, const Native& self) {
    const int kind = duk_get_current_magic(context_);
    if (kind == useRead) return member.read(self);
    List arguments;
    for (duk_idx_t i = 0, count = duk_get_top(context_); i < count; ++i) arguments.push_back(fetch(i));
    if (kind == useCall) return member.call(self, arguments);
    // The setter exists even for members without `write`, just to report this.
    if (!member.write) throw ScriptError(member.name + " can only be read");
    member.write(self, arguments.at(0));
    return {};
}

// Calls the function made from `settingsSource` with the owner, the member's name and the values.
// Setting `grid.snap = true` on the result then assigns `{snap: true}` to the owner's `grid`,
// which enters the member's `write` with that one entry. The stored value changes only afterwards,
// so a refused write leaves the old one.
void Engine::pushSettings(const Member& member, const Value& values) {
    duk_push_global_stash(context_);
    duk_get_prop_string(context_, -1, settingsKey);
    duk_push_this(context_);
    push(member.name);
    push(values);
    duk_call(context_, 3);
}

void Engine::pushFailure(const std::string& text) {
    duk_get_global_string(context_, "Error");
    push(text);
    // Constructing the error here, while the script's call is still active, gives its trace the
    // calling lines.
    duk_new(context_, 1);
}

Value Engine::fetch(int index, int depth) {
    switch (duk_get_type(context_, index)) {
        case DUK_TYPE_NULL:
            return nullptr;
        case DUK_TYPE_BOOLEAN:
            return bool(duk_get_boolean(context_, index));
        case DUK_TYPE_NUMBER:
            return duk_get_number(context_, index);
        case DUK_TYPE_STRING: {
            duk_size_t length = 0;
            const char* bytes = duk_get_lstring(context_, index, &length);
            return fromEngineText({bytes, length});
        }
        case DUK_TYPE_OBJECT:
        case DUK_TYPE_LIGHTFUNC:
            // Reading an object pushes further values, after which a negative index would mean
            // another slot.
            return fetchObject(duk_normalize_index(context_, index), depth);
        default:
            return {};
    }
}

Value Engine::fetchObject(int index, int depth) {
    if (depth > deepestValue) throw ScriptError("a value contains itself, or too many levels");
    // Functions and host objects are objects to the engine too, so both are recognised before the
    // value is copied member by member.
    if (duk_is_function(context_, index)) return fetchFunction(index);
    if (const Native native = fetchNative(index); native.type) return native;
    duk_require_stack(context_, 8);
    if (duk_is_array(context_, index)) {
        List list;
        for (duk_size_t i = 0, count = duk_get_length(context_, index); i < count; ++i) {
            duk_push_uint(context_, duk_uint_t(i));
            list.push_back(fetchMember(index, depth));
        }
        return list;
    }
    Members members;
    duk_enum(context_, index, DUK_ENUM_OWN_PROPERTIES_ONLY);
    // Only the name is pushed, and `fetchMember` removes it, so the enumerator is on top again for
    // the next round.
    while (duk_next(context_, -1, 0)) {
        const Value name = fetch(-1);
        members.emplace_back(*name.as<std::string>(), fetchMember(index, depth));
    }
    duk_pop(context_);
    return members;
}

/// The name is on top of the stack and leaves it. A property that throws must not jump over the program's objects.
Value Engine::fetchMember(int index, int depth) {
    // Puts a copy of the object below the name, the two values that the protected call consumes
    // and replaces by one.
    duk_dup(context_, index);
    duk_insert(context_, -2);
    const auto get = [](duk_context* context, void*) -> duk_ret_t {
        duk_get_prop(context, -2);
        return 1;
    };
    // Reading can run a getter of the script. Its error is caught here by the engine and goes on
    // as a C++ exception.
    if (duk_safe_call(context_, get, nullptr, 2, 1) != DUK_EXEC_SUCCESS) {
        const std::string failure = failureText();
        duk_pop(context_);
        throw ScriptError(failure);
    }
    // Fetched before the pop, since the stack may hold the only reference to the value.
    Value value = fetch(-1, depth + 1);
    duk_pop(context_);
    return value;
}

// Objects without the hidden keys yield undefined, which reads as a null pointer, so a null `type`
// means that this is no host object.
Native Engine::fetchNative(int index) {
    if (!duk_is_object(context_, index)) return {};
    index = duk_normalize_index(context_, index);
    duk_get_prop_string(context_, index, typeKey);
    duk_get_prop_string(context_, index, handleKey);
    const Native native{static_cast<const ObjectType*>(duk_get_pointer(context_, -2)), duk_get_pointer(context_, -1)};
    duk_pop_2(context_);
    return native;
}

Function Engine::fetchFunction(int index) {
    duk_dup(context_, index);
    void* function = keep();
    duk_pop(context_);
    // The result refers to this engine and must not be called after the engine is gone.
    return [this, function](const List& arguments) { return call(function, arguments); };
}

Value Engine::call(void* function, const List& arguments) {
    duk_require_stack(context_, duk_idx_t(arguments.size()) + 8);
    duk_push_heapptr(context_, function);
    for (const Value& argument : arguments) push(argument);
    if (duk_pcall(context_, duk_idx_t(arguments.size())) != DUK_EXEC_SUCCESS) {
        const std::string failure = failureText();
        // Moves the error into the stash, where `useMember` finds it if the exception travels back
        // to a script. The text goes along for C++ code that catches it first.
        duk_push_global_stash(context_);
        duk_insert(context_, -2);
        duk_put_prop_string(context_, -2, thrownKey);
        duk_pop(context_);
        throw ThrownByScript(failure);
    }
    Value result = fetch(-1);
    duk_pop(context_);
    return result;
}

}  // namespace platform::program
