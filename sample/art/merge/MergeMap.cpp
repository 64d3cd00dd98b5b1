/*
 * Pictures are painted by code and registered under the asset names of a merge map. Functions here
 * either paint on a Canvas or return a Drawing that does so later; addGround and addScenery then
 * pair each one with a sheet or file name and a size. Tiles, selection frames and the isle are all
 * measured from kRight and kLeft, so changing those steps also means changing the fixed 234 by 138
 * tile size. kFeature hands addMergeMap to the Feature constructor, which is how control gets in.
 */
#include "merge/view/MergeSkeletons.h"
#include "sample/art/Art.h"
#include "sample/families/Garden.h"

// The ground of the merge map, its clouds and scenery, and the garden's building.
namespace {

// From the middle of a tile to the next one's, to the right and to the left.
constexpr Vec2 kRight{114, 66}, kLeft{-114, 66};
constexpr Color4F kMeadow = rgb(0x6fbf5a);
constexpr Tone kLawn[] = {toneOf(0xa9e36b), toneOf(0x95d85e)};
constexpr Tone kOldLawn[] = {toneOf(0xc9ea7c), toneOf(0xb4de68)};

// So many tiles around the origin.
Shape patch(float right, float left, float corner = 0) {
    // Half steps put the middle of the patch at the origin. For one tile, a is (57, 33) and b is
    // (-57, 33), so the corners are (0, -66), (114, 0), (0, 66) and (-114, 0), a diamond of 228 by
    // 132.
    const Vec2 a = kRight * right / 2, b = kLeft * left / 2;
    return grown(corner, grown(-corner, outline({-a - b, a - b, a + b, b - a})));
}

Shape tuft(const Vec2& place) { return at(place, line({}, {0, 13}, 2.2f, 1) + pair(line({3, 0}, {10, 9}, 2.2f, 1))); }

Drawing tile(const Tone& tone, float tuftX) {
    // Captured by copy, since the returned drawing outlives the arguments and a reference to them
    // would dangle.
    return [=](Canvas& canvas) {
        // The dark layer spills 1.5 over the true edge, so neighbouring tiles overlap and leave no
        // gap at the seam. The lighter layer stays 2 inside it, which leaves a dark rim.
        canvas.fill(grown(1.5f, patch(1, 1)), mix(tone.base, tone.deep, 0.22f));
        canvas.fill(grown(-2, patch(1, 1)), {mix(tone.base, tone.light, 0.3f), tone.base});
        canvas.fill(tuft({tuftX, -12}) + tuft({-tuftX / 3, 22}), faded(tone.deep, 0.22f));
    };
}

Drawing selection(float right, float left) {
    return [=](Canvas& canvas) {
        const Shape tiles = grown(-6, patch(right, left));
        canvas.fill(tiles, faded(kLight, 0.35f));
        canvas.glow(ring(8, tiles), faded(kYellow.light, 0.8f), 10);
        canvas.fill(ring(9, tiles), kLight);
    };
}

// Round below as well, since it is seen from above.
Drawing cloudBank(int kind) {
    return [=](Canvas& canvas) {
        const Tone tone =
            kind == 3 ? Tone{kLight, rgb(0xf3e8fb), rgb(0xa98ad8)} : Tone{kLight, rgb(0xe8f2ff), kIce.deep};
        // Kinds 1, 2 and 3 give -22, 0 and 22. That moves the top puff and the lower right one
        // sideways and sets the upper right one at height 58, 36 or 14, so the three outlines
        // differ.
        const float sway = 22.0f * (kind - 2);
        const auto billow = [&](const Shape& shape) {
            // The shadow goes down before the body, 8 lower. The rear mass is billowed first, so
            // the front one casts its shadow on it.
            canvas.glow(at({0, -8}, shape), faded(tone.deep, 0.36f), 18);
            canvas.fill(shape, {tone.light, mix(tone.base, tone.deep, 0.3f)});
            canvas.bevel(shape, 26, 0.22f);
        };
        billow(melted(circle({sway, 66}, 116), circle({-140, 30}, 96) + circle({146, 36 - sway}, 92), 14));
        billow(melted(pair(circle({212, -22}, 76)) + ellipse({0, -30}, 400, 190),
                      circle({-92, -72}, 100) + circle({84 + sway, -78}, 92), 14));
    };
}

void drawMeadow(Canvas& canvas) {
    canvas.fill(everywhere(), kMeadow);
    canvas.glow(ellipse({-70, 80}, 130, 40) + ellipse({110, -130}, 90, 30), faded(kLawn[1].base, 0.3f), 70);
    for (Vec2 place : {Vec2(-190, 170), Vec2(40, 200), Vec2(170, 60), Vec2(-60, -20), Vec2(-180, -150), Vec2(60, -210)})
        canvas.fill(tuft(place) + tuft(place + Vec2(26, -9)), faded(kGreen.deep, 0.3f));
    canvas.fill(circle({120, 150}, 5) + circle({-120, -70}, 5) + circle({200, -90}, 4), faded(kLight, 0.7f));
}

// A land that is sold has no pictures on its tiles, so its isle shows them.
void drawIsle(Canvas& canvas) {
    const Shape lake = melted(ellipse(1440, 800), ellipse({0, -30}, 1000, 930), 80);
    canvas.fill(grown(22, lake), kSand.base);
    canvas.fill(lake, {kBlue.light, kCyan.base});
    canvas.shade(lake, faded(kBlue.base, 0.5f), 40);
    canvas.fill(pair(line({470, -230}, {560, -230}, 5) + line({400, 260}, {470, 260}, 5)), faded(kLight, 0.7f));
    canvas.thing(at({0, -10}, grown(36, patch(5, 5))), kSand, 14);
    // Counting from -2 to 2 centres the 25 tiles on the origin. Sums can be negative, and & 1
    // still gives a valid index: -3 & 1 is 1, while -3 % 2 would be -1.
    for (int x = -2; x <= 2; ++x) {
        for (int y = -2; y <= 2; ++y)
            canvas.draw(tile(kLawn[(x + y) & 1], (x + y) & 1 ? 40 : -46), kRight * x + kLeft * y, {234, 138});
    }
}

void drawTerrace(Canvas& canvas) {
    const Shape paving = melted(ellipse({0, 230}, 860, 420), pair(ellipse({620, -220}, 700, 300, 12)), 260) +
                         ellipse({0, -40}, 1100, 380);
    canvas.fill(grown(12, paving), kSand.deep);
    canvas.fill(paving, {kSand.light, kSand.base});
    canvas.fill(grown(-10, paving) & (stripes(3, 76, 60) + stripes(3, 76, -60)), faded(kSand.deep, 0.35f));
}

// The foot is a point on the ground, but a drawing is placed by its middle, so it is raised by
// 0.43 of its size and overlaps the shadow a little. With size 420 and a foot at y -110, the
// middle lands at 70.6.
Drawing rooted(const Vec2& foot, float size, const Drawing& drawing) {
    return at(foot, {0.8f * size, 0.26f * size}, groundShadow(0.3f)) +
           at(foot + Vec2(0, 0.43f * size), {size, size}, drawing);
}

Drawing flowers() {
    Drawing bed = blank();
    const Tone tones[] = {kPink, kWhite, kYellow, kPurple};
    // Times 5 modulo 7 scatters the heights the same way in each run: the factors go -3, 2, 0, -2,
    // 3, 1, -1 and then start over. Heights stay within 66 of the middle, so flowers of 56 fit a
    // picture 200 high.
    for (int i = 0; i < 9; ++i)
        bed = bed + at({-180 + 45.0f * i, (i * 5 % 7 - 3) * 22.0f}, {56, 56}, thing::flower(tones[i % 4]));
    return bed;
}

Drawing gate(bool renewed) {
    return icon({100, 80}, [=](Canvas& canvas) {
        // The circle trims the bars to the same curve that the arc follows below, so centre and
        // radius must change in both places. The ruined gate keeps just the lower part of the
        // bars, tilted.
        const Shape bars = repeated(7, {8, 0}, line({0, -34}, {0, 30}, 1.2f)) & circle({0, -14}, 38);
        canvas.thing(renewed ? bars + at({0, -14}, arc(38, -48, 48, 1.8f)) + box({0, -22}, 56, 2.4f)
                             : turned(9, bars & below(0)),
                     renewed ? kGold : kNight, 1);
        canvas.thing(pair(box({35, -11}, 16, 52, 2)), kCream, 3);
        canvas.thing(pair(box({35, 16}, 21, 6, 2)) + circle({-35, 25}, 6), kCream, 2);
        // The ruin ends here. The left pillar's ball is already drawn for both states, while the
        // right one follows below, so the old gate has one ball.
        if (!renewed) return canvas.draw(rock(), {20, -32}, 16);
        canvas.thing(circle({35, 25}, 6), kCream, 2);
        canvas.draw(thing::heart(), {0, 27}, 15);
        for (float x : {-38.0f, 38.0f}) canvas.draw(bush(), {x, -29}, 22);
    });
}

Drawing greenhouse(bool renewed) {
    return icon({100, 84}, [=](Canvas& canvas) {
        const Shape hall = outline({{-43, -36}, {43, -36}, {43, 6}, {0, 36}, {-43, 6}}, 1.5f);
        canvas.thing(hall, renewed ? kIce : darker(kIce), 5);
        for (float x : {-28.0f, 28.0f}) canvas.draw(renewed ? furniture::plant() : sprout(), {x, -14}, 32);
        // The holes come after the plants and before the frame, so the glazing bars run across
        // them.
        if (!renewed) canvas.fill(at({-22, 12}, star(5, 7, 0.6f)) + at({5, 20}, star(6, 8, 0.55f)), kNight.base);
        canvas.fill(ring(3, grown(-2.5f, hall)) +
                        (grown(-2, hall) & (repeated(2, {28, 0}, box(2.4f, 90)) + box({0, 5}, 90, 2.4f))),
                    kWhite);
        canvas.thing(path({{-45, 6}, {0, 37}, {45, 6}}, 2.8f), kGreen, 2);
        canvas.thing(box({0, -33}, 92, 10, 2), kBronze, 2);
        canvas.piece(box({0, -19}, 20, 36, 6), kGreen, 2);
    });
}

Drawing pavilion(bool renewed) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box({0, -40}, 88, 10, 4), kCream, 2);
        canvas.thing(repeated(4, {22, 0}, box({0, -12}, 6, 48, 1)), kWhite, 2);
        // Six scallops of radius 7, set 14 apart, span 84, exactly the width of the dome. A new
        // width needs a new count or step.
        const Shape dome = (ellipse({0, 12}, 84, 56) & above(12)) + repeated(6, {14, 0}, circle({0, 12}, 7));
        canvas.thing(renewed ? dome + circle({0, 43}, 4) : dome - at({18, 32}, star(5, 20, 0.4f)), kPink, 7);
    });
}

void addGround(Content& content) {
    Sheet& sheet = content.sheet("Merge/MergeUI/MergeUI");
    for (int i : {0, 1}) {
        const std::string letter = i == 0 ? "A.png" : "B.png";
        sheet.add("MergeUI/Tile1_1" + letter, {234, 138}, tile(kLawn[i], i == 0 ? 40 : -46));
        sheet.add("MergeUI/Tile1_1Old" + letter, {234, 138}, tile(kOldLawn[i], i == 0 ? 40 : -46));
    }
    for (int kind : {1, 2, 3}) sheet.add(numbered("MergeUI/BaseCloud", kind, ".png"), {620, 400}, cloudBank(kind));
    // These use the drawing and size of BaseCloud1 and BaseCloud3, so the cloud that rises and
    // fades matches the still one.
    for (UISpineFileID file : {MergeSkeletons::MergeCloudLockAni, MergeSkeletons::MergeCloudLockAni2}) {
        content.skeleton(file)
            .moves("Unlock*", {.seconds = 1.2f,
                               .scale = {{0, {1, 1}}, {1, {1.5f, 1.3f}}},
                               .position = {{0, {0, 0}}, {1, {0, 180}}},
                               .opacity = {{0, 1}, {1, 0}}})
            .add({620, 400}, cloudBank(file == MergeSkeletons::MergeCloudLockAni ? 1 : 3));
    }

    Sheet& low = content.sheet("Merge/MergeUI-Low/MergeUI-Low");
    low.drawFor(kShared480);
    for (int width : {1, 2}) {
        for (int height : {1, 2}) {
            // A patch is width plus height steps across. For 1 by 2 tiles that is 3 * 114 = 342 by
            // 3 * 66 = 198, and the extra 24 leaves a margin of 12 on each side for the glow.
            const float tiles = static_cast<float>(width + height);
            low.add(numbered(numbered("MergeUI-Low/Selected", width, "_"), height, ".png"),
                    {tiles * kRight.x + 24, tiles * kRight.y + 24}, selection(width, height));
        }
    }
    low.add("MergeUI-Low/BubbleShadow.png", {190, 70}, groundShadow(0.3f));
    // The game shows these twice as large.
    for (int land : {101, 102})
        low.add(numbered("MergeUI-Low/AreaShadow", land, "_1.png"), {640, 380}, groundShadow(0.3f));
}

void addScenery(Content& content) {
    const std::string folder = "Merge/MergeMap/Map1/";
    content.picture(folder + "MergeMap1/Map1_1.webp", {513, 513}, drawMeadow);
    Sheet& plants = content.sheet(folder + "MergeMap1/MergeMap1-1");
    plants.add("MergeMap1/Map1_2.png", {860, 620},
               rooted({40, -110}, 420, pine()) + rooted({-220, -190}, 400, tree()) +
                   rooted({240, -220}, 360, tree(toneOf(0x8fce3c))) + rooted({0, -270}, 170, bush()));
    plants.add("MergeMap1/Map1_3.png", {460, 300},
               rooted({-60, -80}, 240, bush()) + rooted({110, -110}, 160, rock()) + rooted({-160, -120}, 100, rock()));
    plants.add("MergeMap1/Map1_5.png", {440, 200}, flowers());
    Sheet& grounds = content.sheet(folder + "MergeMap1/MergeMap1-2");
    grounds.add("MergeMap1/Map1_4.png", {1540, 1080}, drawIsle);
    grounds.add("MergeMap1/Map1_6.png", {2040, 960}, drawTerrace);

    for (const bool renewed : {false, true}) {
        Sheet& skin = content.sheet(folder + (renewed ? "MergeLand1_101/Skin1-1" : "MergeLand1_1/Skin0-1"));
        const auto add = [&](int slot, int item, const Size& size, const Drawing& drawing) {
            const std::string name = numbered(numbered("Skin", renewed, "/MergeSkin1_1_"), slot, "_");
            // The bool is written as 0 or 1, so slot 3, item 2 of the renewed set becomes
            // Skin1/MergeSkin1_1_3_1-2.png.
            skin.add(numbered(numbered(name, renewed, "-"), item, ".png"), size, renewed ? drawing : worn(drawing));
        };
        add(1, 1, {480, 384}, gate(renewed));
        add(2, 1, {440, 396}, fountain(kWhite, renewed));
        add(3, 1, {520, 436}, greenhouse(renewed));
        if (renewed) add(3, 2, {150, 150}, bush());

        // Unlike the sheets above, both states of the pavilion share one folder, and only the end
        // of the key tells them apart.
        const std::string land = folder + "MergeLand1_1/", key = numbered("1_1_4_", renewed);
        content.picture(land + "MergeSkin" + key + "-1.webp", {520, 520},
                        renewed ? pavilion(true) : worn(pavilion(false)));
        content.skeleton(land + "Animations/MergeSkinAni" + key + "/MergeSkinAni" + key)
            .add({150, 150}, renewed ? bush() : worn(bush()));
    }
}

void addMergeMap(Content& content) {
    addGround(content);
    addScenery(content);
}

// Everything above is local to this file, so no other code refers to it by name. A linker that
// takes the file from a static library may therefore drop it unless told to keep it.
const Feature kFeature(addMergeMap);

}
