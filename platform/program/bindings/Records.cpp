/*
 * Translates between the host's dictionaries and the plain values of scripts, in both directions
 * and to any depth. readRecord goes through toScript, which visits the host's variant and calls
 * itself for nested arrays and dictionaries. writeRecord goes through toHost, which tests the
 * script's value for one type after another and calls writeRecord again for nested objects.
 */
#include "platform/program/bindings/Records.h"

#include "platform/program/bindings/HostValues.h"

#include <cmath>
#include <limits>

namespace platform::program {

namespace {

Value toScript(const host::Value&);

Members toScript(const host::Dictionary& dictionary) {
    Members members;
    for (const auto& item : dictionary.items()) members.emplace_back(item.key->text(), toScript(item.value));
    return members;
}

struct ToScript {
    Value operator()(std::monostate) const { return {}; }
    // Wrapped in an object to stay distinct from stored text, which becomes a plain string; toHost
    // unwraps it again.
    Value operator()(const std::string& bytes) const { return Members{{"bytes", bytes}}; }
    Value operator()(const host::StoredText& stored) const { return stored.text().as_Platform(); }
    Value operator()(const host::Ref<host::Dictionary>& dictionary) const { return toScript(*dictionary); }
    Value operator()(const host::Ref<host::Array>& array) const {
        List list;
        for (const host::Value& value : array->values()) list.push_back(toScript(value));
        return list;
    }
    Value operator()(const host::Ref<host::Reference>& reference) const {
        return Convert<host::Art*>::to(reference->identifier().art());
    }
    Value operator()(const host::PatternValue& value) const {
        host::Definition* definition = nullptr;
        // A pattern that can't be found any more gives null instead of an error.
        if (host::Definition::find(value.pattern, definition)) return nullptr;
        return Convert<std::u16string>::to(definition->name());
    }
    Value operator()(bool flag) const { return flag; }
    Value operator()(std::int32_t number) const { return number; }
    Value operator()(double number) const { return number; }
};

Value toScript(const host::Value& value) { return std::visit(ToScript{}, value); }

host::Value toHost(const Value& value) {
    if (const auto* number = value.as<double>()) {
        // 3 is stored as an integer, 2.5 and 3000000000 as reals. The range test comes before the
        // cast, which would be undefined for numbers that don't fit. NaN and infinity fail the
        // test and stay reals.
        const bool integer =
            *number == std::trunc(*number) && std::abs(*number) <= std::numeric_limits<std::int32_t>::max();
        return integer ? host::Value(std::int32_t(*number)) : host::Value(*number);
    }
    if (const auto* boolean = value.as<bool>()) return *boolean;
    if (const auto* text = value.as<std::string>()) return ai::UnicodeString(*text);
    if (const auto* list = value.as<List>()) {
        host::Ref array(new host::Array);
        for (const Value& one : *list) array->append(toHost(one));
        return array;
    }
    if (const auto* members = value.as<Members>()) {
        // Only an object with `bytes` alone is a C string; with a second member it becomes a
        // dictionary.
        if (const auto* bytes = value["bytes"].as<std::string>(); bytes && members->size() == 1) return *bytes;
        host::Ref dictionary(new host::Dictionary);
        // Goes through writeRecord, so members that are undefined are left out.
        for (const auto& [name, member] : *members) writeRecord(*dictionary, name, member);
        return dictionary;
    }
    // Whatever is left has to be an item; the conversion throws for anything else.
    return Convert<host::Art&>::from(value).identifier().reference();
}

}  // namespace

Value readRecord(const host::Dictionary* dictionary, const Value& key) {
    // An owner without a dictionary reads as an empty object, and with a key as undefined.
    if (key.isUndefined()) return dictionary ? toScript(*dictionary) : Members{};
    const host::Value* found = dictionary ? dictionary->find(Convert<std::string>::from(key)) : nullptr;
    return found ? toScript(*found) : Value();
}

void writeRecord(host::Dictionary& dictionary, const std::string& key, const Value& value) {
    if (value.isUndefined()) {
        dictionary.remove(key);
    } else {
        dictionary.set(key, toHost(value));
    }
}

}  // namespace platform::program
