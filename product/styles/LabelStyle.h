#pragma once

#include "product/styles/MarkupStyle.h"

namespace kel::dv {

class LabelStyleMap : public MarkupStyleMap {
public:
    bool format = false, leaderType = false, leaderLength = false, borderShape = false, borderShapeStretched = false,
         borderShapeFilled = false, borderShapeFillColor = false, borderSpacing = false, geoShowX = false,
         geoShowY = false, geoShowW = false, geoShowH = false, geoShowP = false, geoShowA = false,
         sectionLineDoubleThick = false, sectionLinePrimed = false;
};

class LabelStyle : public MarkupStyle {
public:
    using Mask = LabelStyleMap;

    /// What the text shows.
    enum class Format : int { letters = 1, numbers, geometry, custom };
    enum class Leader : int { shoulder = 1, curved, broken, straight, wave, none };
    enum class Border : int {
        none = 1,
        rectangle,
        circle,
        triangle,
        datumTarget,
        roundedRectangle,
        hexagon,
        flag,
        diamond
    };

    LabelStyle(Ref<json::Node> node, bool rot13Names) : MarkupStyle(std::move(node), rot13Names) {}
    LabelStyle(const std::string& version, bool rot13Names) : MarkupStyle(version, rot13Names) {}
    LabelStyle(const LabelStyle& other) : LabelStyle(other.versionString(), other.rot13Names()) { copyMembers(other); }
    /// The key is used as given, never rotated. Returns null when the parent is not a JSON object.
    static std::unique_ptr<LabelStyle> getOrCreate(json::Node* parent, const std::string& key,
                                                   const std::string& version, bool rot13Names);

    KEL_MARKED_MEMBER(Format, format, setFormat, "Format", Format::numbers);
    KEL_MARKED_MEMBER(Leader, leaderType, setLeaderType, "LeaderType", Leader::curved);
    KEL_MARKED_MEMBER(double, leaderLength, setLeaderLength, "LeaderLength", 18);
    KEL_MARKED_MEMBER(Border, borderShape, setBorderShape, "BorderShape", Border::circle);
    KEL_MARKED_MEMBER(bool, borderShapeStretched, setBorderShapeStretched, "BorderShapeStretched", false);
    KEL_MARKED_MEMBER(bool, borderShapeFilled, setBorderShapeFilled, "BorderShapeFilled", false);
    /// The colour is kept while the shape is not filled.
    KEL_MARKED_MEMBER(ArtColor, borderShapeFillColor, setBorderShapeFillColor, "BorderShapeFillColor",
                      ArtColor::none());
    KEL_MARKED_MEMBER(double, borderSpacing, setBorderSpacing, "BorderSpacing", 10);

    // These say which measurements a geometry label shows.
    KEL_MARKED_MEMBER(bool, geoShowX, setGeoShowX, "GeoShowX", true);
    KEL_MARKED_MEMBER(bool, geoShowY, setGeoShowY, "GeoShowY", true);
    KEL_MARKED_MEMBER(bool, geoShowW, setGeoShowW, "GeoShowW", true);
    KEL_MARKED_MEMBER(bool, geoShowH, setGeoShowH, "GeoShowH", true);
    /// P is the perimeter, or the length of an open path.
    KEL_MARKED_MEMBER(bool, geoShowP, setGeoShowP, "GeoShowP", true);
    KEL_MARKED_MEMBER(bool, geoShowA, setGeoShowA, "GeoShowA", true);

    KEL_MARKED_MEMBER(bool, sectionLineDoubleThick, setSectionLineDoubleThick, "SectionLineDoubleThick", true);
    KEL_MARKED_MEMBER(bool, sectionLinePrimed, setSectionLinePrimed, "SectionLinePrimed", true);

    AIPathStyle borderShapePathStyle() const;

    /// The identifier of a popup entry; empty for other values.
    static std::string entryKeyForFormat(Format);
};

}  // namespace kel::dv
