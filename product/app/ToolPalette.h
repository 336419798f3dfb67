#pragma once

namespace kel::dv {

/// Adds all tools to the host's palette, where they stay in this order.
void createTools();

}  // namespace kel::dv
