#pragma once

namespace kel::dv {

/// A face of the cube that a view shows. From below, the top face is the bottom one.
enum class AxoFace : int { none, top, left, right };

}  // namespace kel::dv
