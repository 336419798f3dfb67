#pragma once

namespace kel::utils {

/// Returns a number from 0 to 1. The process has one generator, which is seeded at first use.
double random();
/// The range includes both ends, which may be given in either order.
int random(int low, int high);
double random(double low, double high);

}  // namespace kel::utils
