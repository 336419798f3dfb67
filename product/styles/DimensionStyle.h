/*
 * Describes how a dimension is drawn and labelled, as typed members over a JSON record, together
 * with a map of flags that has one entry for each of those members. A member declaration ties
 * together the accessor, the setter, the key in the record and the default. Stroke and upper units
 * come from the base class, while the optional lower value has a nested units style of its own. A
 * style can wrap an existing record, start a new one or copy another style.
 */
#pragma once

#include "product/styles/MarkupStyle.h"

namespace kel::dv {

// The flags bear the names of the members of DimensionStyle, which refers to this type as its
// Mask. A new marked member therefore needs a flag of the same name here. In a new map all the
// flags declared here are off.
class DimensionStyleMap : public MarkupStyleMap {
public:
    bool format = false, terminatorDirection = false, hPlacement = false, vPlacement = false, uPlacement = false,
         textFloatDistance = false, textSpacing = false, textSlide = false, appendDiameterLabel = false,
         diameterLabelPosition = false, useUniversalTextAngle = false, lineExtension = false, lineSnapOffset = false,
         witnessWeight = false, witnessGap = false, witnessExtension = false, diameterLeaderSpansCircle = false,
         diameterLeaderLength = false, chainJISTerminated = false, upperUnitsSmallFractions = false,
         upperUnitsAppendLabels = false, upperUnitsAppendTolerance = false, upperUnitsToleranceValue = false,
         upperUnitsToleranceSuperscript = false, upperUnitsAddReferenceParens = false, dualUnits = false;
    // Unlike its neighbours this is a whole map, so the members of the nested units style are
    // marked one by one.
    UnitsStyleMap lowerUnits;
    bool lowerUnitsSmallFractions = false, lowerUnitsAppendLabels = false, lowerUnitsAppendTolerance = false,
         lowerUnitsToleranceValue = false, lowerUnitsToleranceSuperscript = false, lowerUnitsAddReferenceParens = false;
};

/// The upper value is shown in the style's own units; a second one below it is optional.
class DimensionStyle : public MarkupStyle {
public:
    using Mask = DimensionStyleMap;

    /// What the text shows.
    enum class Format : int { measurement = 1, letters, numbers, custom };
    // As in the other enumerations here, no enumerator has the value 0.
    enum class TerminatorDirection : int { outside = 1, inside, bestSide };
    /// Where the text goes, for horizontal, vertical and other dimension lines. Inline text interrupts its line.
    enum class TextPlacement : int {
        // Three members share this enumeration, and the type does not stop one from taking a value
        // meant for another. Values 10 and 20 suit hPlacement, 10 and 30 to 60 suit vPlacement,
        // and 70 to 90 suit uPlacement.
        inlineLevel = 10,  ///< This serves both horizontal and vertical lines.
        horizontalAbove = 20,
        verticalInlineUpwards = 30,
        verticalInlineDownwards = 40,
        verticalLeft = 50,
        verticalRight = 60,
        // Lines that are neither horizontal nor vertical have a level inline value of their own,
        // instead of sharing inlineLevel.
        otherInlineLevel = 70,
        otherAbove = 80,
        otherInlineAligned = 90
    };
    enum class DiameterLabelPosition : int { before = 1, after };

    // Wraps the given record and may change it: with rotated names, members found under older
    // plain names are renamed in it.
    DimensionStyle(Ref<json::Node> node, bool rot13Names);
    // Starts a new record, which has no older names to convert.
    DimensionStyle(const std::string& version, bool rot13Names) : MarkupStyle(version, rot13Names) {}
    // The copy gets a record of its own with the same version and form of names, and is then
    // filled. Handing the other style's node to the first constructor would make both share one
    // record, so that a change to one would show in the other.
    DimensionStyle(const DimensionStyle& other) : DimensionStyle(other.versionString(), other.rot13Names()) {
        copyMembers(other);
    }
    /// The key is used as given, never rotated. Returns null when the parent is not a JSON object.
    static std::unique_ptr<DimensionStyle> getOrCreate(json::Node* parent, const std::string& key,
                                                       const std::string& version, bool rot13Names);

    // The arguments are the type, the getter, the setter, the key in the record and the default.
    // The key is independent of the C++ names, so a getter can be renamed together with its flag,
    // but a changed key would no longer find the values in existing documents.
    KEL_MARKED_MEMBER(Format, format, setFormat, "Format", Format::measurement);
    KEL_MARKED_MEMBER(TerminatorDirection, terminatorDirection, setTerminatorDirection, "TerminatorDirection",
                      TerminatorDirection::bestSide);
    KEL_MARKED_MEMBER(TextPlacement, hPlacement, setHPlacement, "HPlacement", TextPlacement::inlineLevel);
    KEL_MARKED_MEMBER(TextPlacement, vPlacement, setVPlacement, "VPlacement", TextPlacement::verticalInlineDownwards);
    // The key says APlacement although the member is uPlacement. Existing records depend on that
    // spelling.
    KEL_MARKED_MEMBER(TextPlacement, uPlacement, setUPlacement, "APlacement", TextPlacement::otherInlineLevel);

    // Lengths are in points.
    KEL_MARKED_MEMBER(double, textFloatDistance, setTextFloatDistance, "DistanceAboveLine", 4.5);
    KEL_MARKED_MEMBER(double, textSpacing, setTextSpacing, "Spacing", 16);
    KEL_MARKED_MEMBER(bool, textSlide, setTextSlide, "Slide", true);
    KEL_MARKED_MEMBER(bool, appendDiameterLabel, setAppendDiameterLabel, "AppendDiameterLabel", true);
    KEL_MARKED_MEMBER(DiameterLabelPosition, diameterLabelPosition, setDiameterLabelPosition, "DiameterLabelPosition",
                      DiameterLabelPosition::before);
    KEL_MARKED_MEMBER(bool, useUniversalTextAngle, setUseUniversalTextAngle, "UseUniversalTextAngle", false);
    KEL_MARKED_MEMBER(double, lineExtension, setLineExtension, "LineExtension", 16);
    /// This is the distance between stacked dimension lines, and the step in which they snap.
    KEL_MARKED_MEMBER(double, lineSnapOffset, setLineSnapOffset, "LineSnapOffset", 36);
    // This replaces the stroke width in witnessPathStyle(); the rest of the stroke follows the
    // dimension line.
    KEL_MARKED_MEMBER(double, witnessWeight, setWitnessWeight, "WitnessWeight", 1);
    KEL_MARKED_MEMBER(double, witnessGap, setWitnessGap, "WitnessGap", 4.5);
    KEL_MARKED_MEMBER(double, witnessExtension, setWitnessExtension, "WitnessExtension", 9);
    KEL_MARKED_MEMBER(bool, diameterLeaderSpansCircle, setDiameterLeaderSpansCircle, "DiameterLeaderSpansCircle", true);
    KEL_MARKED_MEMBER(double, diameterLeaderLength, setDiameterLeaderLength, "DiameterLeaderLength", 18);
    // Here too the key differs from the member's name and has to stay as it is.
    KEL_MARKED_MEMBER(bool, chainJISTerminated, setChainJISTerminated, "DatumJISTerminated", false);

    // The upper and the lower group mirror each other and have the same defaults, so a change to
    // one usually calls for the same change to the other.
    KEL_MARKED_MEMBER(bool, upperUnitsSmallFractions, setUpperUnitsSmallFractions, "UpperUnitsSmallFractions", true);
    KEL_MARKED_MEMBER(bool, upperUnitsAppendLabels, setUpperUnitsAppendLabels, "UpperUnitsAppendLabels", true);
    KEL_MARKED_MEMBER(bool, upperUnitsAppendTolerance, setUpperUnitsAppendTolerance, "UpperUnitsAppendTol", false);
    // The tolerance is kept as text, so 0.50 and 0.5 remain different values. Code that calculates
    // with it has to parse it first.
    KEL_MARKED_MEMBER(std::string, upperUnitsToleranceValue, setUpperUnitsToleranceValue, "UpperUnitsTolVal", "0.125");
    KEL_MARKED_MEMBER(bool, upperUnitsToleranceSuperscript, setUpperUnitsToleranceSuperscript, "UpperUnitsTolSuper",
                      false);
    KEL_MARKED_MEMBER(bool, upperUnitsAddReferenceParens, setUpperUnitsAddReferenceParens, "UpperUnitsAddRefParens",
                      false);

    // This is a separate switch: the members of the lower value have their own keys and defaults
    // whether it is on or off.
    KEL_MARKED_MEMBER(bool, dualUnits, setDualUnits, "DualUnits", false);
    // The mark is spelled out because it points to a map for the nested style, not to a single
    // flag.
    KEL_NESTED(UnitsStyle, lowerUnits, "LowerUnitsStyle", plugin::mark(&Mask::lowerUnits));
    // KEL_NESTED is given no setter name, unlike the marked members, so the setter is written by
    // hand.
    void setLowerUnits(const UnitsStyle* style) { lowerUnits_.set(style); }
    KEL_MARKED_MEMBER(bool, lowerUnitsSmallFractions, setLowerUnitsSmallFractions, "LowerUnitsSmallFractions", true);
    KEL_MARKED_MEMBER(bool, lowerUnitsAppendLabels, setLowerUnitsAppendLabels, "LowerUnitsAppendLabels", true);
    KEL_MARKED_MEMBER(bool, lowerUnitsAppendTolerance, setLowerUnitsAppendTolerance, "LowerUnitsAppendTol", false);
    // The key is shorter than its upper counterpart, UpperUnitsTolVal. The table of renamed
    // members in DimensionStyle.cpp uses the same spelling, and the two must stay equal.
    KEL_MARKED_MEMBER(std::string, lowerUnitsToleranceValue, setLowerUnitsToleranceValue, "LowerUnitsTol", "0.125");
    KEL_MARKED_MEMBER(bool, lowerUnitsToleranceSuperscript, setLowerUnitsToleranceSuperscript, "LowerUnitsTolSuper",
                      false);
    KEL_MARKED_MEMBER(bool, lowerUnitsAddReferenceParens, setLowerUnitsAddReferenceParens, "LowerUnitsAddRefParens",
                      false);

    /// Witness lines are those between the art and the dimension line.
    AIPathStyle witnessPathStyle() const;

    // These return the identifier of the value's popup entry, or an empty text for an unknown value.
    static std::string entryKeyForFormat(Format);
    static std::string entryKeyForTermDir(TerminatorDirection);
    static std::string entryKeyForDiamLabelPos(DiameterLabelPosition);
};

}  // namespace kel::dv
