/*
 * Checks the document, layer and view wrappers by changing a host document and reading the result
 * back through them. The IN_HOST tests start from a current document with a single layer, "Layer
 * 1", and add what they need. The TEST_F tests call inMessage themselves, so that saving or
 * opening a document through the host falls between messages. Wrappers can outlive what they refer
 * to, so some tests keep one after its layer or document is gone and expect it to answer with
 * false, null or an empty string.
 */
#include "framework/art/Draw.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/documents/LayerIterator.h"
#include "framework/art/paint/ArtStyle.h"
#include "framework/art/paint/Symbol.h"
#include "tests/support/HostTest.h"

#include <filesystem>

namespace kel::plugin {

struct DocumentTest : HostTest {
    static CurrentDocument* document() { return Illustrator::instance()->currentDocument(); }
    /// Layers "A", "B" and "C" from the front; "Layer 1" behind them.
    static void addLayers() {
        // Each insertion goes above the earlier ones, so the names run from back to front.
        for (const char* name : {"C", "B", "A"}) document()->insertLayer(kPlaceAboveAll, nullptr)->setName(name);
    }
    static void addPath(const ArtboardPoint& from, const ArtboardPoint& to) {
        const Art line(kPathArt, kPlaceAboveAll, nullptr);
        AIPathSegment points[2];
        // Both handles sit on the anchor, which makes the segment a straight line.
        points[0].p = points[0].in = points[0].out = from.toAIRealPoint();
        points[1].p = points[1].in = points[1].out = to.toAIRealPoint();
        host::path()->setSegments(line.artHandle(), 0, 2, points);
    }
};

IN_HOST(DocumentTest, WalksLayersBothWays) {
    addLayers();
    std::string names;
    const auto first = document()->firstLayer();
    LayerIterator layer = first->begin();
    for (; !layer.atEnd(); ++layer) names += layer.layer()->name() + " ";
    EXPECT_EQ(names, "A B C Layer 1 ");
    // The loop stops one past the backmost layer. A step back from there must reach "Layer 1"
    // again, and a step forward must equal this saved position.
    const LayerIterator end = layer;
    --layer;
    EXPECT_EQ(layer.layer()->name(), "Layer 1");
    EXPECT_TRUE(++layer == end);

    LayerIterator inner(document()->layerByTitle("B").get());
    // Walking off the front ends the walk too: from "B" one step back gives "A", and the next
    // gives the same atEnd() as running off the back.
    --inner;
    EXPECT_EQ(inner.layer()->name(), "A");
    --inner;
    EXPECT_TRUE(inner.atEnd());

    LayerIterator none(nullptr);
    EXPECT_TRUE((++none).atEnd() && (--none).atEnd());
    // Four layers have the indices 0 to 3, so 4 is the first that yields null.
    EXPECT_FALSE(document()->layerAtIndex(4));
    EXPECT_EQ(document()->lastLayer()->name(), "Layer 1");
}

IN_HOST(DocumentTest, LayersKeepWhatTheyAreTold) {
    const auto layer = document()->insertLayer(kPlaceAboveAll, nullptr);
    layer->setLocked(true);
    EXPECT_TRUE(layer->locked() && layer->group()->locked());
    layer->setEditable(true);
    EXPECT_FALSE(layer->locked() || layer->group()->locked());
    layer->hide();
    EXPECT_FALSE(layer->visible());
    layer->setColor(Color::red());
    EXPECT_EQ(layer->color().r, 1);
    EXPECT_FALSE(layer->active());
    document()->setCurrentLayer(layer.get());
    EXPECT_TRUE(layer->active());
    EXPECT_TRUE(layer->sameAs(document()->currentLayer()));
    EXPECT_EQ(document()->layerCount(), 2);

    // The clone is a second reference to the same host layer, not a copy of the layer: disposing
    // of it through one makes the other invalid.
    const auto other = layer->clone();
    EXPECT_TRUE(layer->dispose());
    EXPECT_FALSE(layer->dispose() || layer->locked() || layer->group());
    EXPECT_FALSE(other->valid());
}

IN_HOST(DocumentTest, DeselectsEverything) {
    addPath({0, 0}, {10, 10});
    // The second path lies in a nested layer, so selecting and deselecting must reach below the
    // top level to count 2 and then 0.
    const auto sublayer = document()->insertLayer(kPlaceInsideOnTop, document()->currentLayer());
    ASSERT_TRUE(sublayer);
    Art inner(kPathArt, kPlaceInsideOnTop, sublayer->group());
    for (const auto& art : document()->artOfType(kPathArt)) art->select();
    EXPECT_EQ(document()->selectedArt().size(), 2);
    EXPECT_TRUE(document()->currentLayer()->hasSelectedArt());
    document()->deselectAllArt();
    EXPECT_TRUE(document()->selectedArt().empty());
}

IN_HOST(DocumentTest, FindsArtUnderAPoint) {
    addPath({0, 0}, {100, 0});
    addPath({50, -50}, {50, 50});
    addPath({200, 200}, {300, 300});
    // The first two paths cross at (50, 0), so both are found there. At (20, 0) there is just the
    // horizontal one.
    EXPECT_EQ(document()->artAtPoint({50, 0}, HitData::anchorsAndSegments).size(), 2);
    EXPECT_EQ(document()->artAtPoint({20, 0}, HitData::anchorsAndSegments).size(), 1);
    EXPECT_TRUE(document()->artAtPoint({400, 0}, HitData::anchorsAndSegments).empty());
}

IN_HOST(DocumentTest, ViewsCountPixels) {
    DocumentView* view = document()->currentView();
    ASSERT_TRUE(view);
    view->setZoom(2);
    EXPECT_EQ(document()->zoom(), 2);
    // At zoom 2 a box of 10 by 30 covers 20 by 60 pixels. The way back may be off by 0.5, which is
    // one pixel at this zoom.
    const ArtboardRect box = ArtboardRect::XYWidthHeight(10, 20, 10, 30);
    const Rect pixels = view->artworkRectToViewRect(box);
    EXPECT_EQ(pixels.size.width, 20);
    EXPECT_EQ(pixels.size.height, 60);
    EXPECT_TRUE(view->viewRectToArtworkRect(pixels).equalWithinTol(box, 0.5));
}

TEST_F(DocumentTest, BacksUpItsFile) {
    const auto backup = [&] {
        bool done = false;
        inMessage([&] { done = document()->backup(" backup"); });
        return done;
    };
    EXPECT_FALSE(backup()) << "never saved";
    const std::string file = host.runFolder() + "/Plan.svg";
    host.save(*host.document(), file);
    // The second backup must not replace the first: the suffix " backup" is taken by then, so a
    // number is added to it.
    EXPECT_TRUE(backup() && backup());
    EXPECT_TRUE(std::filesystem::exists(file + " backup"));
    EXPECT_TRUE(std::filesystem::exists(file + " backup1"));
}

IN_HOST(DocumentTest, KnowsClosedDocuments) {
    // This is the one open document, so closing it leaves no current document either. A second
    // close must do no harm.
    const auto other = Illustrator::instance()->documentAtIndex(0);
    ASSERT_TRUE(other && other->exists());
    other->close();
    EXPECT_FALSE(other->exists());
    EXPECT_EQ(other->url(), "");
    other->close();
    EXPECT_FALSE(Illustrator::instance()->documentAtIndex(0));
    EXPECT_FALSE(document());
}

TEST_F(DocumentTest, AnswersForADocumentThatIsNotCurrent) {
    inMessage([&] {
        host.document()->resources().addStyle({}, u"Hidden line");
        // The line's box is 30 by 20 with its centre at (15, 10). Measured from that centre, it
        // runs from (-15, -10) to (15, 10).
        const Symbol symbol(draw::line({0, 0}, {30, 20}, nullptr).get());
        EXPECT_TRUE(symbol.bounds().topLeft().closeTo({-15, -10}, 1e-9)) << "registered by its centre";
        EXPECT_TRUE(symbol.bounds().bottomRight().closeTo({15, 10}, 1e-9));
    });
    host.save(*host.document(), host.runFolder() + "/Plan.svg");
    // Take the handle before newDocument() puts another document in front; the counts below must
    // come from this one.
    const Document behind(host.document()->handle());
    host.newDocument();
    inMessage([&] {
        EXPECT_TRUE(behind.url().ends_with("/Plan.svg"));
        EXPECT_EQ(behind.symbolDefCount(), 1);
        EXPECT_TRUE(behind.symbolDefAtIndex(0) && !behind.symbolDefAtIndex(1));
        EXPECT_EQ(behind.artStyleCount(), 1);
        EXPECT_TRUE(behind.artStyleAtIndex(0) && !behind.artStyleAtIndex(1));
    });
}

}  // namespace kel::plugin
