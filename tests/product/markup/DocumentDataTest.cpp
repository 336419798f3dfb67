/*
 * Checks the state that belongs to one document: counters, command history, scales per layer, the
 * axonometric view and the dimension layer. Tests change that state through DocumentData, then
 * make it be read again, by switching documents, reopening a saved file, reloading the layer data
 * or deleting the instance, and compare. Where links matter, art is drawn first and a Pass loads
 * the maps that lead from numbers to art. The last test repeats one series of edits while a
 * different host call fails each time.
 */
#include "foundation/text/Strings.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/documents/LayerIterator.h"
#include "framework/host/HostWatch.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/DocumentData.h"
#include "product/settings/views/AxoView.h"
#include "product/units/Scale.h"
#include "tests/product/ProductTest.h"
#include "tests/product/markup/Dimensioned.h"

namespace kel::dv {

using plugin::CurrentDocument;
using plugin::Layer;
using testing::ElementsAre;

struct DocumentDataTest : ProductTest {
    static CurrentDocument& document() { return *plugin::Illustrator::instance()->currentDocument(); }
    // Dereferences the instance, which is null while no document is open. The object also changes
    // with the current document and after deleteInstance(), so ask again rather than keep the
    // reference.
    static DocumentData& data() { return *DocumentData::instance(); }
    static std::unique_ptr<Layer> newLayer() { return document().insertLayer(kPlaceAboveAll, nullptr); }
    static int countLayers() {
        const std::unique_ptr<Layer> first = document().firstLayer();
        int count = 0;
        for (plugin::LayerIterator layer(first.get()); !layer.atEnd(); ++layer) ++count;
        return count;
    }
    // Counted from 0 in the list that ScaleTest checks, 13 is 1:50, 16 is 1:10 and 21 is 1:1.
    static std::unique_ptr<Scale> scale(int type) { return Scale::FromEnum(Scale::BuiltinScaleType{type}, true); }
};

TEST_F(DocumentDataTest, BelongsToTheCurrentDocument) {
    platform::host::Document& first = *host.document();
    inMessage([&] {
        EXPECT_EQ(data().versionString(), "9.0.2");
        EXPECT_EQ(data().nextMarkupArtID(), 1);
        EXPECT_EQ(data().dimAlphaNext(), 0);
        EXPECT_EQ(data().labelNumericNext(), 1);
        EXPECT_EQ(data().originalGridSpacing(), 18);
        EXPECT_TRUE(data().docBasedScale());
        data().setDimAlphaNext(5);
        // The empty entry in the middle must come back as an entry of its own, neither dropped nor
        // merged with its neighbours.
        data().setCommandHistory({"line 5", "", "rect"});
    });
    host.newDocument();
    // The new document starts from its own defaults, so the 5 set above must not show until the
    // first document is current again.
    inMessage([&] { EXPECT_EQ(data().dimAlphaNext(), 0); });
    host.makeCurrent(first);
    inMessage([&] {
        EXPECT_EQ(data().dimAlphaNext(), 5);
        EXPECT_THAT(data().commandHistory(), ElementsAre("line 5", "", "rect"));
    });
    while (host.document()) host.close(*host.document());
    inMessage([&] { EXPECT_EQ(DocumentData::instance(), nullptr); });
}

TEST_F(DocumentDataTest, ComesBackFromAFile) {
    const std::string file = testing::TempDir() + "document-data.svg";
    inMessage([&] {
        stopLiveUpdate();
        const auto square = drawSquare(0, 0);
        // The returned wrapper goes at once, but the group stays in the document, where the Pass
        // below finds it as markup 1.
        drawDimension({square.get()});
        data().setScaleForAllLayers(scale(13).get(), true);
    });
    host.save(*host.document(), file);
    host.close(*host.document());
    host.open(file);
    inMessage([&] {
        // 1:50 gives 1 / 50 = 0.02. The next check tells this stored scale from one that was
        // merely assumed.
        EXPECT_NEAR(data().currentLayerData()->scaler(), 0.02, 1e-9);
        EXPECT_FALSE(data().currentLayerData()->defaultScaleAssumed());
        const Pass pass;
        EXPECT_THAT(pass.measuredBy(1), ElementsAre(1));
        EXPECT_EQ(pass.markup(1).markupData()->markupType(), MarkupData::HorizDim);
        EXPECT_THAT(pass.source(1).markupArtIDs(), ElementsAre(1));
        EXPECT_TRUE(pass.source(1).originalLayer()->sameAs(document().currentLayer()));
    });
}

IN_HOST(DocumentDataTest, MakesTheDimensionLayerAgain) {
    // Cleared first, so that the check below shows that making the layer leaves the document
    // unmodified.
    document().setModified(false);
    EXPECT_EQ(data().dimLayer(), nullptr);
    data().createDimLayer();
    data().reloadLayerData();
    ASSERT_NE(data().dimLayer(), nullptr);
    EXPECT_EQ(data().dimLayer()->name(), "Dimension Layer");
    EXPECT_TRUE(document().layerAtIndex(0)->sameAs(data().dimLayer()));
    EXPECT_FALSE(document().modified());

    // Deleted behind the back of DocumentData. The next dimLayer() must return a valid layer, not
    // null or the one just disposed.
    document().layerAtIndex(0)->dispose();
    ASSERT_NE(data().dimLayer(), nullptr);
    EXPECT_TRUE(data().dimLayer()->valid());
}

IN_HOST(DocumentDataTest, SpreadsTheScale) {
    const auto middle = newLayer(), front = newLayer();
    data().createDimLayer();
    data().reloadLayerData();
    // By the user, on one layer, before the others have one.
    const std::string layerKey = utils::rot13("KELDVLayerDict");
    // The list holds owning pointers, so front goes in as a clone and stays usable below. The
    // middle layer is not listed and keeps its record.
    for (const auto& layer : {document().firstLayer(), document().lastLayer(), front->clone()}) {
        layer->group()->dictionary()->deleteEntry(layerKey);
    }
    data().dataForLayer(middle.get())->setScale(scale(16).get());
    data().dataForLayer(middle.get())->writeScale();
    // Reloading hands the 1:10 of the middle layer to the layers without a record. The dimension
    // layer stays at 1 and does not count against allLayersHaveSameScale().
    data().reloadLayerData();

    EXPECT_TRUE(data().allLayersHaveSameScale());
    EXPECT_NEAR(data().dataForLayer(front.get())->scaler(), 0.1, 1e-9);
    EXPECT_NEAR(data().dataForLayer(data().dimLayer())->scaler(), 1, 1e-9);
    EXPECT_TRUE(data().scaleInUse(scale(16).get()));
    EXPECT_FALSE(data().scaleInUse(scale(21).get()));

    const auto inner = document().insertLayer(kPlaceInsideOnTop, front.get());
    // A layer inside another has no data of its own: the same object comes back as for the layer
    // around it.
    EXPECT_EQ(data().dataForLayer(inner.get()), data().dataForLayer(front.get()));
    EXPECT_EQ(data().dataForLayer(nullptr), nullptr);
}

IN_HOST(DocumentDataTest, KeepsScalesThatItCannotRead) {
    const auto layer = newLayer();
    { const LayerData made(layer.get()); }
    const std::string key = utils::rot13("KELDVLayerScale");
    const auto record = layer->group()->dictionary()->getDictEntry(utils::rot13("KELDVLayerDict"));
    // An object cut off inside a name, a number and an array. Each reads as the assumed scale of
    // 1, and the stored text must stay as it is, since merely looking at a layer may not replace
    // what could not be read.
    for (const std::string text : {"{\"Anzr", "7", "[]"}) {
        record->setStringEntry(key, text);
        const LayerData read(layer.get());
        EXPECT_TRUE(read.defaultScaleAssumed());
        EXPECT_EQ(read.scaler(), 1);
        EXPECT_EQ(record->getStringEntry(key), text);
    }
}

IN_HOST(DocumentDataTest, KeepsWhatTheHostFailsToTell) {
    stopLiveUpdate();
    const auto square = drawSquare(0, 0);
    // Bare handles, because the markup wrapper ends with this statement and fresh wrappers are
    // built from the handles in each round.
    const AIArtHandle measured = square->artHandle(), dimension = drawDimension({square.get()})->artHandle();
    AxoArt lying(measured);
    lying.axoData()->setAxoType(AxoData::projected);
    lying.saveAxoData(false);
    data().createDimLayer();
    data().setDocBasedScale(false);
    data().setScaleForAllLayers(scale(13).get(), true);
    data().setAxoView(AxoView::FromEnum(AxoView::BuiltinViewType{2}, true).get());
    data().setDimNumericNext(30);
    const double tilt = data().axoView()->tilt().asDegrees();
    const int layers = countLayers();

    // Round n lets the nth host call fail once. The loop ends with the first round in which
    // nothing failed, when n has passed the last call that the edits make.
    for (int n = 1, failed = true; failed; ++n) {
        SCOPED_TRACE(n);
        // Read anew in each round, because a round that succeeds in counting up moves the number
        // on.
        const long long nextMarkup = data().nextMarkupArtID();
        host.fail("", "", {.at = n, .times = 1});
        const plugin::HostWatch watch;
        // Drops what is in memory, so that the state is read from the host while a call may fail.
        // The instance may then be null, hence the test on the next line.
        DocumentData::deleteInstance();
        if (DocumentData* data = DocumentData::instance()) {
            data->createDimLayer();
            data->incMarkupArtID();
            data->incDimNumericNext();
        }
        MarkupArt markup(dimension);
        markup.markupData()->setLive(false);
        markup.saveMarkupData(false);
        markup.saveSourceArtData();
        SourceArt(measured).addMarkupArtID(100);
        AxoArt art(measured);
        art.axoData()->setForeshortened(true);
        art.saveAxoData(false);
        failed = watch.failed();
        host.fail("", "", {.times = 0});

        // Dropped again with the failure switched off, so that the checks below see what the
        // document holds and not what memory kept.
        DocumentData::deleteInstance();
        // A failed call may cost an increment, so the counter may stand still, but it may not fall
        // back to numbers already given out.
        EXPECT_GE(data().nextMarkupArtID(), nextMarkup);
        EXPECT_GE(data().dimNumericNext(), 30);
        EXPECT_EQ(data().axoView()->tilt().asDegrees(), tilt);
        EXPECT_NEAR(data().currentLayerData()->scaler(), 0.02, 1e-9);
        EXPECT_EQ(countLayers(), layers);
        EXPECT_EQ(MarkupArt(dimension).markupData()->idNum(), 1);
        EXPECT_EQ(MarkupArt(dimension).sourceArtData().size(), 1u);
        // Takes out the 100 that this round may have added, so that the next one starts from the
        // same links. The link to markup 1 must be there either way.
        SourceArt(measured).removeMarkupArtID(100);
        EXPECT_THAT(SourceArt(measured).markupArtIDs(), testing::ElementsAre(1));
        EXPECT_EQ(AxoArt(measured).axoData()->axoType(), AxoData::projected);
        if (HasFailure()) break;
    }
}

}  // namespace kel::dv
