#pragma once

#include "product/tools/edit/geometry/LengthTable.h"
#include "product/tools/edit/geometry/Outline.h"

#include <vector>

namespace kel::dv {

/// Where increments are measured from; what is left over lies elsewhere.
enum class DivisionStartStyle : int { beginning = 1, middle, end };

/// Divides a path along its length. It is measured once, whatever the number of division points.
class PathDivision {
public:
    explicit PathDivision(Outline);

    double length() const { return length_; }

    enum class Result { divided, nothingToDo, tooManyPoints };
    Result intoSections(long long count);
    Result byIncrement(double increment, DivisionStartStyle);

    /// The path with an anchor at each division point.
    Outline whole() const;
    /// The path cut at each division point. A closed one is also cut where it starts.
    std::vector<Outline> pieces() const;

    struct Mark {
        plugin::ArtboardPoint point;
        /// The direction is that of the path at the point.
        plugin::Angle direction;
    };
    /// Returns the division points. The ends of an open path are not among them.
    std::vector<Mark> marks() const;

private:
    Result divide(double first, double step);
    void addPlace(std::size_t segment, double distance);

    Outline path_;
    std::vector<LengthTable> lengths_;
    double length_ = 0;
    /// The places are in order along the path, and never at its start.
    std::vector<plugin::PathPlace> places_;
};

}  // namespace kel::dv
