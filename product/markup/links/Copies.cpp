/*
 * Duplicates art and then, in two passes over the copied art that has records, cuts its links to
 * markup that was not copied along.
 */
#include "product/markup/links/Copies.h"

#include "product/markup/LinkedArt.h"

namespace kel::dv {

using plugin::Art;

std::unique_ptr<Art> duplicateWithOwnMarkup(const Art& original, AIPaintOrder order, const Art* beside) {
    std::unique_ptr<Art> copy = original.duplicate(order, beside);
    if (!copy) return nullptr;
    ArtHandles art{copy->artHandle()};
    collectMembers(copy->artHandle(), art);
    std::erase_if(art, [](const AIArtHandle& each) { return !hasRecords(each); });

    // The copies still carry the identifiers of their originals, so links can be checked against
    // these. All are gathered before the first link is cut.
    std::set<long long> copiedMarkup;
    for (const AIArtHandle& each : art)
        if (const MarkupArt markup(each); MarkupArt::mightBeMarkupArt(&markup))
            copiedMarkup.insert(markup.markupData()->idNum());
    for (const AIArtHandle& each : art) {
        SourceArt source(each);
        for (const long long id : source.markupArtIDs())
            if (!copiedMarkup.contains(id)) source.removeMarkupArtID(id);
        // A copy that is read before the markup in it would take over that of the original.
        LinkedArt::written(each);
    }
    return copy;
}

}  // namespace kel::dv
