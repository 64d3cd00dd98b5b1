/*
 * Lays out the exhibits that an expression picks and draws them on one picture. contactSheet
 * collects a cell for each match, gives the cells their scales and places row by row, and records
 * the sheet last, since its height is known only once every cell is placed. drawCell then draws a
 * frame, the clipped exhibit and a caption.
 */
#include "sample/generator/ContactSheet.h"

#include <cmath>
#include <regex>
#include <stdexcept>

namespace {

constexpr float kWidth = 1600;
// What the pictures share among them, and the most pixels that a unit of theirs gets.
constexpr float kArea = 1600 * 900;
constexpr float kLargestScale = 1;
constexpr float kGap = 8;
constexpr float kCaptionSize = 13;
constexpr float kCaptionHeight = 20;
constexpr float kNarrowest = 90;
constexpr Color4F kGround = rgb(0x4a4470);

struct Cell {
    const Content::Exhibit* exhibit;
    float scale;
    // From the top left of the sheet.
    Rect place;
};

void drawCell(Canvas& canvas, const Cell& cell) {
    const auto& [feature, name, size, drawing] = *cell.exhibit;
    // Places count down from the top left corner, while the canvas has its origin in the middle
    // and y going up: an x of 800 becomes 0.
    const Vec2 middle(cell.place.center().x - kWidth / 2, canvas.height() / 2 - cell.place.center().y);
    const Shape frame = box(middle, size.width * cell.scale, size.height * cell.scale);
    canvas.fill(frame, faded(kLight, 0.12f));
    canvas.clip(frame, [&](Canvas& inner) {
        inner.draw(cell.exhibit->drawing, Placement::of(middle, cell.scale), cell.exhibit->size);
    });

    const std::size_t folderEnd = name.rfind('/', name.size() - 2);
    const std::string file = name.substr(folderEnd + 1);
    // npos is the largest value, so the smaller result is the ending that was found; with neither,
    // the whole name stays.
    const Shape caption = lettering(file.substr(0, std::min(file.rfind(".png"), file.rfind(".webp"))), kCaptionSize);
    const float fit = std::min(cell.place.size.width / caption.getBounds().size.width, 1.0f);
    canvas.fill(at(middle - Vec2(0, (cell.place.size.height + kCaptionHeight) / 2), scaled(fit, caption)), kLight);
}

}

Picture contactSheet(const std::vector<Content::Exhibit>& exhibits, const std::string& expression) {
    const std::regex wanted(expression);
    std::vector<Cell> cells;
    for (const Content::Exhibit& exhibit : exhibits) {
        // A feature has to match as a whole, a name only in some part.
        if (std::regex_match(exhibit.feature, wanted) || std::regex_search(exhibit.name, wanted))
            cells.push_back({&exhibit, 0, {}});
    }
    if (cells.empty()) throw std::runtime_error("no feature and no picture is called " + expression);

    const float side = std::sqrt(kArea / static_cast<float>(cells.size()));
    Vec2 next(kGap, kGap);
    float height = 0;
    for (Cell& cell : cells) {
        const Size& size = cell.exhibit->size;
        // With 16 cells side is 300, so a picture of 600 by 600 gets the scale 0.5, and so does
        // one of 1200 by 300.
        cell.scale = std::min({kLargestScale, side / size.height, std::min(2 * side, kWidth - 2 * kGap) / size.width});
        const float width = std::max(size.width * cell.scale, kNarrowest);
        // height already counts the captions and gaps of the cells so far, so a new row starts
        // clear of the tallest one.
        if (next.x + width + kGap > kWidth) next = {kGap, height};
        cell.place = {next, {width, size.height * cell.scale}};
        next.x += width + kGap;
        height = std::max(height, cell.place.maxY() + kCaptionHeight + kGap);
    }
    return Canvas::record({kWidth, height}, [&](Canvas& canvas) {
        canvas.fill(everywhere(), kGround);
        for (const Cell& cell : cells) drawCell(canvas, cell);
    });
}
