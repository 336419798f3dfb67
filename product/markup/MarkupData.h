#pragma once

#include "framework/persistence/records/Shared.h"
#include "product/styles/DimensionStyle.h"
#include "product/styles/LabelStyle.h"

namespace kel::dv {

/// What makes a group of art a dimension or a label: its kind, its state when it was drawn, and both styles, of which
/// the kind decides. Kept in the document with rotated names.
class MarkupData : public plugin::Record {
public:
    /// The codes are multiples of ten, in one range each for flat dimensions, axonometric dimensions and labels. They
    /// are stored in documents, so a new kind takes the next free one of its range. Other values count as dimensions.
    enum Type : int {
        None = 0,
        AngleDim = 10,
        BezLenDim = 20,
        BezCurveRadius = 30,
        BezCurveTangent = 40,
        CenterLine = 50,
        CenterPoint = 60,
        DiameterDim = 70,
        FilletRadiusDim = 80,
        HorizChainDim = 90,
        HorizDatumDim = 100,
        HorizDim = 110,
        HorizDimByPoints = 120,
        RadiusDim = 130,
        UnconstChainDim = 140,
        UnconstDatumDim = 150,
        UnconstDim = 160,
        UnconstDimByPoints = 170,
        VertChainDim = 180,
        VertDatumDim = 190,
        VertDim = 200,
        VertDimByPoints = 210,
        AxoCenterLine = 510,
        AxoCenterPoint = 520,
        AxoDiameterDim = 530,
        AxoHorizChainDim = 540,
        AxoHorizDatumDim = 550,
        AxoHorizDim = 560,
        AxoHorizDimByPoints = 570,
        AxoRadiusDim = 580,
        AxoVertChainDim = 590,
        AxoVertDatumDim = 600,
        AxoVertDim = 610,
        AxoVertDimByPoints = 620,
        Bubble = 1010,
        DatumFeature = 1020,
        DatumFlag = 1030,
        DatumTarget = 1040,
        Label = 1050,
        MultiLeaderLabel = 1060,
        SectionLine = 1070,
        EndOfLabels,        ///< The codes of labels stand before this one.
        ChildPiece = 10010  ///< A group inside a markup group.
    };

    explicit MarkupData(Ref<json::Node> node);
    MarkupData(const std::string& version, const std::string& dimStyleVersion, const std::string& labelStyleVersion);
    MarkupData(const MarkupData& other);
    ~MarkupData() override;

    static constexpr bool isLabel(Type type) { return type >= Bubble && type < EndOfLabels && type % 10 == 0; }
    bool isLabelType() const { return isLabel(markupType()); }
    bool isDimensionType() const;

    /// The markup is redrawn when the art that it measures changes.
    KEL_MEMBER(bool, live, setLive, "Live", false);
    /// Tools may measure it like other art.
    KEL_MEMBER(bool, canBeMarkedUp, setCanBeMarkedUp, "CanBeMarkedUp", false);
    /// Other markup measures it.
    KEL_MEMBER(bool, mightBeOrHaveSourceArt, setMightBeOrHaveSourceArt, "MightBeSourceArt", false);
    KEL_MEMBER(Type, markupType, setMarkupType, "Type", None);
    /// The identifier within the document; -1 without one.
    KEL_MEMBER(long long, idNum, setIDNum, "IDNum", -1);

    // The area and the box that the group had when it was last drawn.
    KEL_MEMBER(double, originalArea, setOriginalArea, "Area", 0);
    KEL_MEMBER(plugin::ArtboardRect, originalBounds, setOriginalBounds, "Bounds");

    // What was chosen while the kinds of these names were drawn.
    KEL_MEMBER(bool, angleDimFlipSides, setAngleDimFlipSides, "AngleDimFlipSides", false);
    KEL_MEMBER(bool, angleDimHideWitnessLines, setAngleDimHideWitnessLines, "AngleDimHideWitness", false);
    KEL_MEMBER(bool, bezLenDimUseLongerSide, setBezLenDimUseLongerSide, "ArcLenDimUseLongerSide", false);
    KEL_MEMBER(bool, diamRadDimsFlipHeadSide, setDiamRadDimsFlipHeadSide, "DiamRadDimsFlipHeadSide", false);
    KEL_MEMBER(bool, bezTanDimShowCenterLineAndTan, setBezTanDimShowCenterLineAndTan, "BezTanDimShowCenterLineAndTan",
               false);
    KEL_MEMBER(bool, bezTanDimShowCenterLineOnly, setBezTanDimShowCenterLineOnly, "BezTanDimShowCenterLineOnly", false);
    KEL_MEMBER(bool, bezTanDimFlipCenterLineSide, setBezTanDimFlipCenterLineSide, "BezTanDimFlipCenterLineSide", false);
    KEL_MEMBER(bool, centerPtDimCrosshairsOnly, setCenterPtDimCrosshairsOnly, "CenterPtDimCrosshairsOnly", false);
    KEL_MEMBER(bool, labelsFlipHeadSide, setLabelsFlipHeadSide, "LabelsFlipHeadSide", false);
    KEL_MEMBER(bool, labelsInvertLeader, setLabelsInvertLeader, "LabelsInvertLeader", false);
    KEL_MEMBER(bool, sectionLineFlipSide, setSectionLineFlipSide, "SectionLineFlipSide", false);
    KEL_MEMBER(bool, bezCurveRadiusArcHidden, setBezCurveRadiusArcHidden, "BezCurveRadiusArcHidden", false);
    /// A dimension by line measures across the segments of the path that was clicked.
    KEL_MEMBER(bool, byLineDimSpansSegments, setByLineDimSpansSegments, "ByLineDimSpansSegs", false);
    /// How closely the scallops of a revision bubble follow one another, from 1 to 3.
    KEL_MEMBER(long long, bubbleTightness, setBubbleTightness, "BubbleTightness", 2);

    // All markup that looks alike shares these. Each lives until the record is given another.
    const DimensionStyle* dimensionStyle() const { return dimensionStyle_.get(); }
    const LabelStyle* labelStyle() const { return labelStyle_.get(); }
    // These copy what they are given; null changes nothing.
    void setDimensionStyle(const DimensionStyle* style) { dimensionStyle_.set(style); }
    void setLabelStyle(const LabelStyle* style) { labelStyle_.set(style); }
    void changeDimensionStyle(const plugin::SharedChange<DimensionStyle>& change) { dimensionStyle_.change(change); }
    void changeLabelStyle(const plugin::SharedChange<LabelStyle>& change) { labelStyle_.change(change); }

private:
    plugin::Shared<DimensionStyle> dimensionStyle_{*this, plugin::memberName<"DimStyle">};
    plugin::Shared<LabelStyle> labelStyle_{*this, plugin::memberName<"LabelStyle">};
};

}  // namespace kel::dv
