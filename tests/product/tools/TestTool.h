/*
 * Provides a tool that records what it is asked to draw, and the fixture that drives it. A test
 * makes the tool, which also chooses it in the host, sets the outcome it should return, and then
 * sends gestures through the host or calls the mouse methods directly. Afterwards it reads the
 * counters, the last request and the paths in the document.
 */
#pragma once

#include "framework/art/Draw.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "localisation/Localizer.h"
#include "product/tools/base/ClickDragTool.h"
#include "tests/product/ProductTest.h"

#include <functional>
#include <string>

namespace kel::dv {

/// Draws a line from its first click to the cursor, and tells what it was asked for.
class TestTool : public ClickDragTool {
public:
    TestTool(const std::string& name, const ToolTraits& traits) : ClickDragTool(place(name), traits) {}

    Outcome draw(const DrawRequest& request, DocumentEdit& edit) override {
        ++(request.preview ? previews : finals);
        last = request;
        // Added whatever the outcome is, so a test that sets a refusal can see whether the art is
        // taken away again.
        edit.add(plugin::draw::line(request.clicks.front().down, request.cursor, nullptr));
        // Runs once the request is stored and the line is added, so the callback can look at both.
        // An empty std::function would throw if it were called.
        if (meanwhile) meanwhile();
        return outcome;
    }
    bool takesValues() const override { return asks; }
    void showInputDialog() override { ++dialogs; }
    void increaseDiameter() override { ++diameter; }
    void decreaseDiameter() override { --diameter; }

    using Tool::drawFinal;
    using Tool::gesture;

    int previews = 0, finals = 0, dialogs = 0, diameter = 0;
    bool asks = false;
    DrawRequest last;
    Outcome outcome;
    /// In the middle of each drawing.
    std::function<void()> meanwhile;

private:
    /// A tool is chosen by its tip.
    static ToolPlace place(const std::string& name) {
        // For "Two" this registers the text "Two" under "TwoTipKey", the same name that make()
        // passes to chooseTool.
        plugin::Localizer::instance()->addString(name + "TipKey", plugin::english, name);
        return {kNoTool, kNoTool, name, 0, 0, 0};
    }
};

struct ToolTest : ProductTest {
    TestTool* make(const std::string& name, short clicks) {
        return make(name, ToolTraits{.clicks = clicks, .showsDragInfo = true});
    }
    TestTool* make(const std::string& name, const ToolTraits& traits) {
        TestTool* tool = nullptr;
        inMessage([&] { tool = plugin::BaseTool::make<TestTool>(name, traits); });
        host.chooseTool(name);
        return tool;
    }
    void dragFromTo(double x1, double y1, double x2, double y2, std::uint16_t keys = 0) {
        host.press(x1, y1, keys);
        host.drag(x2, y2, keys);
        host.release(keys);
    }
    /// A drag with a tool that the host has not chosen.
    void drawWith(Tool& tool, const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to) {
        inMessage([&] {
            // The cursor is set before each mouse call, so the press happens at one point and the
            // release at the other. No host event marks this as a drag, so it is done by hand.
            tool.setCursorLoc(from);
            tool.mouseDown();
            tool.setWasDragged(true);
            tool.setCursorLoc(to);
            tool.mouseUp();
        });
    }
    // Opens no message of its own, and neither does selectedPaths(), so tests call both within
    // inMessage; paths() opens one itself.
    static plugin::CurrentDocument& document() { return *plugin::currentDocument(); }
    std::size_t paths() {
        std::size_t count = 0;
        inMessage([&] { count = document().artOfType(kPathArt).size(); });
        return count;
    }
    static plugin::ArtList selectedPaths() {
        const AIMatchingArtSpec selected{kPathArt, kArtSelected, kArtSelected};
        return document().matchingArt(&selected, 1);
    }
};

}  // namespace kel::dv
