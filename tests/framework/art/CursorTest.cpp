/*
 * Checks that a cursor shows a picture from the plugin's folder and that clicks are posted as
 * events. The fixture first draws the one picture there is, which the first test then asks for by
 * number.
 */
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/Cursor.h"
#include "platform/host/picture/PageImage.h"
#include "tests/support/HostTest.h"

#include <filesystem>

namespace kel::plugin {

struct CursorTest : HostTest {
    CursorTest() {
        inMessage([&] {
            const std::string folder = BasePlugin::instance()->pluginFilePath() + "/PNGI";
            std::filesystem::create_directories(folder);
            // The file name is the cursor's number, so 16600 has a picture and 16601 has none.
            platform::host::drawPicture(*host.document(), folder + "/16600.png", {.area = AIRealRect{0, 0, 16, -16}});
        });
    }
};

IN_HOST(CursorTest, ShowsAPictureOfThePlugin) {
    const Cursor cursor(16600, {3, 4});
    cursor.enable();
    EXPECT_EQ(host.cursor().resource, 16600);
    EXPECT_EQ(host.cursor().hotSpot.v, 4);
    Cursor(16601, {}).enable();
    Cursor(cursor).enable();
    EXPECT_EQ(host.cursor().resource, 16600) << "cursors without a picture do nothing";
}

TEST_F(CursorTest, PostsClicksForAfterTheMessage) {
    // The message has ended before the checks, which then look at the two events left waiting.
    inMessage([] { Cursor::click({1510, 120}); });
    ASSERT_EQ(host.posted.size(), 2);
    EXPECT_EQ(host.posted[0].kind, 1);
    EXPECT_EQ(host.posted[1].kind, 2);
    EXPECT_EQ(host.posted[1].where.h, host.posted[0].where.h);
}

}  // namespace kel::plugin
