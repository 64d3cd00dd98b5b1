/*
 * Paints the backdrop of a garden in code: a strip of sky, a moon, a cloud and three rows of
 * hills. Each entry of kGarden joins a picture's name and size to a function that draws on a
 * Canvas, and addGarden hands the entries to the package one by one. Sky, moon and cloud are plain
 * functions, while hills() returns a function that carries its own settings. What is filled later
 * covers what was filled before, so the order of calls decides what stands in front.
 */
#include "sample/art/Art.h"

namespace {

using palette::kLight;

struct Tree {
    float x;
    float foot;
    float size;
};

void drawSky(Canvas& canvas) {
    const float height = canvas.getSize().height;
    // One band fewer than there are colours, because a band runs from one colour to the next and
    // its neighbour starts where it ended.
    const int bands = std::size(palette::kSky) - 1;
    for (int band = 0; band < bands; ++band) {
        // With four colours and a height of 480, three bands of 160 have their middles at 160, 0
        // and -160, from the top down. The extra 0.1 makes neighbours overlap, so no seam shows
        // between them.
        const Shape part = at({0, height / 2 - height * (band + 0.5f) / bands}, box(40, height / bands + 0.1f));
        canvas.fill(part, {palette::kSky[band], palette::kSky[band + 1]});
    }
}

// A round crown with a lighter top, on a short trunk.
void drawTree(Canvas& canvas, const Tree& tree, const Tone& tone) {
    // A tree of size 12 with its foot at 4 has its crown's middle at 22. The main circle then ends
    // at 10, which leaves some trunk in sight.
    const Vec2 crown(tree.x, tree.foot + tree.size * 1.5f);
    const Shape leaves = joined({at(crown, circle(tree.size)),
                                 at(crown + Vec2(-tree.size * 0.7f, -tree.size * 0.45f), circle(tree.size * 0.7f)),
                                 at(crown + Vec2(tree.size * 0.7f, -tree.size * 0.4f), circle(tree.size * 0.66f))});
    // The trunk starts 6 below the foot, so that it still reaches into the ground where the hill's
    // edge dips.
    canvas.fill(line({tree.x, tree.foot - 6}, crown, tree.size * 0.14f), tone.deep);
    canvas.fill(leaves, {tone.light, tone.base});
    canvas.bevel(leaves, tree.size * 0.8f, 0.5f);
}

auto hills(float height, float length, float phase, const Tone& tone, const std::vector<Tree>& trees) {
    // Everything is captured by value, since the function is kept in kGarden long after the
    // arguments of hills() are gone.
    return [=](Canvas& canvas) {
        // The trees come before the ground, which then hides the lower ends of their trunks.
        for (const Tree& tree : trees) drawTree(canvas, tree, tone);
        const Shape ground = waves(height, length, phase);
        canvas.fill(ground, {tone.light, tone.deep});
        canvas.bevel(ground, 10, 0.4f);
    };
}

void drawCloud(Canvas& canvas) {
    const Shape cloud = joined({at({-34, -8}, circle(16)), at({-10, 2}, circle(24)), at({20, -3}, circle(19)),
                                at({42, -12}, circle(12)), at({2, -14}, box(90, 20, 10))});
    canvas.glow(cloud, faded(kLight, 0.25f), 7);
    canvas.fill(cloud, {faded(kLight, 0.85f), faded(palette::kPink.light, 0.35f)});
}

void drawMoon(Canvas& canvas) {
    canvas.glow(circle(26), faded(palette::kGold.light, 0.55f), 60);
    canvas.fill(circle(30), {kLight, palette::kGold.light});
    for (const Vec2& crater : {Vec2(-10, 8), Vec2(9, -6), Vec2(-4, -14)})
        canvas.fill(at(crater, circle(4.5f)), faded(palette::kGold.base, 0.18f));
}

// The hills are as wide as the longest screen.
const std::vector<Drawing> kGarden = {
    {"Garden/Sky.png", {8, 480}, drawSky},
    {"Garden/Moon.png", {190, 190}, drawMoon},
    {"Garden/Cloud.png", {124, 68}, drawCloud},
    {"Garden/Hills1.webp",
     {1160, 220},
     hills(26, 420, 0.6f, palette::kHills[0],
           {{-420, 8, 13}, {-392, 12, 9}, {90, 4, 12}, {380, 10, 10}, {402, 4, 14}})},
    {"Garden/Hills2.webp",
     {1160, 190},
     hills(18, 560, 2.4f, palette::kHills[1],
           {{-510, 2, 18}, {-250, 8, 15}, {-222, 4, 21}, {260, 4, 17}, {520, 6, 20}})},
    {"Garden/Hills3.webp",
     {1160, 150},
     hills(10, 700, 4.4f, palette::kHills[2], {{-470, 2, 27}, {-90, 4, 16}, {470, 0, 30}})},
};

}

void addGarden(const Package& package) {
    for (const Drawing& drawing : kGarden) package.addPicture(drawing);
}
