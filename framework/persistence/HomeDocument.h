#pragma once

#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

/// The host's current document, asked for once however deeply the operations that need it call one another.
class OpenDocument {
public:
    OpenDocument() {
        if (depth_++ == 0 && host::document()->current(&document_) != error::none) document_ = nullptr;
    }
    ~OpenDocument() {
        if (--depth_ == 0) document_ = nullptr;
    }
    OpenDocument(const OpenDocument&) = delete;
    OpenDocument& operator=(const OpenDocument&) = delete;

    explicit operator bool() const { return document_ != nullptr; }
    AIDocumentHandle handle() const { return document_; }

private:
    inline static AIDocumentHandle document_ = nullptr;
    inline static int depth_ = 0;
};

/// The document that was current when a host object was wrapped. Once it is closed, its objects are gone and must not
/// be touched, whatever other document is open by then.
class HomeDocument {
public:
    HomeDocument() : document_(OpenDocument().handle()) {}

    bool open() const {
        if (!document_) return bool(OpenDocument());
        AIBoolean exists = false;
        return host::document()->exists(document_, &exists) == error::none && exists;
    }

private:
    AIDocumentHandle document_;
};

}  // namespace kel::plugin
