#pragma once

#include "foundation/containers/Vector.h"
#include "framework/art/HitData.h"
#include "framework/host/Registered.h"
#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/ArtboardPoint.h"
#include "platform/interface/Messages.h"

#include <memory>
#include <string>

namespace kel::plugin {

/// One tool of the host's palette. It knows the clicks of the running gesture, and refuses to work on a locked or
/// hidden layer.
class BaseTool : public Registered<BaseTool> {
public:
    // The result codes of the mouse handlers.
    static constexpr int handled = 0, layerLocked = 1000, layerHidden = 1001;

    /// `group` and `toolset` are the numbers of the tools whose group and toolset to join; `kNoTool` starts a new one.
    BaseTool(short group, short toolset, const std::string& title, const std::string& tip, short lightIconID,
             short overIconID, short darkIconID);
    virtual ~BaseTool() = default;

    /// Returns null for a tool that is not this plug-in's.
    static BaseTool* withHandle(AIToolHandle);

    AIToolHandle toolHandle() const { return handle_; }
    /// Returns `kNoTool` when the host does not know the tool.
    short number() const;
    std::string name() const;
    std::string title() const;
    void setTitle(const std::string& title) const { host::tool()->setTitle(handle_, title.c_str()); }
    std::string tip() const;
    void setTip(const std::string& tip) const { host::tool()->setTip(handle_, tip.c_str()); }
    AIToolOptions options() const;
    Error setOptions(AIToolOptions options) const { return host::tool()->setOptions(handle_, options); }
    short lightIconID() const { return lightIconID_; }
    short overIconID() const { return overIconID_; }
    short darkIconID() const { return darkIconID_; }

    virtual int mouseDown();
    virtual int mouseDrag();
    virtual int mouseUp();
    virtual int trackCursor();
    virtual void increaseDiameter() {}
    virtual void decreaseDiameter() {}
    virtual void editTool() {}

    const ArtboardPoint& cursorLoc() const { return cursorLoc_; }
    void setCursorLoc(const ArtboardPoint& location) { cursorLoc_ = location; }
    /// Where the mouse went down and up in this gesture, in order.
    utils::Vector<ArtboardPoint>& mouseDownLocs() { return mouseDownLocs_; }
    utils::Vector<ArtboardPoint>& mouseUpLocs() { return mouseUpLocs_; }
    const utils::Vector<ArtboardPoint>& mouseDownLocs() const { return mouseDownLocs_; }
    const utils::Vector<ArtboardPoint>& mouseUpLocs() const { return mouseUpLocs_; }

    // These hit-test the whole document at a click or at the cursor, with tolerances in view pixels. They return null
    // when there is no click of that index.
    virtual std::unique_ptr<HitData> mouseDownHitData(unsigned int index, HitData::HitRequest, double tolerance) const;
    virtual std::unique_ptr<HitData> mouseUpHitData(unsigned int index, HitData::HitRequest, double tolerance) const;
    virtual std::unique_ptr<HitData> cursorHitData(HitData::HitRequest, double tolerance) const;

    /// Forgets the clicks.
    virtual void resetCursorLocs();
    /// Tells whether the mouse has been dragged since it last went down.
    bool wasDragged() const { return wasDragged_; }

    // These tell which keys were held at the last tool message.
    bool shiftKeyDown() const { return keyDown(modifier::shift); }
    bool commandKeyDown() const { return keyDown(modifier::command); }
    bool optionKeyDown() const { return keyDown(modifier::option); }
    bool controlKeyDown() const { return keyDown(modifier::control); }

protected:
    void setWasDragged(bool dragged) { wasDragged_ = dragged; }

private:
    int checkLayer() const;
    bool keyDown(std::uint16_t modifier) const;

    AIToolHandle handle_ = nullptr;
    short lightIconID_, overIconID_, darkIconID_;
    ArtboardPoint cursorLoc_;
    utils::Vector<ArtboardPoint> mouseDownLocs_, mouseUpLocs_;
    bool wasDragged_ = false;
};

}  // namespace kel::plugin
