#pragma once

#include "framework/art/Art.h"
#include "framework/art/paths/Bezier.h"

#include <memory>
#include <optional>
#include <vector>

namespace kel::plugin {

/// What lies under a point of the document: a hit test and its result.
class HitData {
public:
    /// The test looks for whatever bits are set.
    enum HitRequest : std::uint32_t {
        AnchorHitRequest = 0x1,
        InHandleHitRequest = 0x2,
        OutHandleHitRequest = 0x4,
        SegmentHitRequest = 0x8,
        /// This bit asks for the inside of filled paths.
        FillHitRequest = 0x10,
        /// Without this bit, guides are ignored.
        GuidesHitRequest = 0x10000
    };
    static constexpr HitRequest anchorsAndSegments{AnchorHitRequest | SegmentHitRequest};
    static constexpr HitRequest allButGuides{~std::uint32_t{GuidesHitRequest}};

    enum HitType : std::int32_t {
        NoHit = 0,
        AnchorHit = 10,
        InHandleHit = 20,
        OutHandleHit = 30,
        SegmentHit = 40,
        /// The point is inside a filled path, or in the box of placed art, a text frame or a symbol.
        FillHit = 50
    };

    /// Tests the art with everything in it, or the whole document, front layer first, when the art is null. Art that is
    /// locked or hidden is ignored. In a group the first art that is hit wins, not the nearest.
    HitData(const Art* art, const ArtboardPoint& point, HitRequest request, double tolerance,
            bool toleranceInViewPixels);
    /// Makes a result without a test. The index that does not belong to the type is ignored.
    HitData(bool hit, HitType type, const ArtboardPoint& point, std::unique_ptr<Art> art, short segPointIndex,
            short segIndex, double t);
    HitData(const HitData&);
    HitData(HitData&&) noexcept = default;
    HitData& operator=(const HitData& other) { return *this = HitData(other); }
    HitData& operator=(HitData&&) noexcept = default;

    /// The result of a test that hit nothing at the point.
    static HitData none(const ArtboardPoint& point) { return {false, NoHit, point, nullptr, -1, -1, 0}; }
    /// Everything hit at the point, in test order: each art once, with its own hit.
    static std::vector<HitData> all(const ArtboardPoint& point, HitRequest request, double tolerance,
                                    bool toleranceInViewPixels);

    HitRequest request() const { return request_; }
    bool hit() const { return hit_ && art_; }
    HitType hitType() const { return type_; }
    /// Tells whether an anchor or a segment of a path was hit.
    bool onOutline() const { return hit() && (type_ == AnchorHit || type_ == SegmentHit); }
    /// The wrapper belongs to this object, and is null without a hit.
    Art* art() const { return art_.get(); }
    /// The point lies on the outline that was hit. After a miss or a hit of a fill it is the tested point.
    const ArtboardPoint& point() const { return point_; }

    /// The index of the anchor whose point or handle was hit, or of the segment that was hit; otherwise -1.
    short segPointIndex() const;
    /// The segment that was hit, or that starts at the point hit; the last one for the end of an open path. Returns -1
    /// for other hits.
    short segIndex() const;
    /// Returns the curve parameter of the hit on that segment. At the ends of an open path it lies just inside the
    /// path.
    double tValue() const;
    /// The segment that `segIndex` names.
    std::optional<Bezier> bezier() const;

    /// Moves the point onto what was hit. Returns false when nothing was.
    bool snapForHit(ArtboardPoint& point) const;
    /// Moves the point only for a hit of that type.
    bool snapForHitType(HitType type, ArtboardPoint& point) const { return type_ == type && snapForHit(point); }

private:
    bool onPoint() const { return type_ == AnchorHit || type_ == InHandleHit || type_ == OutHandleHit; }

    HitRequest request_{};
    bool hit_ = false;
    HitType type_ = NoHit;
    ArtboardPoint point_;
    std::unique_ptr<Art> art_;
    short segPointIndex_ = 0, segIndex_ = 0;
    double t_ = 0;
};

constexpr HitData::HitRequest operator|(HitData::HitRequest a, HitData::HitRequest b) {
    return HitData::HitRequest{std::uint32_t{a} | std::uint32_t{b}};
}
constexpr HitData::HitRequest operator^(HitData::HitRequest a, HitData::HitRequest b) {
    return HitData::HitRequest{std::uint32_t{a} ^ std::uint32_t{b}};
}
constexpr HitData::HitRequest& operator|=(HitData::HitRequest& a, HitData::HitRequest b) { return a = a | b; }
constexpr HitData::HitRequest& operator^=(HitData::HitRequest& a, HitData::HitRequest b) { return a = a ^ b; }

}  // namespace kel::plugin
