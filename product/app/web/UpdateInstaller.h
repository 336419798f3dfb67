#pragma once

#include <string>

namespace kel::dv {

struct Update;

/// Puts an update in the place of the installed plug-in: all of it, or nothing.
///
/// The archive is a ZIP file that holds a bundle of the installed one's name. What its maker signs is the line
/// "draftovo 9.0.3" with the update's version and a line feed, followed by the bytes of the archive.
struct UpdateInstaller {
    /// Tells whether this process may change the bundle and the folder that holds it.
    bool mayInstall() const;
    /// On success the former bundle and the archive are in the Trash; on failure nothing has changed.
    bool install(const Update&, const std::string& archive) const;

    std::string bundle;
    /// Updates have to be newer than this. An update of the same run may have replaced what runs.
    std::string installedVersion;
    /// The archive has this name in the Trash.
    std::string archiveName;
    /// This is the key that updates are signed with; see `WebSettings`.
    std::string updateKey;
};

}  // namespace kel::dv
