#pragma once

namespace kel::dv {

/// The characters in numbers, as the user prefers them.
struct NumberMarks {
    char decimal = '.', thousands = ',';
    /// Whether numbers are shown with separators; they may always be typed.
    bool showsThousands = true;

    static NumberMarks preferred();
};

}  // namespace kel::dv
