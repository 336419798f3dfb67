/*
 * Saves a document to disk as text and loads one back, with SvgWriter and SvgReader doing the
 * conversion; a refusal, thrown as FileRefused, becomes a null result.
 */
#include "platform/host/file/DocumentFile.h"

#include "platform/host/file/SvgReader.h"

#include <filesystem>
#include <fstream>
#include <iterator>

namespace platform::host {

Error saveDocument(Document& document, const std::string& path) {
    const std::string text = writeDocument(document), beside = path + ".new";
    std::error_code failure;
    std::ofstream stream(beside, std::ios::binary);
    stream << text;
    // Closing flushes what is still buffered, so that a full disk shows in the stream's state
    // before the rename replaces the old file.
    stream.close();
    if (stream) std::filesystem::rename(beside, path, failure);
    if (stream && !failure) return error::none;
    std::filesystem::remove(beside, failure);
    return error::notFound;
}

std::unique_ptr<Document> openDocument(const std::string& path) {
    std::ifstream stream(path, std::ios::binary);
    if (!stream) return nullptr;
    const std::string text{std::istreambuf_iterator<char>(stream), {}};
    return readDocument(text);
}

std::string writeDocument(Document& document) { return SvgWriter(document).write(); }

std::unique_ptr<Document> readDocument(std::string_view text) {
    try {
        return SvgReader().read(text);
    } catch (const FileRefused&) {
        return nullptr;
    }
}

}  // namespace platform::host
