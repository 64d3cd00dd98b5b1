/*
 * Arranges several pictures on one bitmap. The constructor settles the places and the size in
 * pixels, and `paint` copies each picture to the place with the same index. `layOutRows` leaves a
 * pixel free around each piece, which `copy` fills with the piece's own edge pixels. A single
 * picture skips all this and becomes the page, without a border.
 */
#include "sample/kit/Page.h"

#include "sample/kit/Key.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int kBorder = 1;
// Pictures of different heights leave a part of their row empty.
constexpr float kLoss = 1.15f;

void copy(const Bitmap& piece, const Vec2& place, Bitmap& page) {
    for (int y = -kBorder; y < piece.height + kBorder; ++y) {
        const auto row = piece.bytes.begin() + 4L * piece.width * std::clamp(y, 0, piece.height - 1);
        // Starts one border above and left of the place, unchecked, so places must keep `kBorder`
        // away from each side of the page.
        auto target = page.bytes.begin() +
                      4 * ((static_cast<long>(place.y) + y) * page.width + static_cast<long>(place.x) - kBorder);
        for (int x = -kBorder; x < piece.width + kBorder; ++x)
            target = std::copy_n(row + 4 * std::clamp(x, 0, piece.width - 1), 4, target);
    }
}

}

Page::Page(Pictures newPictures, float pixelsPerUnit) : pictures(std::move(newPictures)), pixelsPerUnit(pixelsPerUnit) {
    for (const auto& picture : pictures) places.push_back({{}, picture->getPixels(pixelsPerUnit)});
    if (places.size() == 1) {
        size = places.front().size;
    } else {
        layOutRows();
    }
}

void Page::layOutRows() {
    std::vector<Rect*> order;
    float area = 0;
    for (Rect& place : places) {
        order.push_back(&place);
        area += (place.size.width + 2 * kBorder) * (place.size.height + 2 * kBorder);
        size.width = std::max(size.width, place.size.width + 2 * kBorder);
    }
    size = {std::max({size.width, std::ceil(std::sqrt(area * kLoss)), 1.0f}), 1};
    // Sorts pointers and not the places themselves, whose index has to match the picture's.
    std::ranges::stable_sort(order, std::greater(), [](const Rect* place) { return place->size.height; });
    Vec2 next(kBorder, kBorder);
    for (Rect* place : order) {
        // `size.height` already includes the border below the last row. Pieces of 10x10 and 10x6
        // get a width of 17: the second would end at 24, so it moves to y = 13 and the height
        // becomes 20.
        if (next.x + place->size.width + kBorder > size.width) next = {kBorder, size.height + kBorder};
        place->origin = next;
        next.x += place->size.width + 2 * kBorder;
        size.height = std::max(size.height, place->maxY() + kBorder);
    }
}

Key Page::getKey() const {
    Key key("page", pixelsPerUnit);
    for (const auto& picture : pictures) key.add(picture->getKey());
    return key;
}

Bitmap Page::paint() const {
    if (pictures.size() == 1) return pictures.front()->paint(pixelsPerUnit);
    Bitmap page{static_cast<int>(size.width), static_cast<int>(size.height), {}};
    page.bytes.resize(4L * page.width * page.height);
    for (std::size_t i = 0; i < pictures.size(); ++i) copy(pictures[i]->paint(pixelsPerUnit), places[i].origin, page);
    return page;
}
