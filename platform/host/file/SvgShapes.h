#pragma once

#include "platform/host/file/SvgLook.h"
#include "platform/host/file/SvgPath.h"
#include "platform/host/text/Story.h"

#include <functional>

namespace platform::host {

/// An attribute's length; `whole` is what 100 % of it is.
using SvgLengths = std::function<double(const char* attribute, double whole)>;

/// `line`, `polyline`, `polygon`, `rect`, `circle` and `ellipse`, in their own coordinates; nothing for other elements.
std::optional<Path> svgShape(std::string_view element, std::string_view points, const SvgLengths&, const AISize& page);

/// Converts the look into the host's closest font, with size, colours and justification.
TextFormat textFormat(const SvgLook&);

}  // namespace platform::host
