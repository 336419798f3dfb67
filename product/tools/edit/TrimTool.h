#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// Takes the piece between two crossings out of an open path: where it is clicked, or wherever a dragged line, the
/// fence, crosses one. It sees no dimensions and labels.
class TrimTool : public Single<TrimTool, ClickDragTool> {
public:
    explicit TrimTool(const ToolPlace& place)
        : Single(place, ToolTraits{.aim = Aim::beneathMarkup, .optionsDialog = {220, 56}}) {}

    /// If this is off, the piece is kept and only gets anchors at its ends.
    KEL_PREFERENCE(bool, deletesPaths, setDeletesPaths, "Trim_DeletesPaths", true);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addOptionRows(FormDialog&) override;

private:
    Outcome trim(const HitData&, DocumentEdit&) const;
};

}  // namespace kel::dv
