/*
 * Builds a small dialog from platform views, drives it as a user would with typed keys and button
 * answers, and checks what the native side makes of it. The fixture's views log their actions and
 * ended edits in one shared event list, so a test reads the order of callbacks from it. Other
 * tests look at the geometry: which controls belong to a label, and which texts are covered, cut
 * off or outside the window. The last test breaks Japanese text into lines without a window.
 */
#include "platform/host/windows/Captions.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/LayoutCheck.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/WindowUser.h"
#include "platform/interface/system/RunLoop.h"
#include "tests/platform/shell/ShellTest.h"

#include <list>

namespace {

using namespace platform::host;
using platform::ViewKind;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct WindowsTest : ShellTest {
    platform::DialogWindow dialog{{300, 200}};
    // A list keeps its elements in place as it grows; the handlers, the dialog's content and the
    // tests hold references to them.
    std::list<platform::View> views;
    std::vector<std::string> events;

    WindowsTest() { dialog.makeKeyAndOrderFront(); }

    platform::View& add(ViewKind kind, const CGRect& frame, const std::string& text = {}) {
        platform::View& view = views.emplace_back(kind, frame);
        view.setText(text);
        view.setFont({12});
        // Logs the text given at creation, while the handler below reads the view's text at the
        // time the edit ends.
        view.handlers().action = [this, text] { events.push_back(text); };
        view.handlers().editEnded = [this, &view] { events.push_back("end " + view.text()); };
        dialog.contentView().addSubview(view);
        return view;
    }

    ControlWindow& window() { return *dialog.contentView().control().window(); }
    WindowUser user() { return {host, window()}; }

    std::vector<std::string> faults() {
        for (const auto& control : window().controls()) control->display();
        return layoutFaults(window());
    }
};

TEST_F(WindowsTest, RoutesTabAndReturnThroughFieldsToTheDefaultButton) {
    platform::View& first = add(ViewKind::textField, {{10, 10}, {80, 20}}, "old");
    add(ViewKind::textField, {{10, 40}, {80, 20}}, "skipped").setEnabled(false);
    platform::View& last = add(ViewKind::textField, {{10, 70}, {80, 20}}, "old");
    // The delete character takes back the x, leaving "12". Tab ends that edit and passes over the
    // disabled field, and the typed text replaces "old" in both fields.
    user().type(first.control(), u"12x\x7F\t寸\r");
    EXPECT_THAT(events, ElementsAre("end 12", "end 寸"));
    EXPECT_EQ(last.selection().value().length, 1u) << "without a default button the field is edited again";

    events.clear();
    // With a default button, Return first ends the edit and then presses the button, so the action
    // finds the field's value already delivered.
    add(ViewKind::button, {{200, 170}, {80, 21}}, "OK").setKeyEquivalent("\r");
    user().type(last.control(), u"7\r");
    EXPECT_THAT(events, ElementsAre("end 7", "OK"));
}

TEST_F(WindowsTest, LetsAHandlerDestroyItsView) {
    platform::View& field = add(ViewKind::textField, {{10, 10}, {80, 20}});
    // The first typed letter destroys the field from inside its own handler; the remaining keys
    // must then reach nothing, and no end of editing is logged.
    field.handlers().textChanged = [this] { views.clear(); };
    user().type(field.control(), u"ab\r");
    EXPECT_THAT(events, IsEmpty());
    EXPECT_THAT(window().controls(), IsEmpty());
}

TEST_F(WindowsTest, ServesOnlyModalCallsInARunAndFailsWhenItStaysOpen) {
    add(ViewKind::label, {{10, 10}, {200, 18}}, "Really?");
    // Both calls are queued during the modal run, but only the one with the modal mode is served
    // there. The other waits until the host runs again after the dialog has closed.
    add(ViewKind::button, {{200, 170}, {80, 21}}, "Yes").handlers().action = [this] {
        platform::callLater(0, [this] { events.push_back("default"); });
        platform::callLater(
            0, [this] { dialog.endModal(); }, nullptr, platform::kModalPanelMode);
    };
    // Its handler logs the press but does not end the run, which makes "Help" an answer that
    // leaves the dialog open.
    add(ViewKind::button, {{100, 170}, {80, 21}}, "Help");
    host.answer("Yes");
    asPlugin([&] { dialog.runModal(); });
    EXPECT_THAT(events, IsEmpty());
    EXPECT_THAT(host.shown().back().texts, ElementsAre("Really?"));
    EXPECT_EQ(host.shown().back().answer, "Yes");
    host.wait(0);
    EXPECT_THAT(events, ElementsAre("default"));

    host.answer("Help");
    // Run twice with one answer queued: the first run uses it up, the second finds none.
    const auto run = [&] { asPlugin([&] { dialog.runModal(); }); };
    EXPECT_THAT(run, testing::ThrowsMessage<HostFault>(HasSubstr("still open after its answer: \"Really?\"")));
    EXPECT_THAT(run, testing::ThrowsMessage<HostFault>(HasSubstr("got no answer")));
    EXPECT_FALSE(desktop().modal());
}

TEST_F(WindowsTest, FindsFieldsByTheLabelToTheirLeftElseAbove) {
    add(ViewKind::label, {{10, 13}, {50, 18}}, "Size:");
    // The label ends at x 60, where this field begins; the next field in the row belongs to the
    // same label.
    Control* width = &add(ViewKind::textField, {{60, 10}, {50, 20}}).control();
    Control* height = &add(ViewKind::textField, {{120, 10}, {50, 20}}).control();
    add(ViewKind::label, {{10, 50}, {80, 18}}, "Views");
    Control* list = &add(ViewKind::list, {{10, 70}, {100, 80}}).control();
    // Nothing stands to its right or below it, so the name finds the label itself.
    Control* note = &add(ViewKind::label, {{10, 170}, {80, 18}}, "Note").control();
    EXPECT_THAT(controlsCalled(window(), u"Size:"), ElementsAre(width, height));
    EXPECT_THAT(controlsCalled(window(), u"Views"), ElementsAre(list));
    EXPECT_THAT(controlsCalled(window(), u"Note"), ElementsAre(note));
}

TEST_F(WindowsTest, TellsOfTextsThatAreCutOffOrCovered) {
    platform::View& label = add(ViewKind::label, {{10, 13}, {200, 18}}, "Width:");
    // The label's frame reaches x 210 and so lies under this field from x 70 on, but its short
    // text ends before that.
    add(ViewKind::textField, {{70, 10}, {60, 20}}, "1 in");
    EXPECT_THAT(faults(), IsEmpty()) << "the empty part of a label may be covered";
    label.setText("Width of the wall:");
    EXPECT_THAT(faults(), ElementsAre(HasSubstr("overlaps")));
    // The frame now ends at x 65, clear of the field at 70, and has become too narrow for the
    // text.
    label.setFrame({{10, 13}, {55, 18}});
    label.setText("Wall width:");
    EXPECT_THAT(faults(), ElementsAre(HasSubstr("cut off")));
    label.setText("壁:");
    // The right edge is at 250 + 80 = 330, beyond the window's width of 300. The label's text is
    // short again, so this is the one fault left.
    add(ViewKind::button, {{250, 170}, {80, 21}}, "OK");
    EXPECT_THAT(faults(), ElementsAre(HasSubstr("sticks out")));
}

TEST(TextLinesTest, BreaksJapaneseBetweenCharactersButNotBeforeAFullStop) {
    const TextLines one(u"寸", {10}, 100);
    // Glyph 0 stands for a character the font lacks, so this proves that a font with the character
    // was found.
    EXPECT_NE(one.measure().glyph(U'寸'), 0u);
    // Three characters fit into 3.5 widths, which would put the full stop at the start of the
    // second line. The break moves back by one character, so 線 goes down with it.
    const TextLines text(u"寸法線。次", {10}, 3.5 * one.size().width);
    ASSERT_EQ(text.lines().size(), 2u);
    EXPECT_TRUE(text.lines()[1].text == u"線。次");
}

}  // namespace
