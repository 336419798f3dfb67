/*
 * Lays out the pictures of all sections twice, for the light and for the dark theme, and paints
 * the two layouts one below the other. Positions are reckoned in unzoomed pixels and multiplied
 * only when painting.
 */
#include "product/resources/program/Sheet.h"

#include <algorithm>
#include <utility>

namespace kel::pictures {

namespace {

constexpr int gap = 8;
/// The longest toolset, 22 icons of 24 pixels, fills one line.
constexpr int sheetWidth = gap + 22 * (24 + gap);
constexpr int lightGrey = 213, darkGrey = 70;

struct Placed {
    Image image;
    int x, y;
};

/// Pictures set like words: each section starts a line, and a full line wraps.
struct Lines {
    std::vector<Placed> pictures;
    int x = gap, y = gap, height = gap;

    // `height` is where the next line may begin, below the tallest picture so far. With nothing
    // added since the last call, a further call changes nothing.
    void startLine() {
        x = gap;
        y = height;
    }

    void add(Image image) {
        // The width is 8 + 22 * 32 = 712. The 22nd icon of 24 starts at 680 and just fits, as 680
        // + 24 + 8 is 712; a 23rd wraps.
        if (x + image.width() + gap > sheetWidth) startLine();
        height = std::max(height, y + image.height() + gap);
        const int left = std::exchange(x, x + image.width() + gap);
        pictures.push_back({std::move(image), left, y});
    }
};

Lines layOut(std::span<const Section> sections, const Look& theme) {
    Lines lines;
    for (const Section& section : sections) {
        lines.startLine();
        // A number of 0 means that the motif has no picture in that column. The look under the
        // mouse matches neither theme and is left out.
        for (const Motif& motif : section)
            for (std::size_t column = 0; column < looks.size(); ++column)
                if (motif.numbers[column] && (looks[column] == theme || looks[column] == selected(theme)))
                    lines.add(Image(motif, looks[column]));
    }
    return lines;
}

}  // namespace

Image sheetOf(std::span<const Section> sections, int zoom) {
    const Lines above = layOut(sections, light), below = layOut(sections, dark);
    Image sheet(sheetWidth * zoom, (above.height + below.height) * zoom);
    const auto paint = [&](const Lines& lines, int top, int grey) {
        sheet.fillRows(top * zoom, lines.height * zoom, grey);
        for (const auto& [image, x, y] : lines.pictures) sheet.place(image, x * zoom, (top + y) * zoom, zoom);
    };
    paint(above, 0, lightGrey);
    paint(below, above.height, darkGrey);
    return sheet;
}

}  // namespace kel::pictures
