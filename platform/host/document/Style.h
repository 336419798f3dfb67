#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Tracked.h"

#include <string>

namespace platform::host {

/// A path style that never changes. Art of equal style shares one; a named one is a style of the document.
class Style final : public Shared, public Handled<Style, AIArtStyleHandle> {
public:
    explicit Style(const AIPathStyle& values, std::u16string name = {}) : values_(values), name(std::move(name)) {}

    const AIPathStyle& operator*() const { return values_; }
    const AIPathStyle* operator->() const { return &values_; }

private:
    AIPathStyle values_;

public:
    /// Empty for those without a name.
    std::u16string name;
};

/// Black stroke of 1 point, no fill.
AIPathStyle defaultStyle();

}  // namespace platform::host
