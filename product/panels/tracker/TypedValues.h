#pragma once

// What the fields of the tracker and of the repeat panel have in common.

#include "framework/host/values/ArtboardPoint.h"
#include "product/forms/Form.h"

#include <initializer_list>

namespace kel::dv {

inline constexpr Pictures angleSign(21610, 0, 21630);

/// Tells whether each field's text is a value. A field keeps an unreadable text, and its old value behind it.
bool allReadable(std::initializer_list<const ValueField*>);
/// Return in one of the fields presses the button, unless that is disabled.
void pressOnReturn(std::initializer_list<ValueField*>, PlainRow<plugin::Button>&);

/// Converts an offset on the page to the user's coordinates, whose y may grow upwards, and back.
plugin::ArtboardPoint withUsersY(const plugin::ArtboardPoint&);
/// The place on the page that positions are counted from.
plugin::ArtboardPoint rulerOrigin();

}  // namespace kel::dv
