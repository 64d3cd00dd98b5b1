/*
 * Draws people and animals from the back to the front, so each step hides the loose ends of the
 * one before. A person is built in units of the face, with the face's middle at zero and heights
 * counting upwards. Portrait and figure share the hair, neck and face and differ in what they put
 * between the hair and the neck; both then scale the result into an icon. The mood picks eyes,
 * brows, mouth and gesture. Paired features are given once, for the right side, and mirrored.
 */
#include "sample/families/People.h"

#include "sample/families/Things.h"

namespace {

constexpr Color4F kLash = rgb(0x43202e);
constexpr Color4F kLips = rgb(0xa82c48);
constexpr Tone kIris{rgb(0x7fe0a8), rgb(0x2a9a72), rgb(0x124a48)};

// Outwards is -1 for the left eye and 1 for the right, and mirrors the lashes and lids. The gaze
// and the glints are not mirrored: both eyes look the same way and catch the light from the same
// side. An x of 8 from the middles at -11.5 and 11.5 gives -19.5 and 19.5.
void drawEye(Canvas& canvas, const Vec2& middle, float outwards, bool isClosed, const Vec2& gaze) {
    const auto near = [&](float x, float y) { return middle + Vec2(x * outwards, y); };
    if (isClosed) return canvas.fill(curve(near(-5, -1), near(0, 6), near(5.5f, -1), 1.2f), kLash);
    const Shape white = ellipse(middle, 11.5f, 13);
    canvas.fill(white, kLight);
    // Cut to the white, since the gaze could push the iris over its edge.
    canvas.fill(ellipse(near(-0.5f, -0.3f) + gaze, 9, 11.5f) & white, {kIris.deep, kIris.light});
    canvas.fill(ellipse(near(-0.5f, 0) + gaze, 5, 6.6f), kLash);
    canvas.fill(circle(middle + gaze + Vec2(-2, 2.6f), 1.8f) + circle(middle + gaze + Vec2(1.8f, -2.6f), 0.9f), kLight);
    canvas.fill(curve(near(-5.6f, 2), near(0, 10.5f), near(6.2f, 2.5f), 0.7f, 1.4f) +
                    line(near(6, 3), near(8, 4.6f), 1, 0.4f),
                kLash);
}

void drawMouth(Canvas& canvas, Mood mood) {
    if (mood == Mood::Sad) return canvas.fill(curve({-4, -19}, {0, -15}, {4, -19}, 0.9f), kLips);
    if (mood == Mood::Thinking) return canvas.fill(curve({-2, -18}, {2, -18.5f}, {5, -16.5f}, 0.9f), kLips);
    if (mood == Mood::Surprised) return canvas.fill(ellipse({0, -18}, 6, 7.5f), kLips);
    // Moods without a mouth of their own above end in this smile, the lower half of an ellipse.
    // Laughing only makes it deeper, down to -23 instead of -20.5.
    const Shape mouth = ellipse({0, -14.5f}, 13, mood == Mood::Laughing ? 17 : 12) & below(-14.8f);
    canvas.fill(grown(0.4f, mouth), kLips);
    canvas.fill(mouth & circle({0, mood == Mood::Laughing ? -24.0f : -23.0f}, 4.6f), kPink.base);
    // Teeth fill the strip above -16.7. The tongue's top is at -18.4, or -19.4 when laughing, so
    // the two never touch.
    canvas.fill(grown(-0.3f, mouth) & above(-16.7f), kLight);
}

Shape hairBehind(Hair hair) {
    const Shape cap = ellipse({0, 7}, 63, 60);
    switch (hair) {
    case Hair::Long:
        return blob({{0, 37},
                     {26, 29},
                     {35, 2},
                     {35, -18},
                     {40, -36},
                     {26, -45},
                     {0, -36},
                     {-26, -45},
                     {-40, -36},
                     {-35, -18},
                     {-35, 2},
                     {-26, 29}});
    case Hair::Bun:
        // Centred on the top of the cap, at 7 + 30, so half of the bun shows above it.
        return cap + circle({0, 37}, 12);
    case Hair::Pigtails:
        return cap + pair(ellipse({35, -12}, 19, 36, -14));
    case Hair::Curls:
        return at({0, 6}, circle(30) + (around(11, circle({0, 28}, 10.5f)) & above(-40)));
    case Hair::Short:
        break;
    }
    // Short hair is the plain cap, and so is a value that the switch does not name.
    return cap;
}

Shape fringe(Hair hair) {
    if (hair == Hair::Curls) return at({0, -4}, pair(circle({7, 28}, 9) + circle({20, 22}, 8.5f)));
    const bool isShort = hair == Hair::Short;
    // The inner points of short hair lie 3 or 4 higher, which bares more of the forehead. The left
    // and right locks overlap at the parting, between 7 and 9.
    const Shape left =
        blob({{9, 30}, {3, isShort ? 20.0f : 17.0f}, {-13, isShort ? 14.0f : 10.0f}, {-28, 0}, {-28, 18}, {-12, 33}});
    return left + blob({{7, 30}, {13, 16}, {28, 1}, {29, 17}, {19, 30}});
}

// Around the middle of the face, which is 54 wide.
void drawFace(Canvas& canvas, const Person& person, Mood mood) {
    const Shape face = blob({{0, 26}, {22, 18}, {26.5f, -4}, {19, -21}, {0, -28}, {-19, -21}, {-26.5f, -4}, {-22, 18}});
    const Tone& skin = person.skin;
    // Face and ears are joined before they grow, so the dark outline goes around both and leaves
    // no line between them.
    canvas.fill(grown(0.9f, face + pair(circle({26, -6}, 4.5f))), mix(skin.deep, kLash, 0.25f));
    canvas.fill(face + pair(circle({26, -6}, 4.5f)), skin);
    canvas.shade(face, faded(skin.deep, 0.35f), 6);
    canvas.glow(pair(ellipse({17, -13}, 4, 1.5f)), faded(kRed.light, 0.7f), 7);
    const Vec2 gaze = mood == Mood::Thinking ? Vec2(1.2f, 1.2f) : Vec2();
    drawEye(canvas, {-11.5f, -4}, -1, mood == Mood::Laughing, gaze);
    // Only this eye closes for a wink; laughing closes both.
    drawEye(canvas, {11.5f, -4}, 1, mood == Mood::Laughing || mood == Mood::Winking, gaze);
    const float lift = mood == Mood::Sad ? 3 : mood == Mood::Surprised ? 1.5f : 0;
    // The points run from the nose outwards. Usually they are at heights 7, 9.5 and 6.5; surprise
    // makes them 8.5, 11 and 6.5, a higher arch, and sadness 10, 8 and 6.5, a slope that falls
    // outwards.
    canvas.fill(pair(curve({6.5f, 7 + lift}, {12, mood == Mood::Sad ? 8 : 9.5f + lift}, {17, 6.5f}, 0.9f, 0.5f)),
                person.hairTone.deep);
    canvas.fill(curve({-1.4f, -10.5f}, {0, -11.8f}, {1.4f, -10.5f}, 0.6f), skin.deep);
    drawMouth(canvas, mood);

    const Shape hair = fringe(person.hair);
    // The fringe's shadow, 1.5 lower than the fringe. It is cut to the face, as is the dark rim
    // after it, or both would show on the hair behind and beside the head.
    canvas.glow(at({0, -1.5f}, hair) & face, faded(skin.deep, 0.5f), 2);
    canvas.fill(grown(0.9f, hair) & face, person.hairTone.deep);
    canvas.fill(hair, {mix(person.hairTone.light, person.hairTone.base, 0.35f), person.hairTone.base});
    canvas.fill(curve({-22, 17}, {-15, 27}, {-2, 28}, 0.4f, 1.5f), faded(kLight, 0.4f));
    if (person.hair == Hair::Long) canvas.draw(thing::flower(kWhite), {23, 24}, 21, 20);
}

void drawHairBehind(Canvas& canvas, const Person& person) { canvas.thing(hairBehind(person.hair), person.hairTone, 8); }

// Comes after the clothes, to lay the collar on them, and before the face, whose chin at -28
// covers the neck's upper end at -22.
void drawNeck(Canvas& canvas, const Person& person) {
    canvas.fill(box({0, -31}, 13, 18, 6), {person.skin.deep, person.skin.base});
    canvas.piece(pair(ellipse({8, -39}, 17, 9, -28)), kWhite, 2);
    canvas.piece(circle({0, -42}, 2.8f), kRed);
}

// In the measures of the face.
void drawBody(Canvas& canvas, const Person& person, Mood mood) {
    const bool waves = mood != Mood::Sad && mood != Mood::Thinking;
    canvas.thing(pair(line({9, -90}, {9, -120}, 5.5f, 4.5f)), person.skin, 3);
    canvas.thing(pair(ellipse({11, -124}, 18, 11, 10)), kRed, 3);
    // Both arms come before the dress, whose sleeves around (18, -43) and its mirror image hide
    // where they start.
    canvas.thing(curve({-17, -44}, {-36, -58}, {-21, -70}, 4.8f, 4.2f), person.skin, 3);
    const Vec2 hand = waves ? Vec2(43, -26) : Vec2(27, -76);
    // Arm and hand are one shape, so no edge is drawn across the wrist. When waving, the hand is
    // up beside the chin, at -26; otherwise it hangs at -76.
    canvas.thing(curve({17, -44}, waves ? Vec2(40, -52) : Vec2(27, -56), hand, 4.8f, 4) + circle(hand, 6.2f),
                 person.skin, 3);
    const Shape skirt =
        blob({{0, -58}, {15, -63}, {27, -82}, {33, -99}, {0, -104}, {-33, -99}, {-27, -82}, {-15, -63}});
    canvas.thing(skirt, person.clothes, 7);
    canvas.thing(box({0, -51}, 33, 32, 10) + pair(circle({18, -43}, 8)), person.clothes, 5);
    canvas.piece(blob({{0, -66}, {12, -68}, {18, -88}, {0, -95}, {-18, -88}, {-12, -68}}), kWhite, 3);
    canvas.piece(box({0, -65}, 34, 6, 3), kRed, 2);
}

void drawAnimalFace(Canvas& canvas, const Tone& fur, const Color4F& nose) {
    canvas.thing(ellipse({0, -10}, 78, 66), fur, 14);
    canvas.fill(ellipse({0, -23}, 34, 25), kCream);
    canvas.glow(pair(ellipse({26, -19}, 4, 2)), faded(kPink.base, 0.7f), 9);
    canvas.fill(pair(ellipse({16, -5}, 10, 12.5f)), kShade);
    // Repeated, not mirrored, so both glints sit left of their pupil's middle, at -17.6 and 14.4.
    // The step of 32 is twice the eyes' distance of 16 from the middle and has to change with it.
    canvas.fill(repeated(2, {32, 0}, circle({-1.6f, -2.4f}, 2.2f)), kLight);
    canvas.fill(pair(curve({0, -23}, {3, -30}, {8, -25}, 1)) + line({0, -19}, {0, -23}, 1), kLash);
    canvas.fill(outline({{-3, -16}, {3, -16}, {0, -19}}, 2.2f), nose);
}

Drawing animal(const Tone& fur, const Shape& ear, const Color4F& nose) {
    return icon([=](Canvas& canvas) {
        canvas.thing(pair(ear), fur, 5);
        canvas.fill(pair(grown(-5.5f, ear)), kPink);
        drawAnimalFace(canvas, fur, nose);
    });
}

}

Drawing portrait(const Person& person, Mood mood) {
    const Drawing bust = [=](Canvas& canvas) {
        drawHairBehind(canvas, person);
        canvas.thing(ellipse({0, -62}, 70, 58), person.clothes, 8);
        drawNeck(canvas, person);
        drawFace(canvas, person, mood);
    };
    return icon([=](Canvas& canvas) {
        // The shoulders run on below the box, to about -83 once scaled, and are cut off straight
        // at its edge.
        canvas.clip(box(100, 100), [&](Canvas& inner) {
            inner.draw(bust, Placement::of({0, 3}, 0.95f), {100, 100}, 1.1f);
        });
    });
}

Drawing figure(const Person& person, Mood mood) {
    const Drawing whole = [=](Canvas& canvas) {
        drawHairBehind(canvas, person);
        drawBody(canvas, person, mood);
        drawNeck(canvas, person);
        drawFace(canvas, person, mood);
    };
    return icon({61, 100}, [=](Canvas& canvas) {
        // Brings the whole height into the icon: the soles near -130 land at about -47, the top of
        // a plain cap at 37 at about 44.
        canvas.draw(whole, Placement::of({-1, 24}, 0.55f), {100, 100}, 1.1f);
    });
}

Drawing cat(const Tone& fur) {
    return animal(fur, outline({{12, 16}, {32, 36}, {33, 4}}, 5), kPink.deep) + icon([=](Canvas& canvas) {
               canvas.fill(repeated(3, {8, 0}, line({0, 19}, {0, 9}, 2.2f, 1)), faded(fur.deep, 0.6f));
               canvas.fill(pair(line({22, -22}, {44, -19}, 0.6f) + line({22, -26}, {42, -30}, 0.6f)), kLash);
           });
}

Drawing dog(const Tone& fur) {
    return icon([=](Canvas& canvas) {
        drawAnimalFace(canvas, fur, kShade);
        canvas.fill(ellipse({0, -28}, 9, 17) & below(-28), kPink.base);
        // Last, because these ears hang over the head; animal would put them behind it.
        canvas.thing(pair(ellipse({35, 1}, 21, 46, -16)), kBrown, 6);
    });
}

Drawing bear(const Tone& fur) { return animal(fur, circle({27, 20}, 14), kShade); }

Drawing rabbit(const Tone& fur) { return animal(fur, ellipse({16, 24}, 21, 46, 10), kPink.deep); }

Drawing bird(const Tone& feathers) {
    return icon([=](Canvas& canvas) {
        const Shape body = ellipse({0, -6}, 72, 70);
        const Shape feather = at({0, 9}, drop(4, 18, 1.6f));
        // Each feather has its foot at zero and is turned there before it moves up, so the three
        // fan out from one point. The body hides that point later.
        canvas.thing(at({0, 27}, turned(-32, feather) + turned(32, feather) + at({0, 2}, feather)), feathers, 3);
        canvas.thing(pair(box({14, -42}, 15, 8, 4)), kOrange, 3);
        canvas.thing(pair(ellipse({37, -11}, 17, 34, -22)), darker(feathers), 5);
        canvas.thing(body, feathers, 15);
        // Cut to a slightly smaller body, which keeps a rim of feathers around the belly.
        canvas.fill(grown(-2.5f, body) & ellipse({0, -27}, 52, 46), kCream);
        canvas.glow(pair(ellipse({23, -5}, 4, 2)), faded(kPink.base, 0.8f), 7);
        canvas.fill(pair(ellipse({13, 7}, 15, 18)), kLight);
        canvas.fill(pair(ellipse({12, 6.5f}, 10, 13)), kShade);
        canvas.fill(repeated(2, {24, 0}, circle({-1.5f, 10}, 2.2f)), kLight);
        canvas.thing(at({0, -3}, turned(180, polygon(3, 9, 3.2f))), kOrange, 4);
    });
}
