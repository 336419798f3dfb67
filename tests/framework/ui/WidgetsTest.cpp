// Widgets and windows as a user meets them, through the Cocoa binding.

#include "framework/art/paint/Font.h"
#include "framework/plugin/SystemServices.h"
#include "framework/plugin/keyboard/KeyMonitors.h"
#include "framework/ui/ControlBar.h"
#include "framework/ui/ModalDialog.h"
#include "framework/ui/Panel.h"
#include "framework/ui/TabOrder.h"
#include "framework/ui/entries/ComboBox.h"
#include "framework/ui/entries/EntryDataObj.h"
#include "framework/ui/entries/ListView.h"
#include "framework/ui/entries/PopupMenu.h"
#include "framework/ui/theme/ColorSets.h"
#include "framework/ui/widgets/Box.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/Checkbox.h"
#include "framework/ui/widgets/ColorWell.h"
#include "framework/ui/widgets/CustomWidget.h"
#include "framework/ui/widgets/Label.h"
#include "framework/ui/widgets/RadioButtonGroup.h"
#include "framework/ui/widgets/Slider.h"
#include "framework/ui/widgets/TextField.h"
#include "framework/ui/widgets/TextView.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/WindowUser.h"
#include "platform/macos/Services.h"
#include "tests/support/HostTest.h"

#include <array>
#include <stdexcept>
#include <string>
#include <vector>

namespace kel::plugin {
namespace {

using platform::host::WindowUser;
using testing::ElementsAre;
using testing::IsEmpty;
using utils::callback;

// Plain numbers in the order left, top, width, height, so that a whole frame is compared at once.
std::array<double, 4> numbers(const Rect& rect) { return {rect.left(), rect.top(), rect.size.width, rect.size.height}; }

/// Each entry stands for its position; null leaves a slot empty.
Entries entriesOf(std::initializer_list<const char*> texts) {
    Entries entries;
    for (const char* text : texts) {
        // Taken before the entry is added, and empty slots count too: {"a", null, "b"} gives
        // "id0", nothing, "id2".
        const int slot = static_cast<int>(entries.size());
        entries.push_back(text ? std::make_unique<EntryData<int>>("id" + std::to_string(slot), text, slot) : nullptr);
    }
    return entries;
}

// The reference holds as long as the widget does. Tests that delete a widget must not keep it.
platform::View& viewOf(const Widget& widget) { return *static_cast<platform::View*>(widget.platformWidget()); }
platform::host::Control& controlOf(const Widget& widget) { return viewOf(widget).control(); }

// Gives each test a panel that is already showing. Widgets are made and owned by the test, while
// `panel` and `log` outlive the test's local variables, so callbacks can still write to the log
// while those are destroyed.
struct WidgetsTest : HostTest {
    WidgetsTest() {
        inMessage([this] {
            panel = std::make_unique<Panel>("Widgets", Size(240, 400), false, true, 0, 0, 0);
            panel->show();
        });
    }
    ~WidgetsTest() override {
        // Destroyed inside a message, like it was made. A test may have reset the panel already;
        // then this does nothing.
        inMessage([this] { panel.reset(); });
    }

    // The panel lists the widget but does not own it: the caller must keep the result, for
    // dropping it takes the widget off the panel.
    template <class Kind, class... Arguments>
    Owned<Kind> add(Arguments&&... arguments) {
        auto widget = makeOwned<Kind>(std::forward<Arguments>(arguments)...);
        inMessage([&] { panel->addWidget(widget.get()); });
        return widget;
    }

    // The widget must be in a window already. `keys` are the modifiers held down during everything
    // this user does.
    WindowUser userAt(const Widget& widget, std::uint16_t keys = 0) {
        return {host, *controlOf(widget).window(), keys};
    }
    void click(const Widget& widget) { userAt(widget).click(controlOf(widget)); }
    void choose(const Widget& widget, std::size_t item) { userAt(widget).choose(controlOf(widget), item); }
    void type(const Widget& widget, const std::u16string& text, std::uint16_t keys = 0) {
        userAt(widget, keys).type(controlOf(widget), text);
    }
    // The answer has to be queued first, since show() does not return until the dialog is closed.
    // It runs while the dialog is up and must close it.
    void run(ModalDialog& dialog, std::function<void()> answer) {
        host.answer(std::move(answer));
        inMessage([&] { dialog.show(); });
    }

    // Copies the text, so the callback may run long after the caller's string is gone.
    CallbackPtr note(const std::string& what) {
        return callback([this, what] { log.push_back(what); });
    }
    /// Notes each end of an edit as "text|key".
    void watch(EditableText& field) {
        // Refers to the field without owning it, which works because the field itself holds the
        // callback.
        field.setValueChangedCallback(
            callback([this, &field] { log.push_back(field.text() + "|" + field.lastCharTyped()); }));
    }
    Owned<ModalDialog> dialogWithButtons() {
        Owned<ModalDialog> dialog;
        inMessage([&] {
            dialog.reset(new ModalDialog("Ask", {370, 120}, {.show = true, .callback = note("OK")},
                                         {.show = true, .callback = note("Cancel")}));
        });
        return dialog;
    }

    std::unique_ptr<Panel> panel;
    std::vector<std::string> log;
};

// All kinds

IN_HOST(WidgetsTest, ClonesKeepTheirFrameAndText) {
    const Point at(10, 40);
    const Rect area(10, 40, 60, 30);
    struct Kind {
        Owned<Widget> widget;
        Rect nativeFrame;
    };
    // The native frame differs from the given one by an amount that depends on the kind. A button
    // at (10, 40), 60 wide, lies at (9, 36) and is 64 wide; a custom widget keeps its area as it
    // is.
    const Kind kinds[] = {{makeOwned<Box>(at, 236, true), {11, 35, 236, 8}},
                          {makeOwned<Button>(at, 60, "Go"), {9, 36, 64, 21}},
                          {makeOwned<Checkbox>(at, 60, "On"), {5, 37, 60, 20}},
                          {ComboBox::ComboBoxWithValue(at, 60, entriesOf({"9"}), "typed"), {11, 37, 63, 21}},
                          {makeOwned<ColorWell>(area, ArtColor::red()), {11, 41, 60, 30}},
                          {makeOwned<CustomWidget>(area), area},
                          {makeOwned<Label>(at, 60, "Gap"), {11, 40, 60, 18}},
                          {makeOwned<Label>(area, 5, 0, 6), area},
                          {makeOwned<ListView>(area, entriesOf({"a", nullptr, "b"}), 2), {11, 41, 60, 30}},
                          {makeOwned<PopupMenu>(at, 60, entriesOf({"a", nullptr, "b"}), 2), {9, 37, 65, 21}},
                          {makeOwned<RadioButton>(at, 60, "Up"), {5, 36, 60, 22}},
                          {makeOwned<Slider>(at, 60, 0.5), {11, 40, 72, 22}},
                          {makeOwned<TextField>(at, 60, "5"), {11, 37, 60, 20}},
                          {makeOwned<TextView>(area, "abc", true), {11, 39, 60, 30}}};
    for (const auto& [widget, nativeFrame] : kinds) {
        SCOPED_TRACE(int(widget->type()));
        widget->setEnabled(false);
        widget->setTooltip("Tip");
        // The clone in the middle is gone after this line, so the second must not lean on it.
        // Frame and text are carried over, but the disabled state and the tooltip are not.
        const auto copy = widget->clone()->clone();
        EXPECT_EQ(numbers(viewOf(*widget).frame()), numbers(nativeFrame));
        EXPECT_EQ(numbers(viewOf(*copy).frame()), numbers(nativeFrame));
        EXPECT_EQ(copy->text(), widget->text());
        EXPECT_TRUE(copy->enabled() && copy->tooltip().empty());
    }
}

TEST_F(WidgetsTest, HandsOutTheLowestFreeIdentifier) {
    auto first = makeOwned<Box>(Rect()), second = makeOwned<Box>(Rect()), third = makeOwned<Box>(Rect());
    EXPECT_EQ(first->getID(), 2);
    EXPECT_EQ(second->getID(), 4);
    first.reset();
    // The third box existed before the first was deleted and still gets its identifier, 2. So the
    // number is given out when it is first asked for, not when the box is made.
    EXPECT_EQ(third->getID(), 2);
}

TEST_F(WidgetsTest, KeepsBoxesBehind) {
    const auto label = add<Label>(Point(), 50, "Gap");
    const auto outer = add<Box>(Rect(0, 0, 90, 90), "Outer"), inner = add<Box>(Rect(5, 5, 80, 80), "Inner");
    // The label was added first, yet the boxes come before it and keep their own order. The native
    // views must agree, as later ones lie on top.
    EXPECT_THAT(panel->widgetList(), ElementsAre(outer.get(), inner.get(), label.get()));
    EXPECT_THAT(controlOf(*label).parent()->children(),
                ElementsAre(&controlOf(*outer), &controlOf(*inner), &controlOf(*label)));
}

// Fields

TEST_F(WidgetsTest, TellsWhichKeyEndedAnEdit) {
    const auto a = add<TextField>(Point(10, 10), 60), off = add<TextField>(Point(10, 40), 60),
               b = add<TextField>(Point(10, 70), 60);
    const auto button = add<Button>(Point(10, 100), 60, "Go", note("Go"));
    TabOrder order;
    for (TextField* field : {a.get(), off.get(), b.get()}) {
        order.pushBack(field);
        watch(*field);
    }
    off->setEnabled(false);

    // Tab goes from a to b and back-tab returns to a, both passing over the disabled field. Typing
    // on arrival replaces the old text, hence "3" and not "13". The literal is in pieces because a
    // hex escape swallows the digits after it: \x19 and 3 would be read as one character.
    type(*a,
         u"1\t2\x19"
         u"3\x03"
         u"4");
    click(*button);
    // Enter is told as \n, and an edit that ends by a click has no key. The field reports before
    // the button does.
    EXPECT_THAT(log, ElementsAre("1|\t", "2|\x19", "3|\n", "4|", "Go"));
}

TEST_F(WidgetsTest, RecordsKeysInAPanelAfterReturnClosedADialog) {
    const auto field = add<TextField>(Point(10, 10), 60);
    watch(*field);
    auto dialog = dialogWithButtons();
    auto asked = makeOwned<TextField>(Point(10, 10), 60);
    dialog->addWidget(asked.get());
    // Return ends the edit and presses OK in one go. What the dialog noted about that key must not
    // spoil the record of the next Return, in the panel.
    run(*dialog, [&] { type(*asked, u"7\r"); });
    asked.reset();

    type(*field, u"8\r");
    EXPECT_THAT(log, ElementsAre("OK", "8|\n"));
}

TEST_F(WidgetsTest, SelectsAndPastesInTheEditedFieldAlone) {
    const auto idle = add<TextField>(Point(10, 10), 60, "idle"), field = add<TextField>(Point(10, 40), 60);
    platform::macos::services().pasteboard = {"𝄞mm"};
    type(*field, u"12");
    // Command-A and then Command-V: the paste replaces "12" because it is all selected. The idle
    // field must not react to either.
    type(*field, u"av", modifier::command);
    EXPECT_EQ(field->text(), "𝄞mm");
    EXPECT_EQ(idle->text(), "idle");

    unsigned int start = 0, length = 0;
    EXPECT_FALSE(idle->selectionRange(start, length));
    // The text has four UTF-16 units, two of them for 𝄞. From 2 on there are two left, so the
    // length of 99 is cut to 2.
    inMessage([&] { field->setSelectionRange(2, 99); });
    EXPECT_TRUE(field->selectionRange(start, length));
    EXPECT_EQ(std::pair(start, length), std::pair(2u, 2u));
}

TEST_F(WidgetsTest, EndsTheEditOfATextViewWhenItsWindowIsLeft) {
    const auto view = add<TextView>(Rect(10, 10, 200, 80), "", true);
    view->setValueChangingCallback(callback([&] { log.push_back(view->lastCharTyped()); }));
    watch(*view);
    // In a text view Return adds a line instead of ending the edit. Delete counts as a change
    // without a character, hence the empty entry in the log.
    type(*view, u"x\ry\x7F");
    platform::host::desktop().keyWindow = nullptr;
    // The edit ends some time after the window loses the keyboard, so the host needs a moment to
    // run.
    host.wait(0.2);
    EXPECT_THAT(log, ElementsAre("x", "\n", "y", "", "x\n|"));
}

TEST_F(WidgetsTest, LinksALabelToOneFieldAtMost) {
    auto first = add<Label>(Point(10, 10), 40, "A"), second = add<Label>(Point(10, 40), 40, "B");
    auto field = add<TextField>(Point(60, 10), 60);
    const auto view = add<TextView>(Rect(60, 40, 60, 40), "", true);
    first->setLinkedTextField(field.get());
    second->setLinkedTextView(view.get());
    // Takes the field away from the first label and lets go of the view that the second was linked
    // to.
    second->setLinkedTextField(field.get());
    EXPECT_EQ(first->linkedTextField(), nullptr);
    EXPECT_EQ(view->linkedLabel(), nullptr);

    second->setEnabled(false);
    second->setClickCallback(note("clicked"));
    // A disabled label still passes the focus on to its field, but its own callback is not called.
    click(*second);
    EXPECT_TRUE(field->hasFocus());
    EXPECT_THAT(log, IsEmpty());
    field.reset();
    EXPECT_EQ(second->linkedTextField(), nullptr);
}

TEST_F(WidgetsTest, KeepsExceptionsFromTheSystem) {
    const auto failing = [](const char* what) { return callback([what] { throw std::runtime_error(what); }); };
    const auto button = add<Button>(Point(10, 100), 60, "Go", failing("clicked"));
    KeyMonitors keys;
    inMessage([&] {
        keys.add(VirtualKey::up, failing("pressed"));
        scheduleCallback(failing("later"), 0);
    });
    // Lets the scheduled callback run before the key and the clicks, which fixes the order of the
    // faults.
    host.wait(0.1);
    host.key("up");
    click(*button);
    // The second click shows that the button goes on working after its callback has thrown.
    click(*button);
    // Takes the faults out and leaves the list empty.
    const auto logged = std::exchange(platform::macos::services().faults, {});
    EXPECT_THAT(logged, ElementsAre("later", "pressed", "clicked", "clicked"));
    inMessage([&] { keys.clear(); });
}

// Buttons

TEST_F(WidgetsTest, KeepsRadioButtonsInLine) {
    auto a = add<RadioButton>(Point(10, 10), 60, "A", true), b = add<RadioButton>(Point(10, 40), 60, "B"),
         c = add<RadioButton>(Point(10, 70), 60, "C");
    RadioButtonGroup group;
    for (RadioButton* button : {a.get(), b.get(), c.get()}) group.add(button);
    const auto states = [&] {
        std::string all;
        // The states are -1 for mixed, 0 for off and 1 for on, so adding 1 gives the index into
        // "?-x".
        for (const RadioButton* button : group.buttons()) all += "?-x"[int(button->state()) + 1];
        return all;
    };
    // Runs after the whole group has settled: the button that was on before is already off.
    b->setClickCallback(callback([&] { log.push_back(states()); }));
    click(*b);
    EXPECT_THAT(log, ElementsAre("-x-"));

    group.setDefaultButton(a.get());
    // With no button left on, the default is chosen in its place.
    b->setChosen(false);
    EXPECT_EQ(states(), "x--");
    // One mixed button turns the chosen one mixed as well, as when a selection has both values.
    c->setState(CheckState::mixed);
    EXPECT_EQ(states(), "?-?");
    a->setChosen(false);
    EXPECT_EQ(states(), "--x") << "the one that is left mixed is chosen";

    // Once removed, the button is still the default but no longer listed, so it must not be
    // switched on when the group has no choice left.
    group.remove(a.get());
    c->setChosen(false);
    EXPECT_FALSE(a->chosen()) << "a default that is not listed";
    a.reset();
    EXPECT_EQ(group.defaultButton(), nullptr);
}

TEST_F(WidgetsTest, SwitchesAMixedCheckboxOnAndDropsClicksFromItsCallback) {
    const auto box = add<Checkbox>(Point(10, 10), 60, "On", CheckState::mixed);
    box->setClickCallback(callback([&] {
        log.push_back(box->checked() ? "on" : "off");
        // A click from inside the callback is dropped. If it went through, the box would flip
        // again and call itself without end.
        box->click();
    }));
    click(*box);
    click(*box);
    EXPECT_THAT(log, ElementsAre("on", "off"));
}

TEST_F(WidgetsTest, ClicksASliderOnceAfterADrag) {
    const auto slider = add<Slider>(Point(10, 10), 100, 1.7);
    // Values are held between 0 and 1: the 1.7 becomes 1, and the drag to -20, left of the slider,
    // ends at 0.
    EXPECT_EQ(slider->value(), 1);
    slider->setValueChangingCallback(note("step"));
    slider->setClickCallback(note("rest"));
    userAt(*slider).drag(controlOf(*slider), {{60, 8}, {30, 8}, {-20, 8}});
    // Three positions give three steps, and the click follows once, when the mouse is let go.
    EXPECT_THAT(log, ElementsAre("step", "step", "step", "rest"));
    EXPECT_EQ(slider->value(), 0);
}

TEST_F(WidgetsTest, StoresNeutralPicksAsGray) {
    Owned<ColorWell> well;
    inMessage([&] { well = add<ColorWell>(Rect(10, 10, 30, 16), ArtColor::black()); });
    well->setValueChangedCallback(note("picked"));
    const auto pick = [&](const ArtColor& color, bool accept) {
        // The answer is queued before the click, because the click is what opens the choice of
        // colour.
        host.answer(platform::host::ColourAnswer{color.toAIColor(), accept});
        click(*well);
        return well->currentColor().colorType();
    };
    // A blue part of 0.51 is enough to stay RGB; three equal parts of 0.5 are stored as gray. The
    // cyan that is not accepted changes nothing.
    EXPECT_EQ(pick(ArtColor::FromRGB(0.5, 0.5, 0.51), true), ArtColor::kRGB);
    EXPECT_EQ(pick(ArtColor::cyan(), false), ArtColor::kRGB);
    EXPECT_EQ(pick(ArtColor::none(), true), ArtColor::kRGB);
    EXPECT_EQ(pick(ArtColor::FromRGB(0.5, 0.5, 0.5), true), ArtColor::kGray);
    // Four picks, of which the one that was turned down is not reported.
    EXPECT_EQ(log.size(), 3);
}

TEST_F(WidgetsTest, TellsClicksFromDrags) {
    const auto custom = add<CustomWidget>(Rect(10, 10, 80, 80));
    const auto noteState = [&](const std::string& event) {
        return callback([&, event] { log.push_back(event + std::to_string(int(custom->getClickDragState()))); });
    };
    custom->setMouseDownCallback(noteState("down "));
    custom->setMouseDragCallback(noteState("drag "));
    custom->setMouseUpCallback(noteState("up "));
    custom->setMouseMoveCallback(noteState("move "));
    userAt(*custom).hover(controlOf(*custom), CGPoint{5, 5});
    EXPECT_TRUE(custom->mouseIsOver());
    click(*custom);
    // The press and the first move are at the same point, which is not yet a drag. At (6, 5) it
    // becomes one, and returning to the start does not undo that.
    userAt(*custom, modifier::option).drag(controlOf(*custom), {{5, 5}, {5, 5}, {6, 5}, {5, 5}});
    // State 1 is a click and 2 a drag. While the button goes down the state is still that of the
    // gesture before, so the second press logs 1. The hover gives no entry.
    EXPECT_THAT(log, ElementsAre("down 0", "up 1", "down 1", "drag 0", "drag 2", "drag 2", "up 2"));
    EXPECT_EQ(custom->getClickDragModifiers(), ModifierKey::option);
}

// Entries

TEST_F(WidgetsTest, FindsEntriesBehindEqualTextsAndEmptySlots) {
    const auto popup = add<PopupMenu>(Point(10, 10), 100, entriesOf({"1:1", nullptr, "1:1", "-", "1:2"}));
    popup->setValueChangedCallback(callback([&] { log.push_back(popup->currentID()); }));
    // The empty slot has no item in the menu but the separator has one. Item 1 is therefore the
    // entry in slot 2 and item 3 the one in slot 4. The text could not tell the two "1:1" apart.
    choose(*popup, 1);
    choose(*popup, 3);
    EXPECT_THAT(log, ElementsAre("id2", "id4"));
    EXPECT_EQ(popup->currentEntry<int>()->userData(), 4);

    popup->selectUnknownEntry();
    // A second call adds nothing: the unknown entry sits once, behind the five others, at index 5.
    popup->selectUnknownEntry();
    EXPECT_EQ(popup->currentIndex(), 5);
    EXPECT_EQ(popup->currentEntry<int>(), nullptr);
    popup->deselectUnknownEntry();
    // No entry has this value, so the result is false and the first entry is current.
    EXPECT_FALSE(popup->setCurrentValue(""));
    EXPECT_EQ(popup->currentID(), "id0");
}

TEST_F(WidgetsTest, ReportsOnlyWhatTheUserDoesInAComboBox) {
    const auto box = add<ComboBox>(Point(10, 10), 100, entriesOf({"9 pt", "12 pt"}));
    box->setValueChangedCallback(callback([&] { log.push_back(box->text() + " " + box->currentID()); }));
    // Setting the index from code changes the text without a report.
    box->setCurrentIndex(1);
    EXPECT_EQ(box->text(), "12 pt");
    choose(*box, 0);
    type(*box, u"!\r");
    // Picked again although its index is already current: the text had been edited, so the choice
    // is a change and is reported. The same holds after setText() below.
    choose(*box, 0);
    box->setText("9.0 pt");
    choose(*box, 0);
    EXPECT_THAT(log, ElementsAre("9 pt id0", "9 pt! id0", "9 pt id0", "9 pt id0"));
}

TEST_F(WidgetsTest, ChangesTheRowsOfAList) {
    const auto list = add<ListView>(Rect(10, 10, 100, 200), entriesOf({"a", "b"}), 1);
    const auto entry = [](const char* id) { return std::make_unique<EntryData<int>>(id, id, 0); };
    // The identifier "id0" is now there twice; insertEntry() and removeEntry() go by the first.
    list->pushEntry(entry("id0"));
    list->pushEntry(entry("last"));
    EXPECT_EQ(list->text(), "b");
    EXPECT_FALSE(list->insertEntry(entry("new"), "missing"));
    // Goes in front of "a", giving new, a, b, id0, last. After the removal and the pop, new, b and
    // id0 are left.
    EXPECT_TRUE(list->insertEntry(entry("new"), "id0"));
    EXPECT_EQ(list->removeEntry("id0")->value(), "a");
    EXPECT_EQ(list->popEntry()->value(), "last");
    EXPECT_EQ(viewOf(*list).itemTitle(0) + viewOf(*list).itemTitle(1), "newb");
    // An unknown identifier clears the selection instead of keeping the old one.
    EXPECT_FALSE(list->setCurrentID("missing"));
    EXPECT_EQ(list->currentIndex(), -1);

    list->setValueChangedCallback(callback([&] { log.push_back(list->text()); }));
    choose(*list, 1);
    // A click that hits no row deselects, and that is reported too, with an empty text.
    click(*list);
    EXPECT_THAT(log, ElementsAre("b", ""));
}

IN_HOST(WidgetsTest, ClonesOfEntriesOwnNothing) {
    const auto alive = std::make_shared<int>();
    using Holder = std::shared_ptr<int>;
    auto entry = std::make_unique<EntryDataObj<Holder>>("id", "text", std::make_unique<Holder>(alive));
    // A clone shares the user data, so deleting it must leave the data in place. Setting the
    // entry's own pointer again must not delete it either. The count stays at 2: `alive` and the
    // one holder.
    entry->clone().reset();
    entry->setUserData(entry->userData());
    EXPECT_EQ(alive.use_count(), 2);
    entry.reset();
    EXPECT_EQ(alive.use_count(), 1);

    const auto fonts = PopupMenu::FontMenu({}, 100, "No Such Font");
    EXPECT_EQ(fonts->currentEntry<Font*>()->userData(), Font::acquireDefault().get());
    // Read after the first menu was made, since that one may have to ask the host for every font.
    const std::int64_t asked = host.calls("AI Font Suite", "nthFont");
    EXPECT_EQ(PopupMenu::FontMenu({}, 100, nullptr)->entries().size(), fonts->entries().size());
    EXPECT_EQ(host.calls("AI Font Suite", "nthFont"), asked) << "the list of fonts is built once";
}

// Windows

TEST_F(WidgetsTest, RunsAFlyoutMenu) {
    inMessage([&] {
        CallbackPtr chosen = callback([&] { log.push_back(panel->flyoutMenu()->currentID()); });
        // A refused callback is not moved from, so `chosen` is still set and can be given again
        // once there is a menu.
        panel->setFlyoutCallback(std::move(chosen));
        ASSERT_TRUE(chosen) << "refused without a menu";
        panel->setFlyoutMenu(PopupMenu::FlyoutMenu(entriesOf({"A", "-", "B", "C"})));
        panel->setFlyoutCallback(std::move(chosen));
        panel->flyoutMenu()->popEntry();
        // Brings the native menu in line after an entry was removed from the list: three of the
        // four items stay.
        panel->updateFlyoutMenu();
        // Slot 1 is a separator, 3 went with the popped entry and -1 is out of range.
        EXPECT_FALSE(panel->checkFlyoutEntry(1, true) || panel->checkFlyoutEntry(3, true) ||
                     panel->flyoutEntryChecked(-1));
        EXPECT_TRUE(panel->checkFlyoutEntry("id2", true) && panel->flyoutEntryChecked(2));
    });
    platform::host::ControlWindow& window = *host.panels().find("Widgets")->window;
    EXPECT_EQ(window.flyout().size(), 3);
    WindowUser(host, window).chooseFlyout(u"B");
    // An item that the menu does not know is passed over without a callback.
    inMessage([&] { window.chooseFlyout({.identifier = 9}); });
    EXPECT_THAT(log, ElementsAre("id2"));

    inMessage([&] { panel->setFlyoutMenu(nullptr); });
    EXPECT_THAT(window.flyout(), IsEmpty());
}

TEST_F(WidgetsTest, ReportsWhatHappensToAPanelUntilItGoes) {
    panel->setShowCallback(note("shown"));
    panel->setHideCallback(note("hidden"));
    panel->setResizeCallback(callback([&] { log.push_back(std::to_string(int(panel->frame().size.height))); }));
    // The width of this panel is fixed, so of 500 by 450 just the height is taken.
    WindowUser(host, *host.panels().find("Widgets")->window).resize({500, 450});
    inMessage([&] {
        EXPECT_EQ(panel->frame().size, Size(240, 450));
        const Panel next("Next", {240, 100}, false, false, 0, 0, 0);
        // A new panel opens 30 to the right of the one before.
        EXPECT_EQ(next.frame().left(), panel->frame().left() + 30);
        panel->setHeight(300);
        panel->toggleVisibility();
        panel->toggleVisibility();
        // The panel is showing at this point, but its end is not reported as hiding.
        panel.reset();
    });
    EXPECT_THAT(log, ElementsAre("450", "300", "hidden", "shown"));
}

IN_HOST(WidgetsTest, KeepsTheRoomOfTheControlBar) {
    ControlBar bar({200, 200, 1200, 32}, 1200, 100000);
    Label label({}, 50, "Gap");
    bar.addWidget(&label);
    // Adding the same widget again leaves one entry in the list.
    bar.addWidget(&label);
    // The bar takes the new width, while the window around it keeps its 1200 by 32.
    bar.setWidth(1500);
    EXPECT_EQ(bar.width(), 1500);
    EXPECT_EQ(bar.widgetList().size(), 1);
    EXPECT_EQ(label.window()->frame().size, Size(1200, 32));
}

TEST_F(WidgetsTest, RunsADialogAgainAndAgain) {
    const auto dialog = dialogWithButtons();
    // Declared after the dialog and therefore destroyed before it, while it still lists them.
    TextField off({10, 10}, 60), field({10, 40}, 60);
    off.setEnabled(false);
    watch(field);
    dialog->addWidget(&off);
    dialog->addWidget(&field);
    // OK ends 20 from the right edge: 370 - 80 - 20 = 270. Cancel is 10 further left, at 180. Both
    // lie 24 below the given height of 120, in a row that the dialog adds.
    EXPECT_EQ(numbers(dialog->okButton()->frame()), numbers({270, 144, 80, 21}));
    EXPECT_EQ(numbers(dialog->cancelButton()->frame()), numbers({180, 144, 80, 21}));

    run(*dialog, [&] {
        EXPECT_TRUE(field.hasFocus());
        EXPECT_EQ(viewOf(field).font().size, 12);
        // Showing a dialog that is already up does nothing; otherwise a second loop would start
        // inside the first.
        inMessage([&] { dialog->show(); });
        dialog->setSize({400, 150});
        // The native window is 60 higher than the size asked for, which leaves room for the
        // buttons.
        EXPECT_EQ(controlOf(field).window()->size().height, 210);
        type(field, u"5");
        inMessage([&] { dialog->okButton()->click(); });
    });
    EXPECT_EQ(numbers(dialog->okButton()->frame()), numbers({300, 174, 80, 21}));
    EXPECT_EQ(dialog->chosenButton(), ModalDialog::ChosenButton::ok);
    // Escape reports Cancel before the edit ends, whereas OK waits for the edit. The text is "6",
    // so typing replaced the "5" from the first run.
    run(*dialog, [&] { type(field, u"6\x1B"); });
    EXPECT_THAT(log, ElementsAre("5|", "OK", "Cancel", "6|\x1B"));
    EXPECT_FALSE(dialog->visible());
}

TEST_F(WidgetsTest, EndsAnOuterDialogAfterTheInnerOne) {
    const auto outer = dialogWithButtons(), inner = dialogWithButtons();
    run(*outer, [&] {
        run(*inner, [&] {
            // The outer dialog cannot end while the inner one runs on top of it. It closes once
            // the inner one is done, without calling a callback of its own.
            inMessage([&] { outer->dismiss(); });
            EXPECT_TRUE(inner->visible());
            click(*inner->cancelButton());
        });
    });
    EXPECT_THAT(log, ElementsAre("Cancel"));
}

// What goes in the middle of an event. The sanitizers watch over these.

TEST_F(WidgetsTest, LetsACallbackDeleteItsWidget) {
    auto button = add<Button>(Point(10, 10), 60, "Go");
    auto field = add<TextField>(Point(10, 40), 60);
    auto popup = add<PopupMenu>(Point(10, 70), 60, entriesOf({"a"}));
    auto custom = add<CustomWidget>(Rect(10, 100, 50, 50));
    const auto deleting = [this](auto& widget) {
        // The widget holds this callback, so the reset would destroy the closure while it runs
        // unless the caller keeps it alive. The name is too long to be stored inside the string
        // itself; reading it afterwards from freed memory would be caught.
        return callback([this, &widget, name = std::string(40, 'x')] {
            widget.reset();
            log.push_back(name);
        });
    };
    button->setClickCallback(deleting(button));
    field->setValueChangingCallback(deleting(field));
    field->setValueChangedCallback(note("an edit that is cut off ends in silence"));
    popup->setValueChangedCallback(deleting(popup));
    custom->setMouseDownCallback(deleting(custom));

    click(*button);
    // The field is gone after the "1". The rest of the typing must find nobody, and no end of the
    // edit is reported.
    type(*field, u"12\r");
    choose(*popup, 0);
    click(*custom);
    EXPECT_EQ(log, std::vector(4, std::string(40, 'x')));
    EXPECT_THAT(panel->widgetList(), IsEmpty());
    // The records of the last widget used must not point to one that was deleted.
    EXPECT_EQ(ClickWidget::lastClickedWidget(), nullptr);
    EXPECT_EQ(ValueChangingWidget::lastValueChangingWidget(), nullptr);
}

TEST_F(WidgetsTest, LetsACallbackReplaceItself) {
    const auto button = add<Button>(Point(10, 10), 60, "Go");
    button->setClickCallback(callback([&, name = std::string(40, 'x')] {
        // Drops the stored callback while it is running; the name is read after that, so the old
        // closure has to last until it returns.
        button->setClickCallback(note("second"));
        log.push_back(name);
    }));
    click(*button);
    click(*button);
    EXPECT_THAT(log, ElementsAre(std::string(40, 'x'), "second"));
}

TEST_F(WidgetsTest, LetsTheEndOfAnEditEmptyItsWindow) {
    for (const bool byTab : {true, false}) {
        auto field = add<TextField>(Point(10, 10), 60), next = add<TextField>(Point(10, 40), 60);
        auto button = add<Button>(Point(10, 70), 60, "Go", note("a click that was queued"));
        auto order = std::make_unique<TabOrder>();
        order->pushBack(field.get());
        order->pushBack(next.get());
        field->setValueChangedCallback(callback([&] {
            // The order refers to the fields, so it goes first.
            order.reset();
            field.reset();
            next.reset();
            button.reset();
        }));
        // With the tab, the focus is about to move to a field that has just been deleted, and the
        // "2" still follows. With the click, the edit ends first and the button is gone before its
        // own turn comes.
        type(*field, byTab ? u"1\t2" : u"1");
        if (!byTab) click(*button);
        EXPECT_THAT(panel->widgetList(), IsEmpty());
    }
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(WidgetsTest, LetsAShowingDialogBeDeleted) {
    TextField field({10, 10}, 60);
    auto dialog = dialogWithButtons();
    dialog->addWidget(&field);
    // Replaces the callback that would log "OK", which is why the log stays empty. The dialog is
    // deleted while its show() is still running.
    dialog->setOKCallback(callback([&] { dialog.reset(); }));
    run(*dialog, [&] { click(*dialog->okButton()); });

    auto plain = std::make_unique<ModalDialog>("Plain", Size(100, 100));
    plain->addWidget(&field);
    watch(field);
    // Here the dialog goes in the middle of typing. The field belongs to the test and survives,
    // detached from any window and without a report that its edit ended.
    field.setValueChangingCallback(callback([&] { plain.reset(); }));
    run(*plain, [&] { type(field, u"1"); });
    EXPECT_EQ(field.window(), nullptr);
    EXPECT_THAT(log, IsEmpty());
}

// Theme

TEST_F(WidgetsTest, DerivesColourSetsFromTheBackground) {
    const auto level = [](const ColorThemeMember& member) { return 255 * member.color.r; };
    // The host's light dialogs are 213/255, which is tone 1; its light panels 190/255, tone 16/39.
    inMessage([&] {
        ColorTheme_Button button;
        EXPECT_FALSE(uiThemeGetButtonColors(0, 4, button));
        // Both tones fit (level - 174) / 39: 213 gives 1 and 190 gives 16/39. At tone 1 this entry
        // lies 93 below the background, at 120.
        EXPECT_NEAR(level(button[13]), 213 - 93, 1e-9);
        EXPECT_NEAR(level(button[7]), 213 - 12, 1e-9);

        ColorTheme_Checkbox checkbox;
        checkbox[10].color.a = 0.5;
        uiThemeGetCheckboxColors(1, 3, checkbox);
        // Here the tone counts: 190 + 69 - 28 * 16 / 39 is about 247.5.
        EXPECT_NEAR(level(checkbox[7]), 190 + 69 - 28 * 16 / 39.0, 1e-9);
        EXPECT_EQ(std::pair(level(checkbox[11]), checkbox[11].color.a), std::pair(0.0, 0.5));

        ColorTheme_Slider slider;
        uiThemeGetSliderColors(0, 5, slider);
        EXPECT_NEAR(level(slider[0]), 213, 1e-9);
        EXPECT_TRUE(level(slider[1]) == 0 && slider[9].flag && !slider[3].flag);
        // The same array is filled again for another state, in which the last entry checked is
        // fully transparent.
        uiThemeGetSliderColors(0, 1, slider);
        EXPECT_EQ(slider[23].color.a, 0);
    });
}

}  // namespace
}  // namespace kel::plugin
