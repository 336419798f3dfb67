/*
 * Changes the lists of a document's named resources. Each edit names this object as the subject
 * and `aspect::resources` as what changes, and the journal and the notes are passed on to the
 * document.
 */
#include "platform/host/document/Resources.h"

#include "platform/host/document/Document.h"

#include <algorithm>

namespace platform::host {

bool Artboards::operator==(const Artboards& other) const { return active == other.active && same(list, other.list); }

Journal* Resources::journal() const { return &document_.journal(); }
void Resources::changing(Aspects aspects) { document_.note(aspects); }

Gradient& Resources::addGradient(GradientValues values) {
    return *gradients_.edit(*this, aspect::resources).emplace_back(new Gradient(*this, std::move(values)));
}

void Resources::removeGradient(const Gradient& gradient) {
    // Gradients are matched by address, so another one with equal values stays in the list.
    std::erase_if(gradients_.edit(*this, aspect::resources), [&](const auto& each) { return each.get() == &gradient; });
}

CustomColour& Resources::addColour(const AICustomColor& values, const std::u16string& name) {
    // The search only reads the list, so a name in use leads to no edit. The values passed are
    // then ignored and the existing colour keeps its own.
    for (const Ref<CustomColour>& colour : *colours_)
        if (colour->name == name) return *colour;
    return *colours_.edit(*this, aspect::resources).emplace_back(new CustomColour(values, name));
}

Style& Resources::addStyle(const AIPathStyle& values, const std::u16string& name) {
    return *styles_.edit(*this, aspect::resources).emplace_back(new Style(values, name));
}

}  // namespace platform::host
