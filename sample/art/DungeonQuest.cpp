/*
 * Draws a dungeon quest: a board of pillars in a lava cave, its moving parts and its dialogs.
 * Small drawings such as platform, hoard and crowd are functions that return a Drawing, and larger
 * scenes are sums of them, listed from back to front. addDungeonQuest adds the board's pictures,
 * then its skeletons, then the dialogs. The pillars aren't in the board's background: they are
 * parts of a skeleton, placed by kPillars, so that one can sink by itself.
 */
#include "events/EventSkeletons.h"
#include "sample/art/Art.h"

#include <cmath>

namespace {

using namespace EventSkeletons;
using enum Motion::Ease;

// These tones run from the lightest colour to the darkest; the drawings below pick them as light,
// base and deep.
constexpr Tone kLava{rgb(0xffe06a), rgb(0xff7a22), rgb(0xc22e2a)};
constexpr Tone kRock{rgb(0x8f78b8), rgb(0x5a4488), rgb(0x2c1c52)};
constexpr Tone kPaving{rgb(0xf2dcc4), rgb(0xc9a898), rgb(0x7a5a7c)};

// The middles of the pillars' tops, on the board.
constexpr Vec2 kPillars[] = {{-790, -190}, {-575, -10}, {-277, -42}, {-160, -240}, {156, -352}, {381, -176}};

// A paved top on a rock that stands in the lava.
void drawPlatform(Canvas& canvas, const Vec2& top, const Size& size, float height) {
    const float half = size.width / 2;
    const Vec2 foot = top - Vec2(0, height);
    // Comes first, so that the rock hides its middle and only a glowing rim is left around the
    // foot.
    canvas.glow(ellipse(foot, size.width * 0.84f, size.height * 0.5f), faded(kLava.light, 0.9f), 26);
    // The sides narrow from 0.9 to 0.68 of the top's width, and the ellipse rounds off the foot. A
    // top 280 wide gives a rock of 252 above and about 190 below.
    const Shape rock = outline({top - Vec2(half * 0.9f, 0), top + Vec2(half * 0.9f, 0), foot + Vec2(half * 0.68f, 0),
                                foot - Vec2(half * 0.68f, 0)},
                               6) +
                       ellipse(foot, size.width * 0.71f, size.height * 0.4f);
    canvas.thing(rock, kRock, 22);
    // From clear to half strength, as if the lava lit the rock.
    canvas.fill(rock, {faded(kLava.base, 0), faded(kLava.base, 0.5f)});
    canvas.fill(rock & at(top, stripes(5, 74, 4)), faded(kRock.deep, 0.35f));
    // A darker copy 20 lower. The paving covers all but its lower rim, which looks like the slab's
    // thickness.
    canvas.piece(ellipse(top - Vec2(0, 20), size.width, size.height), darker(kPaving), 8);
    canvas.piece(ellipse(top, size.width, size.height), kPaving, 10);
    canvas.fill(ring(4, ellipse(top, size.width * 0.72f, size.height * 0.66f)), faded(kPaving.deep, 0.3f));
}

// Binds the numbers by value, so that a platform can be added to other drawings and drawn later.
Drawing platform(const Vec2& top, const Size& size, float height) {
    return [=](Canvas& canvas) { drawPlatform(canvas, top, size, height); };
}

void drawCave(Canvas& canvas) {
    // Heights hang on this share of the canvas, so the same cave serves the board and the smaller
    // poster. On the board it is 2170 * 0.11, about 239.
    const float shore = canvas.height() * 0.11f;
    const Shape all = box(canvas.width(), canvas.height());
    canvas.fill(all, {kShade, kPlum.deep});
    // Painted from back to front: the wall's wavy top at 2.2 times the shore's height, then the
    // lake's glow, then the lake with much flatter waves.
    canvas.fill(all & at({0, shore * 2.2f}, waves(shore * 0.3f, canvas.width() / 5, 1)), {kRock.deep, kRock.base});
    const Shape lake = all & at({0, shore}, waves(shore * 0.06f, canvas.width() / 7, 0));
    canvas.glow(lake, faded(kLava.base, 0.55f), shore);
    canvas.fill(lake, {kLava.base, kLava.deep});
}

void drawBoardCave(Canvas& canvas) {
    drawCave(canvas);
    for (int i = 0; i < 34; ++i) {
        // Remainders scatter the spots without a random generator, so the picture is the same on
        // each run. For i = 6, x is 4398 - 3700 - 1850 = -1152 and y is 130 - 512 = -382. No
        // middle lies above 130, which keeps them below the shore at about 239.
        const Vec2 place(std::fmod(i * 733.0f, 3700.0f) - 1850, 130 - std::fmod(i * 277.0f, 1150.0f));
        // Widths go from 200 to 380 and heights from 22 to 40. Every third spot is dark.
        canvas.fill(ellipse(place, 200 + i % 4 * 60, 22 + i % 3 * 9), faded(i % 3 ? kLava.light : kLava.deep, 0.35f));
    }
}

void drawStalactites(Canvas& canvas) {
    // A slab along the ceiling, from 240 to 20 below the upper edge. The spikes start inside it,
    // at 150 below, so no gap shows.
    std::vector<Shape> tips{box({0, canvas.height() / 2 - 130}, canvas.width() - 60, 220, 100)};
    for (int i = 0; i < 7; ++i) {
        const float x = (i - 3) * canvas.width() / 8;
        // i * 5 % 4 runs 0, 1, 2, 3, 0, 1, 2, so the tips end 50, 110, 170 or 230 above the lower
        // edge, whatever the canvas's height.
        tips.push_back(line({x, canvas.height() / 2 - 150}, {x, 50 + i * 5 % 4 * 60 - canvas.height() / 2}, 95, 8));
    }
    // Joined first, so that the rim runs around the whole and not across the slab at each spike.
    canvas.thing(joined(tips), darker(kRock), 30);
}

// The last two panels are a signpost: the post ends at 220, behind a board that spans 158 to 294.
Drawing treasureIsland() {
    return platform({0, -130}, {1300, 340}, 380) + at({210, 210}, {640, 640}, castle(kRed)) +
           at({-170, 10}, {300, 300}, thing::openChest()) + at({20, -130}, {220, 220}, thing::coins(5)) +
           at({-441, 90}, {22, 260}, panel(kWood, 8)) + at({-441, 226}, {270, 136}, panel(kPurple, 26));
}

// The rabbit comes last and is larger and lower, so it stands in front.
Drawing crowd() {
    return at({-130, 50}, {280, 280}, cat()) + at({130, 50}, {280, 280}, bear()) + at({0, -50}, {340, 340}, rabbit());
}

Drawing hoard() { return rays() + inset(0.78f, thing::openChest()); }

Drawing levels() {
    return at({-120, 90}, {190, 190}, gem(1)) + at({0, 130}, {190, 190}, gem(4)) + at({120, 90}, {190, 190}, gem(2));
}

Drawing poster() {
    Drawing scene = drawCave;
    // The tops are at (-480, -20), (-210, -90) and (60, -20). The cat and the rabbit below are
    // placed 86 above the first two, so they have to move along with them.
    for (int i = 0; i < 3; ++i) scene = scene + platform({-480.0f + i * 270, -20.0f - i % 2 * 70}, {220, 90}, 150);
    return framed(scene + platform({430, -50}, {420, 140}, 170) + at({430, 80}, {380, 380}, hoard()) +
                  at({-480, 66}, {170, 170}, cat()) + at({-210, -4}, {170, 170}, rabbit()));
}

void addBoard(Content& content) {
    content.picture("DungeonQuest/Background.webp", {3900, 2170}, drawBoardCave);
    content.picture("DungeonQuest/Building1.webp", {760, 700}, platform({10, 150}, {600, 240}, 380));
    content.picture("DungeonQuest/Building2.webp", {1400, 1260}, treasureIsland());
    content.picture("DungeonQuest/Mountain1.webp", {1500, 760}, drawStalactites);
    content.picture("DungeonQuest/Mountain2.webp", {2000, 560}, drawStalactites);

    Sheet& sheet = content.sheet("DungeonQuest/DungeonQuestMain");
    // The factor goes 1.3, 1.6, 1, so the stones measure 260, 320, 200 and then the same again.
    for (int stone = 1; stone <= 6; ++stone)
        sheet.add(numbered("DungeonQuestMain/Stone", stone, ".png"), Size(200, 200) * (1 + stone % 3 * 0.3f),
                  rock(kRock));
    sheet.add("DungeonQuestMain/Close.png", {130, 130}, closeButton());
    sheet.add("DungeonQuestMain/Help.png", {130, 130}, roundButton(kBlue, sign::info()));
    sheet.add("DungeonQuestMain/Coin.png", {48, 48}, thing::coin());
    sheet.digits("DungeonQuestMain/PriceNum/", 36, {kWhite, kPurple.deep});
    // The panels run past the picture's upper edge at 245, so their upper corners are cut off. The
    // purple one leaves a gold rim of 15 at the sides and below.
    sheet.add("DungeonQuestMain/MessageBG.png", {1300, 490},
              at({0, 100}, {1280, 500}, panel(kGold, 70)) + at({0, 108}, {1250, 486}, panel(kPurple, 60)));
    sheet.add("DungeonQuestMain/LevelBG.png", {480, 176}, well(kPlum, 40));
    sheet.digits("DungeonQuestMain/LevelNum/", 72, {kYellow, kPlum.deep}, {{'-', "/"}});
    sheet.add("DungeonQuestMain/Arrow.png", {70, 50}, at({0, -6}, {70, 50}, bubbleTail()));
}

void addBoardSkeletons(Content& content) {
    Skeleton& pillars = content.skeleton(DungeonQuestPillarAni).reach(0).moves("Idle*", motion::still());
    // The pillar shakes by 8 to either side until 0.3, then sinks by 190, ever faster. It stays
    // opaque until 0.5 and is gone at the end.
    pillars.moves("Dismiss*",
                  {.seconds = 1.1f,
                   .position = {{0, {0, 0}}, {0.1f, {8, 0}}, {0.2f, {-8, 0}}, {0.3f, {0, 0}, In}, {1, {0, -190}}},
                   .opacity = {{0.5f, 1}, {1, 0}}});
    // Counts from 1, so the first pillar belongs to animations that end in 1, both idle and
    // dismissed. The order of kPillars therefore matters. The paving is 140 above the middle of
    // its picture, so the picture is placed 140 below the pillar's top.
    for (int step = 1; const Vec2& top : kPillars)
        pillars.add({340, 440}, platform({0, 140}, {280, 130}, 280)).at(top - Vec2(0, 140)).in(numbered("*", step++));

    // Bubbles rise behind the players, and embers in front of them.
    Skeleton& lava = content.skeleton(DungeonQuestLavaAni).reach(0).moves("Idle*", motion::still().lasting(3));
    // Ten lights, 290 apart, from -1300 to 1310.
    for (int i = 0; i < 10; ++i) {
        // At most 0.48, so that a rise of 0.5 still ends before 1. A light is clear at the start
        // and the end of its rise, which hides the jump back.
        const float start = i % 5 * 0.12f;
        const bool isEmber = i % 2;
        // A part for each light, since each has its own start.
        lava.part(numbered("glow", i))
            .at({i * 290.0f - 1300, -520 - i * 3 % 5 * 55.0f})
            .moves("Idle*", {.position = {{start, {0, 0}}, {start + 0.5f, {0, isEmber ? 260.0f : 16.0f}}},
                             .opacity = {{start, 0}, {start + 0.2f, 1}, {start + 0.5f, 0}}})
            .add(isEmber ? Size(46, 46) : Size(130, 56), isEmber ? light(kLava.light) : halo(kLava.light))
            .in(isEmber ? "Idle2" : "Idle1");
    }

    Skeleton& splash = content.skeleton(DungeonQuestAvatarAni).reach(0).moves("Dismiss", motion::wave().lasting(1));
    splash.add({300, 100}, halo(kLava.light)).at({0, -48});
    content.skeleton(DungeonQuestLightAni).moves("Light*", motion::flash()).add({420, 200}, sparkles());
}

void addDialogs(Content& content) {
    // The purple panel is 40 smaller and 3 higher, which leaves a gold rim of 20 at the sides, 17
    // above and 23 below.
    content.picture("DungeonQuest/AlertBG/AlertBG26.webp", {1660, 1300},
                    panel(kGold, 90) + at({0, 3}, {1620, 1260}, panel(kPurple, 76)), Scaled::From720);
    Sheet& start = content.sheet("DungeonQuest/DungeonQuestStartAlert");
    start.add("DungeonQuestStartAlert/Info.png", {1440, 730}, poster());
    // Raised by 50, the banner touches the upper edge at 160 and leaves 100 free below.
    start.add("DungeonQuestStartAlert/TitleBG.png", {1120, 320}, at({0, 50}, {1120, 220}, banner(kRed)));
    start.add("DungeonQuestStartAlert/Close.png", {130, 130}, closeButton());

    content.picture("DungeonQuest/AvatarLight.webp", {520, 520}, rays());
    content.sheet("DungeonQuest/DungeonQuestAvatarNum")
        .digits("DungeonQuestAvatarNum/", 96, {kYellow, kBrown.deep}, {{'-', "/"}});
    Skeleton& search = content.skeleton(DungeonQuestStartAni).reach(0).moves("Light", motion::flash());
    // Prize and glass stand at opposite ends and share their animations; the flash between them
    // has Light to itself.
    search.part("prize").at({-1010, 20}).add({560, 560}, hoard()).in("Show Idle");
    search.part("glass")
        .at({1000, 20})
        .moves("Idle", motion::sway())
        .add({400, 400}, symbol(sign::magnifier(), kBlue))
        .in("Show Idle");
    search.part("flash").add({600, 260}, sparkles()).in("Light");
    search.moves("Idle", motion::still().lasting(2));

    // Turned once here and used twice in the help below.
    const Drawing arrow = turned(90, symbol(sign::arrow(), kYellow));
    // The whole explanation is one picture, read from left to right: players, levels, prize.
    // levels() needs no offset, as its gems are already set around the middle.
    content.skeleton(DungeonQuestHelpAni)
        .reach(0)
        .add({2500, 600}, at({-916, 0}, {560, 560}, crowd()) + at({-480, 0}, {170, 170}, arrow) + levels() +
                              at({480, 0}, {170, 170}, arrow) + at({923, 0}, {560, 560}, hoard()));

    Skeleton& glory = content.skeleton(DungeonQuestRewardAni).reach(0).moves("Light*", motion::still().lasting(3));
    glory.part("rays")
        .at({0, 57})
        .moves("LightDown", {.rotation = {{0, 0, Linear}, {1, 30}}})
        .add({760, 760}, rays())
        .in("LightDown");
    // Shares the rays' centre but not their animation, so rays and glints can be played apart.
    glory.part("glints").at({0, 57}).moves("LightUp", motion::pulse()).add({460, 460}, sparkles()).in("LightUp");
}

void addDungeonQuest(Content& content) {
    addBoard(content);
    addBoardSkeletons(content);
    addDialogs(content);
}

const Feature kFeature(addDungeonQuest);

}
