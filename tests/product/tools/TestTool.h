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
    TestTool(const std::string& name, short clicks) : ClickDragTool(place(name), clicks) { showDragInfo_ = true; }

    void drawPreview() override {
        ++previews;
        draw();
    }
    void drawFinal() override {
        ++finals;
        clicks = mouseDownLocs().size();
        draw();
    }
    void showInputDialog() override { ++dialogs; }

    using Tool::_clicksInSameDirection;
    using Tool::_clicksSameScale;
    using Tool::_drawPreviewRect;
    using Tool::allowCoincidentClicks_;
    using Tool::ClickDirection;
    using Tool::inputDialog_;

    int previews = 0, finals = 0, dialogs = 0;
    std::size_t clicks = 0;
    /// In the middle of each drawing.
    std::function<void()> meanwhile;

private:
    /// A tool is chosen by its tip.
    static ToolPlace place(const std::string& name) {
        plugin::Localizer::instance()->addString(name + "TipKey", plugin::english, name);
        return {kNoTool, kNoTool, name, 0, 0, 0};
    }
    void draw() {
        addNewArt(plugin::draw::line(mouseDownLocs().front(), cursorLoc(), nullptr));
        if (meanwhile) meanwhile();
    }
};

struct ToolTest : ProductTest {
    TestTool* make(const std::string& name, short clicks) {
        TestTool* tool = nullptr;
        inMessage([&] { tool = plugin::BaseTool::make<TestTool>(name, clicks); });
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
            tool.setCursorLoc(from);
            tool.mouseDown();
            tool.setWasDragged(true);
            tool.setCursorLoc(to);
            tool.mouseUp();
        });
    }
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
