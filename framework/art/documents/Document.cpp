#include "framework/art/documents/Document.h"

#include "framework/art/paint/ArtStyle.h"
#include "framework/art/paint/Symbol.h"
#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/TextConversion.h"

namespace kel::plugin {

Document::Document(const std::string& title, const std::string& preset, ActionDialogStatus dialogStatus) {
    const ai::UnicodeString hostTitle = stdStringToUString(title), hostPreset = stdStringToUString(preset);
    host::documentList()->newDocument(&hostTitle, &hostPreset, dialogStatus, &document_);
}

bool Document::exists() const {
    AIBoolean exists = false;
    host::document()->exists(document_, &exists);
    return exists;
}

void Document::save() const {
    if (exists()) host::documentList()->save(document_);
}

void Document::close() const {
    if (exists()) host::documentList()->close(document_);
}

void Document::activate() const {
    if (exists()) host::documentList()->activate(document_, true);
}

void Document::print(ActionDialogStatus dialogStatus) const {
    if (exists()) host::documentList()->print(document_, dialogStatus);
}

std::string Document::url() const {
    std::string address;
    if (exists()) host::document()->fileAddress(document_, &address);
    return address;
}

int Document::artStyleCount() const {
    std::int32_t count = 0;
    host::artStyle()->countInDocument(document_, &count);
    return count;
}

std::unique_ptr<ArtStyle> Document::artStyleAtIndex(unsigned int index) const {
    AIArtStyleHandle style = nullptr;
    host::artStyle()->nthStyleInDocument(document_, static_cast<std::int32_t>(index), &style);
    return style ? std::make_unique<ArtStyle>(style) : nullptr;
}

int Document::symbolDefCount() const {
    std::int32_t count = 0;
    host::symbol()->countInDocument(document_, &count);
    return count;
}

std::unique_ptr<Symbol> Document::symbolDefAtIndex(unsigned int index) const {
    AIPatternHandle symbol = nullptr;
    host::symbol()->nthSymbolInDocument(document_, static_cast<std::int32_t>(index), &symbol);
    return symbol ? std::make_unique<Symbol>(symbol) : nullptr;
}

}  // namespace kel::plugin
