/*
 * Tells whether art has changed by comparing compact records of it. A fingerprint mixes handles,
 * flags and points into one number, over the whole drawing or for a single snapshot, which also
 * holds the art's box and what `Standings` reads from its parents. `Snapshots` keeps its entries
 * sorted by handle in a long and a short list, merged before `linked` hands them out. A selection
 * is taken twice and the two compared, or taken once and its groups read again. `Standings`
 * remembers what it has read, so a new one is needed once art may have changed.
 */
#include "product/markup/links/Snapshots.h"

#include "framework/art/Art.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/suites/HostSuites.h"

#include <algorithm>
#include <bit>
#include <functional>
#include <utility>

namespace kel::dv {

namespace host = plugin::host;

namespace {

/// Takes the answer of an operation that lists art.
template <class Query>
std::optional<ArtHandles> listArt(const Query& query) {
    // A refusal gives no value, which callers can tell from an empty list. The host allocates the
    // list, so it is copied and then freed through the host's own memory suite.
    AIArtHandle* list = nullptr;
    std::int32_t found = 0;
    if (query(&list, &found) != error::none) return {};
    ArtHandles art(list, list + found);
    if (list) host::mdMemory()->free(list);
    return art;
}

// Strokes are left out, so a mere change of their width does not alter the box.
Error readBox(const AIArtHandle& art, AIRealRect& box) {
    return host::art()->bounds(art, nullptr, kNoStrokeBounds, &box);
}

// The comparison is exact: any difference counts, however small.
bool sameBox(const AIRealRect& a, const AIRealRect& b) {
    return a.left == b.left && a.top == b.top && a.right == b.right && a.bottom == b.bottom;
}

AIArtType typeOf(const AIArtHandle& art) {
    // This stays the answer if the host refuses.
    AIArtType type = kAnyArt;
    host::art()->type(art, &type);
    return type;
}

bool isLayerGroup(const AIArtHandle& art) {
    AIBoolean is = false;
    return host::art()->isLayerGroup(art, &is) == error::none && is;
}

bool isFullySelected(const AIArtHandle& art) {
    std::int32_t flags = 0;
    return host::art()->attributes(art, kArtFullySelected, &flags) == error::none && flags != 0;
}

/// Null when there is none, and when the host refuses.
AIArtHandle neighbour(const Operation<AIArtHandle, AIArtHandle*>& which, const AIArtHandle& art) {
    AIArtHandle found = nullptr;
    which(art, &found);
    return found;
}

// Every number is mixed into the result of those before it, so their order counts as well as their
// values.
class Fingerprint {
public:
    std::uint64_t value() const { return value_; }

    /// The shift lets the high bits, where doubles differ most often, reach the low ones.
    void addBits(std::uint64_t bits) {
        value_ = (value_ ^ bits) * 0x9E3779B97F4A7C15;
        value_ ^= value_ >> 32;
    }
    void addNumber(double number) { addBits(std::bit_cast<std::uint64_t>(number)); }

    void addShape(const AIArtHandle& art) {
        std::int16_t count = 0;
        // Art that is no path has no segments to count, and is told by its area alone.
        if (host::path()->count(art, &count) != error::none) return addNumber(plugin::Art(art).area());
        AIBoolean closed = false;
        host::path()->closed(art, &closed);
        addBits(closed);
        constexpr std::int16_t run = 8;
        AIPathSegment points[run];
        // Points are fetched in batches: 20 points come as 8, 8 and 4. If a batch fails, the rest
        // is left out.
        for (int first = 0; first < count; first += run) {
            const auto length = static_cast<std::int16_t>(std::min<int>(run, count - first));
            if (host::path()->segments(art, static_cast<std::int16_t>(first), length, points) != error::none) return;
            std::for_each_n(points, length, [this](const AIPathSegment& point) { addPoint(point); });
        }
    }

    /// Adds the art with all that lies in it. Empty layers and markup add nothing.
    void addArt(const AIArtHandle& art, Snapshots& linked) {
        const AIArtType type = typeOf(art);
        AIArtHandle member = type == kPathArt ? nullptr : neighbour(host::art()->firstChild, art);
        if (type == kGroupArt) {
            const Snapshot* known = linked.find(art);
            if (!member || (known && known->markupID)) return;
        }
        std::int32_t flags = 0;
        host::art()->attributes(art, kArtLocked | kArtHidden, &flags);
        // The handle is part of the value, so art that is replaced or restacked shows even if it
        // looks the same.
        addBits(std::bit_cast<std::uintptr_t>(art) + static_cast<std::uint64_t>(flags));
        if (type == kPathArt) return addShape(art);
        // Art without members, such as a text, has only its box to tell a change by.
        if (!member) addBox(art);
        for (; member; member = neighbour(host::art()->nextSibling, member)) addArt(member, linked);
        // This marks the end of the members. Without it, a group holding one path with a second
        // path beside it would add its numbers in the same way as a group holding both.
        addBits(0);
    }

private:
    void addBox(const AIArtHandle& art) {
        AIRealRect box = {};
        readBox(art, box);
        for (const double side : {box.left, box.top, box.right, box.bottom}) addNumber(side);
    }

    void addPoint(const AIPathSegment& point) {
        for (const double number : {point.p.h, point.p.v, point.in.h, point.in.v, point.out.h, point.out.v})
            addNumber(number);
    }

    // From 0, adding zeros would leave the value at 0, and they would go unnoticed.
    std::uint64_t value_ = 1;
};

}  // namespace

std::optional<ArtHandles> allArt() {
    const AIMatchingArtSpec any;
    return listArt([&](auto... out) { return host::matchingArt()->matchingArt(&any, 1, out...); });
}

// Appends each member before its own members, at all depths. The art itself is not added.
void collectMembers(const AIArtHandle& art, ArtHandles& members) {
    for (AIArtHandle member = neighbour(host::art()->firstChild, art); member;
         member = neighbour(host::art()->nextSibling, member)) {
        members.push_back(member);
        collectMembers(member, members);
    }
}

std::uint64_t fingerprintOfDrawing(Snapshots& linked) {
    Fingerprint drawing;
    AILayerHandle layer = nullptr;
    for (host::layer()->first(&layer); layer;) {
        AIArtHandle group = nullptr;
        host::art()->firstArtOfLayer(layer, &group);
        drawing.addArt(group, linked);
        // The layer is cleared first, so that the loop ends if the host refuses to name the next
        // one.
        const AILayerHandle last = std::exchange(layer, nullptr);
        host::layer()->nextSibling(last, &layer);
    }
    return drawing.value();
}

bool hasRecords(const AIArtHandle& art) {
    AIBoolean any = false;
    return host::art()->hasDictionary(art, &any) == error::none && any && !isLayerGroup(art);
}

/// Returns 0 for art that is no compound path.
static std::uint64_t fingerprintOfCompound(const AIArtHandle& art) {
    if (typeOf(art) != kCompoundPathArt) return 0;
    ArtHandles members;
    collectMembers(art, members);
    Fingerprint all;
    // The fill rule decides which areas are holes, so it belongs to the shape.
    all.addBits(plugin::Art(art).path()->style().evenodd);
    for (const AIArtHandle& member : members) all.addShape(member);
    return all.value();
}

// Climbs to the topmost parent by recursion and keeps each group's answer, so that art with the
// same parents costs little. Flags add up on the way: a path in a locked group counts as locked.
// The compound fingerprint comes from the direct parent alone, as line by line each group's entry
// gets its own.
Standing Standings::of(const AIArtHandle& art) {
    Standing standing;
    host::art()->attributes(art, kArtLocked | kArtHidden, &standing.flags);
    host::art()->layer(art, &standing.layer);
    if (const AIArtHandle group = neighbour(host::art()->parent, art)) {
        auto known = groups_.find(group);
        if (known == groups_.end()) {
            known = groups_.emplace(group, of(group)).first;
            known->second.compound = fingerprintOfCompound(group);
        }
        standing.flags |= known->second.flags;
        standing.compound = known->second.compound;
    }
    return standing;
}

// Linked art

bool Snapshot::hasSameBox() const {
    AIRealRect now;
    return readBox(art, now) == error::none && sameBox(now, box);
}

Finding Snapshot::retake(Standings& standings) {
    const Snapshot before = *this;
    // Only a refusal that is no host failure means that the art is gone; the fingerprints then
    // stay as they were.
    const Error refused = readBox(art, box);
    if (refused != error::none && !isHostFailure(refused)) return Finding::gone;
    const Standing standing = standings.of(art);
    Fingerprint now;
    now.addBits(std::bit_cast<std::uintptr_t>(standing.layer));
    now.addBits(static_cast<std::uint64_t>(standing.flags));
    // The points are needed because an anchor can move inside the box and leave the box as it is.
    if (sourceID) now.addShape(art);
    fingerprint = now.value();
    compound = standing.compound;
    const bool isSame = sameBox(box, before.box) && fingerprint == before.fingerprint && compound == before.compound;
    return isSame ? Finding::same : Finding::changed;
}

// Gives the first place whose handle is not smaller, which may be the end or hold other art, so
// callers must check it. `std::less` orders unrelated pointers reliably, where `<` need not.
static std::vector<Snapshot>::iterator placeOf(const AIArtHandle& art, std::vector<Snapshot>& sorted) {
    return std::ranges::lower_bound(sorted, art, std::less<>(), &Snapshot::art);
}

// Art is in one of the two lists at most. The pointer holds only until the next insertion or
// merge.
Snapshot* Snapshots::lookUp(const AIArtHandle& art) {
    for (std::vector<Snapshot>* sorted : {&known_, &added_})
        if (const auto place = placeOf(art, *sorted); place != sorted->end() && place->art == art) return &*place;
    return nullptr;
}

Snapshot* Snapshots::find(const AIArtHandle& art) {
    Snapshot* known = lookUp(art);
    return known && known->isLinked() ? known : nullptr;
}

// Adds a snapshot for art that has none. An earlier reference may dangle after that.
Snapshot& Snapshots::operator[](const AIArtHandle& art) {
    if (Snapshot* known = lookUp(art)) return *known;
    // So many can still be pushed aside at little cost.
    constexpr std::size_t mostAdded = 256;
    // Inserting shifts only entries of the short list. For 1000 new ones, the long list is merged
    // just 3 times.
    if (added_.size() == mostAdded) mergeAdded();
    return *added_.insert(placeOf(art, added_), Snapshot{art});
}

// Both lists are sorted already, so a merge restores the order without sorting again.
void Snapshots::mergeAdded() {
    const auto middle = known_.insert(known_.end(), added_.begin(), added_.end());
    std::ranges::inplace_merge(known_, middle, std::less<>(), &Snapshot::art);
    added_.clear();
}

std::vector<Snapshot>& Snapshots::linked() {
    if (!added_.empty()) mergeAdded();
    std::erase_if(known_, [](const Snapshot& snapshot) { return !snapshot.isLinked(); });
    return known_;
}

// The selection

SelectionOnLayers selectionOnLayers() {
    SelectionOnLayers selection;
    const auto selected = listArt([](auto... out) { return host::matchingArt()->selectedArt(out...); });
    for (const AIArtHandle& art : selected.value_or(ArtHandles())) {
        AILayerHandle layer = nullptr;
        host::art()->layer(art, &layer);
        // The type is checked first, which spares most art another call to the host.
        if (typeOf(art) != kGroupArt || !isLayerGroup(art)) selection.emplace_back(art, layer);
    }
    return selection;
}

SelectionSnapshot SelectionSnapshot::take() {
    SelectionSnapshot selection;
    const auto selected = listArt([](auto... out) { return host::matchingArt()->selectedArt(out...); });
    if (!selected) return selection;
    selection.art_ = *selected;
    Standings standings;
    for (const AIArtHandle& art : *selected) {
        const AIArtType type = typeOf(art);
        // Compound paths and the like have members too.
        if (type != kPathArt && type != kTextFrameArt) selection.groups_.emplace_back(art, standings.of(art));
        // All members come in, selected or not, but without boxes. The loop runs over `selected`
        // because `art_` grows here.
        if (type == kCompoundPathArt && !isFullySelected(art)) collectMembers(art, selection.art_);
        // Groups get no box, so places in `boxes_` do not match those in `art_`.
        if (type != kGroupArt) readBox(art, selection.boxes_.emplace_back());
    }
    return selection;
}

ArtHandles SelectionSnapshot::withAllMembers() const {
    ArtHandles all;
    for (const AIArtHandle& art : art_) {
        // Starts only from art that lies directly in a layer. If a group and its path are both
        // selected, the path comes with the group and is not listed twice.
        if (isLayerGroup(art) || !isLayerGroup(neighbour(host::art()->parent, art))) continue;
        all.push_back(art);
        collectMembers(art, all);
    }
    return all;
}

// The order of the art counts too.
bool SelectionSnapshot::sameAs(const SelectionSnapshot& other) const {
    return art_ == other.art_ && std::ranges::equal(boxes_, other.boxes_, sameBox);
}

bool SelectionSnapshot::groupChanged() const {
    Standings standings;
    return std::ranges::any_of(groups_, [&](const auto& group) {
        // A group that is gone does not count as changed. The others are read anew and compared by
        // flags, layer and compound fingerprint.
        return plugin::Art(group.first).valid() && standings.of(group.first) != group.second;
    });
}

}  // namespace kel::dv
