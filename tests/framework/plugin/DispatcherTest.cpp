/*
 * Checks how the dispatcher passes on what the host sends: which notifications reach a listener,
 * how nested messages are kept apart, and how registered callbacks are found and handed back. The
 * fixture registers callbacks that raise a shared counter, and callsAfter measures how far one
 * action raises it. For documents and layers the dispatcher compares with what it last told, so a
 * repeated notification without a change is dropped.
 */
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/BasePlugin.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

struct DispatcherTest : HostTest {
    static Dispatcher* dispatcher() { return BasePlugin::instance()->dispatcher(); }

    void count() { ++calls; }
    /// Registers a notifier that counts.
    void listen(const std::string& type) {
        // Registering needs a message from the host around it. The name is made from the type, so
        // two listeners of different types do not replace each other.
        inMessage([&] {
            dispatcher()->registerNotifier(
                std::make_unique<Notifier>("KEL" + type, type, utils::callback(this, &DispatcherTest::count)));
        });
    }
    /// Handles a message that causes another one.
    void nest();
    int callsAfter(const std::function<void()>& action) {
        // Starts from zero, so an expectation does not depend on the calls before it.
        calls = 0;
        action();
        return calls;
    }

    int calls = 0;
};

TEST_F(DispatcherTest, TellsOfEveryDocumentOnce) {
    listen("AI Document Changed Notifier");
    platform::host::Document* first = host.document();
    EXPECT_EQ(callsAfter([&] { host.newDocument(); }), 1);
    EXPECT_EQ(callsAfter([&] { host.notify("AI Document Changed Notifier"); }), 0) << "nothing changed";
    // Two documents are open now. Closing them below gives one call, for the document that comes
    // to the front, and none when the last one goes.
    EXPECT_EQ(callsAfter([&] { host.makeCurrent(*first); }), 1);

    // Without a document nobody is told, and the next one is news again.
    EXPECT_EQ(callsAfter([&] {
                  while (host.document()) host.close(*host.document());
              }),
              1)
        << "of the one behind";
    EXPECT_EQ(callsAfter([&] { host.newDocument(); }), 1);
}

TEST_F(DispatcherTest, TellsOfEveryCurrentLayerOnce) {
    listen("AI Current Layer Notifier");
    // Inserts a new layer each time, so the current layer really changes with every call.
    const auto chooseNewLayer = [&] {
        inMessage([] {
            CurrentDocument* document = Illustrator::instance()->currentDocument();
            document->setCurrentLayer(document->insertLayer(kPlaceAboveAll, nullptr).get());
        });
    };
    EXPECT_EQ(callsAfter(chooseNewLayer), 1);
    EXPECT_EQ(callsAfter([&] { host.notify("AI Current Layer Notifier"); }), 0);
    EXPECT_EQ(callsAfter(chooseNewLayer), 1);
}

TEST_F(DispatcherTest, KeepsMostNotificationsForOpenDocuments) {
    listen("AI Art Selection Changed Notifier");
    listen("AI Preference Changed Notifier");
    const auto notifyBoth = [&] {
        host.notify("AI Art Selection Changed Notifier");
        host.notify("AI Preference Changed Notifier");
    };
    EXPECT_EQ(callsAfter(notifyBoth), 2);
    host.close(*host.document());
    // Without a document just one of the two notifications gets through.
    EXPECT_EQ(callsAfter(notifyBoth), 1);
}

TEST_F(DispatcherTest, GivesEveryNestedMessageACopyOfItsOwn) {
    AIToolMessage outer;
    outer.cursor = {10, 20};
    // Lies outside the message and is reached through a pointer, so copying the message alone
    // would leave it shared. The checks at the end show that its contents are written back while
    // the pointer stays the caller's.
    AIEventRecord event;
    event.modifiers = modifier::shift;
    outer.event = &event;
    inMessage([&] {
        dispatcher()->registerMessageCallback("AI Tool", "Test", utils::callback(this, &DispatcherTest::nest));
        EXPECT_EQ(dispatcher()->message("AI Tool", "Test", &outer), 0);
    });
    // The inner message has a selector without a callback, so it does not enter nest() again.
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(outer.cursor.h, 11) << "written back";
    EXPECT_EQ(outer.event, &event);
    EXPECT_EQ(event.modifiers, modifier::option);
}

void DispatcherTest::nest() {
    ++calls;
    // Points to the dispatcher's copy and not to the outer message itself; changes made here reach
    // the caller when the callback is done.
    AIToolMessage* tool = dispatcher()->lastMessage()->as<AIToolMessage>();
    tool->cursor.h = 11;
    dispatcher()->lastToolMessage()->event->modifiers |= modifier::command;

    AIToolMessage inner;
    inner.cursor = {-1, -1};
    // Nothing is registered for this selector, which gives 1, whereas the handled outer message
    // gives 0.
    EXPECT_EQ(dispatcher()->message("AI Tool", "Unknown", &inner), 1);

    // Once the inner message has returned, the outer copy is the last one again, at the same
    // address and with the changes made before: 20 for the cursor, not the inner -1, and shift
    // with command.
    EXPECT_EQ(dispatcher()->lastMessage()->as<AIToolMessage>(), tool);
    EXPECT_EQ(dispatcher()->lastToolMessage()->cursor.v, 20);
    EXPECT_EQ(dispatcher()->lastToolMessage()->event->modifiers, modifier::shift | modifier::command);
    // Made after the inner message, this is the value that the caller finds in its event.
    tool->event->modifiers = modifier::option;
}

IN_HOST(DispatcherTest, HandsBackWhatIsRegistered) {
    dispatcher()->registerMessageCallback("Caller", "Count", utils::callback(this, &DispatcherTest::count));
    // The caller now owns the callback, which still works but is no longer registered, so a second
    // removal finds nothing.
    const auto removed = dispatcher()->unregisterMessageCallback("Caller", "Count");
    ASSERT_TRUE(removed);
    EXPECT_EQ(callsAfter([&] { removed->execute(); }), 1);
    EXPECT_FALSE(dispatcher()->unregisterMessageCallback("Caller", "Count"));

    unsigned id = 99;
    utils::Callback* callback = nullptr;
    // When there is no monitor, the id passed in is left as it was.
    EXPECT_FALSE(dispatcher()->getKeypressMonitor(VirtualKey::command, id, callback));
    EXPECT_EQ(id, 99);
    // The monitor gets a clone because it takes ownership, and the original stays with the test.
    const unsigned added = dispatcher()->addKeypressMonitor(VirtualKey::command, removed->clone());
    ASSERT_TRUE(dispatcher()->getKeypressMonitor(VirtualKey::command, id, callback));
    EXPECT_EQ(id, added);
    EXPECT_EQ(callsAfter([&] { callback->execute(); }), 1);
    dispatcher()->removeKeypressMonitor(id);
}

IN_HOST(DispatcherTest, RoutesANotificationOnItsOwnAndRemembersIt) {
    const std::string type = "AI Preference Changed Notifier";
    listen(type);
    AINotifierMessage message;
    // The handle has to be that of a registered notifier, as a message from the host would carry
    // it.
    message.notifier = dispatcher()->notifierByType(type)->handle();
    message.type = type.c_str();
    message.notifyData = this;
    EXPECT_EQ(callsAfter([&] { dispatcher()->notify(&message); }), 1);
    // A null message is ignored and does not disturb the remembered one, which is read afterwards.
    EXPECT_EQ(dispatcher()->notify(nullptr), 0);
    const Dispatcher::NotifierData* last = dispatcher()->lastNotifierData();
    // The type is remembered, but the data pointer is not kept for this one.
    EXPECT_TRUE(last->notifier == message.notifier && last->type == type && !last->data);
}

}  // namespace kel::plugin
