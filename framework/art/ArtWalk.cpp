#include "framework/art/ArtWalk.h"

namespace kel::plugin {

ArtBox::ArtBox(AIArtHandle art) : art(art) { host::art()->bounds(art, nullptr, 64 | kNoStrokeBounds, &box); }

ArtBoxes& ArtBoxes::shared() {
    static ArtBoxes boxes;
    return boxes;
}

void ArtBoxes::beginStep(bool takenBack) {
    ArtBoxes& boxes = shared();
    std::uint64_t changes = 0;
    host::document()->changes(&changes);
    if (takenBack && boxes.changes_ == boxes.changesAtStep_) boxes.changes_ = changes;
    boxes.changesAtStep_ = changes;
}

ArtBoxes& ArtBoxes::current() {
    ArtBoxes& boxes = shared();
    AIDocumentHandle document = nullptr;
    std::uint64_t changes = 0;
    host::document()->current(&document);
    const bool isKnown = host::document()->changes(&changes) == error::none;
    if (!isKnown || document != boxes.document_ || changes != boxes.changes_) {
        boxes.members_.clear();
        boxes.boxes_.clear();
    }
    boxes.document_ = document;
    boxes.changes_ = changes;
    return boxes;
}

ArtBoxes::Range ArtBoxes::membersOf(AIArtHandle group) {
    const auto [known, isNew] = members_.try_emplace(group);
    Range& range = known->second;
    if (!isNew) return range;
    range.first = boxes_.size();
    AIArtHandle member = nullptr;
    host::art()->firstChild(group, &member);
    while (member) {
        boxes_.emplace_back(member);
        AIArtHandle next = nullptr;
        host::art()->nextSibling(member, &next);
        member = next;
    }
    range.end = boxes_.size();
    return range;
}

}  // namespace kel::plugin
