#pragma once

#include "platform/host/document/Document.h"

#include <string>

namespace platform::program {

/// A short text that differs when the art or anything in it differs: order, names, flags, points, strokes, texts and
/// records. The selection is no part of it.
std::string digestOf(host::Art&);

}  // namespace platform::program
