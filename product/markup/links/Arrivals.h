#pragma once

#include "product/markup/LinkedArt.h"

namespace kel::dv {

/// Linked art on its way into the maps of a document. Copies that the host makes carry the identifiers of their
/// originals; here they get their own, and are linked with one another.
class Arrivals {
public:
    Arrivals(DocumentData& data, SourceArtMap& sourceArt, MarkupArtMap& markupArt)
        : data_(data), sourceArt_(sourceArt), markupArt_(markupArt) {}

    // Art is added in the order of the document, by which the copies of markup find the copies of their art.
    void add(std::unique_ptr<SourceArt> source);
    void add(std::unique_ptr<MarkupArt> markup);

    void enterOriginals();
    /// Call this after `enterOriginals`. Copies of measured art that no markup measures stay outside.
    void settleCopies();

    struct Identifiers {
        std::vector<long long> sourceArt, markupArt;
    };
    /// What has been put into the maps.
    const Identifiers& entered() const { return entered_; }

private:
    /// The wrappers are grouped by the identifier that they came with.
    template <class Wrapper>
    using Alike = std::map<long long, std::vector<std::unique_ptr<Wrapper>>>;
    template <class Wrapper>
    using Arrived = std::map<long long, std::vector<Wrapper*>>;

    void renumberSourceArt();
    void renumberMarkup();
    SourceArt* artOf(const MarkupArt& markup, long long oldID, long long sourceID) const;
    void linkMarkup();
    void removeUnmeasuredCopies();

    DocumentData& data_;
    SourceArtMap& sourceArt_;
    MarkupArtMap& markupArt_;
    Alike<SourceArt> sources_;
    Alike<MarkupArt> markups_;
    /// The same, with those that have kept their identifier.
    Arrived<SourceArt> arrivedArt_;
    Arrived<MarkupArt> arrivedMarkup_;
    Identifiers entered_;
};

}  // namespace kel::dv
