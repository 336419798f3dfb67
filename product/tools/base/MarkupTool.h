#pragma once

#include "framework/art/documents/Layer.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/base/ClickDragTool.h"
#include "product/tools/base/RedrawKinds.h"
#include "product/tools/base/StyleKeys.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

/// Base of the tools that draw dimensions and labels. It steps attributes of the current style by single keys while the
/// user drags, and finishes what a tool has drawn: number, identifier, record, and links with the art that it measures.
///
/// A tool's `drawFinal` checks its clicks, draws into what `beginMarkup` gives it and ends with `endMarkup()`. Markup
/// that was begun and not ended, because the host or the tool failed in the middle, is removed.
class MarkupTool : public ClickDragTool {
public:
    explicit MarkupTool(const ToolPlace& place, short numClicks = 1) : ClickDragTool(place, numClicks) {}
    ~MarkupTool() override;

    /// Of the markup finished last by any tool.
    static AIArtHandle newestMarkupArtHandle() { return newestMarkupArt_; }
    static void clearNewestMarkupArt() { newestMarkupArt_ = nullptr; }

    /// New markup is linked with the art that it measures.
    bool linkMarkupAndSourceArt() const { return linkMarkupAndSourceArt_; }
    void setLinkMarkupAndSourceArt(bool link) { linkMarkupAndSourceArt_ = link; }
    /// Dimensions by line measure straight runs of segments.
    bool byLineDimsAcrossSegments() const { return byLineDimsAcrossSegments_; }
    void setByLineDimsAcrossSegments(bool across) { byLineDimsAcrossSegments_ = across; }
    bool showBadArtDirectionAnnotation() const { return badArtDirection_; }

    int mouseDrag() override;
    int mouseUp() override;
    void resetCursorLocs() override;
    void deselected() override;
    void annotateDrag() override;
    /// Without options of its own the tool shows the panel of its style.
    void editTool() override;
    void postDraw() override;
    void cleanupPostDraw() override;

protected:
    /// The empty group to draw a markup of that type into, on the layer for new markup. It has the current style. Null
    /// when no layer can be drawn on.
    MarkupArt* beginMarkup(MarkupData::Type type);
    /// Adds the record of the next click. What it hit is the art that the markup measures there.
    SourceArtData& addClick(const HitData& hit);
    void endMarkup() { markupDone_ = true; }

    /// Null when there is none that can be drawn on. For the tool's own use `beginMarkup` is enough.
    std::unique_ptr<plugin::Layer> _newDimArtLayer() const;

    /// Whether the points lie on one line that a horizontal (`useX`) or vertical dimension cannot measure. Then the
    /// user is warned beside the cursor.
    bool _checkSetBadArtDirection(bool useX, const std::vector<ArtboardPoint>& points);
    void setBadArtDirection(bool bad) { badArtDirection_ = bad; }

    /// Enters a kind of markup that this tool draws again from its records.
    void redraws(MarkupData::Type type, RedrawClicks clicks) { redrawKinds::add(type, {this, clicks}); }

    // Set by the constructors of concrete tools.
    MarkupFamily kind_ = MarkupFamily::dimension;
    /// While dragging; `styleKeys_.leader = true`.
    StyleKeys styleKeys_{*this, kind_};
    /// Whether new markup takes the document's next letter or number.
    bool advancesNumbering_ = true;
    /// How many it takes; 1 again after each drawing.
    long long numberingStep_ = 1;
    /// Beside the cursor, while the bad direction flag is set.
    std::string badArtDirectionMessage_;

private:
    void advanceNumbering() const;
    void linkSourceArt();
    void linkSourceArt(std::size_t click);
    /// When the art is a piece of markup, that markup tells so.
    void markAsMeasured(const Art& art) const;

    void dropPreview();

    inline static AIArtHandle newestMarkupArt_ = nullptr;

    bool linkMarkupAndSourceArt_ = true, byLineDimsAcrossSegments_ = true, badArtDirection_ = false;
    std::unique_ptr<MarkupArt> newMarkupArt_;
    bool markupDone_ = false;
    /// What the last drag step drew.
    AIArtHandle preview_ = nullptr;
    /// By click; some null.
    std::vector<AIArtHandle> sourceArt_;
};

}  // namespace kel::dv
