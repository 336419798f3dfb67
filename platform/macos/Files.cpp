#include "platform/interface/system/Files.h"

#include "platform/macos/Services.h"

#include <filesystem>

#include <fcntl.h>
#include <stdio.h>

namespace platform {

namespace {

namespace fs = std::filesystem;

/// "Name 2.txt" and so on, as long as the name is taken.
fs::path freePlace(const fs::path& folder, const fs::path& name) {
    fs::path place = folder / name;
    for (int number = 2; fs::exists(fs::symlink_status(place)); ++number)
        place = folder / (name.stem().string() + " " + std::to_string(number) + name.extension().string());
    return place;
}

bool move(const fs::path& from, const fs::path& to) {
    std::error_code failure;
    fs::rename(from, to, failure);
    if (failure != std::errc::cross_device_link) return !failure;
    fs::copy(from, to, fs::copy_options::recursive | fs::copy_options::copy_symlinks, failure);
    if (!failure) fs::remove_all(from, failure);
    return !failure;
}

}  // namespace

std::string preferencesFolder() {
    macos::Services& services = macos::services();
    return services.refuses("preferences folder") ? std::string() : services.preferencesFolder;
}

bool moveToTrash(const std::string& path) {
    macos::Services& services = macos::services();
    if (services.refuses("trash") || !fs::exists(fs::symlink_status(path))) return false;
    std::error_code failure;
    fs::create_directories(services.trashFolder, failure);
    if (failure || !move(path, freePlace(services.trashFolder, fs::path(path).filename()))) return false;
    services.trash.push_back(path);
    return true;
}

bool moveToFolder(const std::string& path, const std::string& folder) {
    if (macos::services().refuses("rename")) return false;
    const fs::path place = fs::path(folder) / fs::path(path).filename();
    return fs::is_directory(folder) && !fs::exists(fs::symlink_status(place)) && move(path, place);
}

bool rename(const std::string& path, const std::string& name) {
    if (macos::services().refuses("rename") || name.empty() || name.find('/') != std::string::npos) return false;
    std::error_code failure;
    fs::rename(path, fs::path(path).parent_path() / name, failure);
    return !failure;
}

bool exchange(const std::string& path, const std::string& other) {
    if (macos::services().refuses("exchange")) return false;
    return ::renameat2(AT_FDCWD, path.c_str(), AT_FDCWD, other.c_str(), RENAME_EXCHANGE) == 0;
}

std::string bundleExecutable(const std::string& bundle) {
    std::error_code unreadable;
    for (const fs::directory_entry& entry : fs::directory_iterator(bundle, unreadable))
        if (entry.is_regular_file() && entry.path().extension() == ".so") return entry.path();
    return {};
}

}  // namespace platform
