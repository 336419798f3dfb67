#pragma once

#include "framework/art/HitData.h"
#include "framework/host/HostWatch.h"
#include "product/markup/MarkupArt.h"

#include <memory>

namespace kel::dv {

/// A markup that is being drawn again, with its records as they were: the tool that draws it reads its clicks here
/// rather than from the document, where the old markup still lies in front. Lives as long as the redraw runs.
class Redrawing {
public:
    explicit Redrawing(MarkupArt& markup);
    ~Redrawing();
    Redrawing(const Redrawing&) = delete;
    Redrawing& operator=(const Redrawing&) = delete;

    /// Null while nothing is redrawn.
    static Redrawing* running() { return running_; }

    MarkupArt& markupArt() const { return markup_; }
    /// A copy.
    MarkupData& markupData() { return data_; }
    /// A copy; null without such a click.
    SourceArtData* click(unsigned int index) const;
    unsigned int clickCount() const { return static_cast<unsigned int>(clicks_.size()); }

    /// What the click hit then, told of the given place. Null without such a click.
    std::unique_ptr<plugin::HitData> hitData(unsigned int click, const plugin::ArtboardPoint& place) const;
    /// Since the redraw began: its clicks, keys and texts are read before the tool draws.
    const plugin::HostWatch& watch() const { return watch_; }
    /// Whether the art belongs to the old markup.
    bool contains(const plugin::Art* art) const;

private:
    inline static Redrawing* running_ = nullptr;

    const plugin::HostWatch watch_;
    Redrawing* const outer_;
    MarkupArt& markup_;
    MarkupData data_;
    MarkupArt::Clicks clicks_;
};

}  // namespace kel::dv
