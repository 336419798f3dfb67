#pragma once

#include "framework/text/TextArt.h"
#include "framework/text/TextRange.h"
#include "product/markup/DocumentData.h"
#include "product/settings/CurrentStyles.h"
#include "tests/product/tools/TestTool.h"

#include <algorithm>
#include <string>
#include <vector>

namespace kel::dv {

/// For what panels ask of a drawing, without the panels.
struct DraftingTest : ToolTest {
    using Texts = std::vector<std::string>;

    /// An edit with a clock second of its own, since the plug-in passes over what comes right after its own changes.
    void edit(const std::function<void()>& change) {
        inMessage(change);
        host.wait(2);
    }

    /// Clicks all points but the last two, then drags from the one to the other.
    void clickAndDrag(const std::string& tool, const std::vector<ArtboardPoint>& points) {
        host.chooseTool(tool);
        for (auto point = points.begin(); point + 2 < points.end(); ++point) host.click(point->x, point->y);
        const ArtboardPoint &from = points[points.size() - 2], &to = points.back();
        dragFromTo(from.x, from.y, to.x, to.y);
        host.chooseTool("Selection");
        host.wait(2);
    }

    /// In the order of drawing, each with the place of its middle if that is asked for.
    Texts texts(bool withPlaces = false) {
        Texts all;
        inMessage([&] {
            for (const auto& art : document().artOfType(kTextFrameArt)) {
                const ArtboardPoint at = art->noStrokeBounds().midCenter();
                const auto whole = [](double value) { return " " + std::to_string(std::lround(value)); };
                all.push_back(art->text()->textRange()->contents("\n") + (withPlaces ? whole(at.x) + whole(at.y) : ""));
            }
        });
        std::ranges::reverse(all);
        return all;
    }
};

}  // namespace kel::dv
