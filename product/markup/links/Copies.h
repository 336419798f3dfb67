#pragma once

#include "framework/art/Art.h"

#include <memory>

namespace kel::dv {

/// Markup goes on measuring the original. Only markup that lies in it, and is copied with it, measures the copy.
std::unique_ptr<plugin::Art> duplicateWithOwnMarkup(const plugin::Art&, AIPaintOrder, const plugin::Art* beside);

}  // namespace kel::dv
