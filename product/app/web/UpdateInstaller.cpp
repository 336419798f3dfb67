#include "product/app/web/UpdateInstaller.h"

#include "foundation/files/Files.h"
#include "framework/host/files/SystemFiles.h"
#include "framework/plugin/web/Signatures.h"
#include "platform/interface/system/Files.h"
#include "platform/interface/system/Tasks.h"
#include "product/app/web/Replies.h"
#include "product/app/web/ZipDirectory.h"

#include <filesystem>
#include <optional>

#include <fcntl.h>
#include <stdlib.h>
#include <sys/stat.h>
#include <unistd.h>

namespace kel::dv {

namespace fs = std::filesystem;

namespace {

bool isWritable(const fs::path& path) {
    unsigned short mode = 0;
    return utils::getFilePermissions(path, mode) && (mode & (S_IWUSR | S_IWGRP)) &&
           ::faccessat(AT_FDCWD, path.c_str(), W_OK, AT_EACCESS) == 0;
}

void removeAll(const fs::path& path) {
    std::error_code ignored;
    fs::remove_all(path, ignored);
}

/// An archive has more ways to mark a link than its directory shows.
bool isFreeOfLinks(const fs::path& folder) {
    std::error_code error;
    fs::recursive_directory_iterator entry(folder, error);
    for (; !error && entry != fs::recursive_directory_iterator(); entry.increment(error))
        if (entry->is_symlink(error) || error) return false;
    return !error;
}

bool unpack(const std::string& archiveFile, const fs::path& folder) {
    // These two variables can hold further options of unzip. It never overwrites and has its password, so it never
    // asks: nobody could answer.
    return platform::runTask("/usr/bin/env", {"-u", "UNZIP", "-u", "UNZIPOPT", "/usr/bin/unzip", "-qq", "-n", "-P", "",
                                              archiveFile, "-d", folder}) == 0 &&
           isFreeOfLinks(folder);
}

/// Returns where the old bundle lies now, or nothing when it is still in place.
std::optional<fs::path> swapBundles(const fs::path& bundle, const fs::path& fresh, const fs::path& aside) {
    if (platform::exchange(bundle, fresh)) return fresh;
    // Not every volume can do it in one step.
    if (!plugin::moveFile(bundle, aside)) return {};
    if (plugin::moveFile(fresh, bundle.parent_path())) return aside / bundle.filename();
    plugin::moveFile(aside / bundle.filename(), bundle.parent_path());
    return {};
}

bool replaceBundle(const fs::path& bundle, const fs::path& work, const fs::path& archiveFile) {
    const fs::path unpacked = work / "unpacked", fresh = unpacked / bundle.filename();
    if (!unpack(archiveFile, unpacked) || platform::bundleExecutable(fresh).empty()) return false;
    const std::optional<fs::path> old = swapBundles(bundle, fresh, work);
    if (!old) return false;
    for (const fs::path& leftover : {*old, unpacked / "__MACOSX", archiveFile}) plugin::moveFileToTrash(leftover);
    return true;
}

}  // namespace

bool UpdateInstaller::mayInstall() const { return isWritable(fs::path(bundle).parent_path()) && isWritable(bundle); }

bool UpdateInstaller::install(const Update& update, const std::string& archive) const {
    // With the version among the signed bytes, an old archive cannot be passed off as a new one.
    const bool proven =
        plugin::verifySignature(updateKey, "draftovo " + update.version + "\n" + archive, update.signature);
    if (!proven || !isNewer(update.version, installedVersion) || !staysInItsFolder(archive) || !mayInstall())
        return false;

    // Only this user can look inside, so nobody can exchange the archive. It lies beside the bundle, where moving is
    // renaming and cannot stop half-way.
    std::string work = fs::path(bundle).parent_path() / ".update-XXXXXX";
    if (!::mkdtemp(work.data())) return false;
    const fs::path archiveFile = fs::path(work) / archiveName;
    const bool installed =
        utils::setPlainFileContents(archiveFile, archive) && replaceBundle(bundle, work, archiveFile);
    // An old bundle that could not be put back is the only one left.
    if (utils::fileExists(bundle)) removeAll(work);
    return installed;
}

}  // namespace kel::dv
