#pragma once

// What the fields of the tracker and of the repeat panel have in common.

#include "framework/host/values/ArtboardPoint.h"
#include "product/forms/Form.h"

#include <initializer_list>

namespace kel::dv {

inline constexpr Pictures angleSign(21610, 0, 21630);

/// Whether each field holds a value. A field keeps a text that is none, and its old value behind it.
bool allReadable(std::initializer_list<const ValueField*>);
/// For a field that another one feeds: the value is what its text says, as if that had been typed.
void showAsTyped(ValueField&, double value);
/// Return in one of the fields presses the button, unless that is disabled.
void pressOnReturn(std::initializer_list<ValueField*>, PlainRow<plugin::Button>&);

/// Turns a way on the page into one as the user counts it, whose y may grow upwards, and back.
plugin::ArtboardPoint withUsersY(const plugin::ArtboardPoint&);
/// The place on the page that positions are counted from.
plugin::ArtboardPoint rulerOrigin();

}  // namespace kel::dv
