/*
 * Translates between script values and the host's own types, and guards calls that cross between
 * the two. Scripts count vertical positions downwards and the host upwards, so points, rectangles
 * and matrices change sign here and nowhere in the scripts. Host error codes become exceptions
 * through check, while exceptions from functions the host calls become complaints. Edits made as
 * the user first need the mouse button to be up.
 */
#include "platform/program/bindings/HostValues.h"

#include <algorithm>
#include <cmath>

namespace platform::program {

using host::Host;

namespace {

struct ErrorText {
    Error code;
    const char* text;
};

constexpr ErrorText errorTexts[] = {
    {error::noDocument, "there is no document"},
    {error::foreignHandle, "this is no object of the host"},
    {error::objectGone, "this object is gone"},
    {error::indexOutOfRange, "the index is out of range"},
    {error::notFound, "there is no such entry"},
    {error::wrongKind, "this object is of another kind"},
    {error::lockedOrHidden, "the target is locked or hidden"},
    {error::noContext, "there is no open context"},
    {error::nameInUse, "the name is in use"},
    {error::notOffered, "the host does not offer this"},
    {error::noMemory, "there is not enough memory"},
    {error::cancelled, "this was cancelled"},
    {error::badArgument, "an argument is wrong"},
    {error::noSuchPlugin, "there is no such plug-in"},
};

std::vector<double> numbers(const Value& value, std::size_t count, const char* expected) {
    // The length is checked before the numbers are converted, so callers can index the result up
    // to count.
    if (const List* list = value.as<List>(); !list || list->size() != count) refuse(expected, value);
    return Convert<std::vector<double>>::from(value);
}

}  // namespace

void check(Error code) {
    if (code == error::none) return;
    const auto known = std::ranges::find(errorTexts, code, &ErrorText::code);
    // A code without an entry in the table is still reported, by its number.
    throw ScriptError(known == std::end(errorTexts) ? "host error " + std::to_string(code) : known->text);
}

Keys Convert<Keys>::from(const Value& value) {
    static constexpr std::pair<std::string_view, std::uint16_t> names[] = {{"command", modifier::command},
                                                                           {"shift", modifier::shift},
                                                                           {"capsLock", modifier::capsLock},
                                                                           {"option", modifier::option},
                                                                           {"control", modifier::control}};
    Keys keys;
    // Only a missing argument means no keys; anything else must convert to an object.
    if (value.isUndefined()) return keys;
    for (const auto& [name, held] : Convert<Members>::from(value)) {
        const auto known = std::ranges::find(names, name, &std::pair<std::string_view, std::uint16_t>::first);
        if (known == std::end(names)) throw ScriptError("there is no key \"" + name + "\"");
        // {shift: true, option: false} sets the shift bit alone. The name is checked first, so a
        // misspelt key throws even when its value is false.
        if (Convert<bool>::from(held)) keys.bits |= known->second;
    }
    return keys;
}

std::u16string Convert<std::u16string>::from(const Value& value) {
    return ai::UnicodeString(Convert<std::string>::from(value)).units();
}

Value Convert<std::u16string>::to(const std::u16string& text) { return ai::UnicodeString(text).as_Platform(); }

AIRealPoint Convert<AIRealPoint>::from(const Value& value) {
    const auto parts = numbers(value, 2, "a point [x, y]");
    return {parts[0], -parts[1]};
}

AIRealRect Convert<AIRealRect>::from(const Value& value) {
    const auto parts = numbers(value, 4, "a rectangle [left, top, right, bottom]");
    // [0, 10, 100, 50] becomes left 0, top -10, right 100, bottom -50, so top stays above bottom
    // in the host's upward count.
    return {parts[0], -parts[1], parts[2], -parts[3]};
}

Value Convert<AIRealRect>::to(const AIRealRect& rect) {
    // Subtracting from 0 keeps an edge at 0 from reaching the script as -0.
    return List{rect.left, 0 - rect.top, rect.right, 0 - rect.bottom};
}

AIRealMatrix Convert<AIRealMatrix>::from(const Value& value) {
    const auto m = numbers(value, 6, "a matrix [a, b, c, d, tx, ty]");
    // Turning the vertical axis on both sides of the matrix negates just the entries that mix the
    // axes and the vertical shift: [1, 0, 0, 1, 10, 20] becomes a move by 10, -20.
    return {m[0], -m[1], -m[2], m[3], m[4], -m[5]};
}

AIRGBColor Convert<AIRGBColor>::from(const Value& value) {
    const auto parts = numbers(value, 3, "a colour [red, green, blue]");
    // Parts outside 0 to 1 are clamped first, since the cast to 16 bits would wrap. 0.5 gives
    // 32767.5, rounded to 32768, which reads back as slightly more than 0.5.
    const auto full = [](double part) { return std::uint16_t(std::lround(std::clamp(part, 0.0, 1.0) * 65535)); };
    return {full(parts[0]), full(parts[1]), full(parts[2])};
}

Value Convert<AIRGBColor>::to(AIRGBColor colour) {
    return List{colour.red / 65535.0, colour.green / 65535.0, colour.blue / 65535.0};
}

std::function<void()> calledByHost(Function function) {
    return [function = std::move(function)] {
        try {
            function({});
        } catch (const std::exception& failure) {
            // The host's code is the caller here and does not expect script errors, so they are
            // reported to the host and the call returns normally.
            Host::running().complain(failure.what());
        }
    };
}

void needFreeHand() {
    Host& host = Host::running();
    // In the workspace's turn a pressed button is no obstacle, so scripts called back during a
    // drag may still act.
    if (host.mouse().down() && !host.workspace().inTurn()) throw ScriptError("the mouse button is down");
}

void asUser(const std::function<void()>& edit) {
    // The check comes before edit is entered, so a refusal never starts an edit.
    needFreeHand();
    Host::running().edit(edit);
}

}  // namespace platform::program
