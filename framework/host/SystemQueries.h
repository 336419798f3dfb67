#pragma once

namespace kel::plugin {

/// Whether the host can open web addresses.
bool browserAvailable();

}  // namespace kel::plugin
