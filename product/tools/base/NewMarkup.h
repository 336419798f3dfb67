#pragma once

#include "product/markup/KindOfMarkup.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/base/DocumentEdit.h"
#include "product/tools/base/DrawRequest.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace kel::dv {

/// A dimension or label that is being drawn: the group to draw into, the style to draw in, and the records. The commit
/// of its edit gives it an identifier, links it with the art that it measures, and moves the document's counter on.
class NewMarkup {
public:
    /// Adds the empty group to the edit, on the layer for new markup, and records its type, style and keys. The object
    /// lives as long as the edit, and the request has to live as long as it is drawn into.
    static NewMarkup& begin(const KindOfMarkup&, const DrawRequest&, DocumentEdit&);

    NewMarkup(const KindOfMarkup&, const DrawRequest&, const Art& group);

    Art& art() const { return *group_; }
    MarkupData& record() const;

    const DimensionStyle& dimensionStyle() const { return *dimensionStyle_; }
    const LabelStyle& labelStyle() const { return *labelStyle_; }

    /// Adds the record of the next click. What it hit is the art that the markup measures there.
    SourceArtData& addClick(const HitData&);
    SourceArtData& click(std::size_t index) const { return *markup_->sourceArtData().at(index); }

    /// The points on the page for one real-world point where its clicks lie.
    double scale() const;

    // The letter, the number and the custom text of a piece. Pieces count from 0, like the clicks that they start at.
    long long letter(std::size_t piece = 0) const { return letter_ + static_cast<long long>(piece); }
    long long number(std::size_t piece = 0) const { return number_ + static_cast<long long>(piece) * numberStep_; }
    std::string customText(std::size_t piece = 0) const;
    /// How many letters or numbers the markup uses up. It is one unless the kind is not numbered.
    void useNumbers(long long count) { numbersUsed_ = count; }

private:
    const MarkupStyle& style() const;
    void store(bool live);
    void link(std::size_t click);
    void advanceNumbering(bool letters) const;

    const MarkupFamily family_;
    const DimensionStyle* dimensionStyle_;
    const LabelStyle* labelStyle_;
    const MarkupArt* const redrawn_;
    const std::unique_ptr<Art> group_;
    /// The document's linked art takes the markup over at the commit.
    std::unique_ptr<MarkupArt> markup_;
    /// This record receives the tool's writes when the group could not be made.
    mutable std::unique_ptr<MarkupData> spareRecord_;
    /// The art that each click hit, or null.
    std::vector<AIArtHandle> measured_;
    /// This is found when it is first asked for.
    mutable std::optional<double> scale_;
    std::vector<std::optional<std::string>> customTexts_;
    long long letter_ = 0, number_ = 1, numberStep_, numbersUsed_;
};

/// The dimension layer if it can be drawn on, else the current one; null when that is locked too.
std::unique_ptr<plugin::Layer> newDimArtLayer();

/// Records the distance and angle from a click to where its markup stands.
void recordWay(SourceArtData& click, const ArtboardPoint& from, const ArtboardPoint& to);

}  // namespace kel::dv
