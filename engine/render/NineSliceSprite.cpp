/*
 * Draws a picture as nine rectangles over a grid of four by four vertices. drawSlices turns the
 * middle into four borders, has cutAxis cut each axis on its own, and crosses the resulting
 * columns and rows. Since only positions and texture coordinates change, all sprites share one
 * constant list of triangles.
 */
#include "engine/render/NineSliceSprite.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr int kLines = 4;

// The four lines that cut an axis into border, middle and border: as fractions of the untrimmed picture, and in the
// box that is filled.
struct Lines {
    std::array<float, kLines> picture;
    std::array<float, kLines> box;
};

// `first` and `last` are the borders, `from` and `to` the visible part of the picture as fractions.
Lines cutAxis(float pictureLength, float boxLength, float first, float last, float from, float to) {
    // Borders of 30 and 20 in a box of 25 shrink by half, to 15 and 10, and leave nothing for the
    // middle.
    float shrinking = first + last > boxLength ? boxLength / (first + last) : 1;
    float start = first / pictureLength;
    float end = 1 - last / pictureLength;
    // Maps a fraction of the picture to a place in the box. With a picture of 100, borders of 20
    // and a box of 200, 0.1 goes to 10 and 0.9 to 190, both at the picture's own scale, while 0.5
    // goes to 100 in the stretched middle.
    auto inBox = [&](float place, bool ofEnd) {
        if (place < start) return place * pictureLength * shrinking;
        if (place > end) return boxLength - (1 - place) * pictureLength * shrinking;
        // A middle without width is one line of pixels, stretched.
        float progress = end > start ? (place - start) / (end - start) : ofEnd;
        return std::lerp(first * shrinking, boxLength - last * shrinking, progress);
    };
    Lines lines;
    // Cut to the visible part, so a trimmed border may lose its slice: with a border up to 0.2 and
    // a visible part from 0.3, the first two lines both lie at 0.3.
    lines.picture = {from, std::clamp(start, from, to), std::clamp(end, from, to), to};
    // When the middle has no width, its two lines are the same place in the picture; the flag
    // sends the third line to the far side of the gap and the second to the near one.
    for (int line = 0; line < kLines; line++) lines.box[line] = inBox(lines.picture[line], line >= 2);
    return lines;
}

// Nine rectangles of two triangles with three corners each make 54 indices.
constexpr std::array<std::uint16_t, 54> kTriangles = [] {
    std::array<std::uint16_t, 54> indices{};
    int next = 0;
    for (int row = 0; row < kLines - 1; row++) {
        for (int column = 0; column < kLines - 1; column++) {
            int corner = row * kLines + column;
            // The first rectangle gives 0, 1, 4 and 4, 1, 5.
            for (int offset : {0, 1, kLines, kLines, 1, kLines + 1}) {
                indices[next++] = static_cast<std::uint16_t>(corner + offset);
            }
        }
    }
    return indices;
}();

// Lets null through, so that the create functions can answer with it.
NineSliceSprite* withMiddle(NineSliceSprite* sprite, const Rect& middle) {
    if (sprite) sprite->setMiddle(middle);
    return sprite;
}

}

NineSliceSprite* NineSliceSprite::create(const std::string& file, const Rect& middle) {
    return withMiddle(makeWith<NineSliceSprite>(&Sprite::initWithFile, file), middle);
}

NineSliceSprite* NineSliceSprite::createWithSpriteFrameName(const std::string& name, const Rect& middle) {
    return withMiddle(makeWith<NineSliceSprite>(&Sprite::initWithSpriteFrameName, name), middle);
}

NineSliceSprite* NineSliceSprite::createWithSpriteFrame(SpriteFrame* frame, const Rect& middle) {
    return withMiddle(makeWith<NineSliceSprite>(&Sprite::initWithSpriteFrame, frame), middle);
}

void NineSliceSprite::draw(Renderer* renderer, const Affine& transform, std::uint32_t) {
    drawSlices(renderer, transform, {Vec2(), getContentSize()});
}

void NineSliceSprite::drawSlices(Renderer* renderer, const Affine& transform, const Rect& box) {
    if (!frame) return;
    Size picture = frame->getOriginalSize();
    const Rect& part = frame->getVisiblePart();
    // Left, right, lower and upper border.
    float left = 0;
    float right = 0;
    float lower = 0;
    float upper = 0;
    // Without a middle all borders stay 0, and cutAxis stretches the whole picture evenly.
    if (middle != Rect()) {
        left = std::clamp(middle.minX(), 0.0f, picture.width);
        right = picture.width - std::clamp(middle.maxX(), left, picture.width);
        // The middle counts y from the top while the rows run upwards: in a picture 100 high, a
        // middle from 10 to 70 leaves 10 above and 30 below. The lower bound of each second clamp
        // keeps the borders from overlapping.
        upper = std::clamp(middle.minY(), 0.0f, picture.height);
        lower = picture.height - std::clamp(middle.maxY(), upper, picture.height);
    }
    Lines columns = cutAxis(picture.width, box.size.width, left, right, part.minX(), part.maxX());
    Lines rows = cutAxis(picture.height, box.size.height, lower, upper, part.minY(), part.maxY());

    Color4 tint = getTint();
    std::array<Vertex, kLines * kLines> vertices;
    for (int row = 0; row < kLines; row++) {
        for (int column = 0; column < kLines; column++) {
            Vec2 place(columns.box[column], rows.box[row]);
            vertices[row * kLines + column] = {transform.apply(box.origin + place), tint,
                                               frame->textureAt({columns.picture[column], rows.picture[row]})};
        }
    }
    renderer->addTriangles(getMaterial(), vertices, kTriangles, getGlobalZOrder());
}
