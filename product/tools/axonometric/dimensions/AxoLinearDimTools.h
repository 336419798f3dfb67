#pragma once

#include "product/tools/axonometric/dimensions/AxoMarkupTool.h"
#include "product/tools/dimensions/linear/RowDimTool.h"

namespace kel::dv {

/// Base of the six tools that measure any number of clicks on one face; see `RowDimTool`.
class AxoRowDimTool : public AxoMarkupTool {
public:
    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    AxoRowDimTool(const ToolPlace&, RowForm, DimensionType);

private:
    Outcome drawRow(const DrawRequest&, DocumentEdit&) const;
    /// The points are those of the hits, as they lie when the face is flat.
    Outcome drawOnFace(const FacePlane&, std::vector<HitData> hits, std::vector<ArtboardPoint> flatPoints,
                       const DrawRequest&, DocumentEdit&) const;

    const RowForm form_;
    const DimensionType type_;
};

/// Base of the two tools that hand the ends of a clicked segment to the tool by points.
class AxoByLineDimTool : public AxoMarkupTool {
public:
    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    AxoByLineDimTool(const ToolPlace&, DimensionType);

private:
    const DimensionType type_;
};

// These measure along a level axis of the face.

class AxoHorizDimTool : public Single<AxoHorizDimTool, AxoByLineDimTool> {
public:
    explicit AxoHorizDimTool(const ToolPlace& place) : Single(place, DimensionType::horizontal) {}
};

class AxoHorizDimByPointsTool : public Single<AxoHorizDimByPointsTool, AxoRowDimTool> {
public:
    explicit AxoHorizDimByPointsTool(const ToolPlace& place)
        : Single(place, RowForm::byPoints, DimensionType::horizontal) {}
};

class AxoHorizDatumDimTool : public Single<AxoHorizDatumDimTool, AxoRowDimTool> {
public:
    explicit AxoHorizDatumDimTool(const ToolPlace& place) : Single(place, RowForm::datum, DimensionType::horizontal) {}
};

class AxoHorizChainDimTool : public Single<AxoHorizChainDimTool, AxoRowDimTool> {
public:
    explicit AxoHorizChainDimTool(const ToolPlace& place) : Single(place, RowForm::chain, DimensionType::horizontal) {}
};

// These measure up the face.

class AxoVertDimTool : public Single<AxoVertDimTool, AxoByLineDimTool> {
public:
    explicit AxoVertDimTool(const ToolPlace& place) : Single(place, DimensionType::vertical) {}
};

class AxoVertDimByPointsTool : public Single<AxoVertDimByPointsTool, AxoRowDimTool> {
public:
    explicit AxoVertDimByPointsTool(const ToolPlace& place)
        : Single(place, RowForm::byPoints, DimensionType::vertical) {}
};

class AxoVertDatumDimTool : public Single<AxoVertDatumDimTool, AxoRowDimTool> {
public:
    explicit AxoVertDatumDimTool(const ToolPlace& place) : Single(place, RowForm::datum, DimensionType::vertical) {}
};

class AxoVertChainDimTool : public Single<AxoVertChainDimTool, AxoRowDimTool> {
public:
    explicit AxoVertChainDimTool(const ToolPlace& place) : Single(place, RowForm::chain, DimensionType::vertical) {}
};

}  // namespace kel::dv
