#pragma once

#include "platform/host/file/SvgScanner.h"

#include <functional>
#include <pugixml.hpp>
#include <string>

namespace platform::host {

/// What an element looks like, from its attributes and its `style`, and from those around it.
struct SvgLook {
    /// The default look is a black fill without a stroke.
    SvgLook();

    /// Takes over what the element says. What it says in words that are not known goes to `unknown`.
    void read(const pugi::xml_node&, SvgUnits, const std::function<void(std::string)>& unknown);

    AIPathStyle style;
    std::string fontFamily;
    double fontSize = 12;
    bool bold = false, italic = false;
    /// The justification is 0 for left, 1 for right and 2 for centre.
    std::int32_t justification = 0;
    bool displayed = true, visible = true;

private:
    bool apply(std::string_view name, std::string_view value, const SvgUnits&);
    bool setPaint(std::string_view value, AIBoolean& on, AIColor&) const;

    AIColor current_;
};

/// Writes the style as SVG attributes. What they cannot express exactly comes out different when it is read again.
void writeLook(pugi::xml_node, const AIPathStyle&, const std::function<std::string(const AIColor&)>& address);

}  // namespace platform::host
