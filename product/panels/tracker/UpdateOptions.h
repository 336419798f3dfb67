#pragma once

#include "product/events/Readout.h"

namespace kel::dv {

/// The values that the tracker is to show, as a set of flags.
using UpdateOptions = Readout::Options;

constexpr UpdateOptions operator&(UpdateOptions a, UpdateOptions b) { return UpdateOptions(+a & +b); }
constexpr UpdateOptions operator^(UpdateOptions a, UpdateOptions b) { return UpdateOptions(+a ^ +b); }
constexpr UpdateOptions operator~(UpdateOptions options) { return UpdateOptions(~+options); }
constexpr UpdateOptions& operator&=(UpdateOptions& a, UpdateOptions b) { return a = a & b; }
constexpr UpdateOptions& operator|=(UpdateOptions& a, UpdateOptions b) { return a = a | b; }
constexpr UpdateOptions& operator^=(UpdateOptions& a, UpdateOptions b) { return a = a ^ b; }

}  // namespace kel::dv
