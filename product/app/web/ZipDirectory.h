#pragma once

#include <string_view>

namespace kel::dv {

/// Tells whether the archive lists only files and folders that stay inside the folder that it is unpacked in. Links are
/// refused wherever they point, and so is an archive whose list cannot be read.
bool staysInItsFolder(std::string_view zipArchive);

}  // namespace kel::dv
