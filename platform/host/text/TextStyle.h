#pragma once

#include "platform/host/text/Attributes.h"

namespace platform::host {

class Stories;

/// A named style of characters or of paragraphs.
class TextStyle final : public Lent, public Handled<TextStyle, struct TextStyleObject*> {
public:
    enum class Kind { characters, paragraphs };

    TextStyle(Stories&, Kind, std::u16string name);

    const Kind of;
    const std::u16string& name() const { return *name_; }
    /// Returns false for a name that another style of the kind has.
    bool setName(std::u16string_view);
    TextStyle* parent() const { return parent_->get(); }
    /// Refuses the style itself, its descendants and styles of the other kind.
    bool setParent(TextStyle*);
    const Attributes& attributes() const { return *attributes_; }
    void setAttributes(Attributes);
    /// Returns the style's own value or that of its nearest ancestor that has one, or null.
    const AttributeValue* valueOf(Attribute) const;

    const char* kind() const override { return "text style"; }
    Home* home() const override { return home_.get(); }
    Journal* journal() const override;
    void changing(Aspects) override;

private:
    Ref<Home> home_;
    Tracked<std::u16string> name_;
    Tracked<Ref<TextStyle>> parent_;
    Tracked<Attributes> attributes_;
};

}  // namespace platform::host
