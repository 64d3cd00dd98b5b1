#include "sample/families/Furniture.h"

namespace furniture {

namespace {

Drawing seat(int cushions, const Tone& cloth) {
    constexpr float kCushion = 44;
    const float width = cushions * kCushion;
    return icon({cushions == 1 ? 100.0f : 180.0f, 100}, [=](Canvas& canvas) {
        canvas.thing(pair(line({width / 2 + 6, -34}, {width / 2 + 8, -43}, 4, 3)), kBrown, 2);
        canvas.thing(box({0, 8}, width + 18, 72, 22), darker(cloth), 8);
        canvas.thing(box({0, -27}, width + 20, 18, 5), darker(cloth), 4);
        for (int i = 0; i < cushions; ++i) {
            const float x = kCushion * (i - (cushions - 1) / 2.0f);
            canvas.thing(box({x, 15}, kCushion, 46, 13), cloth, 10);
            canvas.fill(circle({x, 17}, 1.8f), cloth.deep);
            canvas.thing(box({x, -13}, kCushion + 1, 19, 8), cloth, 6);
        }
        canvas.thing(box({15 - width / 2, 6}, 23, 23, 6, -16), kGold, 6);
        canvas.thing(pair(melted(box({width / 2 + 9, -17}, 17, 38, 5), circle({width / 2 + 10, 2}, 11), 4)), cloth, 6);
    });
}

void drawFlame(Canvas& canvas, const Vec2& foot, float height) {
    canvas.glow(circle(foot + Vec2(0, height / 2), height / 5), faded(kYellow.base, 0.7f), height * 0.8f);
    canvas.fill(at(foot + Vec2(0, height / 2), drop(height * 0.3f, height, 0.5f)), {kOrange.base, kYellow.base});
    canvas.fill(at(foot + Vec2(0, height * 0.3f), drop(height * 0.16f, height * 0.55f, 0.4f)), kYellow.light);
}

}

Drawing sofa(const Tone& cloth) { return seat(3, cloth); }

Drawing armchair(const Tone& cloth) { return seat(1, cloth); }

Drawing bed(const Tone& cloth, const Tone& wood) {
    return icon({180, 110}, [=](Canvas& canvas) {
        canvas.thing(box({0, -32}, 156, 15, 3), wood, 3);
        canvas.thing(box({0, -15}, 152, 22, 8), kWhite, 5);
        canvas.thing(ellipse({-52, 4}, 44, 24, 14), kWhite, 7);
        const Shape blanket = box({22, -14}, 110, 40, 12);
        canvas.thing(blanket, cloth, 9);
        canvas.fill(grown(-3, blanket) & pair(stripes(1, 18, 45)), faded(cloth.light, 0.5f));
        canvas.thing(box({-26, -13}, 18, 42, 8), lighter(cloth), 5);
        canvas.thing(box({-78, -6}, 12, 88, 4) + circle({-78, 42}, 8) + box({78, -21}, 12, 58, 4) + circle({78, 12}, 8),
                     wood, 4);
    });
}

Drawing table(const Tone& wood, const Tone& cloth) {
    return icon({140, 80}, [=](Canvas& canvas) {
        canvas.thing(pair(curve({46, 16}, {56, -10}, {50, -32}, 6, 3.5f)), wood, 3);
        canvas.thing(box({0, 14}, 108, 13, 2), darker(wood), 2);
        canvas.thing(box({0, 26}, 130, 14, 7), wood, 4);
        canvas.thing(box({0, 23}, 65, 22, 3) + repeated(5, {13, 0}, circle({0, 12}, 6.5f)), cloth, 3);
    });
}

Drawing dresser(const Tone& wood) {
    return icon({110, 100}, [=](Canvas& canvas) {
        canvas.thing(pair(box({37, -40}, 11, 13, 4)), darker(wood), 2);
        canvas.thing(box({0, 0}, 92, 76, 4), wood, 3);
        canvas.thing(box({0, 40}, 102, 9, 4), wood, 3);
        for (float y : {-23.0f, -1.0f, 21.0f}) {
            canvas.thing(box({0, y}, 78, 19, 4), wood, 3);
            canvas.thing(pair(circle({20, y}, 3.4f)), kGold);
        }
    });
}

Drawing bookshelf(const Tone& wood) {
    return icon({90, 140}, [=](Canvas& canvas) {
        canvas.thing(box({0, -2}, 76, 128, 3), wood, 3);
        canvas.thing(box({0, 62}, 84, 9, 4), wood, 3);
        for (int shelf = 0; shelf < 3; ++shelf) {
            const float floor = -57.0f + 39 * shelf;
            canvas.hollow(box({0, floor + 16.5f}, 63, 33, 2), darker(wood));
            for (int book = 0; book < 6 - shelf % 2; ++book) {
                const float height = 22.0f + (book * 5 + shelf * 3) % 8;
                const Vec2 middle(-25 + 9.7f * book, floor + height / 2);
                canvas.piece(box(middle, 9.4f, height, 1.5f), gemTone((book * 5 + shelf * 2) % 6 + 1), 2);
                canvas.fill(box(middle + Vec2(0, 5), 6, 1.6f), kGold.light);
            }
        }
    });
}

Drawing fireplace(const Tone& stone) {
    return icon({120, 110}, [=](Canvas& canvas) {
        const Shape wall = box({0, -3}, 98, 88, 3);
        const Shape hearth = box({0, -44}, 60, 124, 28) & above(-44);
        canvas.thing(wall, stone, 3);
        canvas.fill(grown(-2, wall) & stripes(1, 14, 90), faded(stone.deep, 0.5f));
        canvas.thing(grown(6, hearth) & above(-44), lighter(stone), 3);
        canvas.fill(hearth, {kShade, kBrown.deep});
        drawFlame(canvas, {-12, -38}, 26);
        drawFlame(canvas, {12, -38}, 29);
        drawFlame(canvas, {0, -38}, 42);
        canvas.piece(pair(line({-18, -40}, {16, -35}, 4)), kBrown, 2);
        canvas.thing(box({0, 44}, 112, 11, 4), kWood, 3);
        canvas.thing(box({0, -47}, 110, 8, 3), stone, 3);
    });
}

Drawing lamp(const Tone& shade) {
    return icon({60, 140}, [=](Canvas& canvas) {
        canvas.glow(circle({0, 26}, 5), faded(kYellow.light, 0.8f), 25);
        canvas.thing(line({0, 30}, {0, -60}, 2.6f) + circle({0, -14}, 5) + (ellipse({0, -66}, 36, 20) & above(-66)),
                     kGold, 3);
        canvas.thing(outline({{-12, 62}, {12, 62}, {23, 31}, {-23, 31}}, 3), shade, 6);
        canvas.piece(repeated(7, {7.4f, 0}, circle({0, 27}, 3.2f)), kGold);
    });
}

Drawing chandelier(const Tone& metal) {
    return icon({120, 90}, [=](Canvas& canvas) {
        const Shape arms =
            pair(curve({0, -18}, {42, -42}, {44, -8}, 2.4f) + curve({0, -14}, {20, -28}, {21, -4}, 2.2f));
        canvas.thing(arms + line({0, 42}, {0, -26}, 2.4f) + ellipse({0, -14}, 14, 22) + box({0, 41}, 20, 7, 3), metal,
                     3);
        canvas.candy(at({0, -35}, polygon(4, 7, 1.5f)), kIce);
        for (const Vec2& socket : {Vec2(-44, -8), {-21, -4}, {21, -4}, {44, -8}}) {
            canvas.piece(box(socket + Vec2(0, 8), 6.5f, 16, 2), kCream, 2);
            canvas.piece(box(socket, 15, 5, 2.5f), metal, 2);
            drawFlame(canvas, socket + Vec2(0, 16), 12);
        }
    });
}

Drawing window(const Tone& curtains, const Drawing& view) {
    return icon({120, 120}, [=](Canvas& canvas) {
        const Shape glass = box({0, -1}, 74, 88, 4);
        canvas.thing(grown(5, glass), kCream, 2);
        canvas.clip(glass, at({0, -1}, {74, 88}, view));
        canvas.piece(box({0, -1}, 4, 90) + box({0, 10}, 76, 4), kCream, 1);
        canvas.thing(box({0, -50}, 94, 7, 3), kCream, 2);
        const Shape drapes = pair(outline({{18, 49}, {52, 49}, {52, -52}, {36, -52}, {43, -14}, {28, 12}}, 2));
        canvas.thing(drapes, curtains, 5);
        canvas.fill(pair(curve({30, 48}, {34, 10}, {46, -12}, 0.7f) + curve({42, 48}, {43, 10}, {48, -12}, 0.7f)),
                    faded(curtains.deep, 0.5f));
        canvas.thing(pair(box({47, -14}, 15, 5, 2.5f) + circle({54, 52}, 4.5f)) + box({0, 52}, 108, 4.5f), kGold, 2);
    });
}

Drawing rug(const Tone& cloth) {
    return icon({200, 60}, [=](Canvas& canvas) {
        canvas.thing(ellipse(190, 50), cloth, 3);
        canvas.fill(ring(2.4f, ellipse(166, 39)), kCream.base);
        canvas.fill(ellipse(120, 25), faded(cloth.light, 0.6f));
        canvas.fill(repeated(3, {30, 0}, outline({{-11, 0}, {0, 6}, {11, 0}, {0, -6}})), cloth.deep);
    });
}

Drawing plant(const Tone& pot) {
    return icon({80, 110}, [=](Canvas& canvas) {
        canvas.thing(pair(leaf({0, -18}, {36, 8}, 17)), darker(kGreen), 4);
        canvas.thing(pair(leaf({0, -20}, {26, 38}, 19)), kGreen, 5);
        canvas.thing(leaf({0, -20}, {0, 52}, 21), kGreen, 5);
        canvas.thing(outline({{-17, -22}, {17, -22}, {12, -47}, {-12, -47}}, 3), pot, 5);
        canvas.thing(box({0, -20}, 46, 10, 4), pot, 3);
    });
}

}

Drawing worn(const Drawing& drawing) {
    return [=](Canvas& canvas) {
        canvas.clip(box(canvas.width() + 8, canvas.height() + 8), drawing, 0, {1, 0.2f, faded(kBrown.light, 0.3f)});
    };
}
