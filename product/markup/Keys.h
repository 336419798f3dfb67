#pragma once

namespace kel::dv {

/// The modifier keys that are held during a drawing.
struct Keys {
    bool shift = false, option = false, control = false, command = false;
};

}  // namespace kel::dv
