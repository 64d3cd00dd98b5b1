/*
 * Turns characters into shapes for any font size. The outlines of a letter come from the first
 * font that has it, are broken up into straight pieces and go into a distance map, which the
 * letter's shape asks for its distances. Loaded letters are kept at one measured size, and
 * letterOf scales them to the size wanted. lettering sets them side by side and centres the row.
 * The grid of distances is costly, so it waits until a point near the letter is asked for.
 */
#include "sample/kit/Letters.h"

#include "engine/base/Utf8.h"
#include "sample/kit/Form.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <map>
#include <mutex>
#include <stdexcept>

namespace {

using Outlines = std::vector<std::vector<Vec2>>;

// A letter is measured once at this size, whatever it is drawn at, and so far around it.
constexpr float kMeasuredSize = 128;
constexpr float kSpread = 40;
constexpr int kCurveSteps = 6;
// A font that is not bold gets so much on each side of its strokes, to stand beside the others.
constexpr float kBoldening = 3;

// The distances around a letter on a grid, worked out when it is first drawn.
class DistanceMap {
public:
    // The grid has a point for each unit. The 2 extra make up for the cut fraction and the far
    // end: a width of 100.5 gets the points 0 to 101. The area must be declared before the width
    // and height, which are worked out from it.
    DistanceMap(Outlines outlines, const Rect& ink)
        : outlines(std::move(outlines)),
          area(widened(ink, kSpread)),
          width(static_cast<int>(area.size.width) + 2),
          height(static_cast<int>(area.size.height) + 2) {}

    float at(const Vec2& point) {
        // Out here the box stands in for the letter: 10 beyond the area counts as 50. The ink may
        // be farther away than that but not nearer, so no caller passes over it.
        if (!area.contains(point)) return distanceTo(area, point) + kSpread;
        std::call_once(measured, [this] { measure(); });
        const Vec2 place = point - area.origin;
        // Stops one short of the last point, because the right and upper neighbours are read too.
        const int x = std::min(static_cast<int>(place.x), width - 2);
        const int y = std::min(static_cast<int>(place.y), height - 2);
        const float* corner = &distances[static_cast<std::size_t>(y) * width + x];
        // Blends the four grid points around the place, first across, then upwards. Corners of 1
        // and 3 below 5 and 7 give 2 and 6 in the middle, and then 4.
        const Vec2 column = Vec2(corner[0], corner[width]).lerp({corner[1], corner[width + 1]}, place.x - x);
        return column.x + (column.y - column.x) * (place.y - y);
    }

private:
    void measure() {
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) distances.push_back(distanceTo(outlines, area.origin + Vec2(x, y)));
        }
    }

    Outlines outlines;
    Rect area;
    int width;
    int height;
    std::once_flag measured;
    std::vector<float> distances;
};

Vec2 pointOf(const FT_Vector* point) { return Vec2(point->x, point->y); }

// Splits a cubic curve into straight pieces by repeated blending. The start is the last point
// already there and is not added again; the last step lands on the end. Returning 0 tells FreeType
// to go on.
int addCurve(void* target, const Vec2& first, const Vec2& second, const Vec2& to) {
    std::vector<Vec2>& points = static_cast<Outlines*>(target)->back();
    const Vec2 from = points.back();
    for (int step = 1; step <= kCurveSteps; ++step) {
        const float t = static_cast<float>(step) / kCurveSteps;
        const Vec2 middle = first.lerp(second, t);
        points.push_back(from.lerp(first, t).lerp(middle, t).lerp(middle.lerp(second.lerp(to, t), t), t));
    }
    return 0;
}

Outlines outlinesOf(FT_Outline& outline) {
    const FT_Outline_Funcs steps = {
        [](const FT_Vector* to, void* target) { return static_cast<Outlines*>(target)->push_back({pointOf(to)}), 0; },
        [](const FT_Vector* to, void* target) {
            return static_cast<Outlines*>(target)->back().push_back(pointOf(to)), 0;
        },
        [](const FT_Vector* pull, const FT_Vector* to, void* target) {
            // A curve with one pull is the same as a cubic whose pulls lie two thirds of the way
            // to it: from 0 over 30 to 60 they are 20 and 40.
            const Vec2 from = static_cast<Outlines*>(target)->back().back();
            return addCurve(target, from.lerp(pointOf(pull), 2 / 3.0f), pointOf(to).lerp(pointOf(pull), 2 / 3.0f),
                            pointOf(to));
        },
        [](const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* target) {
            return addCurve(target, pointOf(first), pointOf(second), pointOf(to));
        },
        0,
        0};
    Outlines outlines;
    FT_Outline_Decompose(&outline, &steps, &outlines);
    return outlines;
}

class Fonts {
public:
    Fonts() {
        if (FT_Init_FreeType(&library)) throw std::runtime_error("cannot read fonts");
        for (const char* file : {kRoundFont, kThaiFont, kEasternFont, kSymbolFont}) {
            if (FT_New_Face(library, file, 0, &faces.emplace_back()))
                throw std::runtime_error(std::string("cannot read the font ") + file);
        }
    }
    // This releases the faces along with the library.
    ~Fonts() { FT_Done_FreeType(library); }

    // At the measured size.
    const Letter& find(char32_t character) {
        auto [known, isNew] = letters.try_emplace(character);
        if (isNew) known->second = load(character);
        return known->second;
    }

private:
    Letter load(char32_t character) const {
        // The order of the fonts decides who draws a character that several have. If none has it,
        // the first font's sign for a missing letter is taken.
        const auto owner =
            std::ranges::find_if(faces, [&](FT_Face face) { return FT_Get_Char_Index(face, character); });
        const FT_Face face = owner == faces.end() ? faces.front() : *owner;
        if (FT_Load_Char(face, character, FT_LOAD_NO_SCALE)) throw std::runtime_error("a letter is damaged");
        // The outlines come in the font's own units: with 1000 to the em, an advance of 500
        // becomes 64.
        const float scale = kMeasuredSize / face->units_per_EM;
        const FT_Glyph_Metrics& metrics = face->glyph->metrics;
        Outlines outlines = outlinesOf(face->glyph->outline);
        // A blank has nothing to draw but still moves the pen.
        if (outlines.empty()) return {Shape(), metrics.horiAdvance * scale};

        Key key("letter");
        for (std::vector<Vec2>& points : outlines) {
            for (Vec2& point : points) {
                point *= scale;
                key.add(point.x, point.y);
            }
        }
        // The bearing gives the top of the ink, so its height is taken off to reach the bottom.
        // Dividing by 1 / scale multiplies by the scale.
        const Rect ink =
            Rect(metrics.horiBearingX, metrics.horiBearingY - metrics.height, metrics.width, metrics.height) /
            (1 / scale);
        // Shared, so that all copies of the shape use one grid, measured once.
        auto map = std::make_shared<DistanceMap>(std::move(outlines), ink);
        const Shape shape = Shape({key, ink, [map](const Vec2& point) { return map->at(point); }});
        const bool isBold = face == faces.front() || face->style_flags & FT_STYLE_FLAG_BOLD;
        // The strokes grow, but the advance stays as the font has it.
        return {isBold ? shape : grown(kBoldening, shape), metrics.horiAdvance * scale};
    }

    FT_Library library = nullptr;
    std::vector<FT_Face> faces;
    std::map<char32_t, Letter> letters;
};

}

Letter letterOf(char32_t character, float fontSize) {
    static Fonts fonts;
    const Letter& letter = fonts.find(character);
    const float scale = fontSize / kMeasuredSize;
    return {scaled(scale, letter.shape), letter.advance * scale};
}

Shape lettering(std::string_view text, float fontSize) {
    std::vector<Shape> shapes;
    float pen = 0;
    for (char32_t character : readUtf8(text)) {
        const Letter letter = letterOf(character, fontSize);
        shapes.push_back(at({pen, 0}, letter.shape));
        pen += letter.advance;
    }
    // Moves the middle of the row to the origin: with advances of 30 and 20 it goes 25 to the
    // left. Upwards the height of capitals counts, not the ink, so texts with and without
    // descenders share a baseline.
    return at({-pen / 2, -kCapitalHeight * fontSize / 2}, joined(shapes));
}
