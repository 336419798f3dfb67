#pragma once

#include "framework/host/values/ArtboardRect.h"
#include "product/axonometric/FacePlane.h"

#include <algorithm>
#include <limits>
#include <optional>
#include <vector>

namespace kel::plugin {
class PathArt;
}

namespace kel::dv {

/// What art covers along one axis.
struct Extent {
    double from = std::numeric_limits<double>::max(), to = std::numeric_limits<double>::lowest();

    bool empty() const { return from > to; }
    /// The size is minus infinity while the extent is empty.
    double size() const { return to - from; }
    void enclose(double low, double high) { *this = {std::min(from, low), std::max(to, high)}; }
};

/// The common bounds of art and the sums of its lengths and areas, in points on the page. Art on a face of a cube
/// counts as it would be lying flat; all art on one face is laid flat as one picture. Measuring changes nothing in the
/// document.
class Measures {
public:
    /// Returns false for what is never measured: markup, and the lines of an axonometric grid.
    bool add(const plugin::Art&);

    Extent x() const { return extents().x; }
    Extent y() const { return extents().y; }
    /// A guide across the whole canvas lies on one axis only.
    bool hasBounds() const { return !x().empty() && !y().empty(); }
    plugin::ArtboardRect bounds() const { return extents().box(); }

    /// The sum of all paths, open and closed.
    double length = 0;
    double openLength = 0;
    /// The sum of closed paths and of the edges of images.
    double perimeter = 0;
    /// The sum of circles alone.
    double circumference = 0;
    double area = 0;
    /// This is set when a path or an image was measured. Texts have only bounds.
    bool anyOutline = false;

    bool anyOnFace() const { return !pictures_.empty(); }
    /// The point on the page that keeps its place when the art on that face is laid flat; nothing without such art.
    std::optional<plugin::ArtboardPoint> pivotOn(const FacePlane&) const;

private:
    struct Extents {
        Extent x, y;

        void enclose(const plugin::ArtboardRect&);
        plugin::ArtboardRect box() const;
    };
    /// The art on one face. Its extents are those that it has when laid flat about the origin.
    struct Picture {
        FacePlane plane;
        plugin::TransformMatrix flattening;
        Extents flat = {};

        plugin::ArtboardPoint pivot() const;
    };

    /// How art lies by its own record, or by that of the container that was projected with it.
    struct Placement {
        std::optional<FacePlane> plane;
        bool inGrid = false;

        static Placement of(const AxoArt&);
    };

    bool add(const plugin::Art&, const Placement&);
    void addMembers(const plugin::Art& container, const Placement&);
    void addPath(const plugin::PathArt&, const plugin::TransformMatrix* flattening);
    void addSymbol(const plugin::Art& instance, const plugin::ArtboardRect& box);
    void encloseOnPage(const plugin::Art&, const plugin::ArtboardRect& box);
    Picture* pictureOn(const std::optional<FacePlane>&);
    Extents extents() const;

    Extents onPage_;
    std::vector<Picture> pictures_;
};

}  // namespace kel::dv
