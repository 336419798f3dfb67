#pragma once

#include "platform/host/document/Document.h"

namespace platform::host {

/// Writes a new file beside the old one and renames it; after a failure the old one is as it was. Leaves the document's
/// own file name and modified flag alone.
Error saveDocument(Document&, const std::string& path);

/// Reads what was saved, and drawings made elsewhere. Returns null when the file cannot be read or is refused.
std::unique_ptr<Document> openDocument(const std::string& path);

/// Returns the text of the document's file.
std::string writeDocument(Document&);
/// Returns null when the text is refused.
std::unique_ptr<Document> readDocument(std::string_view text);

}  // namespace platform::host
