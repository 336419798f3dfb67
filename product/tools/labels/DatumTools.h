#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

// The symbols of geometric tolerancing.

/// A text in a box, whose leader stands on the feature with a triangle.
class DatumFeatureTool : public Single<DatumFeatureTool, MarkupTool> {
public:
    explicit DatumFeatureTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

/// A divided circle with one text above the bar and one below.
class DatumTargetTool : public Single<DatumTargetTool, MarkupTool> {
public:
    explicit DatumTargetTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

/// A box that stands on its leader like a flag.
class DatumFlagTool : public Single<DatumFlagTool, MarkupTool> {
public:
    explicit DatumFlagTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
