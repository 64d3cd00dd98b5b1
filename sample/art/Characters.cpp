/*
 * Draws the parts of a bird and of a chest and hands them to the package, the bird as a skeleton
 * and the chest as an armature. Each table row gives a part's name, its size and the function that
 * paints it. The skeleton sources refer to parts by these names, so one renamed only here makes
 * SkeletonSource throw.
 */
#include "sample/art/Art.h"

namespace {

using palette::kLight;
using palette::kShade;

// Captures by copy, because the tables keep the function long after the arguments are gone.
auto part(const Shape& shape, const Tone& tone, float depth) {
    return [=](Canvas& canvas) { canvas.thing(shape, tone, depth); };
}

void drawBody(Canvas& canvas) {
    const Shape body = ellipse(88, 84);
    canvas.thing(body, palette::kBlue, 18);
    // Overlapping with the body shrunk by 3 keeps the belly off the edge, so a blue rim stays
    // visible all round.
    const Shape belly = overlap(grown(-3, body), at({0, -24}, ellipse(64, 56)));
    canvas.fill(belly, {palette::kCream.light, palette::kCream.base});
    canvas.bevel(belly, 10, 0.5f);
    for (float x : {-28.0f, 28.0f}) canvas.glow(line({x - 2, 1}, {x + 2, 1}, 1), faded(palette::kPink.base, 0.8f), 8);
}

void drawEye(Canvas& canvas) {
    // Painted from back to front: the white, the pupil, then two highlights that must come last to
    // lie on it.
    canvas.fill(ellipse(19, 22), {kLight, palette::kGrey.light});
    canvas.fill(at({1, -0.5f}, ellipse(13, 16)), kShade);
    canvas.fill(at({-1.5f, 4}, circle(2.8f)), kLight);
    canvas.fill(at({3.5f, -4}, circle(1.4f)), faded(kLight, 0.8f));
}

void drawClosedEye(Canvas& canvas) {
    // The box reaches up only to y = 0, so of the ring around (0, 5) just the lower arc remains.
    // The drawing has the open eye's size, which lets one replace the other in place.
    const Shape lid = overlap(ring(2.6f, at({0, 5}, circle(9))), at({0, -8}, box(17, 16)));
    canvas.fill(lid, kShade);
}

void drawTuft(Canvas& canvas) {
    // Side feathers are lifted by 6 before they are turned, so they fan out from a common root;
    // the middle one stands 2 higher.
    const Shape feather = at({0, 5}, drop(5, 22, 2));
    canvas.thing(
        at({0, -10}, joined({turned(-32, at({0, 6}, feather)), turned(32, at({0, 6}, feather)), at({0, 8}, feather)})),
        palette::kBlue, 4);
}

// A size has to leave room around the shape, as the canvas ends there: the body, 88 by 84 in 96 by
// 92, has 4 to spare on each side.
const std::vector<Drawing> kBird = {
    {"shadow", {100, 24}, [](Canvas& canvas) { canvas.glow(box(70, 4, 2), faded(kShade, 0.5f), 9); }},
    {"body", {96, 92}, drawBody},
    {"wing",
     {32, 48},
     part(turned(180, drop(12, 42, 5)), {palette::kBlue.base, palette::kBlue.base, palette::kBlue.deep}, 7)},
    {"eye", {22, 26}, drawEye},
    {"closed", {22, 26}, drawClosedEye},
    {"beak", {26, 20}, part(at({0, 2}, turned(180, polygon(3, 10.5f, 4))), palette::kOrange, 5)},
    {"foot", {24, 16}, part(box(18, 9, 4.5f), palette::kOrange, 4)},
    {"tuft", {44, 44}, drawTuft},
};

void drawChest(Canvas& canvas) {
    const Shape body = box(100, 52, 9);
    canvas.thing(body, palette::kWood, 8);
    // Plank lines are cut to the body shrunk by 2, so they stop short of its edge.
    for (float y : {-8.0f, 8.0f})
        canvas.fill(overlap(grown(-2, body), at({0, y}, box(100, 1.6f))), faded(kShade, 0.25f));
    for (float x : {-36.0f, 36.0f}) canvas.thing(at({x, 0}, box(12, 51, 3)), palette::kGold, 4);
}

void drawLid(Canvas& canvas) {
    // The ellipse spans y from -58 to 18 and the box from -16 to 24. What they share is an arch 34
    // high with a flat bottom.
    const Shape lid = overlap(at({0, -20}, ellipse(104, 76)), at({0, 4}, box(104, 40, 6)));
    canvas.thing(lid, palette::kWood, 8);
    // Cut to the lid grown by 1, so the bands follow its curve and stand out a little.
    for (float x : {-36.0f, 36.0f}) canvas.thing(overlap(grown(1, lid), at({x, 0}, box(12, 60, 3))), palette::kGold, 4);
    canvas.thing(at({0, -13}, box(105, 8, 3)), palette::kGold, 3);
}

void drawLock(Canvas& canvas) {
    canvas.thing(box(18, 20, 6), palette::kGold, 4);
    canvas.fill(joined({at({0, 2}, circle(3)), line({0, 1}, {0, -5}, 1.4f)}), kShade);
}

void drawCoins(Canvas& canvas) {
    // The order is the painting order: the middle coin comes last and lies over its neighbours.
    for (const Vec2& place : {Vec2(-30, -4), Vec2(30, -5), Vec2(-11, 2), Vec2(13, 1), Vec2(0, -6)}) {
        const Shape coin = at(place, ellipse(28, 24));
        canvas.thing(coin, palette::kGold, 4);
        canvas.fill(ring(1.6f, grown(-5, coin)), faded(palette::kGold.deep, 0.6f));
    }
}

const std::vector<Drawing> kChest = {
    {"shadow", {130, 28}, [](Canvas& canvas) { canvas.glow(box(98, 4, 2), faded(kShade, 0.5f), 11); }},
    {"inside",
     {96, 40},
     [](Canvas& canvas) {
         canvas.fill(box(92, 36, 8), {kShade, palette::kWood.deep});
     }},
    {"coins", {96, 44}, drawCoins},
    {"chest", {110, 62}, drawChest},
    {"lid", {112, 54}, drawLid},
    {"lock", {26, 28}, drawLock},
    {"glow", {180, 180}, [](Canvas& canvas) { canvas.glow(circle(4), faded(palette::kGold.light, 0.9f), 84); }},
    {"rays",
     {180, 180},
     [](Canvas& canvas) { canvas.glow(star(10, 84, 0.8f), faded(palette::kGold.light, 0.45f), 6); }},
};

}

// The sources are read from Bird.json and Chest.json under the same paths in the source folder.
void addCharacters(const Package& package) {
    package.addSkeleton("Animations/Bird/Bird", kBird);
    package.addArmature("Animations/Chest/Chest", kChest);
}
