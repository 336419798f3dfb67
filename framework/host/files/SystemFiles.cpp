#include "framework/host/files/SystemFiles.h"

#include "foundation/files/FileReplacement.h"
#include "foundation/files/Files.h"
#include "platform/interface/system/Files.h"

#include <boost/iostreams/filter/gzip.hpp>
#include <boost/iostreams/filtering_stream.hpp>
#include <fstream>

namespace kel::plugin {

std::string getPlatformPrefsPath(const std::string& name, bool create) {
    const std::string preferences = platform::preferencesFolder();
    if (preferences.empty()) return {};
    const std::string path = preferences + "/" + name;
    if (create) utils::makeDirectory(path, 0770);
    return path;
}

bool moveFileToTrash(const std::string& path) { return !path.empty() && platform::moveToTrash(path); }

bool moveFile(const std::string& path, const std::string& folder) {
    return !path.empty() && !folder.empty() && platform::moveToFolder(path, folder);
}

bool renameFile(const std::string& path, const std::string& name) {
    return !path.empty() && !name.empty() && platform::rename(path, name);
}

bool ungzipFile(const std::string& source, const std::string& destination) {
    std::ifstream file(source, std::ios::binary);
    if (!file) return false;
    boost::iostreams::filtering_istream unzipped;
    unzipped.push(boost::iostreams::gzip_decompressor());
    unzipped.push(file);
    utils::FileReplacement result(destination);
    return result.writeAll(unzipped) && result.commit();
}

}  // namespace kel::plugin
