/*
 * Draws the controls, level marks and lights of the interface from shapes. Small functions such as
 * button(), tray() and light() return drawing functions with their settings inside, and the two
 * lists join these to names and sizes. addInterface sends the first list to one sheet and the
 * second picture by picture. The net of light on the water is the one shape computed point by
 * point here, as a distance that the glow turns into brightness.
 */
#include "sample/art/Art.h"

#include <algorithm>
#include <cmath>

namespace {

using palette::kLight;
using palette::kShade;

auto button(const Shape& shape, const Tone& tone) {
    // The settings are copied into the function, since the lists keep it after this call has
    // ended.
    return [=](Canvas& canvas) {
        canvas.thing(shape, tone, 7);
        canvas.gloss(shape, 0.7f);
    };
}

// A deep tray that things lie in.
auto tray(const Shape& shape, const Color4F& color) {
    return [=](Canvas& canvas) {
        // Three layers from the outside in: a soft shadow a little lower, a pale shape, and the
        // tray itself, smaller by 2.5. What is left of the pale shape forms the rim.
        canvas.glow(at({0, -2}, shape), faded(kShade, 0.3f), 5);
        canvas.fill(shape, {faded(kLight, 0.55f), faded(palette::kPlum.light, 0.55f)});
        canvas.fill(grown(-2.5f, shape), {mix(color, kShade, 0.35f), color});
    };
}

// What is written on buttons.
void sign(Canvas& canvas, const Shape& shape, const Color4F& color = kLight) {
    // The shadow lies 1.5 lower and goes first, so that a pale sign stands out from a pale button.
    canvas.glow(at({0, -1.5f}, shape), faded(kShade, 0.4f), 2);
    canvas.fill(shape, color);
}

Shape note() {
    return joined({at({-7, -8}, turned(-20, ellipse(10, 8))), at({7, -6}, turned(-20, ellipse(10, 8))),
                   line({-3.5f, -7}, {-3.5f, 8}, 1.5f), line({10.5f, -5}, {10.5f, 10}, 1.5f),
                   line({-3.5f, 8}, {10.5f, 10}, 2.4f)});
}

Shape speaker() {
    // Each wave is a ring cut by a box that begins right of the ring's middle, at 4 here and at 7
    // for the outer one, so just an arc on the right is left.
    const Shape right = overlap(at({3, 0}, ring(2.6f, circle(6))), at({14, 0}, box(20, 12)));
    const Shape farRight = overlap(at({3, 0}, ring(2.6f, circle(11))), at({17, 0}, box(20, 17)));
    return joined({at({-9, 0}, box(8, 8, 2)), at({-5.5f, 0}, turned(-90, polygon(3, 10, 2))), right, farRight});
}

// Both strokes start at {-7, 0}, which makes the tip point left.
Shape arrow() { return joined({line({-7, 0}, {4, 9}, 2.6f), line({-7, 0}, {4, -9}, 2.6f)}); }

// A round button; switched off it is grey and struck through.
auto roundButton(const Shape& shape, bool on) {
    return [=](Canvas& canvas) {
        button(circle(23), on ? palette::kPurple : palette::kGrey)(canvas);
        sign(canvas, shape, on ? kLight : faded(kLight, 0.75f));
        // The stroke comes last, to cross the sign and not vanish under it.
        if (!on) sign(canvas, line({-11, 11}, {11, -11}, 1.8f));
    };
}

auto light(const Shape& shape, float reach) {
    return [=](Canvas& canvas) { canvas.glow(shape, kLight, reach); };
}

// The bright net that the sun draws on the ground of a pond. It goes on at the opposite edge.
Shape sunOnWater(float side) {
    // A shape here is a function from a point to a distance. The side must be that of the picture,
    // or the net won't join up at the edges.
    return [side](const Vec2& point) {
        constexpr Vec2 kMeshes[] = {{0.1f, 0.15f},  {0.42f, 0.05f}, {0.75f, 0.2f},  {0.25f, 0.42f},
                                    {0.58f, 0.38f}, {0.92f, 0.5f},  {0.08f, 0.72f}, {0.4f, 0.74f},
                                    {0.7f, 0.68f},  {0.22f, 0.93f}, {0.88f, 0.86f}};
        // A whole side is more than any distance found below, which is at most about 0.71 of it,
        // so the first meshes always replace both values.
        float nearest = side;
        float next = side;
        for (const Vec2& mesh : kMeshes) {
            const Vec2 way = point / side - mesh;
            // std::remainder brings each way into -0.5 to 0.5 and so picks the nearest copy of the
            // mesh across the edges. With a side of 96, a point at 0.98 and a mesh at 0.08 are 0.9
            // apart, which becomes -0.1: a distance of 9.6 and not 86.4.
            const float distance = side * Vec2(std::remainder(way.x, 1.0f), std::remainder(way.y, 1.0f)).length();
            // The second nearest has to be set first, as it needs the old nearest. With 10 and 20
            // so far, a distance of 5 gives 5 and 10, and a distance of 15 gives 10 and 15.
            next = std::min(next, std::max(nearest, distance));
            nearest = std::min(nearest, distance);
        }
        // Zero where two meshes are equally near, which is the line between them, and growing
        // towards their middles. It can't be negative, because next is never less than nearest.
        return (next - nearest) / 2;
    };
}

// Pictures that take each other's place have the same size, such as Music and MusicOff or the
// three level marks, so a swap moves nothing.
const std::vector<Drawing> kInterface = {
    {"Interface/Tray.png", {64, 64}, tray(box(56, 56, 22), faded(palette::kPlum.deep, 0.82f))},
    {"Interface/Cell1.png", {64, 64}, [](Canvas& canvas) { canvas.fill(box(62, 62, 12), faded(kLight, 0.10f)); }},
    {"Interface/Cell2.png", {64, 64}, [](Canvas& canvas) { canvas.fill(box(62, 62, 12), faded(kLight, 0.17f)); }},
    {"Interface/Frame.png",
     {72, 72},
     [](Canvas& canvas) {
         canvas.glow(ring(1, box(62, 62, 14)), faded(palette::kGold.base, 0.8f), 4);
         canvas.fill(ring(3, box(62, 62, 14)), {kLight, palette::kGold.light});
     }},
    {"Interface/Button.png", {72, 64}, button(box(64, 54, 22), palette::kGreen)},
    {"Interface/Music.png", {54, 54}, roundButton(note(), true)},
    {"Interface/MusicOff.png", {54, 54}, roundButton(note(), false)},
    {"Interface/Sound.png", {54, 54}, roundButton(speaker(), true)},
    {"Interface/SoundOff.png", {54, 54}, roundButton(speaker(), false)},
    {"Interface/Back.png", {54, 54}, roundButton(arrow(), true)},
    {"Interface/Bar.png", {40, 28}, tray(box(34, 22, 11), faded(palette::kPlum.deep, 0.9f))},
    {"Interface/BarFill.png",
     {30, 16},
     [](Canvas& canvas) {
         // The box fills the picture to its edges, with no margin, and a radius of half the height
         // makes both ends round.
         const Shape shape = box(30, 16, 8);
         canvas.fill(shape, {palette::kGold.light, palette::kOrange.base});
         canvas.fill(at({0, 3}, box(20, 4, 2)), faded(kLight, 0.6f));
     }},
    {"Interface/Dial.png", {76, 76}, tray(circle(34), faded(palette::kPlum.deep, 0.9f))},
    {"Interface/DialFill.png",
     {76, 76},
     [](Canvas& canvas) {
         // The ring shares the size and the middle of the dial's picture, so it fits when laid
         // straight over it.
         canvas.fill(ring(7, circle(27)), {palette::kGold.light, palette::kOrange.base});
     }},
    {"Interface/Star.png", {44, 44}, button(at({0, -1}, star(5, 20, 0.3f, 3)), palette::kGold)},
    {"Interface/LevelDone.png", {64, 64}, button(circle(26), palette::kGold)},
    {"Interface/LevelNow.png", {64, 64}, button(circle(28), palette::kPink)},
    {"Interface/LevelLater.png", {64, 64}, button(circle(24), palette::kPlum)},
};

// Each in a file of its own, since particles, ribbons and masks take whole pictures.
const std::vector<Drawing> kLights = {
    {"Lights/Spark.png",
     {32, 32},
     [](Canvas& canvas) {
         // A wide, faint glow goes under the sharp star, which would otherwise end abruptly.
         canvas.glow(circle(1), faded(kLight, 0.5f), 14);
         canvas.fill(star(4, 15, 0.72f, 0.5f), kLight);
     }},
    {"Lights/Firefly.png", {24, 24}, light(circle(1.5f), 10)},
    {"Lights/Petal.png",
     {20, 20},
     [](Canvas& canvas) {
         canvas.fill(turned(35, drop(6, 18, 1.5f)), {palette::kPink.light, palette::kPink.base});
     }},
    {"Lights/Ribbon.png", {16, 64}, light(drop(3, 54, 0.2f), 5)},
    {"Lights/Sweep.png", {48, 96}, light(turned(18, box(6, 130)), 14)},
    {"Lights/Ring.png", {96, 96}, light(ring(3, circle(40)), 4)},
    {"Shader/WaveLight.png", {96, 96}, [](Canvas& canvas) { canvas.glow(sunOnWater(96), faded(kLight, 0.55f), 6); }},
};

}

void addInterface(const Package& package) {
    package.addSheet("Interface/Interface.pvr.ccz", kInterface);
    for (const Drawing& light : kLights) package.addPicture(light);
}
