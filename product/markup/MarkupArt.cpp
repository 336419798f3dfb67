/*
 * Keeps the records of a markup in a dictionary on its art, mirrors them in memory and compares
 * the art with what was remembered of it. Loading is lazy: the raw text goes into `stored_`, and
 * data and clicks are parsed from it, so `refresh` finds a change made elsewhere by comparing
 * texts. Markup data and clicks are stored through `writableRecord`, which refuses while the old
 * records are unknown, and `refresh` tries refused saves again. Pieces must be remembered before
 * `foreignArt` can find anything, or `anchors` can find the points of markup drawn with paths.
 */
#include "product/markup/MarkupArt.h"

#include "foundation/json/JsonReader.h"
#include "framework/art/ArtIterator.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "framework/persistence/IllustratorArray.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextLine.h"
#include "product/markup/ArtRecord.h"
#include "product/markup/BareText.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/LegacyUnits.h"
#include "product/markup/LinkedArt.h"
#include "product/settings/Version.h"

#include <algorithm>
#include <iterator>

namespace kel::dv {

using plugin::Art;
using plugin::IllustratorArray;
using plugin::IllustratorDictionary;

namespace {

const ArtRecord recordOfArt("KELDVDimDataDict");
// Records hold these keys in the form that `rot13` returns, so another spelling would no longer
// find what documents already contain. The clicks are an array of dictionaries, each with the JSON
// of one click under `clickKey`.
const std::string markupKey = utils::rot13("KELDVDimDataJSON"), clicksKey = utils::rot13("KELDVDimDataArtArray"),
                  clickKey = utils::rot13("KELDVDimDataArtDataJSON"), layerKey = utils::rot13("KELDVDimDataScaleLayer");

// A child piece may carry a record of its own but is not markup by itself, so `markupArtParent`
// climbs past it to the group that is.
bool isMarkupType(MarkupData::Type type) { return type != MarkupData::None && type != MarkupData::ChildPiece; }

/// The ends of the first line of a bare text stand for its anchors. They tell nothing about a label that is on no art,
/// since typing moves them too.
std::vector<plugin::ArtboardPoint> endsOfLine(const MarkupArt& markup) {
    const std::unique_ptr<Art> text = markup.isOutInSpace() ? nullptr : markup.firstTextChild();
    if (!text) return {};
    try {
        const auto lines = text->text()->textLines();
        std::vector<plugin::ArtboardPoint> ends(2);
        // Gives both ends or none. Without a readable baseline the two default points must not
        // pass for anchors.
        if (!lines.empty() && lines.front()->baseline(0, ends[0], ends[1])) return ends;
    } catch (const ATE::Exception&) {
        // The text engine could not read the text.
    }
    return {};
}

/// A group that the user has made around pieces of the markup is not foreign, but may hold foreign art.
void collectForeign(const Art& group, const ArtHandles& pieces, ArtHandles& foreign) {
    for (std::unique_ptr<Art> member = group.firstChild(); member; member = member->sibling()) {
        ArtHandles all{member->artHandle()};
        collectMembers(member->artHandle(), all);
        // A member that has no piece in it is foreign as a whole and is listed once, without its
        // contents. If a user's group holds one piece and one new path, only the path is listed.
        if (std::ranges::find_first_of(all, pieces) == all.end())
            foreign.push_back(member->artHandle());
        else if (member->artType() == kGroupArt)
            collectForeign(*member, pieces, foreign);
    }
}

}  // namespace

// Looks for the key without parsing, so it is also true for a group whose record says that it is a
// child piece.
bool MarkupArt::mightBeMarkupArt(const Art* art) {
    if (!art) return false;
    const Ref<IllustratorDictionary> record = recordOfArt.find(art->artHandle());
    return record && art->artType() == kGroupArt && record->hasKey(markupKey);
}

MarkupArt::MarkupArt(AIArtType type, AIPaintOrder order, const Art* prep) : Art(type, order, prep) {}
MarkupArt::MarkupArt(const AIArtHandle& art) : Art(art) {}
MarkupArt::MarkupArt(const Art* art) : Art(*art) {}
MarkupArt::~MarkupArt() = default;

// The copy gets type and style in memory only, and its caller must save them. The clicks of this
// wrapper are not handed over: the copy knows those in its own record.
std::unique_ptr<Art> MarkupArt::duplicate(AIPaintOrder order, const Art* prep) const {
    const std::unique_ptr<Art> copy = Art::duplicate(order, prep);
    if (!copy) return nullptr;
    auto markup = std::make_unique<MarkupArt>(copy.get());
    markup->setMarkupData(markupData());
    return markup;
}

// New markup has data in memory before anything is stored, so either one is enough to go on and
// ask for the type.
bool MarkupArt::actuallyMarkupArt() const {
    load();
    // Plain art has no record, and `markupData` would make one.
    return (markupData_ || !stored_.markup.empty()) && isMarkupType(markupData()->markupType());
}

// Begins with this art itself. The result is a new wrapper that reads the record again, so it
// lacks changes that are not saved yet.
std::unique_ptr<MarkupArt> MarkupArt::markupArtParent() const {
    if (actuallyMarkupArt()) return std::make_unique<MarkupArt>(this);
    for (std::unique_ptr<Art> art = parent(); art; art = art->parent()) {
        auto markup = std::make_unique<MarkupArt>(art.get());
        if (markup->actuallyMarkupArt()) return markup;
    }
    return nullptr;
}

// Records

MarkupArt::Stored MarkupArt::read() const {
    // An empty result does not tell missing records from a failed read, which is why `load` and
    // `writableRecord` also watch the host.
    const Ref<IllustratorDictionary> record = recordOfArt.find(artHandle());
    if (!record) return {};
    Stored stored{record->getStringEntry(markupKey), {}};
    const Ref<IllustratorArray> clicks = record->getArrayEntry(clicksKey);
    for (unsigned i = 0; clicks && i < clicks->count(); ++i) {
        const Ref<IllustratorDictionary> click = clicks->getDictEntry(i);
        if (click) stored.clicks.push_back(click->getStringEntry(clickKey));
    }
    return stored;
}

void MarkupArt::load() const {
    // Set before reading, so a failed read is not repeated at each question. `known_` then stays
    // false and holds back writing until `refresh` or `writableRecord` has looked again.
    if (std::exchange(loaded_, true)) return;
    const plugin::HostWatch watch;
    stored_ = read();
    known_ = !watch.failed();
    for (const std::string& text : stored_.clicks) {
        // Text that does not parse gives no click but stays in `stored_`, so `refresh` does not
        // take the record for changed.
        if (Ref<json::Node> click = json::parseObject(text)) clicks_.push_back(std::make_unique<SourceArtData>(click));
    }
}

void MarkupArt::refresh() {
    // Refused saves come first, for reading the old record now would throw away the newer data in
    // memory.
    if (!dataSaved_ && !saveMarkupData(false)) return;
    if (!clicksSaved_ && !saveSourceArtData()) return;
    // After a failed read `known_` is false, so the record is read anew even if nothing has
    // changed.
    if (!loaded_ || (known_ && read() == stored_)) return;
    loaded_ = false;
    markupData_.reset();
    clicks_.clear();
    // Must come last: it asks for the markup data, which loads the records again.
    rememberAnchors();
}

MarkupData* MarkupArt::markupData() const {
    if (!artHandle()) return nullptr;
    load();
    if (!markupData_) {
        // Empty or unreadable text gives fresh data, so only a wrapper without art returns null.
        Ref<json::Node> record = json::parseObject(stored_.markup.text());
        markupData_ = record ? std::make_unique<MarkupData>(std::move(record))
                             : std::make_unique<MarkupData>(recordVersion, recordVersion, recordVersion);
    }
    return markupData_.get();
}

// Copies the type and the styles that belong to it. Everything else in the own data stays, such as
// the recorded bounds.
void MarkupArt::setMarkupData(const MarkupData* source) {
    MarkupData* own = markupData();
    if (!source || !own) return;
    own->setMarkupType(source->markupType());
    if (source->isDimensionType()) own->setDimensionStyle(source->dimensionStyle());
    if (source->isLabelType()) own->setLabelStyle(source->labelStyle());
}

const MarkupArt::Clicks& MarkupArt::sourceArtData() const {
    load();
    return clicks_;
}

void MarkupArt::addSourceArtData(std::unique_ptr<SourceArtData> click) {
    // `load` appends the stored clicks to `clicks_`, so a click added before it would come to
    // stand in front of them.
    load();
    if (click) clicks_.push_back(std::move(click));
}

bool MarkupArt::measures(long long sourceArtID) const {
    return std::ranges::any_of(sourceArtData(),
                               [=](const auto& click) { return click->sourceArtIDNum() == sourceArtID; });
}

Ref<IllustratorDictionary> MarkupArt::writableRecord() {
    if (!valid()) return nullptr;
    load();
    // If the records could not be read, leave them alone.
    const plugin::HostWatch watch;
    // If the first read failed, a second one that succeeds and finds nothing shows that there is
    // nothing to overwrite. If it finds records, writing is still refused until `refresh` has
    // loaded them.
    known_ = known_ || (read() == Stored() && !watch.failed());
    if (!known_) return nullptr;
    LinkedArt::written(artHandle());
    return recordOfArt.findOrMake(artHandle(), [](IllustratorDictionary& made) {
        made.setArrayEntry(clicksKey, IllustratorArray::create().get());
    });
}

bool MarkupArt::storeMarkupData() {
    const Ref<IllustratorDictionary> record = writableRecord();
    if (!record) return false;
    const std::string text = markupData()->serialize();
    if (!record->setStringEntry(markupKey, text)) return false;
    // Changed only after the host has accepted the text. Otherwise `refresh` would take the
    // product's own write for a change from elsewhere, or miss that the record is still the old
    // one.
    stored_.markup = text;
    return true;
}

bool MarkupArt::saveMarkupData(bool children) {
    // Remembered for the next `refresh`. The result speaks for this art alone: a child that could
    // not be saved does not change it.
    dataSaved_ = storeMarkupData();
    if (!children || artType() != kGroupArt) return dataSaved_;

    const std::unique_ptr<Art> first = firstChild();
    for (plugin::ArtIterator child(first.get()); !child.atEnd(); ++child) {
        if (!mightBeMarkupArt(child.art())) continue;
        MarkupArt piece(child.art());
        if (piece.markupData()->markupType() != MarkupData::None) piece.saveMarkupData(true);
    }
    return dataSaved_;
}

bool MarkupArt::saveSourceArtData() {
    clicksSaved_ = storeSourceArtData();
    return clicksSaved_;
}

bool MarkupArt::storeSourceArtData() {
    const Ref<IllustratorDictionary> record = writableRecord();
    const Ref<IllustratorArray> array = record ? IllustratorArray::create() : nullptr;
    if (!array) return false;
    std::vector<std::string> texts;
    for (const auto& click : clicks_) {
        texts.push_back(click->serialize());
        const Ref<IllustratorDictionary> entry = IllustratorDictionary::create();
        const bool written = entry && entry->setStringEntry(clickKey, texts.back());
        // If the host fails, keep the old records and not half of the new ones.
        if (!written || !array->setDictEntry(IllustratorArray::end, entry.get())) return false;
    }
    // The finished array replaces the old one in a single call, with the clicks in the order of
    // `clicks_`.
    if (!record->setArrayEntry(clicksKey, array.get())) return false;
    stored_.clicks = std::move(texts);
    return true;
}

std::unique_ptr<plugin::Layer> MarkupArt::layerOfScale() const {
    const Ref<IllustratorDictionary> record = recordOfArt.find(artHandle());
    const std::unique_ptr<Art> group = record && record->hasKey(layerKey) ? record->getArtEntry(layerKey) : nullptr;
    return group ? group->layer() : nullptr;
}

bool MarkupArt::saveLayerOfScale(const plugin::Layer& layer) {
    // The layer is stored as its group, from which `layerOfScale` gets back to the layer.
    // `refresh` does not repeat this save if it is refused.
    const Ref<IllustratorDictionary> record = writableRecord();
    return record && layer.group() && record->setArtEntry(layerKey, layer.group());
}

// Questions

std::unique_ptr<Art> MarkupArt::firstTextChild() const {
    std::unique_ptr<Art> child = artType() == kGroupArt ? firstChild() : nullptr;
    while (child && child->artType() != kTextFrameArt) child = child->sibling();
    return child;
}

std::unique_ptr<Art> MarkupArt::lastTextChild() const {
    std::unique_ptr<Art> child = artType() == kGroupArt ? lastChild() : nullptr;
    while (child && child->artType() != kTextFrameArt) child = child->priorSibling();
    return child;
}

void MarkupArt::rememberPieces(const std::function<bool(const AIArtHandle&)>& isForeign) {
    // Pieces are taken once. After a host failure the list stays empty, and the next call tries
    // again.
    if (!pieces_.empty()) return;
    const plugin::HostWatch watch;
    ArtHandles members, foreign;
    collectMembers(artHandle(), members);
    for (const AIArtHandle& member : members) {
        if (!isForeign || !isForeign(member)) continue;
        foreign.push_back(member);
        // What lies inside a foreign group goes with it, even if `isForeign` would not name it.
        collectMembers(member, foreign);
    }
    std::erase_if(members, [&](const AIArtHandle& member) { return std::ranges::count(foreign, member) > 0; });
    // With half a list, `foreignArt` would later take the markup's own pieces for foreign.
    if (watch.failed()) return;
    pieces_.assign(members.begin(), members.end());
    // Follows the assignment, since `anchors` goes through `pieces_`. Anchors taken from an
    // original are kept.
    if (anchors_.empty()) rememberAnchors();
}

std::vector<plugin::ArtboardPoint> MarkupArt::anchors() const {
    std::vector<plugin::ArtboardPoint> anchors;
    if (isBareText(*markupData())) return endsOfLine(*this);
    for (const AIArtHandle& handle : pieces_) {
        const Art piece(handle);
        if (piece.artType() != kPathArt) continue;
        for (const plugin::PathSegPoint& point : piece.path()->segPoints()) anchors.push_back(point.anchor);
    }
    return anchors;
}

bool MarkupArt::anchorsHaveStayed(double tolerance) const {
    // Number and order must match too, so an added point counts as a move. If the earlier anchors
    // are unknown, any present anchor makes this false.
    return std::ranges::equal(anchors_, anchors(),
                              [=](const auto& before, const auto& now) { return before.closeTo(now, tolerance); });
}

void MarkupArt::rememberAnchors() {
    constexpr double tolerance = 0.1;
    anchors_.clear();
    const plugin::HostWatch watch;
    const plugin::ArtboardRect recorded = markupData()->originalBounds(), now = noStrokeBounds();
    // Markup may have been moved before anybody looked. If it has another size, nothing tells where it was.
    const plugin::ArtboardPoint way = now.topLeft() - recorded.topLeft();
    // Both corners must have gone the same way. If the top left went from (10, 50) to (15, 50) and
    // the bottom right from (30, 20) to (35, 20), the way is (5, 0), and 5 is taken off each x
    // below. Had the bottom right gone to (40, 20), no anchors would be kept.
    if (!(now.bottomRight() - recorded.bottomRight()).closeTo(way, tolerance)) return;
    anchors_ = anchors();
    for (plugin::ArtboardPoint& anchor : anchors_) anchor -= way;
    if (watch.failed()) anchors_.clear();
}

void MarkupArt::takeAnchors(const MarkupArt& original) {
    // Anchors are kept where the records put the markup, so they fit another wrapper only if both
    // record the same bounds.
    if (markupData()->originalBounds().equalWithinTol(original.markupData()->originalBounds(), 1e-6))
        anchors_ = original.anchors_;
}

std::vector<AIArtHandle> MarkupArt::foreignArt(std::set<AIArtHandle>& deletedPieces) const {
    ArtHandles members, foreign;
    members.reserve(pieces_.size());
    collectMembers(artHandle(), members);
    // Without remembered pieces nothing can be called foreign, and an unchanged list spares the
    // dearer search below.
    if (pieces_.empty() || members == pieces_) return {};

    // The caller's set grows from call to call. A piece that was deleted and comes back with an
    // undo is thus still known as a piece, even if `pieces_` was read without it.
    std::ranges::copy_if(pieces_, std::inserter(deletedPieces, deletedPieces.end()),
                         [](const AIArtHandle& piece) { return !Art(piece).valid(); });
    collectForeign(*this, pieces_, foreign);
    std::erase_if(foreign, [&](const AIArtHandle& art) { return deletedPieces.contains(art); });
    return foreign;
}

bool MarkupArt::isOutInSpace() const {
    // Also true for markup without any clicks.
    return std::ranges::none_of(sourceArtData(),
                                [](const auto& click) { return click->segWasClicked() || click->artWasClicked(); });
}

bool MarkupArt::hasFreePoints() const {
    const KindOfMarkup* kind = KindOfMarkup::of(*this);
    if (!kind || kind->clicks != RedrawClicks::anywhere) return false;
    // A click on art but beside its segments is free here, while `isOutInSpace` counts it as being
    // on art.
    const auto isFree = [](const auto& click) { return !click->segWasClicked(); };
    return kind->endsInTheOpen || std::ranges::any_of(sourceArtData(), isFree);
}

// Leaves `point` as it was when it returns false, as for a kind without `gestureEnd`.
bool MarkupArt::fakeCursorPoint(plugin::ArtboardPoint& point) const {
    if (!Art(*this).valid() || !actuallyMarkupArt() || sourceArtData().empty()) return false;
    const KindOfMarkup* kind = KindOfMarkup::of(*this);
    const auto end = kind && kind->gestureEnd ? kind->gestureEnd(*this) : std::nullopt;
    if (end) point = *end;
    return end.has_value();
}

void MarkupArt::convertDV3UnitsToDV7() {
    if (!valid()) return;
    const Ref<IllustratorDictionary> all = dictionary();
    const Ref<IllustratorDictionary> old = all ? all->getDictEntry("DV3_Dimension") : nullptr;
    if (!old) return;
    for (const std::string name : {"Attr_upperUnits", "Attr_lowerUnits"}) {
        const long long units = old->getIntEntry("DV3_" + name);
        if (units < 0) continue;
        // The value moves to a new key in the same dictionary, for example from
        // `DV3_Attr_upperUnits` to `DV7_Attr_upperUnits`. Deleting the old entry keeps it from
        // being converted again.
        old->deleteEntry("DV3_" + name);
        old->setIntEntry("DV7_" + name, __convertDV3UnitsToDV7(static_cast<int>(units)));
    }
}

}  // namespace kel::dv
