/*
 * Builds furniture out of layered shapes, each piece fitted from a fixed box into whatever canvas
 * it gets. A function here only captures its tones and returns a drawing; the strokes come when
 * that runs, and as later ones lie over earlier, the order of calls in a body is part of the look.
 * Coordinates start in the middle of the box, so moving one part often means moving those that
 * touch it. Sofa and armchair share one routine, and the open flames another.
 */
#include "sample/families/Furniture.h"

namespace furniture {

namespace {

// The layout follows from the cushions' pitch of 44. Three make a width of 132, and the arms reach
// 21 beyond each end, 174 in all, so the box of 180 has no room for a fourth.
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
        // Last, to cover the cushions' outer ends: with three of them the seats end at 66.5 and
        // the arms begin at 65.
        canvas.thing(pair(melted(box({width / 2 + 9, -17}, 17, 38, 5), circle({width / 2 + 10, 2}, 11), 4)), cloth, 6);
    });
}

// The foot is the flame's lower end, so each shape is lifted by a share of the height: at 42 the
// outer drop is centred 21 up, and the inner one, 23.1 tall, 12.6 up. The glow goes first to stay
// behind both.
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
        // Joined into one shape so that each knob shares its post's rim. Drawn last to hide the
        // mattress ends, which stop at 76 while the posts begin at 72.
        canvas.thing(box({-78, -6}, 12, 88, 4) + circle({-78, 42}, 8) + box({78, -21}, 12, 58, 4) + circle({78, 12}, 8),
                     wood, 4);
    });
}

Drawing table(const Tone& wood, const Tone& cloth) {
    return icon({140, 80}, [=](Canvas& canvas) {
        canvas.thing(pair(curve({46, 16}, {56, -10}, {50, -32}, 6, 3.5f)), wood, 3);
        canvas.thing(box({0, 14}, 108, 13, 2), darker(wood), 2);
        canvas.thing(box({0, 26}, 130, 14, 7), wood, 4);
        // Five circles of radius 6.5 at a step of 13 make a scalloped hem of 65, just the cloth's
        // width, along its lower edge at 12.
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
            // Floors lie at -57, -18 and 21. A recess is 33 high, which leaves a board of 6 below
            // the next.
            const float floor = -57.0f + 39 * shelf;
            canvas.hollow(box({0, floor + 16.5f}, 63, 33, 2), darker(wood));
            // The middle shelf holds five books instead of six, so its right end stays empty.
            for (int book = 0; book < 6 - shelf % 2; ++book) {
                // Heights run from 22 to 29, under the 33 of the recess. They come from the
                // indexes and not from chance, so that the shelf looks the same each time: the
                // lowest starts with 22, 27, 24, 29.
                const float height = 22.0f + (book * 5 + shelf * 3) % 8;
                const Vec2 middle(-25 + 9.7f * book, floor + height / 2);
                // The remainder plus 1 keeps within the tones 1 to 6, and neighbours on a shelf
                // differ, as 5 and 6 share no factor.
                canvas.piece(box(middle, 9.4f, height, 1.5f), gemTone((book * 5 + shelf * 2) % 6 + 1), 2);
                canvas.fill(box(middle + Vec2(0, 5), 6, 1.6f), kGold.light);
            }
        }
    });
}

Drawing fireplace(const Tone& stone, bool burns) {
    return icon({120, 110}, [=](Canvas& canvas) {
        const Shape wall = box({0, -3}, 98, 88, 3);
        // The box reaches from -106 to 18, and the cut at -44 leaves its upper half: round at the
        // top, straight at the floor.
        const Shape hearth = box({0, -44}, 60, 124, 28) & above(-44);
        canvas.thing(wall, stone, 3);
        canvas.fill(grown(-2, wall) & stripes(1, 14, 90), faded(stone.deep, 0.5f));
        // Cut again, since growing by 6 would also push the surround below the floor.
        canvas.thing(grown(6, hearth) & above(-44), lighter(stone), 3);
        canvas.fill(hearth, {kShade, kBrown.deep});
        if (burns) {
            drawFlame(canvas, {-12, -38}, 26);
            drawFlame(canvas, {12, -38}, 29);
            drawFlame(canvas, {0, -38}, 42);
        }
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
        // The ends of the arms, written out for both sides because candles and flames are strokes
        // of their own and not part of the paired shape. When an arm's end moves, its socket here
        // must follow.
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
        // The view's canvas has the size and middle of the glass, so it fills the pane exactly.
        // Bars and curtains have to come later, or the view would hide them.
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

Drawing stove(const Tone& enamel) {
    return icon({100, 160}, [=](Canvas& canvas) {
        canvas.thing(circle({24, 64}, 13), kSilver, 2);
        canvas.thing(line({24, 0}, {24, 64}, 7) + box({24, 34}, 19, 6, 2), kGrey, 3);
        canvas.thing(pair(line({34, -64}, {38, -74}, 4.5f, 3)), kGold, 2);
        canvas.thing(curve({-26, 8}, {-34, 8}, {-39, 18}, 3, 2) + arc(9, -80, 80, 1.4f), kBronze, 1);
        canvas.candy(ellipse({-14, 6}, 32, 26) + circle({-14, 20}, 3), kBronze);
        canvas.thing(box({0, -36}, 86, 62, 7), enamel, 6);
        canvas.thing(box({0, -5}, 94, 8, 4), kSilver, 2);
        canvas.piece(repeated(4, {18, 0}, circle({0, -16}, 3.2f)), kGold);
        canvas.piece(box({0, -43}, 62, 36, 7), lighter(enamel), 2);
        canvas.fill(box({0, -44}, 50, 25, 5), {kShade, kBrown.deep});
        // The middle flame is listed last to stand in front; 21 high, it ends at -34, just inside
        // the opening's top at -31.5.
        for (float x : {-13.0f, 13.0f, 0.0f}) drawFlame(canvas, {x, -55}, x == 0 ? 21 : 15);
    });
}

Drawing clock(const Tone& wood) {
    return icon({60, 160}, [=](Canvas& canvas) {
        canvas.thing(box({0, -14}, 34, 100, 2), wood, 3);
        canvas.thing(box({0, -65}, 48, 22, 3), wood, 3);
        canvas.hollow(box({0, -13}, 21, 68, 10), darker(wood));
        canvas.piece(line({0, 18}, {2, -28}, 1) + circle({2, -32}, 6.5f), kGold, 2);
        canvas.thing(box({0, 44}, 48, 44, 5) + circle({0, 54}, 20), wood, 3);
        canvas.piece(circle({0, 47}, 18), kGold, 2);
        canvas.fill(circle({0, 47}, 15), kCream.light);
        // Marks and hands are laid out around the origin, then moved together to the middle of the
        // face at 47.
        canvas.fill(at({0, 47}, around(12, circle({0, 12}, 0.9f)) + path({{-6, 4}, {0, 0}, {6, 8}}, 1.1f)),
                    kBrown.deep);
    });
}

Drawing piano(const Tone& lacquer) {
    return icon({130, 100}, [=](Canvas& canvas) {
        canvas.thing(box({0, -1}, 110, 84, 4), darker(lacquer), 4);
        canvas.thing(box({0, 42}, 118, 8, 4), lacquer, 3);
        canvas.piece(box({0, 20}, 94, 28, 4), lacquer, 3);
        canvas.thing(pair(box({9, 19}, 18, 22, 1, 3)), kCream, 1);
        canvas.fill(pair(repeated(4, {0, 4}, box({9, 19}, 12, 0.7f))), kBrown.deep);
        canvas.thing(pair(line({54, -12}, {54, -43}, 4.5f, 3.2f)), lacquer, 3);
        canvas.thing(repeated(3, {10, 0}, ellipse({0, -42}, 6, 5)), kGold);
        canvas.thing(box({0, -6}, 122, 18, 4), lacquer, 3);
        // Twenty-one keys make three octaves of seven, each 7 × 5.2 = 36.4 wide.
        canvas.fill(repeated(21, {5.2f, 0}, box({0, -4}, 4.7f, 11, 0.8f)), kLight);
        // The black keys repeat at that width. Within an octave they sit on the borders between
        // white keys at -13 and -7.8, then at 2.6, 7.8 and 13; the border at -2.6 stays free,
        // which gives the groups of two and three.
        canvas.fill(repeated(3, {36.4f, 0},
                             repeated(2, {5.2f, 0}, box({-10.4f, -1.8f}, 3, 6.6f)) +
                                 repeated(3, {5.2f, 0}, box({7.8f, -1.8f}, 3, 6.6f))),
                    kNight.deep);
    });
}

Drawing easel(const Drawing& picture, const Tone& wood) {
    return icon({100, 140}, [=](Canvas& canvas) {
        const Shape sheet = box({0, 18}, 76, 60, 2);
        canvas.thing(line({0, 60}, {0, -58}, 2.6f), darker(wood), 2);
        canvas.thing(pair(line({5, 62}, {33, -64}, 3.2f)) + box({0, -42}, 56, 5), wood, 2);
        canvas.thing(grown(3, sheet), kCream, 2);
        canvas.clip(sheet, at({0, 18}, {76, 60}, picture));
        canvas.thing(box({0, -17}, 90, 7, 3) + box({0, 52}, 22, 7, 3), wood, 2);
        for (int pot = 0; pot < 3; ++pot) canvas.candy(box({-34.0f + 10 * pot, -9}, 8, 9, 2), gemTone(2 * pot + 1));
    });
}

Drawing telescope(const Tone& tube, const Tone& wood) {
    return icon({100, 110}, [=](Canvas& canvas) {
        // Parts of the tube are laid out along a level axis through the origin, and the same turn
        // and move place each of them, so they stay in line. The turn has to come first, or the
        // lift of 20 would swing round too.
        const auto aimed = [](const Shape& part) { return at({0, 20}, turned(-28, part)); };
        canvas.thing(line({0, 2}, {0, -46}, 2.2f), darker(wood), 2);
        canvas.thing(pair(line({2, 2}, {25, -50}, 3, 2.2f)), wood, 2);
        canvas.thing(box({0, 8}, 8, 16) + box({0, 1}, 18, 7, 3), kGold, 2);
        canvas.thing(aimed(box({-38, 0}, 20, 7, 2)), kGold, 2);
        canvas.candy(aimed(box({-16, 0}, 32, 13, 2) + box({17, 0}, 44, 19, 2)), tube);
        canvas.thing(aimed(box({-4, 0}, 5, 21, 2) + box({39, 0}, 8, 24, 2.5f)), kGold, 2);
    });
}

Drawing globe(const Tone& wood) {
    return icon({100, 140}, [=](Canvas& canvas) {
        const Shape sea = circle({0, 24}, 35);
        canvas.thing(line({0, -16}, {0, -56}, 4) + ellipse({0, -34}, 17, 15) + (ellipse({0, -66}, 58, 28) & above(-66)),
                     wood, 4);
        canvas.thing(at({0, 24}, arc(41, 20, 200, 2.6f)), kGold, 2);
        canvas.thing(sea, kBlue, 12);
        // Some corners of the land lie outside the sea, such as (-32, 42), 36.7 from its middle
        // against a radius of 35, so the land is cut to it.
        canvas.fill(sea & (blob({{-32, 42}, {-12, 50}, {-4, 36}, {-14, 24}, {-8, 6}, {-18, 0}, {-26, 24}}) +
                           blob({{6, 46}, {30, 44}, {32, 24}, {18, 8}, {12, 26}})),
                    {kGreen.light, kGreen.base});
        // Follows the land so that the shine lies over both; candy() would have put it beneath.
        canvas.gloss(sea, 0.6f);
    });
}

}

Drawing worn(const Drawing& drawing) { return filtered({1, 0.2f, faded(kBrown.light, 0.3f)}, drawing); }
