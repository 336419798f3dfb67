/*
 * Lets a plug-in read its picture resources as a stream of bytes. newResource loads the whole file
 * into a DataFilter, read hands out the next piece and moves the position on, and unlink destroys
 * the filter. The filters are kept in one static list in between, so one that is not unlinked
 * stays there.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/MemberCalls.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <list>

namespace platform::host {

namespace {

namespace fs = std::filesystem;

/// A resource being read.
struct DataFilter : Handled<DataFilter, AIDataFilter*> {
    std::string bytes;
    std::size_t position = 0;
};

std::list<DataFilter>& filters() {
    static std::list<DataFilter> filters;
    return filters;
}

// Spells the type's four bytes as characters, highest first: 0x504E4749 gives "PNGI".
std::string folderOf(std::uint32_t type) {
    std::string name;
    for (int shift = 24; shift >= 0; shift -= 8) name += static_cast<char>(type >> shift);
    return name;
}

Error newResource(Plugin& plugin, std::uint32_t type, std::int16_t number, const char* name, AIDataFilter** filter) {
    if (!filter || (!number && !name)) return error::badArgument;
    // A number other than 0 wins over the name: 128 means "128.png", whatever name says.
    const std::string file = number ? std::to_string(number) : name;
    if (file.find('/') != std::string::npos) return error::notFound;
    // Comes before the file is opened, so the host is told of a picture that turns out to be
    // missing as well.
    if (folderOf(type) == "PNGI") host().expectPicture(number);
    std::ifstream stream(fs::path(plugin.file.path) / folderOf(type) / (file + ".png"), std::ios::binary);
    if (!stream) return error::notFound;
    DataFilter& added = filters().emplace_back();
    added.bytes.assign(std::istreambuf_iterator<char>(stream), {});
    *filter = added.handle();
    return error::none;
}

// Count is the room on the way in and the bytes copied on the way out. Ten bytes read in fours
// give 4, 4, 2 and then 0, which marks the end without an error.
Error read(DataFilter& filter, char* buffer, std::int32_t* count) {
    if (!buffer || !count || *count < 0) return error::badArgument;
    const std::size_t copied = filter.bytes.copy(buffer, *count, filter.position);
    filter.position += copied;
    *count = static_cast<std::int32_t>(copied);
    return error::none;
}

void unlink(DataFilter& filter, AIDataFilter** next) {
    filters().remove_if([&filter](const DataFilter& candidate) { return &candidate == &filter; });
    if (next) *next = nullptr;
}

}  // namespace

void bindResourceSuites() {
    SuiteBinding<AIDataFilterSuite> suite;
    suite.bind<&AIDataFilterSuite::newResource, ByPlugin<newResource>{}>("newResource");
    suite.bind<&AIDataFilterSuite::read, Ask<DataFilter, read>{}>("read");
    suite.bind<&AIDataFilterSuite::unlink, Ask<DataFilter, unlink>{}>("unlink");
}

}  // namespace platform::host
