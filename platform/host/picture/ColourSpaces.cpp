/*
 * Converts between the samples of a colour space and RGB triples of doubles. Lab goes through XYZ
 * and the sRGB curve, while gray, CMYK and RGB use direct formulas without a profile. Of the ways
 * into RGB, only the Lab path clamps, so other samples outside 0 to 1 can give parts outside that
 * range.
 */
#include "platform/host/picture/ColourSpaces.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

// White of the profile connection space, and the sRGB primaries seen under it.
constexpr double white[] = {0.96422, 1, 0.82521};
// Each row sums to the entry of `white` with the same index, for example 0.4360747 + 0.3850649 +
// 0.1430804 = 0.96422. So RGB 1, 1, 1 becomes L 100 with a and b at 0, up to rounding.
constexpr double toXYZ[3][3] = {
    {0.4360747, 0.3850649, 0.1430804}, {0.2225045, 0.7168786, 0.0606169}, {0.0139322, 0.0971045, 0.7141733}};
// The inverse of `toXYZ`, up to rounding; the two tables must change together.
constexpr double fromXYZ[3][3] = {
    {3.1338561, -1.6168667, -0.4906146}, {-0.9787684, 1.9161415, 0.0334540}, {0.0719453, -0.2289914, 1.4052427}};

RGB times(const double (&matrix)[3][3], const RGB& v) {
    RGB result;
    for (std::size_t i = 0; i < 3; ++i) result[i] = matrix[i][0] * v[0] + matrix[i][1] * v[1] + matrix[i][2] * v[2];
    return result;
}

RGB labToRGB(const float* lab) {
    const double y = (lab[0] + 16) / 116.0;
    RGB xyz{y + lab[1] / 500.0, y, y - lab[2] / 200.0};
    for (std::size_t i = 0; i < 3; ++i) {
        const double t = xyz[i];
        // The cube and the line meet at t = 6/29, where both give 216/24389, the limit that
        // rgbToLab tests.
        xyz[i] = white[i] * (t > 6.0 / 29 ? t * t * t : (t - 4.0 / 29) * 108 / 841);
    }
    RGB rgb = times(fromXYZ, xyz);
    for (double& c : rgb) {
        // Colours outside the sRGB range can give negative parts. They take the linear branch, as
        // std::pow would make NaN of them, and are then clamped to 0.
        c = c <= 0.0031308 ? 12.92 * c : 1.055 * std::pow(c, 1 / 2.4) - 0.055;
        c = std::clamp(c, 0.0, 1.0);
    }
    return rgb;
}

void rgbToLab(RGB rgb, float* lab) {
    for (double& c : rgb) c = c <= 0.04045 ? c / 12.92 : std::pow((c + 0.055) / 1.055, 2.4);
    RGB xyz = times(toXYZ, rgb);
    for (std::size_t i = 0; i < 3; ++i) {
        const double t = xyz[i] / white[i];
        xyz[i] = t > 216.0 / 24389 ? std::cbrt(t) : t * 841 / 108 + 4.0 / 29;
    }
    lab[0] = static_cast<float>(116 * xyz[1] - 16);
    lab[1] = static_cast<float>(500 * (xyz[0] - xyz[1]));
    lab[2] = static_cast<float>(200 * (xyz[1] - xyz[2]));
}

}  // namespace

RGB toRGB(AIColorConversionSpace space, const float* in) {
    switch (space) {
        case kGraySpace:
            return {in[0], in[0], in[0]};
        case kCMYKSpace:
            return {(1 - in[0]) * (1 - in[3]), (1 - in[1]) * (1 - in[3]), (1 - in[2]) * (1 - in[3])};
        case kLabSpace:
            return labToRGB(in);
        default:
            return {in[0], in[1], in[2]};
    }
}

void fromRGB(AIColorConversionSpace space, const RGB& rgb, float* out) {
    const auto [r, g, b] = rgb;
    if (space == kLabSpace) return rgbToLab(rgb, out);
    if (space == kGraySpace) {
        out[0] = static_cast<float>(0.299 * r + 0.587 * g + 0.114 * b);
    } else if (space == kCMYKSpace) {
        // RGB 0.5, 0.25, 0 gives k = 0.5 and C, M, Y = 0, 0.5, 1, which toRGB turns back into the
        // same RGB. Black has k = 1, where the division would be by zero, so its inks are 0.
        const double k = 1 - std::max({r, g, b});
        for (std::size_t i = 0; i < 3; ++i) out[i] = k < 1 ? static_cast<float>((1 - rgb[i] - k) / (1 - k)) : 0;
        out[3] = static_cast<float>(k);
    } else {
        for (std::size_t i = 0; i < 3; ++i) out[i] = static_cast<float>(rgb[i]);
    }
}

}  // namespace platform::host
