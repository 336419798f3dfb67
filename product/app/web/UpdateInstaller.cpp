#include "product/app/web/UpdateInstaller.h"

#include "foundation/files/Files.h"
#include "framework/host/files/SystemFiles.h"
#include "framework/plugin/web/Signatures.h"
#include "platform/interface/system/Files.h"
#include "platform/interface/system/Tasks.h"
#include "product/app/web/Replies.h"
#include "product/app/web/ZipDirectory.h"

#include <filesystem>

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
    // It never overwrites and has its password, so it never asks: nobody could answer.
    return platform::runTask("/usr/bin/unzip", {"-qq", "-n", "-P", "", archiveFile, "-d", folder}) == 0 &&
           isFreeOfLinks(folder);
}

/// The old bundle goes into the folder `aside`, and comes back if the new one cannot take its place.
bool swapBundles(const fs::path& bundle, const fs::path& fresh, const fs::path& aside) {
    if (!plugin::moveFile(bundle, aside)) return false;
    if (plugin::moveFile(fresh, bundle.parent_path())) return true;
    plugin::moveFile(aside / bundle.filename(), bundle.parent_path());
    return false;
}

bool replaceBundle(const fs::path& bundle, const std::string& archiveFile) {
    // Beside the bundle, where moving is renaming and cannot stop half-way. Only this user can look inside.
    std::string workName = bundle.parent_path() / ".update-XXXXXX";
    if (!::mkdtemp(workName.data())) return false;
    const fs::path work = workName, unpacked = work / "unpacked", fresh = unpacked / bundle.filename();

    const bool replaced =
        unpack(archiveFile, unpacked) && !platform::bundleExecutable(fresh).empty() && swapBundles(bundle, fresh, work);
    if (replaced) {
        plugin::moveFileToTrash(work / bundle.filename());
        plugin::moveFileToTrash(unpacked / "__MACOSX");
    }
    // An old bundle that could not be put back is the only one left.
    if (utils::fileExists(bundle)) removeAll(work);
    return replaced;
}

}  // namespace

bool UpdateInstaller::mayInstall() const { return isWritable(fs::path(bundle).parent_path()) && isWritable(bundle); }

bool UpdateInstaller::install(const Update& update, const std::string& archive) const {
    // With the version among the signed bytes, an old archive cannot be passed off as a new one.
    const bool proven =
        plugin::verifySignature(updateKey, "draftovo " + update.version + "\n" + archive, update.signature);
    if (!proven || !isNewerThanProduct(update.version) || !staysInItsFolder(archive) || !mayInstall()) return false;
    if (archiveFile.empty() || !utils::setPlainFileContents(archiveFile, archive)) return false;

    const bool installed = replaceBundle(bundle, archiveFile);
    if (!installed || !plugin::moveFileToTrash(archiveFile)) removeAll(archiveFile);
    return installed;
}

}  // namespace kel::dv
