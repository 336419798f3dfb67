#pragma once

namespace kel::utils {

/// From 0 to 1, from one generator of the process that is seeded at first use.
double random();
/// Both ends can come and may be given in either order.
int random(int low, int high);
double random(double low, double high);

}  // namespace kel::utils
