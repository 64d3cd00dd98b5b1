/*
 * Draws coloured stones and other playing pieces in the standard icon box, and a board of twelve
 * stones on a tray. A colour is a number from 1 that picks both the silhouette and the tone of a
 * stone. Where fills lie over a body and would hide its light, bevel or gloss is added after them,
 * so those calls have to stay behind the fills.
 */
#include "sample/families/Gems.h"

#include "sample/families/Panels.h"

#include "sample/families/Lights.h"

// The caller must keep color within 1 to 6, since one less is the index: 1 gives the heart, 6 the
// hexagon.
Shape gemShape(int color) {
    const Shape shapes[] = {
        grown(4, heart(82)),
        box({0, 1}, 78, 78, 21),
        at({0, -2}, star(5, 49, 0.25f, 8)),
        at({0, 1}, drop(36, 90, 6)),
        at({0, 10}, turned(180, polygon(3, 52, 16))),
        at({0, 1}, polygon(6, 46, 10)),
    };
    return shapes[color - 1];
}

// A cut stone: a bright table in the middle of a round, polished body.
Drawing gem(int color) {
    return icon([=](Canvas& canvas) {
        const Shape shape = gemShape(color);
        const Shape table = scaled(0.58f, shape);
        const Tone tone = gemTone(color);
        canvas.thing(shape, tone, 14);
        canvas.fill(table, {faded(tone.light, 0.75f), faded(tone.base, 0.15f)});
        canvas.bevel(table, 5.5f, 0.9f);
        canvas.gloss(shape, 0.9f);
    });
}

Drawing rocket(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape body = box(52, 34, 5);
        canvas.thing(body, kWhite, 9);
        canvas.fill(grown(-1.7f, body) & stripes(7, 15, 25), faded(tone.base, 0.95f));
        // The stripes have covered the bevel that thing() made, so another goes over them, kept
        // inside the icon's rim of 1.7.
        canvas.bevel(grown(-1.7f, body), 10);
        canvas.fill(box({0, 8}, 46, 4, 2), faded(kLight, 0.6f));
        canvas.candy(pair(outline({{24, 20}, {43, 0}, {24, -20}}, 4.5f)), tone, 7);
        canvas.piece(pair(box({20, 0}, 8, 44, 4)), kGold, 3);
    });
}

Drawing bomb(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Vec2 middle(-4, -7);
        const Shape ball = circle(middle, 38);
        canvas.piece(curve({18, 26}, {24, 42}, {35, 35}, 3), kSand);
        canvas.thing(box({15, 24}, 24, 16, 4, 32), kGold, 4);
        canvas.thing(ball, tone, 18);
        canvas.shade(grown(-2, ball), faded(kPurple.base, 0.55f), 12);
        canvas.piece(at(middle + Vec2(0, -2), turned(-10, star(5, 21, 0.3f, 3))), kGold, 5);
        canvas.fill(ellipse({-22, 14}, 20, 10, -42), faded(kLight, 0.6f));
        canvas.glow(circle({37, 35}, 2), kOrange.base, 11);
        canvas.draw(spark(kYellow.base), {37, 35}, 24, 15);
    });
}

Drawing rainbowBall() {
    return icon([](Canvas& canvas) {
        constexpr Tone kBands[] = {kRed, kYellow, kGreen, kCyan, kBlue, kPurple};
        const Shape ball = circle(42.5f);
        canvas.thing(circle(44.5f), kPlum);
        float degrees = 0;
        for (const Tone& tone : kBands) {
            // A crescent is a circle through the middle less its copy turned by 60, and six of
            // them go once round. The extra 0.3 in radius lets neighbours overlap, so that no gap
            // shows between them.
            const Shape swirl = circle({0, 30}, 30.3f) - turned(60, circle({0, 30}, 30));
            canvas.fill(turned(degrees, swirl) & ball, {mix(tone.light, tone.base, 0.6f), tone.base});
            degrees += 60;
        }
        canvas.shade(ball, faded(kShade, 0.45f), 14);
        canvas.bevel(ball, 14);
        canvas.gloss(ball);
        canvas.draw(spark(), {0, 0}, 38);
    });
}

Drawing butterfly(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape upper = pair(blob({{4, 2}, {14, 28}, {38, 39}, {45, 20}, {32, -2}}));
        const Shape lower = pair(blob({{4, -2}, {28, -2}, {38, -20}, {26, -37}, {10, -28}}));
        canvas.thing(lower, kOrange, 7);
        canvas.fill(pair(circle({23, -19}, 6)), kYellow.light);
        canvas.thing(upper, tone, 8);
        canvas.fill(pair(ellipse({28, 20}, 19, 14, -40)), faded(kLight, 0.85f));
        canvas.fill(pair(curve({2, 20}, {3, 34}, {10, 39}, 1.3f) + circle({10, 39}, 3)), kPlum.deep);
        canvas.thing(line({0, 8}, {0, -26}, 7, 4.5f), kPlum, 4);
        canvas.piece(circle({0, 16}, 8.5f), kPlum, 4);
    });
}

Drawing littleBoard() {
    return icon({520, 380}, [](Canvas& canvas) {
        canvas.draw(tray(), Vec2(), {520, 380});
        // Twelve cells in rows of four: x takes -177, -59, 59 and 177, while the whole-number
        // division gives the row, with y at -112, 0 or 112. The colours run 1, 6, 5, 4, then 3, 2,
        // 1, 6, then 5, 4, 3, 2, so neighbours differ along rows and columns.
        for (int cell = 0; cell < 12; ++cell)
            canvas.draw(gem(cell * 5 % 6 + 1), {(cell % 4 - 1.5f) * 118, (cell / 4 - 1.0f) * 112}, 104);
    });
}
