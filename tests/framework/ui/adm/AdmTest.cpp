// What is the dialog manager's own. What both bindings share is tested by the scripts of the windows.

#include "framework/plugin/Alerts.h"
#include "framework/plugin/Annotate.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/SystemServices.h"
#include "framework/ui/ControlBar.h"
#include "framework/ui/ModalDialog.h"
#include "framework/ui/Panel.h"
#include "framework/ui/TabOrder.h"
#include "framework/ui/adm/AdmSuites.h"
#include "framework/ui/adm/ItemPeer.h"
#include "framework/ui/entries/ComboBox.h"
#include "framework/ui/entries/PopupMenu.h"
#include "framework/ui/widgets/Box.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/Checkbox.h"
#include "framework/ui/widgets/ColorWell.h"
#include "framework/ui/widgets/CustomWidget.h"
#include "framework/ui/widgets/Label.h"
#include "framework/ui/widgets/RadioButton.h"
#include "framework/ui/widgets/Slider.h"
#include "framework/ui/widgets/TextField.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/WindowUser.h"
#include "platform/host/windows/adm/AdmDialog.h"
#include "tests/support/HostTest.h"

#include <cmath>
#include <filesystem>
#include <fstream>

namespace {

using namespace kel::plugin;
using kel::utils::callback;
using platform::host::AdmDialog;
using platform::host::AdmItem;
using platform::host::WindowUser;
using testing::ElementsAre;
using testing::IsEmpty;

// Gives the left, top, right and bottom edges in that order, so expected values below are two
// corners and not an origin with a size.
std::vector<double> edges(const CGRect& rect) {
    return {rect.origin.x, rect.origin.y, platform::host::right(rect), platform::host::bottom(rect)};
}

// Looks up the simulated host's item behind a widget and throws when there is none. The reference
// is to that one item: once a widget has been removed from a panel and added again, call this
// anew.
AdmItem& itemOf(const Widget& widget) {
    AdmItem* item = nullptr;
    if (AdmItem::find(static_cast<ADMItemRef>(widget.platformWidget()), item)) throw std::logic_error("no item");
    return *item;
}

/// An empty text leaves an empty slot.
Entries entriesOf(std::initializer_list<std::string> texts) {
    Entries entries;
    // An empty slot still takes up an index: in {"A", "", "-", "B"} the B is at 3, not 2.
    for (const std::string& text : texts)
        entries.push_back(text.empty() ? nullptr : std::make_unique<EntryData<int>>(text, text, 0));
    return entries;
}

// Runs a plug-in panel inside the simulated host. The fixture owns the widgets and the panel, and
// callbacks made by note() write to events, which the tests compare in order. Whatever touches the
// plug-in's objects while setting up and tearing down does so within a host message.
struct AdmTest : HostTest {
    std::unique_ptr<kel::plugin::Panel> panel;
    std::vector<Owned<Widget>> widgets;
    std::vector<std::string> events;

    AdmTest() : HostTest(15) {
        inMessage([this] {
            panel = std::make_unique<kel::plugin::Panel>("Probe", Size(240, 200), false, true, 0, 0, 0);
            panel->show();
        });
    }

    ~AdmTest() override {
        inMessage([this] {
            // The widgets go before the panel they were added to. Both steps also work when a test
            // has already cleared the widgets or reset the panel.
            widgets.clear();
            panel.reset();
        });
    }

    template <class Kind, class... Arguments>
    Kind& add(Arguments&&... arguments) {
        // Carries the widget's address out of the lambda. Ownership moves into the vector but the
        // widget itself stays where it is, so the returned reference outlives later calls, until
        // widgets is cleared.
        Kind* added = nullptr;
        inMessage([&] {
            auto widget = makeOwned<Kind>(std::forward<Arguments>(arguments)...);
            panel->addWidget(added = widget.get());
            widgets.push_back(std::move(widget));
        });
        return *added;
    }

    // The event text is captured by value because the callback runs long after the argument, often
    // a temporary, is gone.
    CallbackPtr note(const std::string& event) {
        return callback([this, event] { events.push_back(event); });
    }

    // The panel must exist and have its dialog, since the result is dereferenced without a check.
    // Fetch it before anything that may reset the panel.
    AdmDialog& window() {
        AdmDialog* dialog = nullptr;
        AdmDialog::find(static_cast<ADMDialogRef>(panel->platformPanel()), dialog);
        return *dialog;
    }

    // Input goes to the running modal dialog if there is one and otherwise to the panel's window,
    // so the same call serves inside and outside a modal run. The panel is not needed while a
    // dialog runs.
    WindowUser user(std::uint16_t keys = 0) {
        platform::host::ControlWindow* modal = platform::host::desktop().modal();
        return {host, modal ? *modal : window(), keys};
    }
};

TEST_F(AdmTest, RoundsEachEdgeAndAdjustsFramesWithoutTellingThePanel) {
    // The edges are rounded, not the size: the right one is -0.5 + 10.9 = 10.4, which gives 10,
    // and the bottom one 20.5 + 30 = 50.5, which gives 51. Halves go away from zero, so -0.5
    // becomes -1.
    const ADMRect rounded = adm::toADMRect({-0.5, 20.5, 10.9, 30});
    EXPECT_THAT((std::vector{rounded.left, rounded.top, rounded.right, rounded.bottom}), ElementsAre(-1, 21, 10, 51));

    // Set before the frames change, so that a resize wrongly reported for a widget would show up
    // in events.
    panel->setResizeCallback(note("resized"));
    Checkbox& box = add<Checkbox>(Point(0, 0), 100, "Snap");
    box.setFrame({20, 30, 100, 18});
    // The item sits 2 to the left of and 4 above the frame that was asked for, with its size
    // unchanged: 20 becomes 18 and 30 becomes 26.
    EXPECT_THAT(edges(itemOf(box).frame), ElementsAre(18, 26, 118, 44));
    EXPECT_THAT(edges(itemOf(add<Box>(Point(10, 50), 200, true)).frame), ElementsAre(10, 45, 210, 46));
    EXPECT_THAT(events, IsEmpty());

    // The asked size is limited in both directions: the width stays at the panel's 240 and the
    // height stops at 3000. The callback still runs, once.
    user().resize({500, 5000});
    EXPECT_THAT(events, ElementsAre("resized"));
    EXPECT_EQ(panel->frame().size.width, 240);
    EXPECT_EQ(panel->frame().size.height, 3000);
}

// Removing a widget gives up its host item and adding it makes another, so what the user did has
// to be kept by the widget itself. The initial values all differ from the final ones, which tells
// kept state from state set up again.
TEST_F(AdmTest, KeepsWhatTheUserChangedWhenAnItemIsMadeAnew) {
    Checkbox& box = add<Checkbox>(Point(10, 10), 100, "Snap", CheckState::mixed);
    Slider& slider = add<Slider>(Point(10, 40), 98, 1.7);
    PopupMenu& popup = add<PopupMenu>(Point(10, 80), 100, entriesOf({"A", "", "-", "B"}));
    ComboBox& combo = add<ComboBox>(Point(10, 110), 100, entriesOf({"9", "12"}), 1);
    // The mixed state is held by the host as two flags: the value is on, but marked as not known.
    EXPECT_TRUE(itemOf(box).boolean() && !itemOf(box).known());
    EXPECT_EQ(combo.text(), "12");
    slider.setValueChangingCallback(note("sliding"));
    slider.setClickCallback(note("rests"));
    combo.setValueChangedCallback(note("size"));

    user().click(itemOf(box));
    // Two positions give two "sliding" calls, and letting go gives one "rests". Ending at x 25
    // yields exactly 0.25, not 25 / 98, so the track is not the full width of the item.
    user().drag(itemOf(slider), {{50, 5}, {25, 5}});
    // The host's menu has no row for the empty slot: its row 2 is B, which the widget reports as
    // index 3.
    user().choose(itemOf(popup), 2);
    // Return commits the text, so the callback runs once for "14" and not once per character.
    user().type(itemOf(combo), u"14\r");
    EXPECT_THAT(events, ElementsAre("sliding", "sliding", "rests", "size"));
    for (const Owned<Widget>& widget : widgets) {
        panel->removeWidget(widget.get());
        EXPECT_FALSE(widget->platformWidget());
        panel->addWidget(widget.get());
    }
    EXPECT_TRUE(box.checked());
    EXPECT_EQ(slider.value(), 0.25);
    EXPECT_EQ(popup.currentIndex(), 3) << "the empty slot counts";
    EXPECT_EQ(combo.text(), "14");
}

// Choosing one radio button must leave the others alone, so that grouping is left to the plug-in.
// A hidden item with the ID after the first button's stands between the two and keeps the host
// from seeing them as one group.
TEST_F(AdmTest, KeepsTheHostFromGroupingRadioButtons) {
    RadioButton& first = add<RadioButton>(Point(10, 10), 100, "One", true);
    RadioButton& second = add<RadioButton>(Point(10, 40), 100, "Two", false);
    user().click(itemOf(second));
    EXPECT_TRUE(first.chosen() && second.chosen());
    const AdmItem* spacer = window().item(first.getID() + 1);
    ASSERT_TRUE(spacer);
    EXPECT_TRUE(spacer->hidden);
}

// Trace of the keys: tab leaves the first field unchanged and reports nothing; 5 replaces the 2 in
// the second field; back tab (0x19) leaves that field and reports "5" with a plain tab; Enter
// (0x03) reports the first field's "1" although it did not change, with the character given as a
// newline.
TEST_F(AdmTest, ReportsOnlyChangedTextsAndReturn) {
    TextField& first = add<TextField>(Point(10, 10), 60, "1");
    TextField& second = add<TextField>(Point(10, 40), 60, "2");
    TabOrder order;
    for (TextField* field : {&first, &second}) {
        order.pushBack(field);
        field->setValueChangedCallback(
            callback([this, field] { events.push_back(field->text() + field->lastCharTyped()); }));
    }
    user().type(itemOf(first), u"\t5\x19\x03");
    EXPECT_THAT(events, ElementsAre("5\t", "1\n"));
    // The last character can be read during the callback and is empty again afterwards.
    EXPECT_EQ(first.lastCharTyped(), "");
}

TEST_F(AdmTest, LetsCallbacksDeleteTheirWidgetAndTheirPanel) {
    // The callback destroys the button while its own notification is still being handled. Nothing
    // may touch the item after that, hence no call of the host's default handling.
    Button& button = add<Button>(Point(10, 10), 80, "Go", callback([this] { widgets.clear(); }));
    user().click(itemOf(button));
    EXPECT_EQ(host.calls("ADM Item Suite", "defaultNotify"), 0);

    TextField& field = add<TextField>(Point(10, 10), 60, "");
    // Here the field goes away in the middle of its own key handling, with the typing still to be
    // brought to an end.
    field.setValueChangingCallback(callback([this] { widgets.clear(); }));
    user().type(itemOf(field), u"12\r");

    // Taken beforehand because window() goes through the panel, which the hide callback resets.
    // Afterwards the dialog must hold neither user data nor a procedure, or the host could call
    // into a panel that is gone.
    AdmDialog& dialog = window();
    panel->setHideCallback(callback([this] { panel.reset(); }));
    user().show(false);
    EXPECT_FALSE(dialog.userData || dialog.notifyProcedure);
}

TEST_F(AdmTest, DrawsAndTracksUserItems) {
    ColorWell& well = add<ColorWell>(Rect(11, 10, 30, 16), ArtColor::FromRGB(1, 0.5, 0));
    ASSERT_EQ(itemOf(well).drawing().size(), 2u);
    // Colour channels have 16 bits: 0.5 * 65535 = 32767.5 is rounded to 32768.
    EXPECT_EQ(itemOf(well).drawing()[0].colour, (platform::SystemColour{1, 32768 / 65535.0, 0}));
    // Pressing alone must open nothing; the colour dialog comes on release. Its answer is queued
    // before the release, since the dialog is run from within that call.
    user().press(itemOf(well), {5, 5});
    EXPECT_THAT(host.shown(), IsEmpty());
    host.answer(platform::host::ColourAnswer{std::nullopt, false});
    user().release(itemOf(well), {5, 5});
    EXPECT_EQ(host.shown().size(), 1u);

    CustomWidget& cube = add<CustomWidget>(Rect(10, 40, 50, 50));
    cube.setDrawCallback(callback([&cube] { cube.drawLine({0.5, 0.5}, {10.4, 2.6}); }));
    // Holding command is reported as both command and control. Line ends are rounded like frames:
    // (0.5, 0.5) becomes (1, 1) and (10.4, 2.6) becomes (10, 3).
    user(modifier::command).drag(itemOf(cube), {{5, 5}, {9, 9}});
    const std::vector<CGPoint>& line = itemOf(cube).drawing().at(0).points;
    EXPECT_THAT((std::vector{line[0].x, line[0].y, line[1].x, line[1].y}), ElementsAre(1, 1, 10, 3));
    EXPECT_EQ(cube.getClickDragState(), CustomWidget::ClickDragState::drag);
    EXPECT_EQ(cube.getClickDragModifiers(), ModifierKey::command | ModifierKey::control);
}

TEST_F(AdmTest, ShowsAFlyoutMenuWithMarks) {
    panel->setFlyoutMenu(PopupMenu::FlyoutMenu(entriesOf({"A", "-", "B"})));
    // Marks the entry that was just chosen. IDs count the separator, so B is 2, and trying to mark
    // the separator at 1 is refused with false.
    panel->setFlyoutCallback(callback([this] { panel->checkFlyoutEntry(panel->flyoutMenu()->currentID(), true); }));
    user().chooseFlyout(u"B");
    EXPECT_TRUE(panel->flyoutEntryChecked(2));
    EXPECT_FALSE(panel->flyoutEntryChecked(0) || panel->checkFlyoutEntry(1, true));
    EXPECT_TRUE(window().flyout().at(1).separator);
}

TEST_F(AdmTest, RunsDialogsWithAColumnOfButtonsAndFreshItems) {
    ModalDialog dialog("Size", {300, 200}, {.show = true}, {.show = true});
    Box box(Rect(5, 10, 280, 100), "Group");
    TextField field({10, 30}, 60, "1");
    dialog.addWidget(&box);
    dialog.addWidget(&field);
    const void* firstItem = nullptr;
    // Each queued answer runs while one show() below is waiting, the first in the first run and
    // the second in the second. Return in the field ends the first with ok, and escape ends the
    // second with cancel.
    host.answer([&] {
        const platform::host::ControlWindow& run = *platform::host::desktop().modal();
        EXPECT_THAT(edges(run.frame()), ElementsAre(1080, 599, 1480, 841)) << "400 by 242, centred";
        EXPECT_THAT(edges(dialog.okButton()->frame().toNSRect()), ElementsAre(304, 16, 384, 37));
        EXPECT_THAT(edges(dialog.cancelButton()->frame().toNSRect()), ElementsAre(304, 46, 384, 67));
        // The group box was added first but has to come last among the controls, after the field
        // that lies within it.
        EXPECT_EQ(run.controls().back()->kind, platform::ViewKind::box);
        // The 100 added for the column of buttons stays: 400 makes the window 500 wide, growing by
        // 50 on both sides around the same centre. The OK button moves along from 304 to 404, and
        // its item lies 1 to the left of that.
        dialog.setSize({400, 200});
        EXPECT_THAT(edges(run.frame()), ElementsAre(1030, 599, 1530, 841));
        EXPECT_EQ(itemOf(*dialog.okButton()).frame.origin.x, 403);

        firstItem = field.platformWidget();
        // During a run a removed widget keeps its item, merely hidden, and gets the same one back
        // when added again. Asking for it to be visible in between must not make it appear.
        dialog.removeWidget(&field);
        adm::__setVisibleADM(field, true);
        EXPECT_TRUE(itemOf(field).hidden) << "while it is removed";
        dialog.addWidget(&field);
        for (const bool visible : {false, true}) {
            adm::__setVisibleADM(field, visible);
            EXPECT_EQ(adm::__visibleADM(field), visible);
        }
        EXPECT_EQ(field.platformWidget(), firstItem);
        user().type(itemOf(field), u"25\r");
    });
    host.answer([&] {
        // A new run makes new items, so the typed text has to come back from the widget.
        EXPECT_NE(field.platformWidget(), firstItem);
        EXPECT_TRUE(itemOf(field).text == u"25");
        user().escape();
    });
    for (const auto chosen : {ModalDialog::ChosenButton::ok, ModalDialog::ChosenButton::cancel}) {
        inMessage([&] { dialog.show(); });
        EXPECT_EQ(dialog.chosenButton(), chosen);
        EXPECT_FALSE(field.platformWidget() || adm::__visibleADM(field));
    }
}

// A width of 100000 does not fit into 16 bits, so it must reach the window without passing through
// a rectangle of that size. Moving and widening leave the height at 30.
TEST_F(AdmTest, KeepsTheBarsHeightAndAMaximumWidthBeyond16Bits) {
    ControlBar bar({10, 20, 500, 30}, 200, 100000);
    bar.move({40, 50});
    bar.setWidth(700);
    const platform::host::ControlWindow& strip = *platform::host::desktop().windows.back();
    EXPECT_THAT(edges(strip.frame()), ElementsAre(40, 50, 740, 80));
    EXPECT_EQ(strip.maximum.width, 100000);
}

TEST_F(AdmTest, GoesOnWhenDialogsItemsAndImagesAreRefused) {
    for (const char* suite : {"ADM Dialog Suite", "ADM Item Suite", "ADM Image Suite"}) host.fail(suite, "create", {});
    kel::plugin::Panel refused("Refused", {240, 100}, false, false, 0, 0, 0);
    Label label({10, 10}, 80, "Kept");
    // Counted beforehand because the fixture has already shown its own panel, whose dialog was
    // made before the refusals were set.
    const std::int64_t shows = host.calls("ADM Dialog Suite", "show");
    refused.addWidget(&label);
    refused.setFlyoutMenu(PopupMenu::FlyoutMenu(entriesOf({"A"})));
    refused.setHeight(50);
    refused.show();
    EXPECT_FALSE(refused.visible() || refused.checkFlyoutEntry(0, true));
    EXPECT_EQ(host.calls("ADM Dialog Suite", "show"), shows);

    panel->addWidget(&label);
    EXPECT_EQ(label.text(), "Kept");
    // Without an image to measure with the result is 0, with not even the button's margin of 24
    // added.
    EXPECT_EQ(Button::idealWidth("OK", 20, 13), 0);
}

TEST_F(AdmTest, ScalesIdealSizesFrom13Points) {
    EXPECT_EQ(Button::idealWidth("", 20, 11), 21) << "24 * 11 / 13, rounded up";
    // At 13 points the button adds 24 to the width of its text; other sizes scale that margin, as
    // the empty title above shows.
    EXPECT_EQ(Button::idealWidth("OK", 20, 13), TextWidget::idealWidth("OK", 20, 13) + 24);
    EXPECT_EQ(TextWidget::idealHeight("a\nb", 100, 13), std::ceil(Button::idealHeight("a\nb", 100, 13) * 1.333));
}

TEST_F(AdmTest, MapsTheAnswersOfQuestions) {
    for (const auto& row : {std::pair{"Save", firstButton}, {"Drop", secondButton}, {"Back", otherAnswer}}) {
        // Queued before the question is asked, because the call returns just when it has been
        // answered. The result depends on the position of the chosen button, and the matching
        // callback alone runs.
        host.answer(row.first);
        inMessage([&] {
            EXPECT_EQ(showQuestionDialog("Save?", "Save", note("Save"), "Drop", note("Drop"), "Back", note("Back")),
                      row.second);
        });
        EXPECT_THAT(std::exchange(events, {}), ElementsAre(row.first));
    }
    EXPECT_EQ(host.shown().back().kind, "question");

    inMessage([] {
        // The error is still shown within a scope opened with false.
        const AlertsScope silence(false);
        BasePlugin::instance()->genericError(1005);
    });
    EXPECT_THAT(host.shown().back().texts, ElementsAre("General error: 1005"));
}

TEST_F(AdmTest, RunsDelayedCallbacksOnceAndDropsThoseLeftAtShutDown) {
    inMessage([this] {
        scheduleCallback(note("soon"), 0);
        // A negative delay counts by its magnitude: this one is not yet due at 0.249 and runs
        // once, with no repeat in the ten seconds that follow.
        scheduleCallback(note("later"), -0.25);
        // Still waiting when the test ends, so shutting down has to drop it. A delay this large
        // must not wrap round into a short one, which would put "never" into events.
        scheduleCallback(note("never"), 1e30);
    });
    host.wait(0.249);
    EXPECT_THAT(events, ElementsAre("soon"));
    host.wait(10);
    EXPECT_THAT(events, ElementsAre("soon", "later"));
}

TEST_F(AdmTest, PollsTheKeyboardWhileThereIsAMonitor) {
    Dispatcher& dispatcher = *BasePlugin::instance()->dispatcher();
    const std::pair<const char*, VirtualKey> keys[] = {
        {"up", VirtualKey::up},   {"right", VirtualKey::right},    {"q", letterKey('q')},
        {"0", digitKey('0')},     {"page up", VirtualKey::pageUp}, {"\\", VirtualKey::backslash},
        {"end", VirtualKey::end}, {"87", VirtualKey::keypadPlus},  {"option", VirtualKey::option}};
    std::vector<unsigned> monitors;
    for (const auto& key : keys) monitors.push_back(dispatcher.addKeypressMonitor(key.second, note(key.first)));
    // All monitors are registered at once, so a key that also set off another's callback would
    // leave a second event here.
    for (const auto& key : keys) {
        host.key(key.first);
        EXPECT_THAT(std::exchange(events, {}), ElementsAre(key.first));
    }
    // Three sixtieths of a second give three calls, one for each tick.
    host.key("up", 0, 3.0 / 60);
    EXPECT_THAT(events, ElementsAre("up", "up", "up")) << "a held key repeats at every tick";

    for (const unsigned monitor : monitors) dispatcher.removeKeypressMonitor(monitor);
    // With the last monitor removed the polling has to stop, so the count must not move during a
    // whole second.
    const std::int64_t polls = host.calls("ADM Tracker Suite", "keyboardState");
    host.wait(1);
    EXPECT_EQ(host.calls("ADM Tracker Suite", "keyboardState"), polls);

    // Kept in a variable so that it is still alive when the modifiers are read.
    const WindowUser holding = user(modifier::shift | modifier::command);
    EXPECT_EQ(modifierKeysPressed(), shiftPressed | commandPressed);
}

// For tests that need no panel, one of which restarts the host.
struct AdmServicesTest : HostTest {
    AdmServicesTest() : HostTest(15) {}
};

TEST_F(AdmServicesTest, ShowsTheGenericErrorThroughTheOldestSuiteWhenTheNewOneIsRefused) {
    // Withheld before the restart, so that the plug-in starts up without this suite and has to
    // show the error by other means.
    host.withhold("ADM Basic Suite");
    host.restart();
    inMessage([] { BasePlugin::instance()->genericError(7); });
    ASSERT_EQ(host.shown().size(), 1u);
    EXPECT_THAT(host.shown().back().texts, ElementsAre("General error: 7"));
    EXPECT_THAT(host.suitesHeld(), testing::Not(testing::Contains("ADM Basic Suite")));
}

TEST_F(AdmServicesTest, DrawsAPictureOverTheViewAsAnIconAndGivesItBack) {
    std::filesystem::create_directories(host.bundle() + "/PNGI");
    // The stream is a temporary and closes at the end of the statement, so the picture is on disk
    // before anything draws it.
    std::ofstream(host.bundle() + "/PNGI/19000.png") << "picture";
    const auto draw = [] {
        EXPECT_TRUE(annotate::image(19000, {10.5, 20}));
        // The failed picture must leave no trace: the overlay below holds one entry, and one icon
        // was destroyed.
        EXPECT_FALSE(annotate::image(19010, {})) << "there is no such picture";
    };
    inMessage([&] {
        BasePlugin::instance()->dispatcher()->registerAnnotator(std::make_unique<Annotator>("KELIcon", callback(draw)));
    });
    ASSERT_EQ(host.overlay.size(), 1u);
    EXPECT_EQ(host.overlay[0].operation, "icon");
    EXPECT_EQ(host.overlay[0].points.at(0).h, 11);
    EXPECT_EQ(host.calls("ADM Icon Suite", "destroy"), 1);
}

}  // namespace
