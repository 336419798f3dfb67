#pragma once

namespace kel::plugin {

/// A key wherever it lies on the keyboard. Letters and digits follow one another in steps of 10: see `letterKey` and
/// `digitKey`.
enum class VirtualKey : int {
    none = 0,
    command = 10,
    option = 20,
    control = 30,
    shift = 40,
    capsLock = 50,
    tab = 100,
    space = 110,
    enter = 120,  ///< This is the Enter key of the keypad.
    escape = 200,
    clear = 210,
    backspace = 220,
    forwardDelete = 230,
    up = 300,
    down = 310,
    left = 320,
    right = 330,
    home = 400,
    end = 410,
    pageUp = 420,
    pageDown = 430,
    help = 440,
    f1 = 500,
    f20 = 690,
    keypad0 = 800,
    keypad9 = 890,
    keypadPoint = 1000,
    keypadPlus = 1010,
    keypadMinus = 1020,
    keypadMultiply = 1030,
    keypadDivide = 1040,
    digit0 = 2010,
    digit9 = 2100,
    a = 2110,
    z = 2360,
    slash = 2370,
    backslash = 2380,
    comma = 2390,
    period = 2400,
    semicolon = 2410,
    minus = 2420,
    equals = 2430,
    leftBracket = 2440,
    rightBracket = 2450,
    grave = 2460,
    quote = 2470
};

/// The letter must be one from 'a' to 'z'.
constexpr VirtualKey letterKey(char letter) {
    return VirtualKey{static_cast<int>(VirtualKey::a) + (letter - 'a') * 10};
}
/// The digit must be one from '0' to '9'.
constexpr VirtualKey digitKey(char digit) {
    return VirtualKey{static_cast<int>(VirtualKey::digit0) + (digit - '0') * 10};
}

/// Converts the system's number of a key. Returns `none` for keys that cannot be monitored.
VirtualKey __enumVirtKeyForPlatVirtKey(int usage);

}  // namespace kel::plugin
