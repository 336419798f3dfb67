/*
 * Gives each side of a rectangle a bit of its own.
 */
#pragma once

namespace kel::dv {

enum class RectangleSide { left = 1, top = 2, right = 4, bottom = 8 };

}  // namespace kel::dv
