/*
 * Copies lock and visibility from measured art to the markup that measures it. Art counts as
 * locked or hidden through itself, its ancestors or its layer, and the markup is written only
 * where its own state differs.
 */
#include "product/live/LockedAndHidden.h"

#include "framework/host/HostWatch.h"
#include "product/markup/MarkupArt.h"
#include "product/markup/SourceArt.h"

namespace kel::dv {

namespace {

// Art without a layer counts as locked, and that test has to stand before the layer is asked.
bool isLocked(const SourceArt& art) {
    const std::unique_ptr<plugin::Layer> layer = art.layer();
    return art.locked() || !layer || layer->locked() || art.anyAncestorLocked();
}

bool isHidden(const SourceArt& art) {
    const std::unique_ptr<plugin::Layer> layer = art.layer();
    return art.hidden() || !layer || !layer->visible() || art.anyAncestorHidden();
}

/// Null for markup that measures no art.
const SourceArt* newestMeasuredArt(const MarkupArt& markup) {
    const SourceArt* newest = nullptr;
    long long newestID = -1;
    for (const auto& click : markup.sourceArtData()) {
        // The order of clicks does not matter: of 4, 9 and 7 the art of 9 wins, or that of 7 if 9
        // has none. Starting from -1 passes over unlinked clicks.
        const SourceArt* art = click->sourceArtIDNum() > newestID ? click->sourceArt() : nullptr;
        if (!art) continue;
        newest = art;
        newestID = click->sourceArtIDNum();
    }
    return newest;
}

}  // namespace

bool followMeasuredArt(MarkupArt& markup) {
    const SourceArt* art = newestMeasuredArt(markup);
    if (!art) return false;
    const plugin::HostWatch watch;
    const bool locked = isLocked(*art), hidden = isHidden(*art);
    const bool lockChanges = locked != markup.locked(), hidingChanges = hidden != markup.hidden();
    // The host is read completely before this test, so a failed read leaves the markup untouched.
    if (watch.failed()) return false;
    if (lockChanges) markup.setLocked(locked);
    if (hidingChanges) markup.setHidden(hidden);
    return lockChanges || hidingChanges;
}

}  // namespace kel::dv
