/*
 * Prepares the JSON record of a dimension style for reading, and derives the witness line style
 * and the popup identifiers from its values. Members that an older document holds under plain
 * names are renamed before the base class receives the record, so that the accessors need to know
 * one form of each name only.
 */
#include "product/styles/DimensionStyle.h"

#include "product/settings/EntryKeys.h"

namespace kel::dv {

namespace {

/// Documents of older versions have some members under their plain names.
Ref<json::Node> withRotatedNames(Ref<json::Node> style, bool rot13Names) {
    using plugin::memberName;
    // These names must match the keys in the class exactly. Note that the lower tolerance value is
    // LowerUnitsTol, while the upper one is UpperUnitsTolVal.
    static constexpr plugin::MemberName renamed[] = {
        memberName<"UpperUnitsAppendLabels">, memberName<"UpperUnitsAppendTol">,    memberName<"UpperUnitsTolVal">,
        memberName<"UpperUnitsTolSuper">,     memberName<"UpperUnitsAddRefParens">, memberName<"DualUnits">,
        memberName<"LowerUnitsAppendLabels">, memberName<"LowerUnitsAppendTol">,    memberName<"LowerUnitsTol">,
        memberName<"LowerUnitsTolSuper">,     memberName<"LowerUnitsAddRefParens">};
    // Styles with plain names, as in preferences, need no change.
    if (!rot13Names || !style) return style;
    for (const plugin::MemberName& name : renamed) {
        const Ref<json::Node> member = style->member(name.plain);
        // A member already present under its rotated name wins, and the plain one is then left
        // untouched. This also makes a second pass over the same record harmless.
        if (!member || style->member(name.rotated)) continue;
        // The record is changed in place: DualUnits, for example, becomes QhnyHavgf with its value
        // kept. The reference in member holds the node while it belongs to no parent.
        style->removeMember(member.get());
        member->setName(std::string(name.rotated));
        style->addMember(member);
    }
    return style;
}

}  // namespace

// The renaming has to happen within the base class's argument, before any member is looked up.
DimensionStyle::DimensionStyle(Ref<json::Node> node, bool rot13Names)
    : MarkupStyle(withRotatedNames(std::move(node), rot13Names), rot13Names) {}

std::unique_ptr<DimensionStyle> DimensionStyle::getOrCreate(json::Node* parent, const std::string& key,
                                                            const std::string& version, bool rot13Names) {
    return findOrMake<DimensionStyle>(
        parent, key, [&] { return std::make_unique<DimensionStyle>(version, rot13Names); }, rot13Names);
}

AIPathStyle DimensionStyle::witnessPathStyle() const {
    // This is a copy, so the new width does not reach the style's own stroke.
    AIPathStyle style = pathStyle();
    style.stroke.width = witnessWeight();
    return style;
}

std::string DimensionStyle::entryKeyForFormat(Format format) {
    using enum Format;
    // The enumerators start at 1, so a value of 0 matches no row and gives the empty text.
    constexpr EntryKey<Format> entries[] = {{measurement, "DimFormatMeasurement"},
                                            {letters, "DimFormatAlphaInc"},
                                            {numbers, "DimFormatNumericInc"},
                                            {custom, "DimFormatCustom"}};
    return entryKey(entries, format);
}

std::string DimensionStyle::entryKeyForTermDir(TerminatorDirection direction) {
    using enum TerminatorDirection;
    constexpr EntryKey<TerminatorDirection> entries[] = {{outside, "TerminatorsPointOutside"},
                                                         {inside, "TerminatorsPointInside"},
                                                         {bestSide, "TerminatorsPointBestSide"}};
    return entryKey(entries, direction);
}

std::string DimensionStyle::entryKeyForDiamLabelPos(DiameterLabelPosition position) {
    using enum DiameterLabelPosition;
    constexpr EntryKey<DiameterLabelPosition> entries[] = {{before, "DiameterLabelPositionBefore"},
                                                           {after, "DiameterLabelPositionAfter"}};
    return entryKey(entries, position);
}

}  // namespace kel::dv
