#pragma once

#include "product/tools/offset/Circuit.h"

#include <cstdint>

namespace kel::dv {

/// The parallels of all segments of a circuit, laid end to end as straight stretches. They are mitred on the outside of
/// corners, and run on past each other on the inside. Those of the other side of a closed path are a second ring.
class ParallelRing {
public:
    /// What of the path a stretch runs beside. A tip is an end of an open path.
    enum class Beside : std::uint8_t { side, curve, corner, tip };
    /// A stretch ends where the next one starts.
    struct Stretch {
        plugin::ArtboardPoint from;
        Beside beside;
        /// A corner belongs to the segment that starts there.
        std::uint32_t segment;
        /// Where on its curve a stretch starts.
        double t = 0;
    };

    /// The corner beside which the cursor lies is cut off as far as it takes to run past the cursor.
    ParallelRing(const Circuit&, const plugin::ArtboardPoint& cursor);

    std::size_t size() const { return stretches_.size(); }
    std::size_t after(std::size_t i) const {
        if (i + 1 == firstRing_) return 0;
        return i + 1 < size() ? i + 1 : firstRing_;
    }
    std::size_t before(std::size_t i) const {
        if (i == 0) return firstRing_ - 1;
        return i == firstRing_ ? size() - 1 : i - 1;
    }
    const Stretch& operator[](std::size_t i) const { return stretches_[i]; }
    const plugin::ArtboardPoint& start(std::size_t i) const { return stretches_[i].from; }
    const plugin::ArtboardPoint& end(std::size_t i) const { return stretches_[after(i)].from; }
    plugin::ArtboardPoint way(std::size_t i) const { return end(i) - start(i); }
    /// Where on its curve a stretch ends. At a smooth joint the next curve starts there.
    double endT(std::size_t i) const { return stretches_[after(i)].t > 0 ? stretches_[after(i)].t : 1; }

private:
    double turnAt(std::size_t segment) const;
    bool startsSmoothly(std::size_t segment) const;
    void addCorner(std::size_t segment);
    double longestMitre(std::size_t segment, const plugin::ArtboardPoint& in, const plugin::ArtboardPoint& out) const;
    void addRound(std::size_t segment, const plugin::ArtboardPoint& in, double turn, int corners);
    void addArc(std::size_t segment, const plugin::ArtboardPoint& in, double turn, Beside);
    void add(std::size_t segment, const plugin::ArtboardPoint& outwards, Beside = Beside::corner);
    void addPlace(const plugin::ArtboardPoint&, Beside, std::size_t segment, double t = 0);
    void addCurve(std::size_t segment);
    double lap(std::size_t segment, double t, double turn) const;
    void addPart(std::size_t segment, double from, double to, const plugin::ArtboardPoint& end);

    bool reachesThrough(const plugin::ArtboardPoint& anchor, const plugin::ArtboardPoint& mitre) const;

    const Circuit& circuit_;
    const plugin::ArtboardPoint cursor_;
    std::vector<double> lengths_;
    std::vector<Stretch> stretches_;
    /// The number of stretches in the first ring.
    std::size_t firstRing_ = 0;
    /// The last random number for `add`.
    std::uint32_t hair_ = 0;
};

}  // namespace kel::dv
