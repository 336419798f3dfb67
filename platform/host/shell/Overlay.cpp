/*
 * Decides when the annotators' drawing is out of date and runs a pass to renew it. The view and
 * the change counts of view and document are compared with those of the last pass; invalidated
 * areas make a pass due as well. A pass collects the drawing calls in one Drawer and hands them to
 * the host.
 */
#include "platform/host/shell/Overlay.h"

#include "platform/host/shell/Host.h"
#include "platform/host/text/Font.h"

namespace platform::host {

namespace {

constexpr std::int32_t whatIsOutOfDate = 0, drawNow = 1;

AIRect whole(const View& view) { return {0, 0, view.state().width, view.state().height}; }

}  // namespace

Overlay::State Overlay::stateOf(const Document& document) const {
    return {document.view().handle(), document.view().changes(), document.changes()};
}

bool Overlay::outOfDate() const {
    const Document* document = host_.document();
    return document && (everything_ || !invalid_.empty() || stateOf(*document) != drawn_);
}

void Overlay::invalidate(AIDocumentViewHandle view, const AIRect& area) {
    if (host_.document() && host_.document()->view().handle() == view) invalid_.push_back(area);
}

void Overlay::draw() {
    const Document& document = *host_.document();
    const State now = stateOf(document);
    const bool moved = drawn_.view == now.view && drawn_.viewChanges != now.viewChanges;
    const bool several = everything_ || invalid_.size() > 1 || drawn_ != now;
    // Set before anything is sent, because send() reads the view from here. A change that an
    // annotator makes during the pass then differs from this state and brings on another pass.
    drawn_ = now;
    // When the same view has changed, annotators first hear, without a drawer, that all of it is
    // out of date. Areas they invalidate in reply are taken up by the exchange below.
    if (moved) {
        std::vector<AIRect> all{whole(document.view())};
        send(whatIsOutOfDate, nullptr, all);
    }
    std::vector<AIRect> areas = std::exchange(invalid_, {});
    // Only a single invalidated area, with nothing else changed, is passed on as it is; two
    // already become the whole view.
    if (several || moved) areas = {whole(document.view())};
    everything_ = false;

    Drawer drawer;
    drawer.pen.font = defaultFont().key();
    send(drawNow, &drawer, areas);
    host_.overlay = std::move(drawer.calls);
}

void Overlay::send(std::int32_t drawing, Drawer* drawer, std::vector<AIRect>& areas) {
    const AIDocumentViewHandle view = drawn_.view;
    // An index is used because iterators into a deque don't survive an annotator added during a
    // message.
    for (std::size_t i = 0; i < annotators.size(); ++i) {
        Annotator& annotator = annotators[i];
        if (!annotator.active) continue;
        AIAnnotatorMessage message;
        message.annotator = annotator.handle();
        message.view = view;
        message.drawing = drawing;
        message.drawer = drawer ? drawer->handle() : nullptr;
        message.numInvalidRects = static_cast<std::int32_t>(areas.size());
        message.invalidRects = areas.data();
        host_.plugins().send(annotator.plugin, "AI Annotation", "Annotate", message.d);
    }
}

}  // namespace platform::host
