#pragma once

#include "platform/host/document/Path.h"
#include "platform/host/file/SvgScanner.h"

namespace platform::host {

/// All subpaths of a `d` attribute, in its own coordinates. Reads up to the first mistake, as viewers do; throws
/// FileRefused for numbers that are not finite and for too many anchors.
std::vector<Path> readPathData(std::string_view);

/// Every segment as a curve, in artboard points.
std::string pathData(const Path&);

}  // namespace platform::host
