/*
 * Keeps named styles that inherit attributes through a chain of parents, and passes changes on to
 * the document's stories and journal while the home still has a document.
 */
#include "platform/host/text/TextStyle.h"

#include "platform/host/document/Document.h"
#include "platform/host/text/Stories.h"

namespace platform::host {

TextStyle::TextStyle(Stories& stories, Kind kind, std::u16string name)
    : of(kind), home_(stories.home()), name_(std::move(name)) {}

bool TextStyle::setName(std::u16string_view name) {
    const TextStyle* other = home_->document->stories().findStyle(of, name);
    if (other && other != this) return false;
    name_.set(*this, aspect::resources, std::u16string(name));
    return true;
}

bool TextStyle::setParent(TextStyle* parent) {
    // Walking up from the new parent finds this style if the link would close a loop, in which
    // `valueOf` might never end. A null parent skips the walk and detaches the style.
    for (const TextStyle* style = parent; style; style = style->parent())
        if (style == this || style->of != of) return false;
    parent_.set(*this, aspect::resources, parent);
    return true;
}

void TextStyle::setAttributes(Attributes attributes) {
    attributes_.set(*this, aspect::resources, std::move(attributes));
}

const AttributeValue* TextStyle::valueOf(Attribute attribute) const {
    for (const TextStyle* style = this; style; style = style->parent())
        if (const AttributeValue* value = style->attributes().find(attribute)) return value;
    return nullptr;
}

// Without a document there is no journal to offer.
Journal* TextStyle::journal() const { return home_->document ? &home_->document->journal() : nullptr; }

void TextStyle::changing(Aspects aspects) {
    if (home_->document) home_->document->stories().changing(aspects);
}

}  // namespace platform::host
