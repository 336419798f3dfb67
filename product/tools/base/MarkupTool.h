#pragma once

#include "product/tools/base/ClickDragTool.h"
#include "product/tools/base/NewMarkup.h"
#include "product/tools/base/StyleKeys.h"

namespace kel::dv {

/// Base of the tools that draw dimensions and labels. Each draws one kind of markup, for the first time and at every
/// redraw, and lets single keys step the current style while the user drags.
///
/// A tool's `draw` checks its clicks, calls `beginMarkup`, adds the records of its clicks and draws the pieces.
class MarkupTool : public ClickDragTool {
public:
    /// The kind is a constant in the tool's file.
    MarkupTool(const ToolPlace&, const ToolTraits&, const KindOfMarkup&);
    ~MarkupTool() override;

    /// The tool that draws a type of markup; null when there is none.
    static MarkupTool* forType(MarkupData::Type);
    const KindOfMarkup& kind() const { return kind_; }

    int mouseDrag() override;
    int mouseUp() override;
    void resetCursorLocs() override;
    void deselected() override;
    void annotateDrag() override;
    /// Without options of its own the tool shows the panel of its style.
    void editTool() override;

protected:
    /// The new markup is of this tool's kind, and is named after the tool.
    NewMarkup& beginMarkup(const DrawRequest&, DocumentEdit&) const;

private:
    const KindOfMarkup& kind_;
    StyleKeys styleKeys_;
};

}  // namespace kel::dv
