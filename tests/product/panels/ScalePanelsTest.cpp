/*
 * Checks how scales act on layers and their art, and how the scale and shortcuts panels take over
 * settings. The layer tests build small trees of sublayers in the current document, then resize
 * art or read back the scale that a layer answers with. The last test hands records to the panels,
 * with and without a map of marked members.
 */
#include "framework/art/Draw.h"
#include "framework/art/documents/Illustrator.h"
#include "product/markup/DocumentData.h"
#include "product/panels/scale/DovscalePanel.h"
#include "product/panels/scale/Rescaling.h"
#include "product/panels/shortcuts/ZorirorevoraPanel.h"
#include "product/units/Scale.h"
#include "tests/product/ProductTest.h"

namespace kel::dv {

struct ScalePanelsTest : ProductTest {
    // Places the new layer on top inside the parent; the caller owns the returned object.
    static std::unique_ptr<plugin::Layer> addSublayer(const plugin::Layer& parent) {
        return plugin::currentDocument()->insertLayer(kPlaceInsideOnTop, &parent);
    }
};

IN_HOST(ScalePanelsTest, ResizeTheArtOfSublayers) {
    const auto layer = plugin::currentDocument()->firstLayer(), open = addSublayer(*layer),
               locked = addSublayer(*layer);
    const auto moved = plugin::draw::line({100, 100}, {200, 100}, open->group());
    const auto kept = plugin::draw::line({0, 0}, {10, 0}, locked->group());
    locked->setLocked(true);

    ArtToResize art;
    art.add(*layer, ArtToResize::Reach::unlockedAndVisible);
    // The middle of the line, (150, 100), goes to (300, 400) and its length doubles from 100 to
    // 200, so it then runs from x 200 to x 400 at y 400.
    art.resize(2, {300, 400});
    ASSERT_TRUE(rescale(DocumentData::instance()->drawingLayers(), *Scale::FromString("2:1", false), art));
    EXPECT_TRUE(moved->noStrokeBounds().equalWithinTol(plugin::ArtboardRect::XYWidthHeight(200, 400, 200, 0), 1e-9));
    // A locked sublayer lies outside the reach asked for above, so its line is not resized.
    EXPECT_EQ(kept->width(), 10);
    EXPECT_EQ(scaleOfLayer(moved.get()), 2);
}

IN_HOST(ScalePanelsTest, OldScalesHoldForAWholeTreeOfLayers) {
    const auto layer = plugin::currentDocument()->firstLayer(), dimensions = addSublayer(*layer);
    const auto inner = addSublayer(*addSublayer(*layer));
    dimensions->setName("Dimension Layer");
    // Set on the innermost layer, the scale is then read from the top layer as well, two levels
    // up.
    LayerData(inner.get()).setDV3Scale(24, 100, "1:100");

    const auto textOf = [](const plugin::Layer& one) {
        int type = 0;
        double factor = 0;
        std::string text;
        EXPECT_TRUE(LayerData(&one).getDV3Scale(type, factor, text));
        return text;
    };
    EXPECT_EQ(textOf(*layer), "1:100");
    EXPECT_EQ(inner->group()->dictionary()->getIntEntry("DV3_ScaleID"), 24);
    // A layer of this name answers 1:1 despite the scale of its tree, but does not pass that on: a
    // sublayer inside it reads 1:100 again.
    EXPECT_EQ(textOf(*dimensions), "1:1");
    EXPECT_EQ(textOf(*addSublayer(*dimensions)), "1:100");
}

IN_HOST(ScalePanelsTest, TakeOnlyMarkedSettings) {
    ZorirorevoraSettings options("8.0.0");
    options.setAutoDimensionHorizontal(false);
    options.setAutoDimensionBounds(false);
    ZorirorevoraSettingsMap markedOptions;
    markedOptions.autoDimensionBounds = true;
    panels().shortcuts->updateFromSettings(&options, &markedOptions, true, true);
    EXPECT_TRUE(userSettings().shortcuts->autoDimensionHorizontal());
    EXPECT_FALSE(userSettings().shortcuts->autoDimensionBounds());

    DovscaleSettings scales("8.0.0");
    scales.setScaleType(DovscaleSettings::ScaleType::ofLayers);
    scales.setCalcActualWidth(5);
    DovscaleSettings::Scales custom;
    custom.push_back(Scale::FromString("1:7", false));
    scales.setCustomScales(custom);
    DovscaleSettingsMap markedScales;
    markedScales.scaleType = true;
    panels().scale->updateFromSettings(&scales, &markedScales, true, true);
    EXPECT_EQ(userSettings().scale->calcActualWidth(), 0);
    // Without a map the width of 5 comes over, but the 1:7 of the record does not join the custom
    // scales.
    panels().scale->updateFromSettings(&scales, nullptr, true, true);
    EXPECT_EQ(userSettings().scale->calcActualWidth(), 5);
    EXPECT_TRUE(userSettings().scale->customScales().empty());
    EXPECT_TRUE(DocumentData::instance()->docBasedScale());
}

}  // namespace kel::dv
