#include "framework/plugin/messages/Dispatcher.h"

#include "foundation/text/CStrings.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Annotate.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/messages/DocumentlessNotifications.h"

#include <string_view>

namespace kel::plugin {

namespace {
constexpr std::string_view applicationStarted = "AI Application Started Notifier";
constexpr std::string_view applicationShutdown = "AI Application Shutdown Notifier";
constexpr std::string_view documentChanged = "AI Document Changed Notifier";
constexpr std::string_view currentLayer = "AI Current Layer Notifier";

/// Any number of notifiers can listen to these two types. For other types, a new notifier replaces the old one.
bool isApplicationType(std::string_view type) { return type == applicationStarted || type == applicationShutdown; }
}  // namespace

/// Makes a message the dispatcher's last one while it is handled, and then the message that it interrupted, if any.
/// Only annotators may draw, so it also withholds the drawer of an annotator that was interrupted.
class Dispatcher::Running {
public:
    Running(Dispatcher& dispatcher, std::shared_ptr<MessageCopy> copy)
        : dispatcher_(dispatcher),
          outer_(std::exchange(dispatcher.last_, std::move(copy))),
          outerTool_(dispatcher.lastToolMessage_),
          drawer_(std::exchange(dispatcher.annotationContext_, nullptr)) {
        ++dispatcher.depth_;
    }
    ~Running() {
        dispatcher_.annotationContext_ = drawer_;
        if (--dispatcher_.depth_ == 0) return;
        dispatcher_.last_ = outer_;
        if (outer_->as<AIToolMessage>()) dispatcher_.lastToolMessage_ = outerTool_;
        if (const auto* notification = outer_->as<AINotifierMessage>()) dispatcher_.noteNotifier(*notification);
    }
    Running(const Running&) = delete;
    Running& operator=(const Running&) = delete;

private:
    Dispatcher& dispatcher_;
    std::shared_ptr<MessageCopy> outer_;
    ToolMessage outerTool_;
    AIAnnotatorDrawer* drawer_;
};

Dispatcher::Dispatcher() = default;
Dispatcher::~Dispatcher() = default;

int Dispatcher::message(const std::string& caller, const std::string& selector, void* hostMessage) {
    const auto copy = std::make_shared<MessageCopy>(caller, selector, hostMessage);
    const Running running(*this, copy);
    if (const auto* tool = copy->as<AIToolMessage>()) lastToolMessage_ = *tool;

    followView();
    if (const auto* tool = copy->as<AIToolMessage>()) followTool(*tool);

    if (caller == "AI Annotation") return annotate(copy->as<AIAnnotatorMessage>());
    if (caller == "AI Timer" && selector == "AI Go") return timerGo(copy->as<AITimerMessage>());
    if (caller == "AI Notifier") return notify(copy->as<AINotifierMessage>());
    return execute(*copy, hostMessage);
}

int Dispatcher::execute(const MessageCopy& copy, void* hostMessage) {
    const auto found = callbacks_.find({copy.caller(), copy.selector()});
    if (found == callbacks_.end()) return 1;
    // The callback may unregister itself.
    const std::shared_ptr<utils::Callback> callback = found->second;
    callback->execute();
    copy.writeBack(hostMessage);
    return 0;
}

int Dispatcher::timerGo(const AITimerMessage* message) {
    if (!message) return 0;
    const Timer* timer = timers_.withHandle(message->timer);
    if (!timer || !timer->active()) return 1;
    timer->go();
    return 0;
}

int Dispatcher::annotate(const AIAnnotatorMessage* message) {
    if (!message || !currentDocument()) return 0;
    if (message->drawing && message->numInvalidRects <= 0) return 0;
    const Annotator* annotator = annotators_.withHandle(message->annotator);
    if (!annotator) return 1;
    if (!message->drawing) {
        annotate::invalidateAll();
        return 0;
    }
    if (!message->view || !message->drawer) return 0;

    AIAnnotatorDrawer* const outer = std::exchange(annotationContext_, message->drawer);
    annotate::setFontType(annotate::ordinaryFont);
    annotate::setColor(Color::black());
    annotator->go();
    annotationContext_ = outer;
    return 0;
}

void Dispatcher::noteNotifier(const AINotifierMessage& message) {
    lastNotifierData_.notifier = message.notifier;
    lastNotifierData_.type = utils::cStringToStdString(message.type);
}

int Dispatcher::notify(const AINotifierMessage* message) {
    if (!message) return 0;
    noteNotifier(*message);
    const std::string type = lastNotifierData_.type;
    CurrentDocument* document = currentDocument();
    if (!document && !isToldWithoutDocument(type)) {
        told_.clear();
        return 0;
    }
    const Notifier* notifier = notifiers_.withHandle(message->notifier);
    if (!notifier) return 1;

    if (type == documentChanged) {
        if (!isNews(notifier, document->docHandle())) return 0;
    } else if (type == currentLayer) {
        const Layer* layer = document->currentLayer();
        if (!layer || !isNews(notifier, layer->layerHandle())) return 0;
    } else if (type == "AI Layer Options Notifier") {
        if (!document->currentLayer()) return 0;
    } else if (type == "AI Document View Changed Notifier") {
        if (!document->currentView()) return 0;
    }
    notifier->go();
    return 0;
}

bool Dispatcher::isNews(const Notifier* notifier, const void* subject) {
    return std::exchange(told_[notifier->handle()], subject) != subject;
}

void Dispatcher::followView() {
    CurrentDocument* document = currentDocument();
    const DocumentView* view = document ? document->currentView() : nullptr;
    if (!view) return;
    const ArtboardRect bounds = view->bounds();
    constexpr double tolerance = 0.1;
    if (bounds.topLeft().closeTo(viewBounds_.topLeft(), tolerance) &&
        bounds.bottomRight().closeTo(viewBounds_.bottomRight(), tolerance))
        return;
    viewBounds_ = bounds;
    annotate::invalidateAll();
}

void Dispatcher::followTool(const AIToolMessage& message) {
    const ArtboardPoint cursor = message.cursor;
    if (message.tool != tool_) {
        tool_ = message.tool;
    } else if (!cursor.closeTo(cursor_, 0.001)) {
        cursor_ = cursor;
    } else {
        return;
    }
    annotate::invalidateAll();
}

void Dispatcher::registerMessageCallback(const std::string& caller, const std::string& selector,
                                         std::unique_ptr<utils::Callback> callback) {
    unregisterMessageCallback(caller, selector);
    if (callback) callbacks_.emplace(std::pair(caller, selector), std::move(callback));
}

std::shared_ptr<utils::Callback> Dispatcher::unregisterMessageCallback(const std::string& caller,
                                                                       const std::string& selector) {
    const auto removed = callbacks_.extract({caller, selector});
    return removed ? removed.mapped() : nullptr;
}

Notifier* Dispatcher::registerNotifier(std::unique_ptr<Notifier> notifier) {
    if (!notifier) return nullptr;
    unregisterNotifierByName(notifier->name());
    unregisterNotifierByType(notifier->type());
    return notifiers_.add(std::move(notifier));
}

std::unique_ptr<Notifier> Dispatcher::unregisterNotifierByName(const std::string& name) {
    return removeNotifier(notifierByName(name));
}

std::unique_ptr<Notifier> Dispatcher::unregisterNotifierByType(const std::string& type) {
    return removeNotifier(notifierByType(type));
}

Notifier* Dispatcher::notifierByType(const std::string& type) const {
    if (isApplicationType(type)) return nullptr;
    return notifiers_.find([&type](const Notifier& notifier) { return notifier.type() == type; });
}

std::unique_ptr<Notifier> Dispatcher::removeNotifier(const Notifier* notifier) {
    if (!notifier || isApplicationType(notifier->type())) return nullptr;
    std::unique_ptr<Notifier> removed = notifiers_.take(notifier);
    told_.erase(removed->handle());
    restoreSilentNotifier(removed->type(), removed->name());
    return removed;
}

void Dispatcher::restoreSilentNotifier(const std::string& type, const std::string& removedName) {
    const char* prefix = type == documentChanged ? "KELDocChangedNotifier"
                         : type == currentLayer  ? "KELCurrentLayerNotifier"
                                                 : nullptr;
    if (!prefix) return;
    const std::string name = BasePlugin::instance()->notifierName(prefix);
    if (removedName != name) registerNotifier(std::make_unique<Notifier>(name, type));
}

Timer* Dispatcher::registerTimer(std::unique_ptr<Timer> timer) {
    if (!timer) return nullptr;
    unregisterTimer(timer->name());
    return timers_.add(std::move(timer));
}

Annotator* Dispatcher::registerAnnotator(std::unique_ptr<Annotator> annotator) {
    if (!annotator) return nullptr;
    unregisterAnnotator(annotator->name());
    return annotators_.add(std::move(annotator));
}

}  // namespace kel::plugin
