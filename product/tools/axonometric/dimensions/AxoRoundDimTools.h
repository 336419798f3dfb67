#pragma once

#include "product/tools/axonometric/dimensions/AxoMarkupTool.h"
#include "product/tools/dimensions/round/RadialText.h"

namespace kel::dv {

/// The body of a cylinder covers half the rim of its end. A hit on it there goes over to the end.
HitData hitOnRim(const HitData&);
/// Tells whether the hit lies on a circle, flat or on a face, or on the far end of a cylinder.
bool onCircle(const HitData&);

/// Base of the tools that measure a circle that lies on a face, or under other art there.
class AxoCircleDimTool : public AxoMarkupTool {
public:
    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    AxoCircleDimTool(const ToolPlace&, RadialMeasure);

private:
    const RadialMeasure measure_;
};

/// With Option it draws the radius.
class AxoDiameterDimTool : public Single<AxoDiameterDimTool, AxoCircleDimTool> {
public:
    explicit AxoDiameterDimTool(const ToolPlace& place) : Single(place, RadialMeasure::diameter) {}
};

/// With Option it draws the diameter.
class AxoRadiusDimTool : public Single<AxoRadiusDimTool, AxoCircleDimTool> {
public:
    explicit AxoRadiusDimTool(const ToolPlace& place) : Single(place, RadialMeasure::radius) {}
};

/// Marks the centre of art, on its face.
class AxoCenterPointTool : public Single<AxoCenterPointTool, AxoMarkupTool> {
public:
    explicit AxoCenterPointTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

/// A centre line that Shift lays along an axis of the document's view.
class AxoCenterLineTool : public Single<AxoCenterLineTool, MarkupTool> {
public:
    explicit AxoCenterLineTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
