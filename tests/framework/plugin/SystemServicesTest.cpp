/*
 * Checks the services around the plugin: keyboard and system queries, delayed callbacks, alerts
 * and drawing over the view. Callbacks add a letter to a shared string, so one comparison shows
 * which of them ran and in what order. Simulated time moves on with host.wait, and the host
 * records the alerts shown and the shapes drawn, which the tests read afterwards.
 */
#include "framework/art/paint/Font.h"
#include "framework/host/SystemQueries.h"
#include "framework/plugin/Alerts.h"
#include "framework/plugin/Annotate.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/SystemServices.h"
#include "platform/macos/Services.h"
#include "tests/support/HostTest.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::plugin {

struct SystemServicesTest : HostTest {
    // The letter is captured by value because the callback runs after this function has returned.
    // The fixture has to outlive it.
    std::unique_ptr<utils::Callback> noting(char letter) {
        return utils::callback([this, letter] { ran += letter; });
    }

    std::string ran;
};

IN_HOST(SystemServicesTest, TellsTheKeyboard) {
    const struct {
        const char* source;
        int layout, language;
    } cases[] = {{"com.apple.keylayout.US", 14900, 170},
                 {"com.apple.keylayout.Dvorak", 5800, 0},
                 {"com.apple.inputmethod.kotoeri.Ainu", 500, 410},
                 {"com.apple.inputmethod.Kotoeri.Ainu", 0, 0},
                 {"", 0, 0}};
    // An input source that is not known gives 0 for both, and case matters: "Kotoeri" is not
    // "kotoeri". Dvorak has a layout but no language.
    for (const auto& [source, layout, language] : cases) {
        platform::macos::services().keyboard = source;
        EXPECT_EQ(keyboardLayout(), layout) << source;
        EXPECT_EQ(keyboardLanguage(), language) << source;
    }
    platform::macos::services().modifiers = modifier::shift | modifier::command | modifier::capsLock;
    EXPECT_EQ(modifierKeysPressed(), 9u);
    EXPECT_EQ(systemVersion(), 108000);
}

TEST_F(SystemServicesTest, DelayedCallbacksRunOnceAndNotAfterShutDown) {
    inMessage([&] {
        // A negative delay counts by its size: this one is due after half a second, later than the
        // one with 0, so "a" comes before "b".
        scheduleCallback(noting('b'), -0.5);
        scheduleCallback(noting('a'), 0);
        scheduleCallback(noting('c'), 60);
        scheduleCallback(nullptr, 0);
        // Even a delay of 0 does not run the callback within the message that schedules it. A null
        // callback is accepted and does nothing.
        EXPECT_EQ(ran, "");
    });
    host.wait(0.4);
    EXPECT_EQ(ran, "a");
    host.wait(0.2);
    EXPECT_EQ(ran, "ab");
    // The callback for 'c' is due after 60 seconds and is dropped by the restart, so waiting 100
    // does not bring it.
    host.restart();
    host.wait(100);
    EXPECT_EQ(ran, "ab");
}

IN_HOST(SystemServicesTest, AQuestionRunsTheCallbackOfItsButton) {
    std::vector<unsigned> answers;
    for (const char* button : {"Yes", "No", "Cancel"}) {
        host.answer(std::string(button));
        answers.push_back(showQuestionDialog("One\r\ntwo\rthree?", noting('y'), noting('n'), noting('c')));
    }
    host.answer(std::string("Cancel"));
    answers.push_back(showConfirmDialog("Sure?", noting('o'), noting('x')));
    // With alerts off, the dialog is not shown and neither callback runs, but the answer is 1.
    // That explains four alerts for five answers.
    const AlertsScope off(false);
    answers.push_back(showConfirmDialog("Unseen", noting('!'), noting('!')));

    EXPECT_THAT(answers, testing::ElementsAre(3, 2, 1, 2, 1));
    EXPECT_EQ(ran, "yncx");
    ASSERT_EQ(host.shown().size(), 4u);
    // Both kinds of line break, "\r\n" and "\r", arrive as "\n".
    EXPECT_THAT(host.shown()[0].texts, testing::Contains("One\ntwo\nthree?"));
}

TEST_F(SystemServicesTest, DrawsOverTheViewOnlyDuringAPass) {
    const Point corners[] = {{0, 0}, {10.4, 0}, {0, 9.5}};
    double width = 0;
    const auto draw = [&] {
        annotate::setColor({1, 0, 0, 0.5});
        annotate::setFontSize(5000);
        EXPECT_EQ(annotate::color().r + annotate::color().a, 1.5);
        // The size asked for is cut down to the largest allowed.
        EXPECT_EQ(annotate::fontSize(), 1296);
        annotate::setFontType(9);
        EXPECT_EQ(annotate::font()->name(), "Lucida Grande");
        width = annotate::textBounds("Wide").size.width;
        for (const auto side : {ATE::leftJustified, ATE::centreJustified, ATE::rightJustified})
            annotate::text("Wide", {100, 20}, side);
        EXPECT_TRUE(annotate::polygon(corners, 3, true) && annotate::ellipse({0, 0, 8, 4}, false));
    };
    inMessage([&] {
        // Outside a drawing pass there is nothing to draw on: shapes and pictures are refused, and
        // there is no font.
        EXPECT_FALSE(annotate::polygon(corners, 3, true) || annotate::image(16000, {}) || annotate::font());
        BasePlugin::instance()->dispatcher()->registerAnnotator(
            std::make_unique<Annotator>("KELShapes", utils::callback(draw)));
        // Asks for a redraw, which runs the annotator's callback and with it the lambda above.
        annotate::invalidateAll();
    });

    // Three texts, the polygon and the ellipse, in the order in which they were drawn.
    ASSERT_EQ(host.overlay.size(), 5u);
    EXPECT_GT(width, 10);
    for (int halves = 0; halves < 3; ++halves) {
        const auto& text = host.overlay[static_cast<std::size_t>(halves)];
        // The anchor is at 100. Left-justified text starts there, centred text half its width
        // before it, and right-justified text its full width before it.
        EXPECT_NEAR(text.points[0].h, 100 - width * halves / 2, 0.5);
        EXPECT_EQ(text.horizontal, halves);
    }
    // The corner was given at 9.5 and is drawn at a whole coordinate.
    EXPECT_EQ(host.overlay[3].points[2].v, 10);
    EXPECT_EQ(host.overlay[4].operation, "ellipse");
}

}  // namespace kel::plugin
