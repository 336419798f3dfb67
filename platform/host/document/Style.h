#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Tracked.h"

#include <string>

namespace platform::host {

/// A path style that never changes. Art of equal style shares one; a named one is a style of the document.
class Style final : public Shared, public Handled<Style, AIArtStyleHandle> {
public:
    explicit Style(const AIPathStyle& values, std::u16string name = {}) : values_(values), name_(std::move(name)) {}

    const AIPathStyle& operator*() const { return values_; }
    const AIPathStyle* operator->() const { return &values_; }

    const std::u16string& name() const { return *name_; }
    bool isNamed() const { return !name_->empty(); }
    /// The owner is what holds the named styles.
    void rename(Subject& owner, std::u16string name) { name_.set(owner, aspect::resources, std::move(name)); }

private:
    const AIPathStyle values_;
    Tracked<std::u16string> name_;
};

/// The style of new art, as long as the user chooses no other: a black stroke of 1 point over a white fill.
AIPathStyle defaultStyle();

}  // namespace platform::host
