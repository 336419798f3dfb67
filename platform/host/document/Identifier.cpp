/*
 * Keeps the document's number table in step with the lifetime of identifiers, and derives their
 * names, art and references.
 */
#include "platform/host/document/Identifier.h"

#include "platform/host/document/Document.h"

namespace platform::host {

Identifier::Identifier(Home& home, Art& art, std::uint32_t number) : home_(&home), number_(number), art_(&art) {
    home.document->identifiers_[number] = this;
}

Identifier::~Identifier() {
    if (home_->document) home_->document->identifiers_[number_] = nullptr;
}

std::u16string Identifier::name() const {
    if (isNamed()) return name_;
    const std::string number = std::to_string(number_);
    return u"XMLID_" + std::u16string(number.begin(), number.end()) + u"_";
}

Art* Identifier::art() const { return art_ && art_->alive() ? art_ : nullptr; }

// `reference_` does not own: Reference sets it on construction and clears it on destruction, so a
// new one is made only when none exists.
Ref<Reference> Identifier::reference() { return reference_ ? reference_ : new Reference(*this); }

}  // namespace platform::host
