#pragma once

#include "platform/interface/suites/Art.h"

#include <memory>
#include <string>

namespace kel::plugin {

class ArtStyle;
class Symbol;

/// Any open document. It may close meanwhile: nothing happens then, and every answer is neutral.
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

    /// Empty when never saved.
    std::string url() const;
    int artStyleCount() const;
    /// Null when there is none at the index. This also goes for the next.
    std::unique_ptr<ArtStyle> artStyleAtIndex(unsigned int index) const;
    /// Those that the host's panel does not list count too.
    int symbolDefCount() const;
    std::unique_ptr<Symbol> symbolDefAtIndex(unsigned int index) const;

private:
    AIDocumentHandle document_ = nullptr;
};

}  // namespace kel::plugin
