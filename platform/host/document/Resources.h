/*
 * Holds the artboards, grid, gradients, colours and styles of one document as tracked values.
 * Reading returns references to the current values, while changes go through the setters, `add`
 * and `remove` methods, which name this object and the aspect that changes. The lists hold their
 * entries by `Ref`, so an entry can outlive its removal while something else holds it.
 */
#pragma once

#include "platform/host/document/Gradient.h"
#include "platform/host/document/Style.h"

namespace platform::host {

class Document;

struct Artboards {
    std::vector<ai::ArtboardProperties> list;
    std::int32_t active = 0;
    bool operator==(const Artboards&) const;
};

/// Settings and named values of a document, covered by undo.
class Resources final : public Subject {
public:
    // The document is kept by reference and must outlive this object.
    explicit Resources(Document& document) : document_(document) {}

    const Artboards& artboards() const { return *artboards_; }
    void setArtboards(Artboards value) { artboards_.set(*this, aspect::artboards, std::move(value)); }
    const AIGridSettings& grid() const { return *grid_; }
    void setGrid(const AIGridSettings& value) { grid_.set(*this, aspect::grid, value); }

    const std::vector<Ref<Gradient>>& gradients() const { return *gradients_; }
    Gradient& addGradient(GradientValues);
    void removeGradient(const Gradient&);
    /// Adding a colour under a name that is in use returns the existing colour.
    const std::vector<Ref<CustomColour>>& colours() const { return *colours_; }
    CustomColour& addColour(const AICustomColor&, const std::u16string& name);
    const std::vector<Ref<Style>>& styles() const { return *styles_; }
    // Unlike `addColour`, this does not look for the name first, so each call adds a style.
    Style& addStyle(const AIPathStyle&, const std::u16string& name);

    Journal* journal() const override;
    void changing(Aspects) override;

private:
    Document& document_;
    Tracked<Artboards> artboards_;
    Tracked<AIGridSettings> grid_;
    Tracked<std::vector<Ref<Gradient>>> gradients_;
    Tracked<std::vector<Ref<CustomColour>>> colours_;
    Tracked<std::vector<Ref<Style>>> styles_;
};

}  // namespace platform::host
