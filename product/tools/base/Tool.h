#pragma once

#include "framework/plugin/BaseTool.h"
#include "framework/plugin/keyboard/KeyMonitors.h"
#include "framework/ui/Owned.h"
#include "product/settings/Preference.h"
#include "product/tools/base/DocumentEdit.h"
#include "product/tools/base/DrawRequest.h"
#include "product/tools/base/Outcome.h"
#include "product/tools/base/ToolCursors.h"
#include "product/tools/base/ToolPlace.h"
#include "product/tools/base/ToolTraits.h"

#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

namespace kel::dv {

class FormDialog;

/// What all tools of the product share: the clicks that they refuse, their cursors and keys, and the way from a
/// `DrawRequest` to a committed `DocumentEdit`. Concrete tools derive from `ClickDragTool` or `MarkupTool`, and
/// override `draw`. Their options are rows of `KEL_PREFERENCE`; tools that use the same key share the value.
class Tool : public plugin::BaseTool {
public:
    // The mouse handlers return these codes besides those of `BaseTool`.
    static constexpr int notOnDimLayer = 1000001, clicksCoincide = 1000002;

    Tool(const ToolPlace&, const ToolTraits&);
    ~Tool() override;

    /// The tool of exactly that class; null before start-up has made the tools, and after shut-down.
    static Tool* ofClass(const std::type_info&);
    bool sameAs(const plugin::BaseTool* other) const { return other == this; }

    const ToolTraits& traits() const { return traits_; }
    /// The document gets a dimension layer for the tool, and the tool may draw there.
    bool needsDimLayer() const { return use_ == ToolUse::markUp; }
    bool snapsToGrid() const { return use_ == ToolUse::draw; }

    /// Draws a preview or the final art. The tool tells the edit what it adds, changes and removes; it shows no alert
    /// and reads nothing of the mouse or the keyboard.
    virtual Outcome draw(const DrawRequest&, DocumentEdit&) { return nothingDrawn(); }

    int mouseDown() override;
    int mouseDrag() override;
    int mouseUp() override;
    int trackCursor() override;
    void resetCursorLocs() override;
    /// Shows the options dialog, if the tool has one.
    void editTool() override;
    using BaseTool::setWasDragged;

    // These are called when the host selects this tool, and when it selects another one.
    virtual void selected();
    virtual void deselected();
    // These draw over the document view, while the cursor moves without and with the button down.
    virtual void annotateTrack() {}
    virtual void annotateDrag();
    /// Draws a text in red beside the cursor. The offset is in view pixels.
    void annotateAtCursor(const std::string& text, double dx = 10, double dy = 0) const;

protected:
    /// The gesture so far, with the keys of the last mouse message. There has to be a click.
    DrawRequest gesture() const;
    /// Draws what lasts until the next mouse message, and announces its read-out. A refusal ends the gesture.
    void drawPreview(DrawRequest);
    /// Draws the final art and ends the gesture. Returns whether anything was drawn.
    bool drawFinal(const DrawRequest&);

    // These fill the dialogs that the traits name, when each is first needed. Fields store as soon as their edit ends,
    // all other rows at OK.
    virtual void addInputRows(FormDialog&) {}
    virtual void addOptionRows(FormDialog&) {}
    /// Shows the input dialog, and returns whether the user pressed OK. Cancel ends the gesture.
    bool askForInput();

    /// By default the arrows up and down act as the keys for the diameter.
    virtual void arrowPressed(plugin::VirtualKey);
    void showCursor(ToolCursors::Phase) const;
    void showNoCanDoCursor() const { cursors_->showNoCanDo(); }
    /// Announces where the cursor is.
    void announceCursor() const;

    /// The part of the preferences that holds the options of all tools.
    const std::unique_ptr<plugin::PersistentDictionary> section_;

private:
    /// Runs `draw`, commits or takes back, and tells the user of a refusal.
    Outcome perform(const DrawRequest&, DocumentEdit&);
    void announceReadout(const DrawRequest&, const DocumentEdit&, const Outcome&);
    void dropPreview();
    /// Shows that nothing can be drawn, and returns the code.
    int refused(int code) const;
    void deselectArt() const;
    bool onForeignDimLayer() const;

    const std::string name_;
    const ToolTraits traits_;
    const ToolUse use_;
    const std::shared_ptr<const ToolCursors> cursors_ = ToolCursors::share();
    plugin::KeyMonitors arrows_;
    plugin::Owned<FormDialog> inputDialog_, optionsDialog_;
    /// The hit tests of the clicks are kept until the next press.
    std::shared_ptr<KeptHits> keptHits_;
    /// What the last drag step has added.
    std::vector<AIArtHandle> preview_;
    /// This is the text of the last drag step's warning, or empty.
    std::string warning_;
};

/// Gives a tool's class its one object: `class LineTool : public Single<LineTool, ClickDragTool>`.
template <class Kind, class Base>
class Single : public Base {
public:
    static Kind* instance() { return static_cast<Kind*>(Tool::ofClass(typeid(Kind))); }

protected:
    template <class... Arguments>
    explicit Single(const Arguments&... arguments) : Base(arguments...) {}
};

}  // namespace kel::dv
