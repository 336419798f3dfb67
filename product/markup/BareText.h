#pragma once

#include "product/markup/MarkupData.h"

namespace kel::dv {

/// Whether the style gives a label neither a line nor a shape.
inline bool isBareText(const LabelStyle& style) {
    return style.leaderType() == LabelStyle::Leader::none && style.borderShape() == LabelStyle::Border::none;
}

/// Whether the markup is no more than a text. Datum symbols have a line and a shape of their own.
inline bool isBareText(const MarkupData& record) {
    const MarkupData::Type type = record.markupType();
    return (type == MarkupData::Label || type == MarkupData::MultiLeaderLabel) && isBareText(*record.labelStyle());
}

/// Where a bare text stands. It was drawn beyond the end of its gesture, and keeps its place from then on.
inline plugin::ArtboardPoint placeOfBareText(const MarkupData& record) { return record.originalBounds().midCenter(); }
/// Records that it stands there now.
inline void moveBareText(MarkupData& record, const plugin::ArtboardPoint& place) {
    plugin::ArtboardRect box = record.originalBounds();
    box.origin += place - box.midCenter();
    record.setOriginalBounds(box);
}

}  // namespace kel::dv
