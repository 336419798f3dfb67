/*
 * Gives scripts their global names: a few helpers for output, checks and timing, and the ways into
 * the host. The helpers work on script values alone. The document is looked up in the running host
 * at each access, so a script sees the one that is current at that moment. A failed check throws a
 * ScriptError, which ends the script unless something catches it.
 */
#include "platform/program/bindings/Globals.h"

#include "platform/program/bindings/HostValues.h"
#include "platform/program/bindings/Windows.h"

#include <chrono>
#include <cmath>
#include <cstdio>

namespace platform::program {

using host::Host;

namespace {

void print(const Native&, const Rest& values) {
    std::string line;
    // The space depends on the line so far, so empty values at the start leave no blanks before
    // the first text.
    for (const Value& value : values) line += (line.empty() ? "" : " ") + value.text();
    std::puts(line.c_str());
}

/// Scripts test numbers and objects as often as booleans.
bool holds(const Value& condition) {
    if (const auto* boolean = condition.as<bool>()) return *boolean;
    if (const auto* number = condition.as<double>()) return *number != 0 && !std::isnan(*number);
    if (const auto* text = condition.as<std::string>()) return !text->empty();
    // Here only presence counts, so an empty list or object holds, whereas 0, NaN and an empty
    // string above do not.
    return condition.isThere();
}

void require(const Native&, const Value& condition, const Value& message) {
    if (!holds(condition)) throw ScriptError(message.isUndefined() ? "this does not hold" : message.text());
}

bool isNear(const Native&, const Value& a, const Value& b, std::optional<double> tolerance) {
    return near(a, b, tolerance.value_or(0.01));
}

double time(const Native&, const Function& function) {
    // This measures real seconds on a clock that does not jump when the system time is set; the
    // host's own clock plays no part. If the function throws, no time is returned.
    const auto start = std::chrono::steady_clock::now();
    function({});
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// There is only one of each, so the type alone identifies it and the object pointer stays null.
Native ui(const Native&) { return {&uiType(), nullptr}; }
Native app(const Native&) { return {&appType(), nullptr}; }
host::Document* currentDocument(const Native&) { return Host::running().document(); }
void setCurrentDocument(const Native&, host::Document& document) {
    needFreeHand();
    Host::running().makeCurrent(document);
}

const std::vector<Member> members = {
    method("print", print), method("assert", require), method("near", isNear),
    method("time", time),   reading("app", app),       property("document", currentDocument, setCurrentDocument),
    reading("ui", ui),
};

}  // namespace

const ObjectType& globals() {
    static const ObjectType type("global", members);
    return type;
}

}  // namespace platform::program
