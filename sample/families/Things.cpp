/*
 * Draws the objects a player can own, win or open, each as a closure over copies of its tones that
 * paints from back to front in a square of 100 around the origin. Gifts and chests share helpers
 * for their bodies, so that closed and open ones match. Objects that stand askew are drawn upright
 * first and then placed with a tilt, which turns all details together. At the end a single
 * function turns the number of a reward into one of these drawings, partly with a badge or a label
 * on top.
 */
#include "sample/families/Things.h"

#include "sample/families/Gems.h"
#include "sample/families/Lights.h"
#include "sample/families/Panels.h"
#include "sample/families/Signs.h"

#include <stdexcept>

namespace thing {

namespace {

// Piles the coins from the lowest up, so that each hides the face of the one beneath. With a width
// of 31 a coin is 5.89 thick and every second one is moved 0.93 to the right, which makes the pile
// look stacked by hand.
void drawCoinStack(Canvas& canvas, const Vec2& foot, int count, float width) {
    const float thickness = width * 0.19f;
    for (int i = 0; i < count; ++i) {
        const Vec2 middle = foot + Vec2(i % 2 ? 0.03f * width : 0, thickness * (i + 1));
        const Shape face = ellipse(middle, width, width * 0.46f);
        // A coin seen from the side: the face, the same face one thickness lower, and a box that
        // joins them.
        const Shape whole = face + at({0, -thickness}, face) + box(middle - Vec2(0, thickness / 2), width, thickness);
        // Only the lowest coin throws a shadow; more of them would darken the coins below.
        if (i == 0) canvas.shadow(whole);
        // The outline is a fill that is 1 wider. It has to come before the coin itself, which
        // covers all but its edge.
        canvas.fill(grown(1, whole), darker(kGold).deep);
        canvas.fill(whole, mix(kGold.base, kGold.deep, 0.45f));
        canvas.fill(face, kGold);
        if (i == count - 1) canvas.fill(ring(1.2f, grown(-width * 0.09f, face)), faded(kGold.deep, 0.6f));
    }
}

// The body reaches up to 10, and a lid that starts at 3.5 covers its upper edge. Whoever changes
// one has to fit the other.
void drawGiftBody(Canvas& canvas, const Tone& paper, const Tone& band) {
    canvas.thing(box({0, -17}, 72, 54, 7), paper, 7);
    canvas.piece(box({0, -17}, 17, 54, 1), band, 2);
}

// The loops of the bow come before the lid, which hides their lower ends, and the knot comes last,
// where the loops meet.
void drawGiftLid(Canvas& canvas, const Tone& paper, const Tone& band) {
    canvas.thing(pair(blob({{2, 24}, {12, 40}, {27, 42}, {29, 28}})), band, 5);
    canvas.fill(pair(ellipse({17, 32}, 12, 6, -30)), faded(band.deep, 0.7f));
    canvas.candy(box({0, 14}, 84, 21, 6), paper, 5);
    canvas.piece(box({0, 14}, 19, 21, 1), band, 3);
    canvas.candy(box({0, 28}, 15, 13, 6), band);
}

// Has to be painted after the lid and whatever lies in the chest, because its front hides their
// lower parts. The metal rim at the top covers the seam.
void drawChestBody(Canvas& canvas, const Tone& wood, const Tone& metal) {
    const Shape body = box({0, -20}, 84, 44, 8);
    canvas.thing(body, wood, 7);
    canvas.fill(repeated(2, {0, 13}, box({0, -21}, 80, 1.3f)), faded(kShade, 0.25f));
    canvas.thing(pair(box({29, -20}, 11, 44, 3)), metal, 3);
    canvas.thing(box({0, 1}, 90, 8, 3.5f), metal, 3);
    canvas.thing(box({0, -5}, 18, 21, 6), metal, 4);
    canvas.fill(circle({0, -3}, 3) + line({0, -3}, {0, -10}, 1.4f), kShade);
}

// The second drawing lies on top of the first, so the badge sits on the front of the box.
Drawing mystery(const Tone& tone) {
    return gift(tone) + icon([=](Canvas& canvas) { canvas.draw(badge(tone, sign::question()), {0, -16}, 46); });
}

Drawing timed(const Drawing& drawing) {
    // A badge of 46 at 27 ends at 50, right at the edge of the square.
    return drawing + icon([](Canvas& canvas) { canvas.draw(badge(kBlue, sign::infinity()), {27, -27}, 46); });
}

}

Drawing coin() {
    return icon([](Canvas& canvas) {
        canvas.thing(circle({0, 1}, 45), kGold, 7);
        canvas.hollow(circle({0, 1}, 33), {kGold.light, mix(kGold.base, kOrange.base, 0.3f), kGold.deep});
        canvas.thing(at({0, 2}, scaled(0.5f, sign::crown())), lighter(kGold), 3);
        // Angles run clockwise from the top, so this gleam lies at the upper left.
        canvas.fill(arc(38.5f, -70, -20, 1.8f), faded(kLight, 0.85f));
    });
}

// Shows a larger heap the greater the plenty is. A stack appears as soon as the plenty reaches its
// last number: 1 shows one stack, 4 shows five, and from 6 on all seven stand there. A loose coin
// always lies in front.
Drawing coins(int plenty) {
    struct Stack {
        Vec2 foot;
        int count;
        int fromPlenty;
    };
    // From the back to the front.
    static constexpr Stack kStacks[] = {{{-14, 2}, 5, 6}, {{15, 0}, 6, 5},    {{-31, -14}, 3, 4}, {{31, -14}, 4, 3},
                                        {{0, -14}, 5, 2}, {{-18, -31}, 3, 1}, {{19, -33}, 2, 4}};
    return icon([=](Canvas& canvas) {
        const Drawing heap = [=](Canvas& inner) {
            for (const Stack& stack : kStacks) {
                if (plenty >= stack.fromPlenty) drawCoinStack(inner, stack.foot, stack.count, 31);
            }
            inner.draw(coin(), {plenty < 4 ? 9.0f : 1.0f, -27}, 34, 12);
        };
        // A small heap is enlarged, and then moved by the shift, so that it still fills the
        // square.
        const float zoom = plenty == 1 ? 1.5f : plenty == 2 ? 1.3f : 1;
        const Vec2 shift = plenty == 1   ? Vec2(6, 34)
                           : plenty == 2 ? Vec2(5, 12)
                           : plenty < 5  ? Vec2(plenty == 3 ? -6 : 0, 9)
                                         : Vec2();
        // The rim is divided by the zoom, because it is enlarged along with the heap. So the
        // outlines stay as thick as on other icons.
        canvas.draw(heap, Placement::of(shift, zoom), {100, 100}, canvas.rim() / zoom);
    });
}

Drawing banknote() {
    return icon([](Canvas& canvas) {
        const Drawing note = [](Canvas& inner) {
            inner.thing(box(84, 50, 6), kGreen, 4);
            inner.fill(ring(1.6f, box(71, 37, 4)), faded(kLight, 0.7f));
            inner.piece(circle(14), lighter(kGreen), 3);
            inner.fill(leaf({-7, -7}, {8, 8}, 12) + pair(circle({25, 0}, 3.5f)), kGreen.deep);
        };
        canvas.draw(note, Placement::of({}, 1, -16), {100, 100}, canvas.rim());
    });
}

Drawing banknotes(int count) {
    return icon([=](Canvas& canvas) {
        // The notes share a height of 30 and are centred on it: three notes lie at -10, 0 and 10.
        // More notes lie closer, and the pile never spreads beyond 15 up or down.
        const float step = 30.0f / count;
        for (int i = 0; i < count; ++i)
            canvas.draw(banknote(), {i % 2 ? 2.0f : -2.0f, step * (i - (count - 1) / 2.0f)}, 92, i % 2 ? 10 : 4);
    });
}

Drawing crown(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        // The red lining comes first and shows between the points of the crown.
        canvas.thing(ellipse({0, -4}, 58, 50), kRed, 8);
        canvas.thing(outline({{-30, -26}, {-38, 15}, {-17, -5}, {0, 26}, {17, -5}, {38, 15}, {30, -26}}, 4), tone, 7);
        canvas.candy(circle({0, 34}, 8.5f), tone);
        for (float x : {-39.0f, 39.0f}) canvas.candy(circle({x, 22}, 7), tone);
        canvas.thing(box({0, -30}, 74, 15, 7), tone, 4);
        canvas.candy(at({0, -7}, polygon(4, 12, 3)), kBlue, 4);
        canvas.piece(repeated(3, {21, 0}, circle({0, -30}, 3.6f)), kRed);
    });
}

Drawing heart(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        // The :: reaches the plain shape; without it the name would mean this function, which
        // returns a Drawing.
        canvas.thing(grown(5, ::heart(82)), tone, 18);
        canvas.fill(ellipse({-24, 24}, 22, 12, -35) + circle({-36, 9}, 2.8f), faded(kLight, 0.75f));
    });
}

Drawing star(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(sign::star(), tone, 12);
        // A smaller star that fades downwards, so the face seems lit from above.
        canvas.fill(scaled(0.55f, sign::star()), {faded(tone.light, 0.9f), faded(tone.light, 0.1f)});
    });
}

Drawing flower(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(pair(leaf({4, -8}, {43, -42}, 24)), kGreen, 5);
        // Each petal is turned around the origin and only then moved up by 4, so all five meet in
        // the middle of the flower. They are painted one by one to give each its own outline.
        for (int i = 0; i < 5; ++i) canvas.thing(at({0, 4}, turned(72.0f * i, ellipse({0, 23}, 33, 38))), tone, 8);
        // Darkens the inner ends of the petals; the middle, painted next, hides where they
        // overlap.
        canvas.glow(circle({0, 4}, 10), faded(tone.deep, 0.7f), 18);
        canvas.candy(circle({0, 4}, 13), kYellow);
    });
}

Drawing honey() {
    return icon([](Canvas& canvas) {
        const Shape pot = melted(ellipse({0, -10}, 80, 68), box({0, 22}, 50, 16, 4), 8);
        canvas.thing(pot, kOrange, 14);
        canvas.piece(box({0, -14}, 42, 30, 9), kCream, 3);
        canvas.piece(at({0, -14}, polygon(6, 11, 2)), kGold);
        const Shape drips =
            line({-21, 26}, {-22, 11}, 5.5f) + line({0, 26}, {0, 16}, 5) + line({20, 26}, {21, 8}, 5.5f);
        // Melting rounds the corners between the honey and its drips, so that they seem to flow
        // out of it.
        canvas.candy(melted(box({0, 31}, 66, 20, 10), drips, 7), kYellow, 5);
    });
}

// The facets share their corners: the upper edge at 32, the widest line at 10 and the tip at -39.
// A corner that moves has to move in all of them, or gaps appear between the facets.
Drawing diamond(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(outline({{-23, 32}, {23, 32}, {43, 10}, {0, -39}, {-43, 10}}, 3.5f), tone, 3);
        canvas.fill(outline({{-23, 32}, {23, 32}, {43, 10}, {-43, 10}}), faded(tone.light, 0.55f));
        canvas.fill(outline({{0, 32}, {17, 10}, {-17, 10}}) + outline({{-23, 32}, {-17, 10}, {-43, 10}}),
                    faded(kLight, 0.55f));
        canvas.fill(outline({{-17, 10}, {17, 10}, {0, -39}}), {faded(tone.light, 0.7f), faded(tone.light, 0.1f)});
        // Only the right side is darkened. The left one keeps the plain tone, so the light seems
        // to come from the left.
        canvas.fill(outline({{43, 10}, {17, 10}, {0, -39}}), faded(tone.deep, 0.4f));
        canvas.draw(spark(), {24, 28}, 26);
    });
}

Drawing key(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape bow = circle({0, 29}, 22) - circle({0, 31}, 9);
        const Shape bit = box({9, -42}, 22, 9, 3) + box({7, -28}, 18, 9, 3);
        // All parts are joined before they are painted, so a single outline runs around the key
        // and none shows at the joints.
        canvas.thing(turned(-42, bow + line({0, 8}, {0, -46}, 6.5f) + box({0, 3}, 22, 8, 4) + bit), tone, 5);
    });
}

// The strap is given once and mirrored for the other half. The mirrored one is darker and goes
// first, so it seems to pass behind. The disc hides both lower ends.
Drawing medal(const Tone& tone, const Tone& band) {
    return icon([=](Canvas& canvas) {
        const Shape strap = outline({{-32, 44}, {-12, 44}, {10, 6}, {-10, 6}}, 2);
        canvas.thing(flipped(strap), darker(band), 3);
        canvas.thing(strap, band, 3);
        canvas.thing(circle({0, -13}, 32), tone, 6);
        canvas.hollow(circle({0, -13}, 23), tone);
        canvas.thing(at({0, -12}, scaled(0.42f, sign::star())), lighter(tone), 3);
    });
}

Drawing cup(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        // The handles are whole rings. The bowl comes later and hides their inner halves.
        canvas.thing(pair(ring(7, ellipse({29, 18}, 27, 30))), tone, 3);
        canvas.thing(melted(box({0, -16}, 12, 26, 3), box({0, -28}, 34, 8, 4), 8), tone, 4);
        // The ellipse would reach up to 72; it is cut at 38, and the lip, painted next, covers the
        // cut.
        canvas.thing(ellipse({0, 30}, 60, 84) & below(38), tone, 12);
        canvas.thing(box({0, 39}, 68, 10, 5), tone, 3);
        canvas.thing(box({0, -38}, 52, 14, 4), kBrown, 3);
        canvas.fill(at({0, 14}, scaled(0.3f, sign::star())), tone.light);
    });
}

// Paper, border and sign each get the same tilt of -12, so a change has to be made in all three
// places.
Drawing ticket(const Tone& tone, const Shape& sign) {
    return icon([=](Canvas& canvas) {
        canvas.thing(turned(-12, box(86, 56, 7) - pair(circle({44, 0}, 8))), tone, 5);
        canvas.fill(turned(-12, ring(1.4f, box(62, 43, 5))), faded(tone.deep, 0.6f));
        canvas.draw(glyph(sign, {kWhite, tone.deep}), {0, 0.5f}, 38, -12);
    });
}

Drawing hammer(const Tone& head, const Shape& sign) {
    const Drawing upright = [=](Canvas& canvas) {
        canvas.thing(line({0, 10}, {0, -44}, 6), kWood, 4);
        canvas.piece(box({0, -43}, 16, 15, 5), kGold, 3);
        canvas.candy(box({0, 20}, 56, 38, 8), head, 9);
        canvas.thing(pair(box({28, 20}, 13, 44, 5.5f)), kGold, 4);
        canvas.draw(glyph(sign, {kWhite, head.deep}), {0, 20}, 28);
    };
    return icon([=](Canvas& canvas) {
        // Shrunk a little and lowered by 3, so that the tilted hammer stays inside the square. It
        // gets the rim of the outer canvas, so its outlines match those of other icons.
        canvas.draw(upright, Placement::of({0, -3}, 0.96f, -36), {100, 100}, canvas.rim());
    });
}

Drawing gift(const Tone& paper, const Tone& band) {
    return icon([=](Canvas& canvas) {
        drawGiftBody(canvas, paper, band);
        drawGiftLid(canvas, paper, band);
    });
}

// The opening is an ellipse around the upper edge of the body, at 10. The body comes last and
// hides its front half, so only the far rim stays in sight.
Drawing openGift(const Tone& paper, const Tone& band) {
    return icon([=](Canvas& canvas) {
        canvas.thing(ellipse({0, 10}, 72, 17), paper, 3);
        canvas.hollow(ellipse({0, 10}, 65, 12), darker(paper));
        drawGiftBody(canvas, paper, band);
    });
}

// The lid stays where it lies on the closed gift. Drawn in the same place as the open one, it fits
// onto the box without any shift.
Drawing giftLid(const Tone& paper, const Tone& band) {
    return icon([=](Canvas& canvas) { drawGiftLid(canvas, paper, band); });
}

Drawing chest(const Tone& wood, const Tone& metal) {
    return icon([=](Canvas& canvas) {
        // The box reaches from -29 to 37 and is cut at 0, which leaves round corners at the top
        // and a straight edge below.
        const Shape lid = box({0, 4}, 86, 66, 27) & above(0);
        canvas.candy(lid, wood, 8);
        // The bands are cut from a lid that is 1 larger, so they follow its curve and stand out a
        // little.
        canvas.thing(grown(1, lid) & pair(box({29, 20}, 11, 60)), metal, 3);
        drawChestBody(canvas, wood, metal);
    });
}

// Paints the raised lid, its dark inside, the glow and the coins, and only then the body, so that
// the coins seem to lie in the chest.
Drawing openChest(const Tone& wood, const Tone& metal) {
    return icon([=](Canvas& canvas) {
        const Shape lid = box({0, 20}, 82, 52, 14);
        canvas.thing(lid, metal, 3);
        canvas.hollow(grown(-5, lid), darker(wood));
        canvas.glow(circle({0, 12}, 8), kGold.light, 36);
        for (const Vec2& place : {Vec2(-9, 19), {11, 17}, {-26, 8}, {27, 8}, {-8, 6}, {10, 5}})
            canvas.draw(coin(), place, 25, place.x);
        // Each coin is tilted by as many degrees as it lies to the side: those at the left lean
        // left, those at the right lean right, up to 27.
        drawChestBody(canvas, wood, metal);
    });
}

Drawing crate(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape inside = box(66, 66, 3);
        canvas.thing(box(88, 88, 9), tone, 5);
        canvas.hollow(inside, {tone.light, mix(tone.base, tone.deep, 0.25f), tone.deep});
        canvas.fill(inside & stripes(1.4f, 16.5f), faded(tone.deep, 0.6f));
        // The brace is longer than the diagonal needs, so the inside has to cut it. Growing that
        // by 1 lets the brace lap over the edge of the frame.
        canvas.thing(box({}, 110, 15, 0, -45) & grown(1, inside), tone, 3);
        canvas.fill(around(4, circle({37, 37}, 2.3f)), tone.deep);
    });
}

Drawing bag(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(blob({{0, 14}, {15, 22}, {24, 40}, {9, 39}, {0, 44}, {-9, 39}, {-24, 40}, {-15, 22}}), tone, 5);
        canvas.thing(blob({{0, 23}, {22, 14}, {40, -16}, {31, -40}, {0, -44}, {-31, -40}, {-40, -16}, {-22, 14}}), tone,
                     14);
        // The cord lies over the place where neck and sack meet and hides their outlines there.
        canvas.thing(box({0, 21}, 38, 8, 4), kRed, 3);
        canvas.draw(coin(), {0, -14}, 40);
    });
}

Drawing piggyBank(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        // Painted before the body, which hides the lower part, so the coin seems to be dropping
        // into the slot.
        canvas.draw(coin(), {0, 33}, 28);
        canvas.thing(pair(box({20, -35}, 17, 20, 6) + outline({{17, 20}, {35, 31}, {35, 8}}, 5)), tone, 5);
        canvas.thing(ellipse({0, -6}, 86, 68), tone, 16);
        canvas.fill(box({0, 22}, 24, 3.5f, 2), tone.deep);
        canvas.thing(ellipse({0, -14}, 30, 21), lighter(tone), 5);
        canvas.fill(pair(ellipse({5.5f, -14}, 4.5f, 8)), tone.deep);
        canvas.fill(pair(ellipse({19, 3}, 7.5f, 10)), kShade);
        // Repeated, not mirrored: the gleams lie at -20 and 18, to the left in both eyes, as from
        // one light. A pair would put them at -18 and 18.
        canvas.fill(repeated(2, {38, 0}, circle({-1, 5}, 1.6f)), kLight);
    });
}

Drawing padlock(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        // The shackle is a closed ring; the body, painted after it, hides its lower part.
        canvas.thing(ring(12, box({0, 8}, 44, 62, 22)), kSilver, 4);
        canvas.candy(box({0, -17}, 76, 56, 14), tone, 8);
        canvas.fill(circle({0, -12}, 7.5f) + line({0, -12}, {0, -29}, 3, 4.5f), darker(tone).deep);
    });
}

Drawing stopwatch(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box({0, 34}, 10, 14) + box({0, 41}, 24, 10, 4) + box({28, 27}, 14, 10, 3, 42), tone, 3);
        canvas.thing(circle({0, -6}, 39), tone, 7);
        canvas.hollow(circle({0, -6}, 29), kCream);
        // The twelve marks are spread around the origin and then moved to the middle of the dial.
        // The other order would turn them around the wrong point.
        canvas.fill(at({0, -6}, around(12, circle({0, 23}, 1.4f))), kBrown.base);
        canvas.fill(path({{0, 12}, {0, -6}, {12, -13}}, 2.6f) + circle({0, -6}, 4.2f), kRed.base);
    });
}

// From back to front: back cover, pages, bookmark and front cover. The front cover sits higher, so
// the pages and the end of the bookmark show below it.
Drawing book(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box({0, -4}, 72, 80, 9), darker(tone), 4);
        canvas.piece(box({3, -32}, 62, 15, 4), kCream, 2);
        canvas.piece(outline({{12, -30}, {22, -30}, {22, -46}, {17, -42}, {12, -46}}, 1), kRed, 2);
        canvas.thing(box({0, 7}, 72, 74, 9), tone, 6);
        canvas.fill(box({-24, 7}, 2, 70), faded(tone.deep, 0.6f));
        canvas.draw(star(), {5, 8}, 42);
    });
}

Drawing scroll() {
    return icon([](Canvas& canvas) {
        canvas.thing(box(64, 76, 3), kCream, 4);
        canvas.fill(repeated(3, {0, 16}, line({-5, 0}, {21, 0}, 2.2f)), kSand.deep);
        // The ticks and the lines are both repeated 16 apart, so each line keeps its tick. Both
        // numbers have to change together.
        canvas.fill(repeated(3, {0, 16}, at({-18, 0}, scaled(0.15f, sign::check()))), kGreen.base);
        // The two rolls lie at -36 and 36 and cover the ends of the sheet.
        canvas.thing(repeated(2, {0, 72}, box(78, 15, 7.5f)), kSand, 5);
    });
}

Drawing envelope(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box(88, 62, 7), tone, 4);
        canvas.fill(pair(line({39, -26}, {8, 0}, 0.8f)), faded(tone.deep, 0.8f));
        canvas.thing(outline({{-38, 27}, {38, 27}, {0, -4}}, 4), tone, 3);
        canvas.draw(heart(), {0, -4}, 26);
    });
}

Drawing calendar(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape sheet = box({0, -4}, 80, 78, 12);
        canvas.thing(sheet, kCream, 5);
        // Cut from the sheet itself, so the coloured head has the same round corners.
        canvas.piece(sheet & above(13), tone, 5);
        canvas.thing(pair(box({20, 35}, 9, 20, 4.5f)), kSilver, 3);
        canvas.draw(symbol(sign::check(), kGreen), {0, -15}, 48);
    });
}

Drawing clapperboard(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape arm = box({-1, 28}, 80, 17, 4, -12);
        canvas.thing(box({0, -14}, 80, 56, 9), tone, 7);
        canvas.thing(arm, kNight, 3);
        // The stripes are cut to an arm that is 2 smaller, which leaves a dark border around them.
        canvas.fill(grown(-2, arm) & stripes(9, 19, 20), kLight);
        canvas.draw(glyph(sign::play(), {kWhite, tone.deep}), {0, -13}, 38);
    });
}

// Draws as many equal sectors as asked for, the first centred at the top and the rest clockwise.
// There must be at least two, since the sector is the overlap of two half planes.
Drawing wheel(int sectors) {
    return icon([=](Canvas& canvas) {
        // After eight sectors the tones start again.
        constexpr Tone kTones[] = {kRed, kYellow, kBlue, kGreen, kPurple, kOrange, kCyan, kPink};
        const float angle = 360.0f / sectors;
        // With 8 sectors the angle is 45, and the half planes are turned by 67.5 to either side.
        // What they share reaches from -22.5 to 22.5 degrees around the top; the circle cuts it to
        // length.
        const Shape sector = turned(90 - angle / 2, above(0)) & turned(angle / 2 - 90, above(0)) & circle(39);
        canvas.thing(circle(46), kGold, 4);
        for (int i = 0; i < sectors; ++i) canvas.fill(turned(angle * i, sector), kTones[i % 8].base);
        canvas.glow(circle(6), faded(kLight, 0.6f), 38);
        // Turned by half a sector, because the borders lie between the middles of the sectors.
        canvas.fill(turned(angle / 2, around(sectors, line({}, {0, 39}, 0.5f) + circle({0, 42}, 1.6f))), kLight);
        canvas.shade(circle(39), faded(kShade, 0.45f), 6);
        canvas.candy(circle(8), kGold);
    });
}

Drawing potion(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape flask = melted(circle({0, -13}, 32), box({0, 20}, 22, 26), 8);
        canvas.thing(box({0, 39}, 18, 14, 4), kWood, 3);
        canvas.thing(flask, kIce, 6);
        // The liquid is the flask, smaller by 4, up to a wavy surface around 2. The rim that is
        // left free looks like glass.
        canvas.fill(grown(-4, flask) & at({0, 2}, waves(2, 34, 1)),
                    {mix(tone.light, tone.base, 0.4f), mix(tone.base, tone.deep, 0.4f)});
        canvas.thing(box({0, 31}, 31, 8, 4), kIce, 2);
        canvas.fill(at({0, -13}, arc(23, -95, -45, 2.4f)) + circle({9, -14}, 3.5f) + circle({-1, -26}, 2.5f),
                    faded(kLight, 0.7f));
    });
}

Drawing balloon(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape hull = turned(180, at({0, -11}, drop(32, 72, 10)));
        canvas.fill(pair(line({9, -20}, {8, -34}, 0.9f)), kBrown.base);
        canvas.thing(hull, tone, 12);
        // A narrow ellipse is taken out of a wide one. What remains are two curved stripes that
        // make the hull look round.
        canvas.fill(grown(-1.7f, hull) & (ellipse({0, 11}, 42, 74) - ellipse({0, 11}, 16, 76)), faded(kLight, 0.8f));
        canvas.gloss(hull, 0.6f);
        canvas.thing(box({0, -38}, 23, 15, 4), kWood, 3);
    });
}

Drawing boat(const Tone& sail) {
    return icon([=](Canvas& canvas) {
        canvas.thing(line({-3, -20}, {-3, 44}, 2.4f), kBrown);
        canvas.thing(outline({{3, 37}, {20, 17}, {35, -12}, {3, -12}}, 2), sail, 6);
        canvas.thing(outline({{-9, 27}, {-32, -12}, {-9, -12}}, 2), kCream, 5);
        canvas.thing(outline({{-40, -23}, {41, -23}, {27, -39}, {-29, -39}}, 4), kWood, 5);
        canvas.fill(repeated(3, {18, 0}, circle({0, -30}, 3)), kGold.light);
    });
}

// The ribs go from the outermost to the middle one, so each covers the edge of its neighbour and
// their outlines form the grooves.
Drawing pumpkin() {
    return icon([](Canvas& canvas) {
        canvas.thing(curve({0, 22}, {-1, 36}, {9, 40}, 6, 4), kGreen, 3);
        canvas.thing(pair(ellipse({23, -7}, 45, 64)), kOrange, 10);
        canvas.thing(pair(ellipse({11, -7}, 42, 70)), kOrange, 10);
        canvas.thing(ellipse({0, -8}, 30, 72), kOrange, 10);
    });
}

Drawing cushion(const Tone& tone) {
    return icon({300, 110}, [=](Canvas& canvas) {
        canvas.piece(pair(circle({130, -2}, 13) + line({130, -8}, {138, -30}, 5, 9)), kGold, 5);
        // Covers the inner parts of the tassels, so they seem to be sewn to the corners.
        canvas.candy(ellipse({0, -2}, 258, 92), tone, 20);
        canvas.piece(curve({-122, -2}, {0, -34}, {122, -2}, 5), kGold, 4);
    });
}

Drawing hand() {
    const Drawing upright = [](Canvas& canvas) {
        const Shape fingers = line({1, 0}, {1, 10}, 7.5f) + line({14, 0}, {14, 7}, 7.5f) + line({26, -8}, {26, 2}, 7);
        const Shape palm = melted(box({6, -14}, 52, 40, 17), line({-14, -22}, {-31, -4}, 9, 7.5f), 4);
        // Palm and fingers are filled as one shape and get a single outline. The thin lines
        // painted next are what separates the fingers.
        canvas.thing(palm + fingers + line({-12, -5}, {-12, 47}, 8.5f, 7.5f), kWhite, 6);
        canvas.fill(line({-4.5f, 13}, {-4.5f, 2}, 0.8f) + line({8, 11}, {8, 1}, 0.8f) +
                        line({20.5f, 7}, {20.5f, -2}, 0.8f),
                    kWhite.deep);
        canvas.thing(box({5, -37}, 46, 14, 6), kBlue, 4);
    };
    return icon([=](Canvas& canvas) {
        canvas.draw(upright, Placement::of({-2, 4}, 0.95f, -36), {100, 100}, canvas.rim());
    });
}

// Finds the drawing for a reward. Ranges of numbers are looked up in the tables by their distance
// from the start of the range: 51 is the timed bomb, 61 the blue hammer. Single numbers follow in
// the switch. A number that is in neither throws, so a new reward has to be added here before it
// can be shown.
Drawing reward(int id) {
    // The order is part of the numbering: the first entry belongs to 40, and the first three also
    // serve 50 to 52 with the badge. A new entry goes to the end, and its range has to grow with
    // it.
    const Drawing boosters[] = {turned(-30, rocket()), bomb(), rainbowBall(), butterfly(), rocket()};
    const Drawing tools[] = {hammer(kRed, sign::star()), hammer(kBlue, sign::plus()), hammer(kPurple, sign::bolt())};
    const Tone mysteries[] = {kBlue, kCyan, kOrange, kPink, kGreen};
    // The limits keep the index inside the table, so they have to match its length.
    if (id >= 40 && id <= 44) return boosters[id - 40];
    if (id >= 50 && id <= 52) return timed(boosters[id - 50]);
    if (id >= 60 && id <= 62) return tools[id - 60];
    if (id >= 70 && id <= 72) return timed(tools[id - 70]);
    if (id >= 80 && id <= 84) return mystery(mysteries[id - 80]);
    switch (id) {
    case 10:
        return crown();
    case 20:
        return heart();
    case 21:
        return heart() + inset(0.56f, glyph(sign::infinity(), {kWhite, kRed.deep}));
    case 30:
        return coin();
    case 31:
        return banknote();
    case 32:
        return star();
    case 33:
        return honey();
    case 34:
        return chest(kPurple);
    case 35:
        return flower();
    case 90:
        return badge(kBlue, sign::text("+5"));
    case 100:
        return medal();
    case 110:
    case 111:
        return seal(kPurple) + inset(0.56f, glyph(sign::text("×2"), {kYellow, kPurple.deep}));
    case 120:
        return ticket(kGold, sign::crown());
    }
    throw std::runtime_error("nobody draws the reward " + std::to_string(id));
}

}
