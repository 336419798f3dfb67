/*
 * Builds small documents, has drawPicture write them to a PNG and checks single pixels read back
 * through cairo. A test sets up art first, then calls draw(), which fills the image that the
 * looking methods share; what they see is the state at the last draw(), not later changes to the
 * document. Places in the checks count pixels from the top left with y growing downwards, while
 * art has y growing upwards, so a page row of 10 is an art coordinate of -10.
 */
#include "platform/host/picture/PageImage.h"
#include "platform/host/picture/ScreenColour.h"
#include "platform/host/text/PointText.h"

#include <filesystem>
#include <memory>

#include <cairo.h>
#include <gtest/gtest.h>

namespace {

using namespace platform::host;

/// Draws and looks at single pixels.
class PageImageTest : public testing::Test {
protected:
    // Adds a filled square in front of the art drawn so far, with its top left corner given as on
    // the page. For example, box(10, 10, 20, red) has the corners (10, -10) and (30, -30) in art
    // coordinates and covers columns and rows 10 to 29. The returned reference is the art in the
    // document, so a test can go on to hide, move or restyle it.
    Art& box(double left, double top, double size, const RGB& colour) {
        Art& art = document.make(kPathArt, document.insertionPlace());
        Path& path = art.editPath();
        for (const AIRealPoint& p : {AIRealPoint{left, -top}, AIRealPoint{left + size, -top},
                                     AIRealPoint{left + size, -top - size}, AIRealPoint{left, -top - size}})
            path.points.push_back({p, p, p, 1});
        path.closed = true;
        AIPathStyle style;
        style.fillPaint = 1;
        style.fill.color.kind = kThreeColor;
        style.fill.color.c.rgb = {colour[0], colour[1], colour[2]};
        art.setStyle(style);
        return art;
    }

    // The process id in the file name keeps test processes that run at the same time from
    // overwriting each other's picture. The file can be removed straight after loading because
    // cairo has read the pixels into memory by then.
    void draw(const PictureOptions& options = {}) {
        const std::string file =
            std::filesystem::temp_directory_path() / ("page-" + std::to_string(::getpid()) + ".png");
        ASSERT_EQ(drawPicture(document, file, options), error::none);
        image.reset(cairo_image_surface_create_from_png(file.c_str()));
        std::filesystem::remove(file);
    }
    int width() const { return cairo_image_surface_get_width(image.get()); }
    // Rows are found by the stride, as cairo may pad them. The mask drops the top byte of the
    // 32-bit pixel, which is not part of the colour, so that the result compares with the
    // constants below.
    std::uint32_t at(int x, int y) const {
        const unsigned char* row =
            cairo_image_surface_get_data(image.get()) + y * cairo_image_surface_get_stride(image.get());
        return reinterpret_cast<const std::uint32_t*>(row)[x] & 0xFFFFFF;
    }
    /// Whether anything is drawn between two columns.
    bool inked(int from, int to, int top, int bottom) const {
        // Both ranges leave out their end: columns 60 to 61 mean column 60 alone.
        for (int y = top; y < bottom; ++y)
            for (int x = from; x < to; ++x)
                if (at(x, y) != white) return true;
        return false;
    }

    static constexpr std::uint32_t white = 0xFFFFFF, red = 0xFF0000, green = 0x00FF00, blue = 0x0000FF;
    Document document{100, 60};
    // The deleter is part of the type, so reset() in draw() frees the surface of an earlier draw.
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> image{nullptr, &cairo_surface_destroy};
};

TEST_F(PageImageTest, ShowsWhatIsVisible) {
    box(10, 10, 20, {1, 0, 0});
    box(20, 20, 20, {0, 1, 0});
    // The hidden square and the guide are filled like any other, so a white pixel at their place
    // shows that they were skipped, not that they had no paint.
    box(60, 10, 20, {0, 0, 1}).setHidden(true);
    box(60, 40, 10, {0, 0, 1}).editPath().guide = true;
    draw();
    EXPECT_EQ(width(), 100);
    EXPECT_EQ(at(12, 12), red);
    EXPECT_EQ(at(25, 25), green) << "later art lies above";
    EXPECT_EQ(at(65, 15), white);
    EXPECT_EQ(at(65, 45), white);
    document.currentLayer().setVisible(false);
    draw();
    EXPECT_EQ(at(12, 12), white);
}

TEST_F(PageImageTest, KeepsDashesOffThePicturesAbove) {
    Art& dashed = box(2, 2, 4, {1, 0, 0});
    AIPathStyle style = *dashed.style();
    style.strokePaint = 1;
    // One unit on and 1000 off: if this dash carried over to the frame of the picture drawn next,
    // almost all of that frame would be missing.
    style.stroke.dash.length = 2;
    style.stroke.dash.array[0] = 1;
    style.stroke.dash.array[1] = 1000;
    dashed.setStyle(style);
    Picture picture;
    picture.box = {20, -10, 60, -50};
    document.make(kPlacedArt, document.insertionPlace()).setPicture(picture);
    draw();
    // The box ends at x = 60, so column 60 lies just outside it and can be inked only by the half
    // of the frame line that reaches over the edge.
    EXPECT_TRUE(inked(60, 61, 20, 40)) << "the outer half of the frame";
}

TEST_F(PageImageTest, CutsOutAnAreaAtAScale) {
    box(10, 10, 20, {1, 0, 0});
    PictureOptions options;
    options.scale = 3;
    // The area is 20 wide, which gives 60 pixels at scale 3. The square's right edge at 30 falls
    // on column (30 - 25) * 3 = 15 and its top at 10 on row (10 - 5) * 3 = 15, so the three pixels
    // checked lie close around that corner.
    options.area = AIRealRect{25, -5, 45, -25};
    draw(options);
    EXPECT_EQ(width(), 60);
    EXPECT_EQ(at(14, 16), red);
    EXPECT_EQ(at(16, 16), white);
    EXPECT_EQ(at(14, 14), white);
    options.scale = 0;
    EXPECT_NE(drawPicture(document, "none.png", options), error::none);
}

TEST_F(PageImageTest, ClipsGroupsAndDrawsSymbols) {
    Art& group = document.make(kGroupArt, document.insertionPlace());
    document.move(box(0, 0, 40, {1, 0, 0}), group.top());
    Art& window = box(10, 10, 10, {0, 0, 0});
    document.move(window, group.top());
    // The style marks the small square as the group's clipping path, so the red square shows
    // within 10 to 20 and is cut off at (5, 5).
    AIPathStyle clipping;
    clipping.clip = 1;
    window.setStyle(clipping);
    Art& original = box(0, 0, 5, {0, 0, 1});
    Art& instance = document.make(kSymbolArt, document.insertionPlace());
    instance.setSymbol(document.define(Definition::Kind::symbol, &original));
    // Doubles the 5 wide square and moves it to (60, -20), so it covers columns 60 to 69 and rows
    // 20 to 29. The instance must draw this from the definition, as the square it was defined from
    // is removed next.
    instance.setMatrix({2, 0, 0, 2, 60, -20});
    document.remove(original);
    draw();
    EXPECT_EQ(at(15, 15), red);
    EXPECT_EQ(at(5, 5), white);
    EXPECT_EQ(at(62, 28), blue);
    EXPECT_EQ(at(72, 28), white);
}

TEST_F(PageImageTest, TextLiesWhereItsBoundsSay) {
    Art& text = makePointText(document, document.insertionPlace(), {50, -30});
    textOf(text)->story().setText(u"HIH");
    const AIRealRect bounds = *text.extent(false);
    draw();
    // The left edge is rounded down and the right one up, so that the columns enclose the bounds.
    // The letters have upright stems at both ends and nothing below the baseline at row 30, which
    // makes ink near each edge and blank rows from 31 on certain.
    const int left = static_cast<int>(bounds.left), right = static_cast<int>(bounds.right) + 1;
    EXPECT_TRUE(inked(left, left + 4, 18, 31));
    EXPECT_TRUE(inked(right - 5, right, 18, 31));
    EXPECT_FALSE(inked(0, left, 0, 60));
    EXPECT_FALSE(inked(right, 100, 0, 60));
    EXPECT_FALSE(inked(0, 100, 31, 60)) << "nothing hangs below the baseline";
}

TEST_F(PageImageTest, OverlayLiesOnTheVisibleArea) {
    box(10, 10, 20, {1, 0, 0});
    View::State view;
    view.zoom = 2;
    view.width = 200;
    view.height = 100;
    document.view().set(view);
    DrawingCall line;
    line.operation = "line";
    line.points = {{5, 90}, {195, 90}};
    // Colour parts run to 65535 here, which becomes 0xFF in the picture.
    line.colour = {0, 0, 65535};
    const std::vector<DrawingCall> calls{line};
    PictureOptions options;
    // The options hold only the address of the calls, so the vector has to outlive draw().
    options.overlay = &calls;
    draw(options);
    // The picture takes the width of the view, 200, and not the 100 of the page. The points of the
    // line are pixels of the view, untouched by the zoom of 2.
    EXPECT_EQ(width(), 200);
    EXPECT_EQ(at(22, 22), red);
    EXPECT_EQ(at(100, 90), blue);
    EXPECT_EQ(at(100, 91), white) << "one pixel wide";
}

}  // namespace
