#include "foundation/numbers/Random.h"

#include <algorithm>
#include <random>

namespace kel::utils {

double random() {
    static std::mt19937_64 generator{std::random_device{}()};
    return std::uniform_real_distribution<>()(generator);
}

int random(int low, int high) {
    if (low > high) std::swap(low, high);
    const long long count = 1LL + high - low;
    const auto step = static_cast<long long>(static_cast<double>(count) * random());
    return static_cast<int>(low + std::min(step, count - 1));
}

double random(double low, double high) {
    if (low > high) std::swap(low, high);
    return low + (high - low + 1e-10) * random();
}

}  // namespace kel::utils
