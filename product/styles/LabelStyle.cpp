/*
 * Finds or makes a label's style, derives the paint of the border shape around it, and names the
 * popup entry of its format.
 */
#include "product/styles/LabelStyle.h"

#include "product/settings/EntryKeys.h"

namespace kel::dv {

std::unique_ptr<LabelStyle> LabelStyle::getOrCreate(json::Node* parent, const std::string& key,
                                                    const std::string& version, bool rot13Names) {
    // The flag is passed twice: the lambda gives it to a newly made style, and the last argument
    // hands it to findOrMake itself.
    return findOrMake<LabelStyle>(
        parent, key, [&] { return std::make_unique<LabelStyle>(version, rot13Names); }, rot13Names);
}

AIPathStyle LabelStyle::borderShapePathStyle() const {
    AIPathStyle style = pathStyle();
    style.fillPaint = borderShapeFilled();
    // The stored colour outlives the filled state, so an unfilled shape must replace it with none
    // here.
    style.fill.color = (borderShapeFilled() ? borderShapeFillColor() : ArtColor::none()).toAIColor();
    return style;
}

std::string LabelStyle::entryKeyForFormat(Format format) {
    using enum Format;
    constexpr EntryKey<Format> entries[] = {{letters, "LabelFormatAlpha"},
                                            {numbers, "LabelFormatNumeric"},
                                            {geometry, "LabelFormatGeometry"},
                                            {custom, "LabelFormatCustom"}};
    return entryKey(entries, format);
}

}  // namespace kel::dv
