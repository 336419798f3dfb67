/*
 * Opens installed icons, saves each as a copy, opens the copy and expects the same paths, in the
 * same order. Along the way it checks that a path can be hit at its first anchor. Shapes are
 * copied out of the document, because the original is closed before its copy is read. The test is
 * skipped on a machine with too few icons.
 */
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "tests/support/HostTest.h"

#include <algorithm>
#include <cmath>
#include <filesystem>

namespace kel::plugin {

namespace fs = std::filesystem;

/// Icons of the desktop: drawings that nobody made for these tests.
struct ForeignDrawings : HostTest {
    // Serves both as the sample size to aim for and as the least number of files the test runs
    // with.
    static constexpr std::size_t wanted = 100;

    struct Shape {
        std::vector<PathSegPoint> points;
        double length, area;
        ArtboardRect box;
    };

    static std::vector<std::string> files() {
        std::vector<std::string> files;
        // With an error code, a missing directory gives an empty range instead of an exception, so
        // the test can be skipped.
        std::error_code error;
        for (const auto& entry : fs::recursive_directory_iterator("/usr/share/icons", error))
            if (entry.path().extension() == ".svg" && entry.is_regular_file()) files.push_back(entry.path());
        // A directory is listed in no particular order; sorting makes the choice repeatable.
        std::ranges::sort(files);
        // Spread over all kinds.
        std::vector<std::string> chosen;
        // The division rounds down, so the sample can exceed the target: 250 files give a step of
        // 2 and 125 drawings. The lower limit of 1 keeps the loop below moving when there are
        // fewer than 100.
        const std::size_t step = std::max<std::size_t>(1, files.size() / wanted);
        for (std::size_t i = 0; i < files.size(); i += step) chosen.push_back(files[i]);
        return chosen;
    }

    std::vector<Shape> shapes() {
        std::vector<Shape> shapes;
        inMessage([&] {
            for (const auto& art : Illustrator::instance()->currentDocument()->artOfType(kPathArt)) {
                PathArt& path = *art->path();
                shapes.push_back({path.segPoints(), path.length(), path.area(), art->noStrokeBounds()});
                // An empty path is still compared later, but it has no anchor to click on.
                if (shapes.back().points.empty()) continue;
                const ArtboardPoint& corner = shapes.back().points.front().anchor;
                // Asks about this art alone, so whatever covers it does not matter. Locked or
                // hidden art must not be hit.
                const HitData hit(art.get(), corner, HitData::AnchorHitRequest, 2, true);
                EXPECT_EQ(hit.hit(), !art->locked() && !art->hidden()) << corner.x << ", " << corner.y;
            }
        });
        return shapes;
    }
};

// The first of the pair comes from the copy, the second from the original. A length or area that
// is not finite never matches.
MATCHER(SameShape, "") {
    const auto& [a, b] = arg;
    const auto near = [](double x, double y) { return std::isfinite(x) && std::abs(x - y) < 1e-6; };
    const auto samePoint = [](const PathSegPoint& p, const PathSegPoint& q) {
        return p.anchor.closeTo(q.anchor, 1e-6) && p.in.closeTo(q.in, 1e-6) && p.out.closeTo(q.out, 1e-6);
    };
    return near(a.length, b.length) && near(a.area, b.area) && a.box.equalWithinTol(b.box, 1e-6) &&
           std::ranges::equal(a.points, b.points, samePoint);
}

TEST_F(ForeignDrawings, KeepTheirShape) {
    const std::vector<std::string> drawings = files();
    if (drawings.size() < wanted) GTEST_SKIP() << "no icon theme is installed";
    const std::string copy = host.runFolder() + "/Copy.svg";
    std::size_t paths = 0;
    for (const std::string& drawing : drawings) {
        SCOPED_TRACE(drawing);
        host.open(drawing);
        const std::vector<Shape> before = shapes();
        host.save(*host.document(), copy);
        // Close the original first, so that the current document read by shapes() is the copy.
        host.close(*host.document());
        host.open(copy);
        EXPECT_THAT(shapes(), testing::Pointwise(SameShape(), before));
        host.close(*host.document());
        paths += before.size();
    }
    // Guards against passing on drawings in which no paths were found.
    EXPECT_GT(paths, drawings.size());
}

}  // namespace kel::plugin
