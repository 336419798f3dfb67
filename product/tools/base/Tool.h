#pragma once

#include "framework/plugin/BaseTool.h"
#include "product/tools/base/ToolCursors.h"
#include "product/tools/base/ToolPlace.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

/// What all tools of the product share: the clicks that they refuse, their cursors, and what becomes of the art that
/// they draw. Concrete tools derive from `ClickDragTool` or `MarkupTool`.
class Tool : public plugin::BaseTool {
public:
    // What the mouse handlers answer, besides the codes of `BaseTool`.
    static constexpr int notOnDimLayer = 1000001, clicksCoincide = 1000002;

    using HitData = plugin::HitData;

    explicit Tool(const ToolPlace& place);

    bool sameAs(const plugin::BaseTool* other) const { return other == this; }

    int mouseDown() override;
    int mouseDrag() override;
    int mouseUp() override;
    int trackCursor() override;
    void resetCursorLocs() override;

    // While a markup is redrawn, the clicks hit what they hit when it was drawn, whatever is asked for, and the cursor
    // hits nothing, but for kinds that need it.
    std::unique_ptr<HitData> mouseDownHitData(unsigned int index, HitData::HitRequest, double tolerance) const override;
    std::unique_ptr<HitData> cursorHitData(HitData::HitRequest, double tolerance) const override;

    // The host has chosen this tool, or another one.
    virtual void selected() {}
    virtual void deselected() {}
    // Over the document view, while the cursor moves without and with the button down.
    virtual void annotateTrack() {}
    virtual void annotateDrag() {}
    /// The read-out is shown beside the cursor while dragging.
    bool showDragInfo() const { return showDragInfo_; }
    /// In red, beside the cursor.
    void annotateAtCursor(const std::string& text) const;

    /// Shows what the drag would draw. All that it makes is taken back before the next step.
    virtual void drawPreview() {}
    virtual void drawFinal() {}
    /// Once after the final drawing: names and selects what was drawn.
    virtual void postDraw();
    /// After every drawing, preview or final: lets go of what it kept.
    virtual void cleanupPostDraw() { drawnArt_.clear(); }
    virtual void showInputDialog() {}

    /// Whether the user may type into the text of new markup at once. Not when it is only drawn again.
    virtual bool offersNewText() const { return true; }

    using BaseTool::setWasDragged;

    /// The tool draws markup: the document gets a dimension layer for it, and it may draw there.
    bool needsDimLayer() const { return needsDimLayer_; }
    void setNeedsDimLayer(bool needs) { needsDimLayer_ = needs; }
    /// The document's grid attracts the cursor.
    bool snapsToGrid() const { return snapsToGrid_; }
    void setSnapsToGrid(bool snaps) { snapsToGrid_ = snaps; }
    bool updatesCursor() const { return updatesCursor_; }
    void setUpdatesCursor(bool updates) { updatesCursor_ = updates; }
    bool deselectArtOnClick() const { return deselectArtOnClick_; }
    void setDeselectArtOnClick(bool deselect) { deselectArtOnClick_ = deselect; }
    /// New art stays unselected.
    bool preventArtSelection() const { return preventArtSelection_; }
    void setPreventArtSelection(bool prevent) { preventArtSelection_ = prevent; }

protected:
    using Art = plugin::Art;
    using ArtboardPoint = plugin::ArtboardPoint;

    enum class ClickDirection { horizontal = 1, vertical, inclined };

    /// Of the clicks and the cursor, in view pixels.
    static constexpr double hitTolerance = 2;

    // Art of this drawing: it is selected in the end, and the tracker shows its geometry. New art gets a name too. It
    // stays valid until `cleanupPostDraw`; null is passed over.
    Art* addNewArt(std::unique_ptr<Art> art) { return addArt(std::move(art), true); }
    Art* addChangedArt(std::unique_ptr<Art> art) { return addArt(std::move(art), false); }
    /// Of new art; empty: the title of the tool.
    void setNewArtName(std::string name) { newArtName_ = std::move(name); }

    /// What lies there in the whole document, but for the markup that is being redrawn.
    static HitData hitAt(const ArtboardPoint& point, HitData::HitRequest request);

    /// Whether the art under all clicks has one scale, which `scaler` receives.
    bool _clicksSameScale(bool missesAllowed, double& scaler) const;
    bool _clicksSameScale(bool missesAllowed) const;
    /// Whether no click goes back.
    bool _clicksInSameDirection(ClickDirection direction) const;
    /// Whether the art is, or lies in, markup that cannot be measured.
    bool _hitArtIsMarkupArt(const Art* art) const;
    bool _anyClickHitMarkupArt() const;

    /// Where new art goes: a group on top of the current layer, or the layer itself, as the user prefers. Null without
    /// a document.
    std::unique_ptr<Art> _newArtGroup() const;
    /// From the first click to the cursor, or about the first click. Shift makes it a square.
    std::unique_ptr<Art> _drawPreviewRect(bool fromCenter, bool rounded, double radius) const;

    /// "Artwork must be clicked", and the gesture starts over.
    void refuseWithoutArtwork();
    /// Any other reason, by the key of its text.
    void refuse(const char* textKey);

    void showCursor(ToolCursors::Phase phase) const;

    /// Measures beside the cursor while dragging.
    bool showDragInfo_ = false;
    /// For gestures that start where they started before.
    bool allowCoincidentClicks_ = false;

    struct DrawnArt {
        std::unique_ptr<Art> art;
        bool isNew;
    };
    const std::vector<DrawnArt>& drawnArt() const { return drawnArt_; }

private:
    /// The hit test of a click, kept until the next press: a drag asks for it at every step.
    struct ClickHit {
        ArtboardPoint click;
        HitData::HitRequest request;
        double tolerance;
        HitData hit;
    };

    Art* addArt(std::unique_ptr<Art> art, bool isNew);
    /// Shows that nothing can be drawn, and hands the code on.
    int refused(int code) const;
    void deselectArt() const;
    bool coincidingClick() const;
    bool onForeignDimLayer() const;

    std::shared_ptr<const ToolCursors> cursors_ = ToolCursors::share();
    bool needsDimLayer_ = false, snapsToGrid_ = true, deselectArtOnClick_ = true, preventArtSelection_ = false,
         updatesCursor_ = true;
    mutable std::vector<ClickHit> clickHits_;
    std::vector<DrawnArt> drawnArt_;
    std::string newArtName_;
};

/// Gives a tool's class its one object: `class LineTool : public Single<LineTool, ClickDragTool>`.
template <class Kind, class Base>
class Single : public Base {
public:
    /// Null before start-up has made the tools, and after shut-down.
    static Kind* instance() { return static_cast<Kind*>(instance_); }

protected:
    template <class... Arguments>
    explicit Single(Arguments&&... arguments) : Base(std::forward<Arguments>(arguments)...) {
        // Another tool may derive from this one.
        if (!instance_) instance_ = this;
    }
    ~Single() override {
        if (instance_ == this) instance_ = nullptr;
    }

private:
    /// Becomes a `Kind` only after this constructor.
    inline static Single* instance_ = nullptr;
};

}  // namespace kel::dv
