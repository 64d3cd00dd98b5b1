/*
 * Paints backgrounds that run from edge to edge, a frame to put a drawing in, and small outdoor
 * icons. Each public function returns a closure that keeps copies of its arguments and paints once
 * it is handed a canvas. Painting goes from back to front, so the order of the calls decides what
 * hides what. A landscape picks its colours from one table, then lays a sky and three rows of
 * hills on a canvas scaled to a height of 100. Stars, clouds and trees are scattered by a fixed
 * sequence of numbers, so a view looks the same at each redraw.
 */
#include "sample/families/Scenery.h"

#include "sample/families/Lights.h"

#include <cmath>

namespace {

struct Weather {
    // From the zenith to the horizon, and from the farthest hills to the nearest.
    Color4F sky[4];
    Paint hills[3];
    // Decides more than the stars: it also turns the sun into a crescent moon, weakens the glow
    // around it and thins the clouds.
    bool hasStars;
};
// Indexed by the value of Sky, so the rows must keep the order of that enum: day, evening, sunset,
// night, winter.
constexpr Weather kWeathers[] = {
    {{rgb(0x3d9bf0), rgb(0x66bdfa), rgb(0xa6e0ff), rgb(0xf0fbe8)},
     {{rgb(0x9ad8c8), rgb(0x6cbcb0)}, {rgb(0x8fdc7a), rgb(0x4cb068)}, {rgb(0x6fce58), rgb(0x26885a)}},
     false},
    {{rgb(0x3b2d86), rgb(0x7a4fb5), rgb(0xe07fae), rgb(0xffc2a1)},
     {{rgb(0xb579c4), rgb(0x7a4aa6)}, {rgb(0x7a62c0), rgb(0x49388e)}, {rgb(0x4f9a8c), rgb(0x2a3f6c)}},
     true},
    {{rgb(0x7c2468), rgb(0xd4406a), rgb(0xff8a5c), rgb(0xffdc8c)},
     {{rgb(0xe8707a), rgb(0xb84870)}, {rgb(0xb04470), rgb(0x7c2a64)}, {rgb(0x70285e), rgb(0x3c1848)}},
     false},
    {{rgb(0x120e38), rgb(0x1f1c5c), rgb(0x35388c), rgb(0x5a68b4)},
     {{rgb(0x424a9a), rgb(0x2e3278)}, {rgb(0x2e3478), rgb(0x1f2258)}, {rgb(0x1f3460), rgb(0x121a3c)}},
     true},
    {{rgb(0x2c4aa0), rgb(0x4f7fd0), rgb(0x92bcf0), rgb(0xe4eeff)},
     {{rgb(0xd4e2fa), rgb(0x9cb4e4)}, {rgb(0xe6f0ff), rgb(0x94b0e4)}, {rgb(0xc4d8fa), rgb(0x5c7cc8)}},
     true},
};

// The same numbers from 0 to 1 every time.
float chance(int index) {
    // The unsigned products wrap around, which scatters neighbouring indices, and the remainder by
    // 997 makes a fraction from 0 up to but not including 1. Index 0 gives 0, index 1 gives 231 /
    // 997, about 0.23. The square is taken as int first, so an index must stay below 46341.
    return static_cast<float>((static_cast<unsigned>(index) * 2654435761u ^ index * index * 40503u) % 997) / 997;
}

// The box closes the gaps under the circles and gives the cloud its flat base: its lower edge lies
// at -21, just where the two outer circles end.
Shape cloudShape() {
    return circle({-28, -7}, 14) + circle({-8, 3}, 21) + circle({16, -2}, 16) + circle({33, -10}, 11) +
           box({2, -13}, 74, 16, 8);
}

// Offsets and radii are shares of the size, so a crown keeps its form at any scale.
Shape crownOf(const Vec2& middle, float size) {
    return circle(middle, size) + circle(middle + Vec2(-0.7f, -0.45f) * size, size * 0.7f) +
           circle(middle + Vec2(0.7f, -0.4f) * size, size * 0.66f);
}

// Three triangles stand over each other, each starting below the tip of the one beneath. For a
// size of 10 the lowest reaches from 4 to 15.5 above the foot and the next begins at 11, so no gap
// shows between them.
Shape pineOf(const Vec2& foot, float size) {
    std::vector<Shape> tiers;
    for (float tier : {0.0f, 1.0f, 2.0f}) {
        const Vec2 base = foot + Vec2(0, size * (0.4f + 0.7f * tier));
        const float half = size * (1 - 0.22f * tier);
        tiers.push_back(
            outline({base - Vec2(half, 0), base + Vec2(half, 0), base + Vec2(0, 1.15f * size)}, size * 0.08f));
    }
    return joined(tiers);
}

// These draw on a canvas that is 100 high.
void drawSky(Canvas& canvas, const Weather& weather, const std::optional<Vec2>& sunOrMoonAt) {
    // Each band is 24.4 high but only 24 from the next. The overlap of 0.4 hides the seam, and
    // both bands have the same colour there, since one ends with the colour the next begins with.
    for (int band = 0; band < 3; ++band)
        canvas.fill(box({0, 38.0f - 24 * band}, 2 * canvas.width(), 24.4f), {weather.sky[band], weather.sky[band + 1]});
    canvas.fill(below(-21.8f), weather.sky[3]);
    // One star for every 3 units of width, so wide and narrow skies are equally dense. Every sixth
    // is a star with points, the others are dots.
    for (int i = 0; weather.hasStars && i < canvas.width() / 3; ++i) {
        // Two numbers in a row place one star, at a height between 50 and -2. The first gets 0 and
        // 0.23, so it stands at the left edge at a height of about 38. Stars fade towards the
        // horizon.
        const Vec2 place((chance(2 * i) - 0.5f) * canvas.width(), 50 - 52 * chance(2 * i + 1));
        canvas.fill(at(place, i % 6 ? circle(0.22f) : star(4, 1.1f, 0.62f, 0.05f)),
                    faded(kLight, 0.25f + place.y / 80));
    }
    // Without a given place the distance from the middle grows with the width, but stops at 62: a
    // width of 100 gives -30, a width of 300 gives -62.
    const Vec2 place = sunOrMoonAt.value_or(Vec2(-std::min(canvas.width() * 0.3f, 62.0f), 25));
    // A second circle, moved to the upper right, is cut out of the first to leave the crescent.
    const Shape sunOrMoon = at(place, weather.hasStars ? circle(6.5f) - circle({3, 2}, 5.6f) : circle(7));
    canvas.glow(sunOrMoon, weather.hasStars ? faded(kLight, 0.22f) : faded(kGold.light, 0.55f), 16);
    canvas.fill(sunOrMoon, {kLight, kGold.light});
    // The clouds keep fixed places 41 apart, from about -98 to 107, whatever the width. A narrow
    // canvas shows only the middle ones.
    for (int i = 0; i < 6; ++i) {
        const Shape shape =
            at({(i - 2.4f) * 41, 6 + 34 * chance(i + 40)}, scaled(0.2f + 0.14f * chance(i + 60), cloudShape()));
        canvas.fill(shape, {faded(kLight, weather.hasStars ? 0.3f : 0.8f), faded(weather.sky[3], 0.15f)});
    }
}

// Paints one row of hills. With nearness 0, 1 and 2 the ground sinks from -12 to -23 and -34 while
// the trees grow, which gives the view its depth. Rows have to be painted from 0 upwards, as a
// nearer one covers the feet of the one behind.
void drawHills(Canvas& canvas, const Paint& paint, int nearness, bool hasPines) {
    const float level = -12.0f - 11 * nearness;
    const Shape ground = at({0, level}, waves(5.0f - nearness, 88.0f + 28 * nearness, 0.6f + 1.9f * nearness));
    for (int i = 0; i < 9; ++i) {
        // Each tree gets a strip 29 wide and is moved by at most half of that, so trees stay in
        // order but don't stand in line. The index also counts the nearness, so each row is
        // scattered differently.
        const float x = (i - 4 + chance(i + 9 * nearness + 7) - 0.5f) * 29;
        // The middle stays free for what stands before it.
        if (std::abs(x) < 22.0f * nearness) continue;
        const float size = (2.2f + 1.6f * nearness) * (0.8f + 0.5f * chance(i + 80));
        // The foot lies below the level of the ground, and the trunk goes 5 deeper. The ground is
        // filled after the trees and hides both.
        const Vec2 foot(x, level - 1.5f);
        const Shape leaves =
            hasPines ? pineOf(foot + Vec2(0, 2), size) : crownOf(foot + Vec2(0, 3 + 1.6f * size), size);
        const Color4F dark = hasPines ? mix(paint.bottom, kCyan.deep, 0.2f + 0.2f * nearness) : paint.bottom;
        canvas.fill(line(foot - Vec2(0, 5), foot + Vec2(0, 3 + size), size * 0.14f), mix(dark, kShade, 0.15f));
        canvas.fill(leaves, {paint.top, dark});
        canvas.bevel(leaves, size * 0.7f, 0.4f);
    }
    canvas.fill(ground, paint);
    canvas.bevel(ground, 2, 0.4f);
}

// The wider shape goes first and stays visible as a frame. Panes that lie closer than 2.6 to each
// other get bars between them, because their frames meet.
void drawWindow(Canvas& canvas, const Shape& shape) {
    canvas.fill(grown(1.3f, shape), kBrown.base);
    canvas.fill(shape, {kYellow.light, kOrange.light});
}

// The box is centred on the foot and twice as high as the door. Cutting off its lower half removes
// the round corners there and leaves an arch on a straight sill.
Shape doorOf(const Vec2& foot, float width, float height) {
    return box(foot, width, 2 * height, width / 2) & above(foot.y);
}

}

// The view is painted as if the canvas were 100 high, and the scale does the rest: on a canvas of
// 300 × 200 it is 2, and the view is 150 wide.
Drawing landscape(Sky sky, std::optional<Vec2> sunOrMoonAt) {
    const Drawing view = [=](Canvas& canvas) {
        const Weather& weather = kWeathers[static_cast<int>(sky)];
        drawSky(canvas, weather, sunOrMoonAt);
        for (int nearness = 0; nearness < 3; ++nearness)
            drawHills(canvas, weather.hills[nearness], nearness, sky == Sky::Winter);
    };
    return [=](Canvas& canvas) {
        const float scale = canvas.height() / 100;
        // The box reaches 3 beyond each edge, so its own border stays out of sight.
        canvas.clip(box(canvas.width() + 6, canvas.height() + 6), [&](Canvas& inner) {
            inner.draw(view, Placement::of({}, scale), {inner.width() / scale, 100});
        });
    };
}

// Works in units of a hundredth of the height. The wall is laid over the whole canvas first, then
// the panelling, the floor and at last the mouldings that cover the seams.
Drawing interior(const Tone& wall, const Tone& floor, float floorShare) {
    return [=](Canvas& canvas) {
        const float unit = canvas.height() / 100;
        // With a share of 0.32 the floor ends at -18 units, which is 32 above the lower edge at
        // -50.
        const float edge = (floorShare - 0.5f) * canvas.height();
        const Shape all = box(canvas.width() + 6, canvas.height() + 6);
        canvas.fill(all, {mix(wall.light, wall.base, 0.6f), wall.light});
        canvas.fill(all & stripes(4 * unit, 10 * unit), faded(kLight, 0.16f));
        canvas.fill(box({0, edge + 7 * unit}, canvas.width() + 6, 14 * unit), kCream);
        // The division rounds down, so two more panels are added to reach past both sides: a
        // canvas of 200 × 100 gets 11 + 2.
        canvas.fill(all & ring(0.4f * unit, repeated(static_cast<int>(canvas.width() / unit / 18) + 2, {18 * unit, 0},
                                                     box({0, edge + 7.5f * unit}, 14 * unit, 7 * unit, unit))),
                    faded(kCream.deep, 0.6f));
        canvas.fill(all & below(edge), {mix(floor.base, floor.deep, 0.25f), mix(floor.light, floor.base, 0.4f)});
        // The boards are 9 units apart at the wall and 14 at the lower edge, so their joints
        // spread towards the viewer.
        for (int board = -16; board <= 16; ++board)
            canvas.fill(all & line({board * 9 * unit, edge}, {board * 14 * unit, -50 * unit}, 0.14f * unit),
                        faded(floor.deep, 0.35f));
        // These are 20 wider than the canvas, so their ends lie outside it.
        for (float y : {edge + unit, edge + 14 * unit, 49 * unit})
            canvas.thing(box({0, y}, canvas.width() + 20, 2.4f * unit), kCream);
    };
}

Drawing framed(const Drawing& drawing, const Tone& frame, float corner) {
    return [=](Canvas& canvas) {
        const Shape whole = canvas.plate(corner);
        // The frame takes 4 % of the side, within limits: a side of 100 gets 6, one of 500 gets
        // 20, one of 1000 gets 36.
        const Shape inside = grown(-std::clamp(canvas.side() * 0.04f, 6.0f, 36.0f), whole);
        canvas.thing(whole, frame, canvas.side() * 0.02f);
        canvas.clip(inside, drawing);
        // Comes after the drawing, so that the shade falls on the picture as well.
        canvas.shade(inside, faded(kShade, 0.4f), 3 * canvas.rim());
    };
}

Drawing cloud(const Tone& tone) {
    return icon({100, 56}, [=](Canvas& canvas) {
        canvas.glow(cloudShape(), faded(tone.light, 0.4f), 4);
        canvas.fill(cloudShape(), {tone.light, mix(tone.base, tone.deep, 0.4f)});
        canvas.bevel(cloudShape(), 9, 0.5f);
    });
}

Drawing tree(const Tone& leaves) {
    return icon([=](Canvas& canvas) {
        canvas.thing(melted(line({0, 0}, {0, -40}, 6, 7), box({0, -43}, 28, 5, 2.5f), 8) +
                         pair(line({0, -18}, {16, 0}, 4)),
                     kWood, 4);
        canvas.thing(pair(circle({25, 4}, 19)) + circle({0, 4}, 18), darker(leaves), 8);
        canvas.thing(melted(pair(circle({18, 18}, 18)), ellipse({0, 22}, 42, 48), 4), leaves, 10);
        canvas.fill(ellipse({-8, 34}, 13, 6, -20) + ellipse({-25, 23}, 8, 4, -40), faded(leaves.light, 0.7f));
    });
}

// The tiers go from the lowest and widest to the top, and each covers the tip of the one below.
// Their bases lie at -30, -9 and 12.
Drawing pine(bool isSnowy) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box({0, -38}, 13, 18, 3), kWood, 3);
        for (float tier : {0.0f, 1.0f, 2.0f}) {
            const float base = -30 + 21 * tier;
            const Shape boughs =
                outline({{8 * tier - 34, base}, {34 - 8 * tier, base}, {0, base + 38 - 3 * tier}}, 3.5f);
            canvas.thing(boughs, darker(kGreen), 6);
            // The snow lies within the boughs by 1.2, so a green edge remains, and the waves cut
            // its lower border. The tier goes into the waves to make the borders differ.
            if (isSnowy) canvas.fill(grown(-1.2f, boughs) - at({0, base + 8}, waves(3, 13, tier)), {kLight, kIce.base});
        }
    });
}

Drawing bush(const Tone& leaves) {
    return icon([=](Canvas& canvas) {
        canvas.thing(circle({0, 10}, 26) + pair(circle({22, -4}, 22)), darker(leaves), 9);
        canvas.thing(circle({0, -8}, 24) + pair(circle({24, -19}, 17)) + box({0, -26}, 50, 20), leaves, 9);
        canvas.piece(circle({-18, -14}, 4) + circle({6, 2}, 4) + circle({22, -20}, 4) + circle({-8, 24}, 3.5f), kPink);
    });
}

// The earth comes last and hides the foot of the stem, which starts at -30, below the top of the
// mound at -23.
Drawing sprout() {
    return icon([](Canvas& canvas) {
        canvas.thing(curve({0, -30}, {-3, -8}, {2, 6}, 3.5f), kGreen, 2);
        canvas.thing(leaf({0, -4}, {-36, 20}, 24) + leaf({1, 3}, {36, 38}, 28), kGreen, 6);
        canvas.thing(ellipse({0, -40}, 62, 34) & above(-42), kBrown, 6);
    });
}

Drawing rock(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(outline({{-36, -26}, {-30, 6}, {-8, 26}, {20, 18}, {37, -10}, {33, -27}}, 7), tone, 12);
        canvas.fill(outline({{-27, 6}, {-7, 24}, {18, 17}, {2, 0}}, 2), faded(tone.light, 0.7f));
    });
}

// The arms are painted before the body, which hides where they begin. The scarf covers the place
// where the two balls meet.
Drawing snowman() {
    return icon([](Canvas& canvas) {
        canvas.fill(pair(line({20, -12}, {40, 4}, 1.6f) + line({33, -2}, {42, -4}, 1.3f)), kBrown.base);
        canvas.thing(circle({0, -21}, 25), kWhite, 10);
        canvas.thing(circle({0, 14}, 18), kWhite, 8);
        canvas.thing(box({0, -1}, 34, 8, 4) + box({10, -9}, 8, 18, 3, -10), kRed, 3);
        canvas.thing(box({0, 38}, 22, 16, 3) + box({0, 30}, 36, 5, 2.5f), kNight, 3);
        canvas.fill(pair(circle({6.5f, 18}, 2.2f)) + repeated(2, {0, 11}, circle({-1, -22}, 2.3f)), kShade);
        canvas.fill(line({0, 12}, {11, 10}, 2.6f, 0.8f), kOrange.base);
    });
}

Drawing house(const Tone& roof, const Tone& wall) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box({23, 28}, 11, 24, 2), kBronze, 2);
        canvas.thing(outline({{-32, -41}, {32, -41}, {32, 4}, {0, 32}, {-32, 4}}, 2), wall, 4);
        canvas.thing(path({{-40, 2}, {0, 37}, {40, 2}}, 6.5f), roof, 4);
        canvas.piece(doorOf({-13, -42}, 19, 32), kWood, 3);
        // Panes of 6.8 stand 8 apart, so their brown frames fill the gap of 1.2 and form the
        // crossbars.
        drawWindow(canvas, repeated(2, {8, 0}, repeated(2, {0, 8}, box({16, -19}, 6.8f, 6.8f, 1))));
        drawWindow(canvas, circle({0, 9}, 6));
    });
}

Drawing shop(const Tone& awning) {
    return icon([=](Canvas& canvas) {
        // Five circles of radius 9 stand 18 apart, so they just touch and form the scalloped hem.
        const Shape cloth =
            outline({{-33, 36}, {33, 36}, {42, 12}, {-42, 12}}, 3) + repeated(5, {18, 0}, circle({0, 10}, 9));
        canvas.thing(box({0, -14}, 74, 58, 4), kCream, 4);
        canvas.piece(box({19, -24}, 20, 37, 3), kWood, 3);
        drawWindow(canvas, box({-14, -19}, 28, 20, 2));
        canvas.thing(cloth, awning, 5);
        // Each light stripe runs from 9 to 27 at the hem, the width of one scallop. So the second
        // and fourth scallops are light, and the others keep the tone of the awning.
        canvas.fill(grown(-1.7f, cloth) & pair(outline({{7, 40}, {21, 40}, {27, 10}, {27, -2}, {9, -2}, {9, 10}})),
                    faded(kLight, 0.9f));
    });
}

// Built from the flag inwards to the viewer: the wall hides the foot of the middle tower, and the
// side towers hide the ends of the wall.
Drawing castle(const Tone& roof, const Tone& towers, const Tone& wall) {
    return icon([=](Canvas& canvas) {
        canvas.fill(line({0, 36}, {0, 48}, 0.8f), kBrown.base);
        canvas.fill(outline({{1, 47.5f}, {11, 44.5f}, {1, 41.5f}}, 0.6f), kRed.base);
        canvas.thing(box({0, -2}, 26, 36, 2), towers, 3);
        canvas.thing(outline({{-15, 16}, {15, 16}, {0, 37}}, 2), roof, 4);
        canvas.thing(box({0, -27}, 56, 34) + repeated(4, {11, 0}, box({0, -9}, 7, 8, 1)), wall, 3);
        canvas.thing(pair(box({32, -19}, 20, 50, 2)), towers, 3);
        canvas.thing(pair(outline({{21, 6}, {43, 6}, {32, 25}}, 2)), roof, 4);
        canvas.piece(doorOf({0, -44}, 20, 25), kWood, 3);
        drawWindow(canvas, doorOf({0, 0}, 6, 10) + pair(doorOf({32, -15}, 6, 11)));
    });
}
