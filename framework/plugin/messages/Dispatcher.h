#pragma once

#include "foundation/containers/Callback.h"
#include "framework/host/values/ArtboardRect.h"
#include "framework/plugin/keyboard/KeypressMonitors.h"
#include "framework/plugin/messages/MessageCopy.h"
#include "framework/plugin/messages/Registry.h"
#include "framework/plugin/messages/ToolMessage.h"
#include "framework/plugin/registrations/Annotator.h"
#include "framework/plugin/registrations/Notifier.h"
#include "framework/plugin/registrations/Timer.h"

#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <utility>

namespace kel::plugin {

/// Routes every message of the host to what is registered for it, and owns all registrations.
class Dispatcher {
public:
    struct NotifierData {
        AINotifierHandle notifier = nullptr;
        std::string type;
        /// This is always null, because the data that the host sends does not outlive its message.
        void* data = nullptr;
    };

    Dispatcher();
    ~Dispatcher();
    Dispatcher(const Dispatcher&) = delete;
    Dispatcher& operator=(const Dispatcher&) = delete;

    /// Returns 0 when the message was handled (a dropped notification too), 1 when nothing is registered for it.
    /// Handlers may cause further messages: each has its own copy, and the outer one is the last message again when the
    /// inner one ends.
    int message(const std::string& caller, const std::string& selector, void* hostMessage);
    // These route one kind of message each, and return the same codes as `message`.
    int notify(const AINotifierMessage*);
    int annotate(const AIAnnotatorMessage*);
    int timerGo(const AITimerMessage*);

    /// Returns the running message, or else the previous one. It is null before the first.
    MessageCopy* lastMessage() const { return last_.get(); }
    /// The message by which a tool was called last; never null.
    AIToolMessage* lastToolMessage() { return &lastToolMessage_.message; }
    /// Describes the running notification, or else the previous one, even if that was dropped. It is never null.
    const NotifierData* lastNotifierData() const { return &lastNotifierData_; }
    /// The context is null except while an annotator draws.
    AIAnnotatorDrawer* annotationContext() const { return annotationContext_; }

    void registerMessageCallback(const std::string& caller, const std::string& selector,
                                 std::unique_ptr<utils::Callback>);
    /// Returns the removed callback, or null when there is none. A running callback stays alive until its message ends.
    std::shared_ptr<utils::Callback> unregisterMessageCallback(const std::string& caller, const std::string& selector);

    // A new registration takes the place of one with its name. What is unregistered belongs to the caller.
    Notifier* registerNotifier(std::unique_ptr<Notifier>);
    std::unique_ptr<Notifier> unregisterNotifierByName(const std::string& name);
    std::unique_ptr<Notifier> unregisterNotifierByType(const std::string& type);
    Notifier* notifierByName(const std::string& name) const { return notifiers_.named(name); }
    Notifier* notifierByType(const std::string& type) const;

    Timer* registerTimer(std::unique_ptr<Timer>);
    std::unique_ptr<Timer> unregisterTimer(const std::string& name) { return timers_.take(timer(name)); }
    Timer* timer(const std::string& name) const { return timers_.named(name); }

    Annotator* registerAnnotator(std::unique_ptr<Annotator>);
    std::unique_ptr<Annotator> unregisterAnnotator(const std::string& name) {
        return annotators_.take(annotator(name));
    }
    Annotator* annotator(const std::string& name) const { return annotators_.named(name); }

    /// Returns 0 when the key is listened to already.
    unsigned addKeypressMonitor(VirtualKey key, std::unique_ptr<utils::Callback> callback) {
        return keypressMonitors_.add(key, std::move(callback));
    }
    void removeKeypressMonitor(unsigned id) { keypressMonitors_.remove(id); }
    /// Returns false when the key is not listened to; nothing is written then. The callback stays the dispatcher's.
    bool getKeypressMonitor(VirtualKey key, unsigned& id, utils::Callback*& callback) const {
        return keypressMonitors_.find(key, id, callback);
    }
    void keyDown(VirtualKey key) const { keypressMonitors_.keyDown(key); }

private:
    class Running;

    int execute(const MessageCopy&, void* hostMessage);
    void noteNotifier(const AINotifierMessage&);
    /// Tells whether this document or layer differs from the one that the notifier was last told of.
    bool isNews(const Notifier*, const void* subject);

    void followView();
    void followTool(const AIToolMessage&);
    std::unique_ptr<Notifier> removeNotifier(const Notifier*);
    void restoreSilentNotifier(const std::string& type, const std::string& removedName);

    std::map<std::pair<std::string, std::string>, std::shared_ptr<utils::Callback>> callbacks_;
    Registry<Notifier> notifiers_;
    Registry<Timer> timers_;
    Registry<Annotator> annotators_;
    KeypressMonitors keypressMonitors_;

    std::shared_ptr<MessageCopy> last_;
    int depth_ = 0;
    ToolMessage lastToolMessage_;
    NotifierData lastNotifierData_;
    AIAnnotatorDrawer* annotationContext_ = nullptr;

    /// The document or layer of which each notifier was told last. The framework's own notifier and the product's hear
    /// of the same change one after the other.
    std::unordered_map<AINotifierHandle, const void*> told_;
    ArtboardRect viewBounds_;
    AIToolHandle tool_ = nullptr;
    ArtboardPoint cursor_;
};

}  // namespace kel::plugin
