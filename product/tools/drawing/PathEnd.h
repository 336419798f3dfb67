#pragma once

#include "framework/art/HitData.h"
#include "framework/art/paths/PathSegPoint.h"

#include <memory>
#include <optional>
#include <vector>

namespace kel::dv {

class DocumentEdit;

/// One end of an open path, where a drawing can go on.
class PathEnd {
public:
    /// Returns nothing when something else was hit.
    static std::optional<PathEnd> at(const plugin::HitData& hit);

    /// Tells whether it is the end where the path stops, not the one where it starts.
    bool isLast() const { return last_; }
    bool onSamePath(const PathEnd& other) const { return path_->sameAs(other.path_.get()); }
    const plugin::Art& path() const { return *path_; }
    /// Returns all points of the path, starting at this end.
    std::vector<plugin::PathSegPoint> points() const;

    /// Adds points to this end, the first one next to it, by a straight segment. Returns the changed path.
    plugin::Art& append(std::vector<plugin::PathSegPoint> points, DocumentEdit&) const;
    /// Appends the other path, and removes it with the group that held nothing else.
    plugin::Art& join(const PathEnd& other, DocumentEdit&) const;
    /// Closes the path by a straight segment.
    plugin::Art& close(DocumentEdit&) const;

private:
    PathEnd(std::unique_ptr<plugin::Art> path, bool last) : path_(std::move(path)), last_(last) {}

    std::unique_ptr<plugin::Art> path_;
    bool last_;
};

}  // namespace kel::dv
