#include "product/live/RedrawPass.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "platform/interface/text/Wrappers.h"
#include "product/live/CommonMatrix.h"
#include "product/live/RowLine.h"
#include "product/markup/Displacement.h"
#include "product/markup/FormerPlace.h"
#include "product/markup/KindOfMarkup.h"

#include <algorithm>

namespace kel::dv {

using plugin::Layer;

namespace {

bool canBeDrawnOn(const Layer* layer) { return layer && layer->editable() && layer->visible(); }

bool canBeReplaced(const MarkupArt& markup) {
    return canBeDrawnOn(markup.layer().get()) && !markup.anyAncestorLocked() && !markup.anyAncestorHidden();
}

/// Tools refuse to work while the current layer is locked or hidden, wherever they draw.
bool toolsWork() { return canBeDrawnOn(plugin::currentDocument()->currentLayer()); }

/// No art has this area, so markup that records it counts as changed, also in a document that is opened again. Its
/// recorded box still tells how far the user moves it meanwhile.
constexpr double areaOfOutdated = -1e12;

bool isOutdated(const MarkupArt& markup) { return markup.markupData()->originalArea() <= areaOfOutdated; }

/// Gives the replacement the old markup's place in the stacking order, its lock and its visibility.
void takePlace(Art&& replacement, const MarkupArt& old) {
    replacement.reorder(kPlaceAbove, &old);
    if (old.locked()) replacement.setLocked(true);
    if (old.hidden()) replacement.setHidden(true);
}

void unlink(const MarkupArt& markup) {
    for (const auto& click : markup.sourceArtData())
        if (SourceArt* source = click->sourceArt()) source->removeMarkupArtID(markup.markupData()->idNum());
}

/// Markup that measures no art stands where the user has put it.
void takeNewPlace(MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    const auto starts = kind && kind->clicksInPieces ? kind->clicksInPieces(markup) : std::vector<ArtboardPoint>();
    const ArtboardPoint way = displacement(markup.markupData()->originalBounds(), markup.noStrokeBounds());
    const MarkupArt::Clicks& clicks = markup.sourceArtData();
    for (std::size_t i = 0; i < clicks.size(); ++i) {
        if (starts.empty())
            clicks[i]->setPoint(clicks[i]->point() + way);
        else if (i < starts.size())
            clicks[i]->setPoint(starts[i]);
    }
    markup.saveSourceArtData();
    // If its tool refuses to draw it, the next edit must not move the clicks by the same distance again.
    saveAsItStands(markup);
}

/// Whether other markup was drawn on the clicked art while this one waited. The art's record is then newer, and the
/// recorded share of its box no longer leads to the click.
bool artWasMeasuredAnew(const std::unique_ptr<SourceArtData>& click) {
    const SourceArt* art = click->artWasClicked() ? click->sourceArt() : nullptr;
    if (!art) return false;
    const plugin::ArtboardRect& box = art->originalBounds();
    const ArtboardPoint place = box.topLeft().offset(click->tx() * box.size.width, click->ty() * box.size.height);
    return !place.closeTo(click->point(), SourceArtData::precision);
}

/// Lists the pieces of a markup, those inside its groups too, from the first one that was drawn.
ArtHandles piecesOf(const Art& markup) {
    ArtHandles pieces;
    collectMembers(markup.artHandle(), pieces);
    std::ranges::reverse(pieces);
    return pieces;
}

/// Calls the function with what other markup measures here: the whole markup, or pieces of it with their places, from
/// the first one that was drawn.
template <class Function>
void forEachMeasured(const MarkupArt& markup, const Function& function) {
    if (!markup.markupData()->mightBeOrHaveSourceArt()) return;
    if (SourceArt::mightBeSourceArt(&markup)) return function(markup, std::nullopt);
    int place = 0;
    for (const AIArtHandle& handle : piecesOf(markup)) {
        if (const Art piece(handle); SourceArt::mightBeSourceArt(&piece)) function(piece, std::optional(place));
        ++place;
    }
}

/// Deletes the markup and its links, but not the user's art that lies in it.
void deleteMarkup(DocumentData& data, long long markupID) {
    const MarkupArtMap& all = *data.allMarkupArt();
    const auto markup = all.find(markupID);
    if (markup == all.end()) return;
    unlink(*markup->second);
    data.linkedArt().liftForeignArt(*markup->second);
    LinkedArt::discard(markup->second->artHandle());
    data.linkedArt().dropMarkupArt(markupID);
}

/// Returns the last piece when there are fewer than before.
std::unique_ptr<Art> pieceAt(const Art& markup, int place) {
    const ArtHandles pieces = piecesOf(markup);
    if (pieces.empty()) return nullptr;
    return std::make_unique<Art>(pieces[std::min(static_cast<std::size_t>(place), pieces.size() - 1)]);
}

}  // namespace

bool hasToWait(const MarkupArt& markup) { return isOutdated(markup) || !canBeReplaced(markup) || !toolsWork(); }

bool measuresLostArt(const MarkupArt& markup) {
    return std::ranges::any_of(markup.sourceArtData(), [](const auto& click) {
        return click->artWasClicked() && click->sourceArtIDNum() != -1 && !click->sourceArt();
    });
}

void markAsOutdated(MarkupArt& markup) {
    if (isOutdated(markup)) return;
    markup.markupData()->setOriginalArea(areaOfOutdated);
    markup.saveMarkupData(false);
}

void saveAsItStands(MarkupArt& markup) {
    markup.markupData()->setOriginalBounds(markup.noStrokeBounds());
    markup.markupData()->setOriginalArea(markup.area());
    markup.saveMarkupData(false);
    markup.rememberAnchors();
}

void detach(MarkupArt& markup) {
    unlink(markup);
    for (const auto& click : markup.sourceArtData())
        if (click->sourceArt()) click->delink();
    markup.saveSourceArtData();
    markup.markupData()->setLive(false);
    saveAsItStands(markup);
}

void removeMarkup(DocumentData& data, long long markupID) {
    const MarkupArtMap& all = *data.allMarkupArt();
    const auto markup = all.find(markupID);
    if (markup == all.end()) return;
    std::vector<long long> dependents;
    forEachMeasured(*markup->second, [&](const Art& art, std::optional<int>) {
        const SourceArt piece(&art);
        for (const long long id : piece.markupArtIDs()) dependents.push_back(id);
        data.linkedArt().dropSourceArt(piece.idNum());
    });
    const AIArtHandle art = markup->second->artHandle();
    deleteMarkup(data, markupID);
    // If the measured art is gone too, no record has changed. Without this note, the next load would take the deletion
    // for somebody else's edit and search the document.
    if (!Art(art).valid()) LinkedArt::drawn(art);
    for (const long long id : dependents) {
        const auto dependent = all.find(id);
        if (dependent != all.end() && measuresLostArt(*dependent->second)) removeMarkup(data, id);
    }
}

void RedrawPass::add(long long markupID, const Options& options) {
    const auto [due, isNew] = due_.try_emplace(markupID, options);
    const auto found = data_.allMarkupArt()->find(markupID);
    if (!isNew || found == data_.allMarkupArt()->end()) return;
    // What follows compares the measured art with its records, which the first redraw renews. That art may also be
    // pieces of other markup, which soon gives way to a new one.
    MarkupArt& markup = *found->second;
    const plugin::HostWatch watch;
    const bool artIsAsRecorded = std::ranges::none_of(markup.sourceArtData(), artWasMeasuredAnew);
    findAgain(markup, sameOutlines_);
    due->second.matrix = commonMatrix(markup);
    if (!due->second.ending && artIsAsRecorded) due->second.placeOfLine = placeOfLine(markup);
    due->second.isKnown = !watch.failed();
}

bool RedrawPass::run() {
    bool changed = false;
    while (!due_.empty()) {
        const std::vector<Piece> pieces = findPieces();
        Due next = takeDependents(pieces);
        // If nothing is left for this round, the rest measures one another, and is all drawn now.
        if (due_.empty()) std::swap(due_, next);
        for (const auto& [id, options] : due_) {
            changed |= redraw(id, options);
            if (options.unsaved) saveIfLeft(id);
        }
        for (const Piece& piece : pieces) carryOver(piece, next);
        due_ = std::move(next);
    }
    return changed;
}

// Measured pieces of markup

std::vector<RedrawPass::Piece> RedrawPass::findPieces() {
    std::vector<Piece> pieces;
    const MarkupArtMap& all = *data_.allMarkupArt();
    for (const auto& [id, options] : due_) {
        const auto found = all.find(id);
        if (found == all.end()) continue;
        const MarkupArt& markup = *found->second;
        forEachMeasured(markup,
                        [&](const Art& art, std::optional<int> place) { addPiece(art, markup, place, pieces); });
    }
    return pieces;
}

void RedrawPass::addPiece(const Art& art, const MarkupArt& markup, std::optional<int> place,
                          std::vector<Piece>& pieces) {
    const SourceArt source(&art);
    const long long id = source.idNum();
    if (carried_.contains(id)) return;
    pieces.push_back({id, markup.markupData()->idNum(), place, source.originalBounds(), source.originalArea(),
                      source.originalLayer(), source.markupArtIDs(), LineOfDashes::of(markup), art.artHandle()});
}

/// Takes the markup that measures these pieces out of this round, since it is drawn after them.
RedrawPass::Due RedrawPass::takeDependents(const std::vector<Piece>& pieces) {
    Due taken;
    for (const Piece& piece : pieces)
        for (const long long id : piece.dependents) taken.insert(due_.extract(id));
    return taken;
}

void RedrawPass::carryOver(const Piece& piece, Due& next) {
    const auto replacement = replacements_.find(piece.markupID);
    if (replacement == replacements_.end()) return;
    MarkupArt* markup = data_.linkedArt().markup(replacement->second);
    const std::unique_ptr<Art> art = !markup ? nullptr : piece.place ? pieceAt(*markup, *piece.place) : markup->clone();
    if (!art || !carried_.insert(piece.sourceID).second) return;

    data_.linkedArt().dropSourceArt(piece.sourceID);
    if (const auto line = piece.line ? LineOfDashes::of(*markup) : std::nullopt)
        moveToNewDashes(piece, *line);
    else
        link(art->artHandle(), piece, piece.sourceID, piece.dependents);
    for (const long long id : piece.dependents) next.try_emplace(id);
    markup->markupData()->setMightBeOrHaveSourceArt(true);
    markup->saveMarkupData(false);
}

/// A centre line of another length has other dashes, so each click goes to the one that lies there now.
void RedrawPass::moveToNewDashes(const Piece& piece, const LineOfDashes& line) {
    for (const long long id : piece.dependents) {
        MarkupArt* dependent = markupNow(id);
        if (!dependent) continue;
        for (const auto& click : dependent->sourceArtData()) {
            if (click->sourceArtIDNum() != piece.sourceID) continue;
            const auto [dash, t] = line.nearestTo(piece.line->shareAt({piece.dash, click->tValue()}));
            const long long known = SourceArt(dash).idNum(), dashID = known == -1 ? data_.takeSourceArtID() : known;
            link(dash, piece, dashID, {dependent->markupData()->idNum()});
            click->setSourceArtIDNum(dashID);
            click->setTValue(t);
        }
        dependent->saveSourceArtData();
    }
}

/// Gives new art the place of a piece that markup measured. Its record still tells how that piece was.
void RedrawPass::link(const AIArtHandle& art, const Piece& piece, long long sourceID,
                      const std::vector<long long>& dependents) {
    LinkedArt& linked = data_.linkedArt();
    std::unique_ptr<SourceArt> source = linked.take(art);
    source->setIDNum(sourceID);
    source->setOriginalBounds(piece.bounds);
    source->setOriginalArea(piece.area);
    source->setOriginalLayer(piece.layer.get());
    for (const long long id : dependents) source->addMarkupArtID(id);
    linked.add(std::move(source));
}

/// The markup with that identifier, or what this pass has drawn in its place.
MarkupArt* RedrawPass::markupNow(long long markupID) const {
    const auto replacement = replacements_.find(markupID);
    if (replacement != replacements_.end()) return data_.linkedArt().markup(replacement->second);
    const auto found = data_.allMarkupArt()->find(markupID);
    return found == data_.allMarkupArt()->end() ? nullptr : found->second.get();
}

// One markup

void RedrawPass::saveIfLeft(long long markupID) {
    const auto left = data_.allMarkupArt()->find(markupID);
    if (left != data_.allMarkupArt()->end()) left->second->saveMarkupData(false);
}

/// Brings the clicks up to date, and answers where the gesture ends this time; nothing when the art no longer tells.
std::optional<GestureEnding> RedrawPass::endingOf(MarkupArt& markup, const Options& options) {
    const bool free = markup.isOutInSpace();
    for (const auto& click : markup.sourceArtData()) click->setMatrix(options.matrix);
    if (free && !options.matrix) takeNewPlace(markup);

    std::optional<GestureEnding> ending = options.ending ? options.ending : recordedEnding(markup);
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    // If the drawing was transformed, the records tell where the markup has gone.
    const bool transformed = options.matrix && !options.matrix->isIdentity();
    if (!ending || free || transformed || !kind || kind->returnsToArt) return ending;
    if (options.placeOfLine) ending->cursor += wayToLine(markup, ending->cursor, *options.placeOfLine);
    const bool wasMoved = options.shift != ArtboardPoint();
    const auto end = wasMoved && kind->endOnceMoved ? kind->endOnceMoved(markup, options.shift) : std::nullopt;
    ending->cursor = end.value_or(ending->cursor + options.shift);
    return ending;
}

bool RedrawPass::redraw(long long markupID, const Options& options) {
    const auto found = data_.allMarkupArt()->find(markupID);
    if (found == data_.allMarkupArt()->end() || !found->second->markupData()->live()) return false;
    MarkupArt& markup = *found->second;
    const plugin::HostWatch watch;
    const auto postpone = [&] {
        markAsOutdated(markup);
        data_.linkedArt().postpone(markupID, options.shift);
        return false;
    };
    const bool staysLinked = cause_ == Cause::request || isOutdated(markup);
    const bool follows = staysLinked || canBeDrawnOn(markup.layer().get());
    if ((staysLinked && !canBeReplaced(markup)) || (follows && !toolsWork()) || watch.failed() || !options.isKnown)
        return postpone();
    if (!follows) {
        detach(markup);
        return true;
    }
    const std::optional<GestureEnding> ending = endingOf(markup, options);
    // Markup that cannot be drawn waits until its art changes again, even if the art is locked in between.
    const auto wait = [&] {
        if (watch.failed()) return postpone();
        if (!options.ending) markAsOutdated(markup);
        return false;
    };
    const auto isLost = [](const auto& click) { return click->pathHasOtherSegments(); };
    if (!ending || std::ranges::any_of(markup.sourceArtData(), isLost)) return wait();
    const bool selected = options.selectable.value_or(markup.selected() || markup.isOutInSpace());
    AIArtHandle replacement = nullptr;
    try {
        MarkupReplay replay(markup, *ending);
        if (!watch.failed()) replacement = replay.draw(selected);
    } catch (const ATE::Exception&) {
        // The text engine could not read the texts that the user has typed.
        return postpone();
    }
    if (!replacement) {
        if (watch.failed() || !measuresLostArt(markup)) return wait();
        removeMarkup(data_, markupID);
        return true;
    }
    replacements_[markupID] = replacement;
    takePlace(Art(replacement), markup);
    deleteMarkup(data_, markupID);
    return true;
}

}  // namespace kel::dv
