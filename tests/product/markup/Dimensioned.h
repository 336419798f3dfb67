#pragma once

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/paths/PathArt.h"
#include "framework/plugin/BasePlugin.h"
#include "product/markup/DocumentData.h"

namespace kel::dv {

/// A closed square of 10 points.
inline std::unique_ptr<plugin::Art> drawSquare(double x, double y) {
    auto art = std::make_unique<plugin::Art>(kPathArt, kPlaceAboveAll, nullptr);
    std::vector<plugin::PathSegPoint> corners;
    for (const auto& [dx, dy] : {std::pair{0, 0}, {10, 0}, {10, 10}, {0, 10}}) {
        corners.emplace_back(plugin::ArtboardPoint(x + dx, y + dy), true);
    }
    art->path()->setSegPoints(corners);
    art->path()->setClosed(true);
    return art;
}

/// What these functions draw is no markup that any tool could draw again.
inline void stopLiveUpdate() {
    plugin::BasePlugin::instance()->dispatcher()->unregisterNotifierByName("KELDVArtSelectionChangedNotifier");
}

/// A markup of one segment of each art, with records and links as the tools leave them. It is not live, so that it
/// stays as it is drawn here.
inline std::unique_ptr<MarkupArt> drawDimension(const std::vector<plugin::Art*>& measured,
                                                MarkupData::Type type = MarkupData::HorizDim) {
    DocumentData& data = *DocumentData::instance();
    auto markup = std::make_unique<MarkupArt>(kGroupArt, kPlaceAboveAll, nullptr);
    plugin::Art line(kPathArt, kPlaceInsideOnTop, markup.get());
    line.path()->setSegPoints({{{0, 0}, true}, {{10, 0}, true}});
    markup->markupData()->setMarkupType(type);
    markup->markupData()->setIDNum(data.nextMarkupArtID());
    data.incMarkupArtID();
    for (plugin::Art* art : measured) {
        SourceArt source(art);
        if (source.idNum() == -1) {
            source.setIDNum(data.nextSourceArtID());
            data.incSourceArtID();
        }
        const plugin::HitData hit(art, art->path()->bezier(0)->evaluate(0.5), plugin::HitData::anchorsAndSegments, 2,
                                  false);
        auto click = std::make_unique<SourceArtData>("8.0.0", &hit);
        click->setSourceArtIDNum(source.idNum());
        source.addMarkupArtID(markup->markupData()->idNum());
        source.setOriginalLayer(art->layer().get());
        source.setOriginalBounds(art->noStrokeBounds());
        source.setOriginalArea(art->area());
        markup->addSourceArtData(std::move(click));
    }
    markup->saveMarkupData(false);
    markup->saveSourceArtData();
    return markup;
}

/// The maps for one pass.
class Pass {
public:
    Pass() : data_(*DocumentData::instance()) { data_.reloadMarkupSourceArtMaps(); }
    ~Pass() { data_.cleanupMarkupSourceArtMaps(); }
    Pass(const Pass&) = delete;
    Pass& operator=(const Pass&) = delete;

    std::vector<long long> markup() const { return keys(*data_.allMarkupArt()); }
    std::vector<long long> sources() const { return keys(*data_.allSourceArt()); }
    MarkupArt& markup(long long id) const { return *data_.allMarkupArt()->at(id); }
    SourceArt& source(long long id) const { return *data_.allSourceArt()->at(id); }
    /// Of the art that a markup measures, by its clicks.
    std::vector<long long> measuredBy(long long id) const {
        std::vector<long long> ids;
        for (const auto& click : markup(id).sourceArtData()) ids.push_back(click->sourceArtIDNum());
        return ids;
    }

private:
    template <class Map>
    static std::vector<long long> keys(const Map& map) {
        std::vector<long long> ids;
        for (const auto& entry : map) ids.push_back(entry.first);
        return ids;
    }

    DocumentData& data_;
};

}  // namespace kel::dv
