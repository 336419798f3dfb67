#include "platform/host/file/DocumentFile.h"

namespace platform::host {

Error saveDocument(Document&, const std::string&) { return error::notOffered; }
std::unique_ptr<Document> openDocument(const std::string&) { return nullptr; }

}  // namespace platform::host
