#pragma once

#include "platform/interface/suites/Art.h"

#include <memory>
#include <string>

namespace kel::plugin {

class ArtStyle;
class Symbol;

/// Any open document. If it has been closed since, calls do nothing and return 0, false, empty or null.
class Document {
public:
    explicit Document(const AIDocumentHandle& document) : document_(document) {}
    /// Makes a new document; the handle is null when the host refuses.
    Document(const std::string& title, const std::string& preset, ActionDialogStatus);

    const AIDocumentHandle& docHandle() const { return document_; }
    bool exists() const;

    void save() const;
    void close() const;
    void activate() const;
    void print(ActionDialogStatus) const;

    /// The URL is empty for a document that was never saved.
    std::string url() const;
    int artStyleCount() const;
    /// These return null when there is nothing at the index.
    std::unique_ptr<ArtStyle> artStyleAtIndex(unsigned int index) const;
    /// The count includes symbols that the host's panel does not list.
    int symbolDefCount() const;
    std::unique_ptr<Symbol> symbolDefAtIndex(unsigned int index) const;

private:
    AIDocumentHandle document_ = nullptr;
};

}  // namespace kel::plugin
