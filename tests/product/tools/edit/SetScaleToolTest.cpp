/*
 * Drives the measuring tool through the test host and collects the lengths it announces.
 */
#include "product/events/Events.h"
#include "tests/framework/art/Paths.h"
#include "tests/product/ProductTest.h"

#include <vector>

namespace kel::dv {
namespace {

using SetScaleToolTest = ProductTest;

TEST_F(SetScaleToolTest, AnnouncesTheLengthBetweenAnchors) {
    std::vector<double> lengths;
    Subscriptions subscriptions;
    events::scaleMeasured.subscribe(subscriptions, [&](double length) { lengths.push_back(length); });
    // The scale panel asks what the length stands for.
    host.answer("Cancel");
    inMessage([] { plugin::test::drawLines({{100, 100}, {130, 140}}); });

    host.chooseTool("Measure Scale");
    host.click(200, 200);
    host.press(101, 101);
    // Both ends fall near the anchor at (100, 100), so there is no length to announce.
    host.release(98.6, 100.5);
    EXPECT_THAT(lengths, testing::IsEmpty());
    host.press(101, 101);
    host.release(129, 141, modifier::shift);
    // The anchors are 30 and 40 apart, hence 50; between the cursor positions it would be about
    // 48.8.
    EXPECT_THAT(lengths, testing::ElementsAre(testing::DoubleNear(50, 1e-6)));
}

}  // namespace
}  // namespace kel::dv
