#pragma once

#include "platform/interface/suites/Art.h"

#include <string>

namespace kel::plugin {

/// The appearance that the host keeps with art, or under a name in a document.
class ArtStyle {
public:
    explicit ArtStyle(const AIArtStyleHandle& style) : style_(style) {}

    const AIArtStyleHandle& styleHandle() const { return style_; }
    /// Asks the host whether the style still exists. Once it is gone everything answers 0 or empty.
    bool valid();

    /// The known types are 10 and 20; any other is returned as 0.
    int styleType() const;
    int attributes() const;
    /// The name is empty when the host has named the style by itself.
    std::string name() const;
    void setName(const std::string& name);

private:
    bool valid_ = true;
    AIArtStyleHandle style_;
};

}  // namespace kel::plugin
