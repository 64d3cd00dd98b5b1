/*
 * Builds the frames, plates, buttons, bars and bubbles of the screens as closures that hold copies
 * of their arguments and measure the canvas when they run. Most stack a few layers from back to
 * front: a body, then the same shape made smaller by growing it by a negative amount, then gloss
 * or a sign. What an earlier layer still shows around a later one is the visible rim, so the order
 * of the calls matters. Heights count upwards from the middle of the canvas. Signs and words both
 * end in the canvas's write, which takes the ink.
 */
#include "sample/families/Panels.h"

#include "sample/families/Lights.h"
#include "sample/families/Signs.h"

namespace {

// Far more than half of a side, to ask for fully round ends at any size.
constexpr float kRound = 10000;
constexpr float kDialogCorner = 130;
constexpr float kDialogFrame = 56;
constexpr float kBubbleEdge = 6;

Drawing signOn(const Tone& tone, const Shape& sign) { return glyph(sign, {kWhite, mix(tone.deep, tone.base, 0.15f)}); }

// Takes the whole outline at once, tail included, so that the edge runs around both without a line
// where they meet.
void drawBubble(Canvas& canvas, const Shape& shape, const Tone& edge, const Color4F& sheet = kCream.light) {
    canvas.shadow(shape);
    canvas.fill(shape, edge.deep);
    canvas.fill(grown(-kBubbleEdge, shape), sheet);
}

}

Drawing dialog(const Tone& frame, float headroom) {
    return [=](Canvas& canvas) {
        // Half of the headroom moves the frame down and the full headroom shortens it, so its
        // lower edge stays put. With a headroom of 100, the centre sinks by 50 and the half height
        // shrinks by 50: the top comes down by 100, the bottom by 0.
        const Shape whole = box({0, canvas.rim() - headroom / 2}, canvas.width() - 2 * canvas.margin(),
                                canvas.height() - headroom - 2 * canvas.margin(), kDialogCorner);
        const Shape sheet = grown(-kDialogFrame, whole);
        canvas.thing(whole, frame, 24);
        canvas.fill(grown(9, sheet), {frame.deep, mix(frame.deep, frame.base, 0.3f)});
        canvas.fill(grown(5, sheet), kGold);
        canvas.fill(grown(-4, sheet), {mix(kCream.light, kCream.base, 0.3f), kCream.base});
        canvas.shade(grown(-4, sheet), faded(kCream.deep, 0.6f), 46);
    };
}

Drawing panel(const Tone& tone, float corner) {
    // The depth grows with the panel up to a side of 112: a side of 56 gets 8, and one of 200
    // still 16.
    return [=](Canvas& canvas) { canvas.thing(canvas.plate(corner), tone, std::min(canvas.side() / 7, 16.0f)); };
}

Drawing well(const Tone& tone, float corner) {
    return [=](Canvas& canvas) { canvas.hollow(grown(canvas.rim(), canvas.plate(corner)), tone); };
}

Drawing tray(float corner, float opacity) {
    return [=](Canvas& canvas) {
        const Shape shape = canvas.plate(corner);
        canvas.fill(shape, {faded(mix(kPlum.deep, kShade, 0.5f), opacity), faded(kPlum.deep, opacity)});
        canvas.fill(ring(1.5f * canvas.rim(), shape), {faded(kLight, 0.6f), faded(kPlum.light, 0.8f)});
    };
}

Drawing card(const Tone& tone, const Tone& frame) {
    return [=](Canvas& canvas) {
        const Shape shape = canvas.plate(std::min(canvas.side() * 0.16f, 70.0f));
        // The frame's width follows the side within limits: a side of 200 would give 8 and gets 9,
        // 300 gets 12, 700 would give 28 and gets 24.
        const Shape inside = grown(-std::clamp(canvas.side() * 0.04f, 9.0f, 24.0f), shape);
        canvas.thing(shape, frame, 10);
        canvas.fill(inside, {mix(tone.light, tone.base, 0.55f), mix(tone.base, tone.deep, 0.4f)});
        // The rays are square and larger than the side, so the clip has to hold them inside the
        // frame. The shade comes after them, to darken their ends as well.
        canvas.clip(inside,
                    at({0, canvas.height() * 0.1f}, Size(1.5f, 1.5f) * canvas.side(), rays(faded(tone.light, 0.7f))));
        canvas.shade(inside, faded(tone.deep, 0.7f), 18);
    };
}

Drawing border(const Tone& tone, float width, float corner) {
    // A ring lies half on each side of its shape's edge. Moved in by half its width, it ends at
    // the plate's edge: a width of 12 moves it by 6.
    return [=](Canvas& canvas) { canvas.thing(ring(width, grown(-width / 2, canvas.plate(corner))), tone, width / 3); };
}

Drawing highlight(const Color4F& color, float corner) {
    return [=](Canvas& canvas) {
        const float reach = std::min(canvas.side() * 0.12f, 30.0f);
        // Drawn in to leave the glow some room on the canvas. With a reach of 30, the line is 10
        // wide and its middle lies 27 from the canvas's edge.
        const Shape edge = ring(reach / 3, box(canvas.width() - 1.8f * reach, canvas.height() - 1.8f * reach, corner));
        canvas.glow(edge, color, reach);
        canvas.fill(edge, mix(color, kLight, 0.6f));
    };
}

Drawing flat(const Paint& paint, float corner) {
    return [=](Canvas& canvas) {
        // Without a corner there is no outline at all, and the paint runs to the very edge.
        canvas.fill(corner > 0 ? box(canvas.width(), canvas.height(), corner) : everywhere(), paint);
    };
}

Drawing banner(const Tone& tone, const Tone& edge) {
    return [=](Canvas& canvas) {
        const float height = canvas.height() - 2 * canvas.margin();
        const Shape plate = box({0, 3}, canvas.width() - 0.5f * height, height, 0.42f * height);
        // Exactly on the plate's end, so the plate, drawn later, hides the inner half of the stud.
        // At a height of 100 the stud reaches 22 further out, which ends 3 short of the canvas's
        // edge.
        const Vec2 stud(canvas.width() / 2 - 0.25f * height, 3);
        canvas.thing(pair(at(stud, polygon(4, 0.22f * height, 0.07f * height))), edge, 0.08f * height);
        canvas.thing(plate, edge, 0.05f * height);
        const Shape face = grown(-0.075f * height, plate);
        canvas.piece(face, tone, 0.12f * height);
        canvas.gloss(face, 0.5f);
    };
}

Drawing ribbon(const Tone& tone) {
    return [=](Canvas& canvas) {
        const float height = canvas.height() - 2 * canvas.margin();
        const float end = canvas.width() / 2 - canvas.margin();
        // The tails take half the height, but no more than a quarter of each side, or a short
        // ribbon would have no band left. For a height of 100 and an end at 300, the fold is at
        // 250, and the tails start at 220, hidden under the band.
        const float fold = end - std::min(0.5f * height, 0.25f * end);
        const float inner = fold - 0.3f * height;
        const float notch = (end - fold) * 0.45f;
        const float low = -0.47f * height;
        const float high = 0.2f * height;
        canvas.thing(
            pair(outline({{inner, low}, {end, low}, {end - notch, (low + high) / 2}, {end, high}, {inner, high}}, 3)),
            darker(tone), 0.08f * height);
        // The cloth that turns back behind the band. Its upper edge, at -0.28 of the height, is
        // tucked under the band, whose lower edge is at -0.32, so no gap opens between them.
        canvas.fill(pair(outline({{inner, low}, {fold, -0.28f * height}, {inner, -0.28f * height}})),
                    darker(tone).deep);
        const Shape band = box({0, 0.09f * height}, 2 * fold, 0.82f * height, 0.1f * height);
        canvas.thing(band, tone, 0.12f * height);
        // The two lines lie 0.3 of the height above and below the band's middle, and stop 6 short
        // of the folds.
        canvas.fill(band & repeated(2, {0, 0.6f * height}, box({0, 0.09f * height}, 2 * fold - 12, 0.022f * height)),
                    faded(kGold.light, 0.75f));
    };
}

Drawing pill(const Tone& tone) { return panel(tone, kRound); }

Drawing tag(const Tone& tone) {
    return [=](Canvas& canvas) {
        const float corner = canvas.height() * 0.1f;
        // The corner is taken off along with the margin, to leave the rounding room around the
        // points.
        const Vec2 half = Vec2(canvas.width(), canvas.height()) / 2 - Vec2(1, 1) * (canvas.margin() + corner);
        const float shoulder = half.y * 0.8f - half.x;
        const Shape shape =
            outline({{-half.x, 0}, {shoulder, half.y}, half, {half.x, -half.y}, {shoulder, -half.y}}, corner);
        // The hole is cut out before the shape is painted, so what lies behind shows through it.
        // For a half height of 50, the point is 40 long, and the hole, of radius 10, sits 22.5
        // from its tip.
        canvas.thing(shape - circle({half.y * 0.45f - half.x, 0}, half.y * 0.2f), tone, corner);
    };
}

Drawing badge(const Tone& tone, const Shape& sign) {
    return [=](Canvas& canvas) {
        const Shape shape = canvas.plate(kRound);
        canvas.shadow(shape);
        canvas.fill(shape, kWhite);
        const Shape face = grown(-canvas.side() * 0.06f, shape);
        canvas.piece(face, tone);
        canvas.gloss(face, 0.6f);
        canvas.draw(signOn(tone, sign), {0, canvas.rim()}, canvas.side() * 0.52f);
    };
}

Drawing seal(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(star(14, 46, 0.17f, 2.5f), tone, 5);
        canvas.fill(ring(1.2f, circle(34)), faded(tone.light, 0.8f));
    });
}

// The face lies above the middle, on a darker lip: captions stand a little high as well.
Drawing button(const Tone& tone, const Shape& sign) {
    return [=](Canvas& canvas) {
        const float corner = canvas.side() * 0.33f;
        const float lip = canvas.side() * 0.07f;
        const Shape whole = canvas.plate(corner);
        const Rect& bounds = whole.getBounds();
        // Up by half the lip while the face gets shorter by the whole lip: the upper edges meet
        // and all of the lip shows below. With a lip of 7, the face rises by 3.5. The sign uses
        // the same middle.
        const Vec2 middle = bounds.center() + Vec2(0, lip / 2);
        const Shape face = grown(-canvas.rim(), box(middle, bounds.size.width, bounds.size.height - lip, corner));
        canvas.shadow(whole);
        canvas.fill(whole, darker(tone).deep);
        canvas.fill(grown(-canvas.rim(), whole), mix(tone.deep, tone.base, 0.25f));
        canvas.fill(face, {mix(tone.light, tone.base, 0.25f), mix(tone.base, tone.deep, 0.12f)});
        canvas.bevel(face, canvas.side() * 0.08f, 0.9f);
        canvas.gloss(face, 0.55f);
        canvas.draw(signOn(tone, sign), middle, canvas.side() * 0.56f);
    };
}

Drawing roundButton(const Tone& tone, const Shape& sign) {
    return icon([=](Canvas& canvas) {
        canvas.thing(circle({0, 1}, 45), tone, 9);
        canvas.gloss(circle({0, 1}, 45), 0.7f);
        canvas.draw(signOn(tone, sign), {0, 2}, 58);
    });
}

Drawing closeButton(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(circle({0, 1}, 46), kGold, 4);
        canvas.piece(circle({0, 1}, 38.5f), tone, 8);
        canvas.gloss(circle({0, 1}, 38.5f), 0.6f);
        canvas.draw(signOn(tone, sign::cross()), {0, 2}, 50);
    });
}

Drawing barTrack(const Tone& tone) {
    return [=](Canvas& canvas) {
        const Shape shape = box(canvas.width() - 2, canvas.height() - 2, kRound);
        canvas.fill(shape, {kCream.light, kCream.deep});
        // The cream rim left around the groove is 8 percent of the side, within 3 and 8: a side of
        // 30 gets 3, one of 60 gets 4.8.
        canvas.hollow(grown(-std::clamp(canvas.side() * 0.08f, 3.0f, 8.0f), shape), darker(tone));
    };
}

Drawing barFill(const Tone& tone) {
    return [=](Canvas& canvas) {
        const Shape shape = box(canvas.width(), canvas.height(), kRound);
        canvas.fill(shape, {mix(tone.light, tone.base, 0.2f), mix(tone.base, tone.deep, 0.25f)});
        canvas.gloss(shape, 0.9f);
    };
}

Drawing bubble(const Tone& edge, float corner, const Color4F& sheet) {
    return [=](Canvas& canvas) { drawBubble(canvas, canvas.plate(corner), edge, sheet); };
}

Drawing bubbleWithTail(const Tone& edge, float tailX) {
    return [=](Canvas& canvas) {
        const float tail = std::min(canvas.height() * 0.16f, 44.0f);
        const Vec2 size = Vec2(canvas.width(), canvas.height() - tail) - Vec2(2, 2) * canvas.margin();
        // The extra 6 hold the rounding of 5 at the tip.
        const float tip = canvas.margin() + 6 - canvas.height() / 2;
        // The base lies well inside the box, by the tail's length and 6, so that the two join
        // without a notch. Nothing limits tailX here: the caller keeps it away from the rounded
        // corners.
        const Shape point =
            outline({{tailX, tip}, {tailX - 2 * tail, tip + 2 * tail}, {tailX + 2 * tail, tip + 2 * tail}}, 5);
        drawBubble(canvas, box({0, tail / 2}, size.x, size.y, std::min(size.y * 0.3f, 50.0f)) + point, edge);
    };
}

Drawing bubbleTail(const Tone& edge, const Color4F& sheet) {
    return [=](Canvas& canvas) {
        const Vec2 half = Vec2(canvas.width(), canvas.height()) / 2;
        // The upper points lie far outside the canvas, so only the tip and two slanting sides are
        // seen.
        const Shape point = outline({{0, 8 - half.y}, {2 * half.x, 3 * half.y}, {-2 * half.x, 3 * half.y}}, 5);
        // The edge stops 12 below the top while the sheet goes on. Laid over a bubble, that strip
        // covers the bubble's own edge, 6 wide, and opens the tail into it.
        canvas.fill(point & below(half.y - 2 * kBubbleEdge), edge.deep);
        canvas.fill(grown(-kBubbleEdge, point), sheet);
    };
}

Drawing rope(const Tone& tone) {
    return [=](Canvas& canvas) {
        // Twice as high as the canvas, so that the shading along the cord's outline does not
        // darken its upper and lower ends.
        const Shape cord = box(canvas.width() - 2, 2 * canvas.height());
        canvas.fill(cord, tone.base);
        canvas.fill(cord & stripes(canvas.width() * 0.16f, canvas.width() * 0.6f, 55), faded(tone.deep, 0.8f));
        canvas.shade(cord, tone.deep, canvas.width() * 0.4f);
    };
}

Drawing symbol(const Shape& sign, const Tone& tone) {
    return icon([=](Canvas& canvas) { canvas.thing(sign, tone, 6); });
}

Drawing glyph(const Shape& sign, const Ink& ink) {
    return icon({104, 104}, [=](Canvas& canvas) { canvas.write(sign, ink, 60); });
}

Drawing word(const std::string& text, const Ink& ink) {
    return [=](Canvas& canvas) {
        constexpr float kSize = 100;
        const Shape letters = lettering(text, kSize);
        const Rect& bounds = letters.getBounds();
        const Vec2 room = Vec2(bounds.size) + Vec2(0.26f, 0.28f) * kSize;
        // Low letters count as a full 100, or a lone dash would be blown up to the canvas's
        // height. Letters of 300 by 70 need 326 by 98; on a canvas of 400 by 100, the width allows
        // 1.23, the height 1, and 1 is taken.
        const float scale = std::min(canvas.width() / room.x, canvas.height() / std::max(room.y, kSize));
        // Centred by their real bounds before they are scaled. The ink gets the scaled size too,
        // so that it keeps its proportion to the letters.
        canvas.write(scaled(scale, at(-bounds.center(), letters)), ink, kSize * scale);
    };
}
