#include "product/styles/LabelStyle.h"

#include "product/settings/EntryKeys.h"

namespace kel::dv {

std::unique_ptr<LabelStyle> LabelStyle::getOrCreate(json::Node* parent, const std::string& key,
                                                    const std::string& version, bool rot13Names) {
    return findOrMake<LabelStyle>(
        parent, key, [&] { return std::make_unique<LabelStyle>(version, rot13Names); }, rot13Names);
}

ArtColor LabelStyle::FillColor::get() const {
    return static_cast<const LabelStyle&>(record()).borderShapeFilled() ? Stored::get() : ArtColor::none();
}

AIPathStyle LabelStyle::borderShapePathStyle() const {
    AIPathStyle style = pathStyle();
    style.fillPaint = borderShapeFilled();
    style.fill.color = borderShapeFillColor().toAIColor();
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
