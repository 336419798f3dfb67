/*
 * Checks that style and scale changes reach markup that is already drawn. The fixture draws two
 * lines of 144 points on two layers, and the tests dimension them by simulated drags. They then
 * push a style with a mask of marked attributes to the selection, or change a layer's scale and
 * ask for a redraw. Results are read back as texts, with their positions where these matter.
 * Document changes run inside edit(), while host commands such as undo run between such steps.
 */
#include "product/live/Restyle.h"
#include "product/units/Scale.h"
#include "tests/product/tools/DraftingTest.h"

namespace kel::dv {

struct RestyleTest : DraftingTest {
    /// Two lines of two inches. The second one lies on a layer of its own, which is current.
    RestyleTest() {
        prefs().setAIStylePanelUpdating(false);
        edit([this] {
            // The handle has to be taken before the new layer is inserted and made current.
            lower = document().currentLayer()->clone();
            first = plugin::draw::line({100, 100}, {244, 100}, nullptr);
            upper = document().insertLayer(kPlaceAboveAll, nullptr);
            second = plugin::draw::line({100, 400}, {244, 400}, upper->group());
            document().setCurrentLayer(upper.get());
        });
    }
    ~RestyleTest() override {
        // The handles are released inside a message, while the host is still there. Left to the
        // member destructors, they would go after this body, outside the message.
        inMessage([this] {
            first.reset();
            second.reset();
            lower.reset();
            upper.reset();
        });
    }

    // Each drag starts on a line and ends 50 below it at x = 200, which is where the text is then
    // expected.
    void dimensionBoth() {
        for (const double y : {100, 400}) clickAndDrag("Horizontal Dimension - by Line", {{150, y}, {200, y + 50}});
    }

    void pushFormat(DimensionStyle::Format format) {
        edit([&] {
            DimensionStyle style(currentDimensionStyle());
            style.setFormat(format);
            // This is not marked.
            style.setTextSlide(false);
            DimensionStyleMap marked;
            marked.format = true;
            updateSelectedDims(style, marked);
        });
    }

    // Stores a scale of 1 to the given number but redraws nothing. The caller has to update the
    // art afterwards. The layer must already have a record, since the result is dereferenced
    // unchecked.
    static void setScale(const plugin::Layer& layer, double reality) {
        LayerData& data = *DocumentData::instance()->dataForLayer(&layer);
        data.scale()->setFromValue(1);
        data.scale()->setToValue(reality);
        data.writeScale();
    }

    /// Each markup that is drawn takes an identifier.
    template <class Function>
    static long long redrawnBy(const Function& function) {
        const long long before = DocumentData::instance()->nextMarkupArtID();
        function();
        return DocumentData::instance()->nextMarkupArtID() - before;
    }

    void selectAll() {
        host.command("select all");
        host.wait(2);
    }

    std::unique_ptr<plugin::Layer> lower, upper;
    std::unique_ptr<Art> first, second;
};

TEST_F(RestyleTest, ChangesTheMarkedAttributesOfSelectedMarkupInOneStep) {
    dimensionBoth();
    pushFormat(DimensionStyle::Format::letters);
    // The dimension drawn last is still selected, so the first one keeps its measurement.
    EXPECT_EQ(texts(true), (Texts{"2.000\" 200 150", "A 200 450"}));
    pushFormat(DimensionStyle::Format::numbers);
    EXPECT_EQ(texts(), (Texts{"2.000\"", "1"})) << "it has stayed selected";
    host.command("undo");
    host.wait(2);
    EXPECT_EQ(texts(), (Texts{"2.000\"", "A"}));
    edit([this] { second->move({110, 400}, ArtboardPoint(100, 400), false); });
    EXPECT_EQ(texts(true).back(), "A 210 450") << "it still follows its art";
}

TEST_F(RestyleTest, TakesANumberForEachClickAndLeavesTheOtherFamily) {
    // The two tools are given three and two points to measure, with a last click that places the
    // text.
    clickAndDrag("Horizontal Chain Datum Dimension", {{100, 100}, {172, 100}, {244, 100}, {200, 150}});
    clickAndDrag("Horizontal Datum Dimension", {{100, 400}, {244, 400}, {200, 450}});
    clickAndDrag("Label", {{150, 400}, {50, 300}});
    selectAll();
    pushFormat(DimensionStyle::Format::numbers);
    EXPECT_EQ(texts(), (Texts{"1", "2", "3", "4", "1"}));
    edit([] {
        LabelStyle style(currentLabelStyle());
        style.setFormat(LabelStyle::Format::letters);
        LabelStyleMap marked;
        marked.format = true;
        updateSelectedLabels(style, marked);
    });
    EXPECT_EQ(texts(), (Texts{"1", "2", "3", "4", "A"}));
    pushFormat(DimensionStyle::Format::measurement);
    inMessage([] {
        // Four dimension texts are shown, but five numbers were taken, one for each of the 3 + 2
        // points, so the next one is 6. Going back to measurements returns none of them. The
        // letters of labels count from 0, and one has been used.
        EXPECT_EQ(DocumentData::instance()->dimNumericNext(), 6);
        EXPECT_EQ(DocumentData::instance()->labelAlphaNext(), 1);
    });
}

TEST_F(RestyleTest, NumbersAnewInTheOldOrder) {
    dimensionBoth();
    selectAll();
    const auto follow = [this](double x) {
        edit([&] { first->move({x, 100}, first->noStrokeBounds().topLeft(), false); });
    };
    double x = 100;
    // Numbers and letters have separate counters that go on where they stopped, so the third round
    // shows 3 and 4. Moving the first line after each round makes its dimension the latest one
    // drawn, yet it must still be numbered first.
    for (const auto& [format, shown] : {std::pair(DimensionStyle::Format::numbers, Texts{"1", "2"}),
                                        std::pair(DimensionStyle::Format::letters, Texts{"A", "B"}),
                                        std::pair(DimensionStyle::Format::numbers, Texts{"3", "4"})}) {
        pushFormat(format);
        EXPECT_EQ(texts(), shown);
        // The redraw gives it a later identifier.
        follow(x += 10);
    }
}

TEST_F(RestyleTest, CentresTheTextForAnotherDirectionOfTerminators) {
    // The first text stands on its line, and the second one beside the arrows.
    clickAndDrag("Horizontal Dimension - by Line", {{150, 100}, {200, 150}});
    clickAndDrag("Horizontal Dimension - by Line", {{150, 400}, {300, 450}});
    selectAll();
    edit([] {
        DimensionStyleMap marked;
        // The style handed over is the current one, and the mark alone decides what is applied.
        // Both texts move to the middle of their line, 100 + 144 / 2 = 172, from 200 and from 300.
        marked.terminatorDirection = true;
        updateSelectedDims(currentDimensionStyle(), marked);
    });
    EXPECT_EQ(texts(true), (Texts{"2.000\" 172 150", "2.000\" 172 450"}));
}

TEST_F(RestyleTest, RescalesWhatMeasuresTheLayer) {
    dimensionBoth();
    edit([this] {
        setScale(*lower, 10);
        setScale(*upper, 2);
        // No layer means that nothing is redrawn, one layer redraws its single dimension, and the
        // last call redraws both, including the one that is already up to date.
        EXPECT_EQ(redrawnBy([] { updateArtForLayer(nullptr); }), 0);
        EXPECT_EQ(redrawnBy([this] { updateArtForLayer(upper.get()); }), 1);
        EXPECT_EQ(redrawnBy(updateArtForAllLayers), 2);
    });
    EXPECT_EQ(texts(), (Texts{"20.000\"", "4.000\""}));
}

TEST_F(RestyleTest, RescalesMarkupThatIsLockedWithItsArt) {
    dimensionBoth();
    edit([this] { lower->setLocked(true); });
    edit([this] {
        setScale(*lower, 10);
        updateArtForAllLayers();
    });
    // The text is updated while the layer of the measured line is locked: 2 inches at 1 to 10 are
    // 20. The move afterwards shows that the link between line and dimension has survived.
    EXPECT_EQ(texts().front(), "20.000\"");
    edit([this] { lower->setLocked(false); });
    edit([this] { first->move({110, 100}, ArtboardPoint(100, 100), false); });
    EXPECT_EQ(texts(true).front(), "20.000\" 210 150");
}

TEST_F(RestyleTest, CatchesUpOnceALayerIsUnlockedEvenInAnotherSession) {
    dimensionBoth();
    const auto lock = [this](bool dimensions, bool locked) {
        edit([&] {
            DocumentData& data = *DocumentData::instance();
            (dimensions ? data.dimLayer() : data.currentLayerData()->layer())->setLocked(locked);
        });
    };
    const auto rescale = [this](double reality) {
        edit([&] {
            // The layer at index 2 holds the first line, whose text the checks below look at.
            setScale(*document().layerAtIndex(2), reality);
            updateArtForAllLayers();
        });
    };
    lock(false, true);
    rescale(3);
    lock(false, false);
    selectAll();
    EXPECT_EQ(texts().front(), "6.000\"") << "the current layer was locked";

    lock(true, true);
    rescale(5);
    selectAll();
    // With the dimension layer locked the text cannot be redrawn and still shows the scale of 3.
    EXPECT_EQ(texts().front(), "6.000\"");
    const std::string file = host.runFolder() + "/locked.svg";
    host.save(*host.document(), file);
    host.close(*host.document());
    // No rescale follows the reopening, so the overdue change must have been saved with the file.
    // It is applied once the layer is unlocked: 2 inches at 1 to 5 are 10.
    host.open(file);
    selectAll();
    lock(true, false);
    host.command("deselect");
    EXPECT_EQ(texts().front(), "10.000\"") << "the dimension layer was locked";
}

}  // namespace kel::dv
