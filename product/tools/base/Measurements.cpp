#include "product/tools/base/Measurements.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "product/markup/DocumentData.h"

namespace kel::dv {

using plugin::Bezier;
using plugin::HitData;

void Measurements::add(plugin::Art& path) {
    if (!SourceArt::mightBeSourceArt(&path)) return;
    LinkedArt& linked = DocumentData::instance()->linkedArt();
    if (!loaded_) loaded_.emplace(linked);
    const SourceArt source(&path);
    for (const long long id : source.markupArtIDs()) {
        const auto markup = linked.markupArt()->find(id);
        if (markup == linked.markupArt()->end()) continue;
        markup->second->fakeCursorPoint(ends_[id]);
        for (const auto& click : markup->second->sourceArtData())
            if (click->sourceArtIDNum() == source.idNum())
                clicks_.push_back({click.get(), click->clickedPoint(),
                                   click->segWasClicked() ? path.path()->bezier(click->segNum()) : std::nullopt,
                                   click->tValue()});
    }
}

void Measurements::moveTo(plugin::Art& path) {
    if (clicks_.empty()) return;
    const plugin::HostWatch watch;
    relink(path);
    if (watch.failed()) relink(path);
}

void Measurements::relink(plugin::Art& path) {
    DocumentData& data = *DocumentData::instance();
    LinkedArt& linked = data.linkedArt();
    std::unique_ptr<SourceArt> source = linked.take(path.artHandle());
    if (source->idNum() == -1) source->setIDNum(data.takeSourceArtID());
    for (const Click& click : clicks_) {
        const HitData hit = find(click, path);
        click.record->setFromHitData(&hit);
        click.record->setSourceArtIDNum(source->idNum());
    }
    for (const auto& [id, end] : ends_) source->addMarkupArtID(id);
    linked.add(std::move(source));

    for (const auto& [id, end] : ends_) {
        MarkupArt& markup = *linked.markupArt()->at(id);
        markup.saveSourceArtData();
        // Records count from the start of a segment, and some segments run the other way now.
        plugin::ArtboardPoint now = end;
        markup.fakeCursorPoint(now);
        linked.postpone(id, end - now);
    }
}

HitData Measurements::find(const Click& click, plugin::Art& path) {
    const auto hit = [&](HitData::HitType type, int segment, double t) {
        return HitData(true, type, click.point, path.clone(), -1, static_cast<short>(segment), t);
    };
    if (!click.segment) return hit(HitData::FillHit, -1, 0);
    const Bezier& there = *click.segment;
    const Bezier back(there.endPoint(), there.endInPoint(), there.startOutPoint(), there.startPoint());
    for (int i = 0, count = path.path()->segCount(); i < count; ++i) {
        const std::optional<Bezier> segment = path.path()->bezier(static_cast<short>(i));
        if (segment && segment->sameAs(&there)) return hit(HitData::SegmentHit, i, click.t);
        if (segment && segment->sameAs(&back)) return hit(HitData::SegmentHit, i, 1 - click.t);
    }
    return hit(HitData::SegmentHit, click.record->segNum(), click.t);
}

}  // namespace kel::dv
