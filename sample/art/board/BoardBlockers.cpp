/*
 * Draws the board's one-tile pieces and registers their frames, goal icons, minecart icons and
 * break animations. For most kinds a drawing function takes the level, and sometimes a colour, and
 * an add function calls it for each frame. The same function also serves the goals and skeletons,
 * so one change reaches them all. Levels and colours count from 1, except for lanterns and single
 * boxes, whose levels start at 0. addBlockers wraps the Content in a Board and passes it to one
 * add function after another.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/art/board/Board.h"

// The blockers of one tile that lose a layer with each hit. A stronger one is always more heavily wrapped.
namespace {

using namespace BoardSkeletons;
using enum Motion::Ease;

void drawPlanks(Canvas& canvas, const Tone& tone) {
    canvas.thing(box(90, 90, 9), darker(tone), 4);
    // Three planks 28 high at steps of 28.5 leave a slit of 0.5 between them, through which the
    // darker backing shows. Together they are 85 high, within its 90.
    canvas.piece(repeated(3, {0, 28.5f}, box(88, 28, 5)), tone, 4);
    canvas.fill(repeated(3, {0, 28.5f}, pair(circle({35, 0}, 2))), tone.deep);
}

Drawing crate(int level) {
    return icon([=](Canvas& canvas) {
        // The weakest crate is bare, pale planks, and nothing of the stronger ones is drawn over
        // it.
        if (level == 1) return drawPlanks(canvas, {kSand.light, kWood.light, kWood.base});
        canvas.draw(thing::crate(level < 4 ? kWood : kBrown), {}, 103);
        const Tone metal = level == 5 ? kGold : kSilver;
        for (float place : {-24.0f, 24.0f}) {
            if (level >= 3) drawStrap(canvas, {place, 0}, 92, 90, metal);
        }
        // A loop of its own, so that both level straps lie over both upright ones. In a single
        // loop the second upright strap would cross over the first level one. Level 3 has the
        // upright pair, level 4 adds this pair on darker wood, and level 5 turns all four to gold.
        for (float place : {-24.0f, 24.0f}) {
            if (level >= 4) drawStrap(canvas, {0, place}, 92, 0, metal);
        }
    });
}

Drawing colorBox(int color, int level) {
    return icon([=](Canvas& canvas) {
        const Tone tone = gemTone(color);
        drawPlanks(canvas, tone);
        // Level 2 has one cream strap. At level 3 the same strap is silver and a second one
        // crosses it.
        if (level >= 2) drawStrap(canvas, {}, 112, 45, level == 2 ? kCream : kSilver);
        if (level >= 3) drawStrap(canvas, {}, 112, -45, kSilver);
        // Painted after the straps, so that the gem telling the box's colour stays visible at
        // every level.
        canvas.thing(circle(23), kCream, 4);
        canvas.fill(scaled(0.34f, gemShape(color)), {tone.base, tone.deep});
    });
}

void addBoxes(Board& board) {
    for (int level = 1; level <= 5; ++level) board.element(named("Box", level), crate(level));
    board.goal(GoalID::Box, crate(2));
    board.cargo(CarGoalID::Box, crate(2));
    // The silver splinters belong to levels 3 to 5, the crates that carry metal straps.
    board.breaks(BoxAniNew, "*", splinter(kWood)).debris({60, 60}, splinter(kSilver)).in("BoxClearLv[345]");

    Skeleton& painted = board.breaks(ColorBoxAniNew, "*", splinter(kCream));
    for (int color = 1; color <= kColors; ++color) {
        for (int level = 1; level <= 3; ++level) board.element(named("ColorBox", color, level), colorBox(color, level));
        // Relies on CarGoalID listing the box colours one after another from RedBox, in the order
        // of the gem colours. Colour 3 becomes RedBox + 2.
        board.cargo(static_cast<CarGoalID>(static_cast<int>(CarGoalID::RedBox) + color - 1), colorBox(color, 1));
        // Each colour's splinters are tied to its own skin, while the cream ones from breaks are
        // tied to none.
        painted.debris({60, 60}, splinter(gemTone(color))).skin(numbered("Color", color));
    }
    board.goal(GoalID::ColorBox, colorBox(1, 1));
}

Shape crack(const Vec2& from) {
    // The side branch starts at {3, -20}, the third point of the main line. Both are moved
    // together.
    return at(from, path({{0, 0}, {-7, -12}, {3, -20}, {-5, -33}}, 1.3f) + line({3, -20}, {13, -25}, 1));
}

Drawing vase(bool isWhole) {
    return icon([=](Canvas& canvas) {
        const Shape body = melted(ellipse({0, -8}, 68, 66), box({0, 26}, 26, 28), 10) + box({0, -40}, 36, 10, 4);
        // The handles come before the body, which covers their inner halves.
        if (isWhole) canvas.thing(pair(ring(6, ellipse({30, 16}, 22, 28))), kGold, 3);
        canvas.candy(body, kWhite, 12);
        // Cutting the band with the slightly shrunken body lets it follow the vase's curve without
        // reaching its outline.
        canvas.fill(grown(-1.7f, body) & box({0, -10}, 100, 22),
                    isWhole ? Paint(kBlue.base, kBlue.deep) : Paint(kBlue.light, kIce.deep));
        canvas.fill(repeated(3, {19, 0}, at({0, -10}, polygon(4, 7))), kLight);
        const Shape lip = box({0, 39}, 42, 11, 5);
        // The broken vase has a square corner cut out of its lip, and the first crack starts just
        // below that gap.
        canvas.thing(isWhole ? lip : lip - at({9, 46}, polygon(4, 12)), isWhole ? kGold : kWhite, 3);
        if (!isWhole) canvas.fill(crack({9, 33}) + crack({-12, -4}), kNight.base);
    });
}

// A painting, then tied with a string, then wrapped in paper.
Drawing artwork(int level) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box(90, 84, 5), kGold, 6);
        canvas.clip(box(68, 62, 2), at({}, {68, 62}, [](Canvas& inner) {
                        // The landscape is laid out at 340 by 310 and scaled by 0.2, which gives
                        // exactly the 68 by 62 of the opening.
                        inner.draw(landscape(Sky::Day), Placement::of({}, 0.2f), {340, 310});
                    }));
        canvas.shade(box(68, 62, 2), faded(kShade, 0.5f), 4);
        canvas.piece(pair(circle({39, 36}, 7) + circle({39, -36}, 7)), kGold, 3);
        if (level == 1) return;
        // At level 2 the paper covers only what lies below a slanting line, so part of the
        // painting shows. At level 3 it covers everything, and the string becomes a cross.
        canvas.thing(box(94, 88, 5) & (level == 2 ? turned(-25, below(2)) : everywhere()), kSand, 4);
        canvas.thing(level == 2 ? box({0, -22}, 94, 6) : box(94, 6) + box(6, 88), kRed, 2);
    });
}

Drawing pocketWatch(int level) {
    return icon([=](Canvas& canvas) {
        const Tone tone = level == 3 ? kSilver : kGold;
        canvas.thing(ring(5, circle({0, 38}, 8)), tone, 2);
        canvas.thing(circle({0, -6}, 39), tone, 8);
        if (level == 1) {
            canvas.hollow(circle({0, -6}, 30), kWhite);
            canvas.fill(at({0, -6}, around(12, line({0, 22}, {0, 25}, 1.1f))), kNight.base);
            // Both hands are one bent line with its corner at the dial's middle, {0, -6}, where
            // the small circle covers the bend.
            canvas.fill(path({{0, 13}, {0, -6}, {12, -13}}, 2.4f) + circle({0, -6}, 4), kNight.base);
            return;
        }
        // From level 2 on a closed lid takes the place of the dial. Level 3 changes the case to
        // silver and straps it shut.
        canvas.candy(circle({0, -6}, 30), level == 2 ? kPlum : kNight, 8);
        canvas.draw(glyph(sign::clock(), {tone}), {0, -6}, 42);
        if (level == 3) drawStrap(canvas, {0, -6}, 90, 0, kBronze);
    });
}

// In bloom just before it sows; in bud before that.
Drawing flowerPot(int level) {
    return icon([=](Canvas& canvas) {
        canvas.thing(pair(leaf({2, -8}, {36, 16}, 18)) + line({0, -10}, {0, 16}, 3), kGreen, 4);
        if (level == 1) canvas.draw(thing::flower(), {0, 18}, 64);
        if (level > 1) canvas.candy(at({0, 28}, drop(13, 36, 2)), kPink, 6);
        // Pot and rim come after the stem, whose lower end disappears behind them.
        canvas.thing(outline({{-28, -14}, {28, -14}, {21, -42}, {-21, -42}}, 3), kBronze, 6);
        canvas.thing(box({0, -14}, 72, 15, 5), kBronze, 4);
    });
}

void addOrnaments(Board& board) {
    for (int level = 1; level <= 2; ++level) {
        // Level 2 is the whole vase and level 1 the cracked one, since levels count down with the
        // hits.
        board.element(named("Vase", level), vase(level == 2));
        board.element(named("Flower", level), flowerPot(level));
    }
    for (int level = 1; level <= 3; ++level) {
        board.element(named("Artwork", level), artwork(level));
        board.element(named("PocketWatch", level), pocketWatch(level));
    }
    // On the board the key gets an outline, while its goal icon below is the plain drawing.
    board.element("Key", outlined(thing::key()));
    board.goal(GoalID::Vase, vase(true));
    board.goal(GoalID::Flower, thing::flower());
    board.goal(GoalID::Artwork, artwork(1));
    board.goal(GoalID::PocketWatch, pocketWatch(1));
    board.goal(GoalID::Key, thing::key());
    board.cargo(CarGoalID::Vase, vase(true));
    board.cargo(CarGoalID::PocketWatch, pocketWatch(1));
    board.breaks(VaseAniNew, "*", shard(kWhite), kBlue);
    board.breaks(FlowerAniNew, "Clear*", petal(kPink), kPink);
    board.breaks(ArtworkAniNew, "*", shard(kSand));
    board.breaks(PocketWatchAniNew, "*", symbol(sign::gear(), kGold));
}

// Level 0 burns, and level 2 is caged.
Drawing lantern(int color, int level) {
    return icon([=](Canvas& canvas) {
        // Only level 0 is lit, with a lighter paper and a glow. Level 1 is the same lantern in
        // darker paper, and level 2 adds the silver cage over it.
        const Tone tone = level == 0 ? lighter(gemTone(color)) : darker(gemTone(color));
        const Shape paper = ellipse({0, 0}, 80, 68);
        canvas.thing(ring(4, circle({0, 40}, 6)) + line({0, -34}, {0, -45}, 2, 4), kGold, 2);
        canvas.thing(paper, tone, 14);
        if (level == 0) canvas.glow(circle(6), kYellow.light, 30);
        // The ribs are taller than the paper, 70 against 68, so the cut with the shrunken paper
        // ends them neatly at its edge.
        canvas.fill(grown(-1.5f, paper) & (ring(1.4f, ellipse(52, 70)) + ring(1.4f, ellipse(20, 70))),
                    faded(tone.deep, 0.7f));
        canvas.thing(box({0, 32}, 34, 10, 3) + box({0, -32}, 30, 9, 3), kGold, 3);
        if (level >= 2) canvas.thing(ring(4.5f, ellipse(78, 66)) + box(80, 5) + box(5, 60), kSilver, 2);
    });
}

void addLanterns(Board& board) {
    Skeleton& skeleton = board.breaks(LanternAni, "Clear*", splinter(kSilver));
    skeleton.moves("IdleLv1", motion::pulse().lasting(1.6f))
        .moves("Collect", motion::still().lasting(0.6f).with(Motion::Sparkle::Burst));
    // A separate additive part, so the light brightens what lies beneath it. It is tied to IdleLv1
    // alone.
    skeleton.part("light").additive().add({200, 200}, light(faded(kYellow.light, 0.55f))).in("IdleLv1");
    for (int color = 1; color <= kColors; ++color) {
        for (int level = 0; level <= 2; ++level) board.element(named("Lantern", color, level), lantern(color, level));
    }
    board.goal(GoalID::Lantern, lantern(1, 0));
}

void addGifts(Board& board) {
    constexpr std::pair<Tone, Tone> kWrappings[] = {
        {kWhite, kPink}, {kPink, kWhite}, {kOrange, kWhite}, {kPlum, kGold}, {kNight, kGold}};
    int level = 0;
    // The level rises before it is used, so the names run from Gift_1 to Gift_5 in the order of
    // the table. A new wrapping at the end becomes the next level.
    for (const auto& [paper, band] : kWrappings) board.element(named("Gift", ++level), thing::gift(paper, band));

    Skeleton& gift = board.breaks(GiftAniNew, "Clear* Shoot", shard(kPink), kPink);
    gift.moves("Ready", motion::charge().lasting(0.8f)).add(kOneTile, thing::gift(kWhite, kPink)).in("Ready");
    gift.moves("Cloud", motion::wave().lasting(0.5f)).add({300, 300}, puff()).in("Cloud");
    // The streak travels 6.3 tiles, about 1077 units, at an even speed until 0.36. It fades in by
    // 0.08, stays full while it moves and fades out at the far end by 0.5.
    gift.moves("Light", {.seconds = 1,
                         .position = {{0, {0, 0}, Linear}, {0.36f, {6.3f * kTile, 0}}},
                         .opacity = {{0, 0}, {0.08f, 1}, {0.36f, 1}, {0.5f, 0}}});
    // Set back by 180, so that the streak, 460 long, trails behind the moving point and is only 50
    // ahead of it.
    gift.add({460, 110}, streak(kPink.light)).in("Light").at({-180, 0});
}

constexpr Tone kCarpet = toneOf(0xb82860);

Drawing carpetRoll() {
    return icon({100, 40}, [](Canvas& canvas) {
        canvas.thing(box(92, 30, 9), kCarpet, 8);
        canvas.fill(pair(box({30, 0}, 6, 27)) + polygon(4, 8), kGold);
        canvas.fill(box({0, 8}, 78, 3, 1.5f), faded(kLight, 0.35f));
    });
}

// As many rolls as it has levels, seen from their ends.
Drawing carpetRolls(int level) {
    // One list of places for each level, so the level must be 1 to 5. Being static, the table can
    // be used in the lambda without a copy. Places later in a list are painted over earlier ones,
    // which puts the fifth roll on top of the other four.
    static const std::vector<Vec2> kPlaces[] = {{{0, -2}},
                                                {{-21, -12}, {21, 12}},
                                                {{-22, -20}, {22, -20}, {0, 20}},
                                                {{-22, -22}, {22, -22}, {-22, 22}, {22, 22}},
                                                {{-24, -24}, {24, -24}, {-24, 24}, {24, 24}, {0, 0}}};
    return icon([=](Canvas& canvas) {
        const float radius = level == 1 ? 36 : level == 2 ? 25 : 23;
        for (const Vec2& place : kPlaces[level - 1]) {
            const Shape spiral =
                at({-0.05f * radius, 0}, arc(0.16f * radius, -90, 90, 1.6f) + arc(0.6f * radius, -90, 90, 1.6f)) +
                at({0.17f * radius, 0}, arc(0.38f * radius, 90, 270, 1.6f));
            // The box is the loose end of the carpet. Its middle lies 5 above the circle's lowest
            // point and it is 10 high, so it is flush with the roll's foot.
            canvas.thing(circle(place, radius) + box(place + Vec2(radius / 2, 5 - radius), radius, 10, 3), kCarpet, 6);
            canvas.fill(at(place, spiral), kGold);
        }
    });
}

void addCarpets(Board& board) {
    for (int level = 1; level <= 5; ++level) board.element(named("CarpetRolls", level), carpetRolls(level));
    board.element("CarpetRolls_1_2", turned(-40, carpetRolls(1)));
    board.element("CarpetRolls_0", carpetRoll(), {140, 60});
    board.breaks(CarpetRollAni, "*", shard(kCarpet), kRed);
}

// A butterfly's house, which matches like the gem on its door.
Drawing singleBox(int color, int level) {
    return icon([=](Canvas& canvas) {
        const Tone tone = gemTone(color);
        canvas.thing(box({0, -14}, 74, 62, 9), tone, 8);
        // An empty box returns here, with an open slot and no gem on its door.
        if (level == 0) return canvas.hollow(box({0, 9}, 62, 12, 6), kNight);
        if (level == 1) canvas.draw(butterfly(), {0, 27}, 50);
        // The roof belongs to level 2 only. At level 1 the butterfly looks out of the open top
        // instead.
        if (level == 2) canvas.candy(outline({{-38, 17}, {0, 40}, {38, 17}}, 6), tone, 6);
        canvas.piece(at({0, -14}, scaled(0.46f, gemShape(color))), kWhite, 4);
    });
}

void addSingleBoxes(Board& board) {
    Skeleton& skeleton = board.breaks(SingleBoxAni, "Clear*", splinter(kCream), kPink);
    for (int color = 1; color <= kColors; ++color) {
        for (int level = 0; level <= 2; ++level)
            board.element(named("SingleBox", color, level), singleBox(color, level));
        // Colours count from 1 and the table of skins from 0.
        skeleton.debris({60, 60}, splinter(gemTone(color))).skin(kColorSkins[color - 1]);
    }
    board.element("SingleBox_Tape", icon([](Canvas& canvas) { drawStrap(canvas, {0, 12}, 88, -8, kSilver); }));
    board.element("SingleBox_Single", outlined(butterfly()), {130, 130});
    skeleton.moves("Shoot?", motion::still().lasting(0.3f).with(Motion::Sparkle::Twinkle));
    skeleton.moves("Hit", motion::wave().lasting(0.4f).with(Motion::Sparkle::Burst))
        .add({300, 300}, halo(kPink.light))
        .in("Hit");
}

// Each level adds a pair of loops.
Drawing bowKnot(int level) {
    constexpr Tone kTones[] = {kPink, kRed, kPurple, kBlue, kNight};
    return icon([=](Canvas& canvas) {
        const Shape loop = blob({{2, 0}, {20, 16}, {41, 20}, {45, 0}, {41, -18}, {20, -14}});
        // The ribbon's tails lie beneath all the loops.
        canvas.thing(pair(outline({{3, -4}, {30, -36}, {19, -35}, {14, -44}}, 2)), kTones[level - 1], 3);
        // Level 3 adds pairs turned by 120 and 60 degrees. Half a turn is enough to share out,
        // because a pair already reaches to both sides. Counting down paints the least turned pair
        // last, and odd and even ones alternate in tone. Level 1 skips the loop.
        for (int i = level - 1; i > 0; --i)
            canvas.thing(turned(180.0f * i / level, scaled(0.92f, pair(loop))), i % 2 ? kGold : kCream, 5);
        canvas.candy(pair(loop), kTones[level - 1], 7);
        canvas.fill(pair(ellipse({19, 0}, 18, 8)), faded(kTones[level - 1].deep, 0.7f));
        canvas.candy(box(19, 23, 8), kGold);
    });
}

void addBowKnots(Board& board) {
    Skeleton& knot = board.breaks(BowKnotAni, "Break*", petal(kPink), kPink);
    knot.moves("Idle*", motion::still()).moves("Clear*", motion::shake().lasting(0.6f).with(Motion::Sparkle::Shatter));
    for (int level = 1; level <= 5; ++level) {
        // Clearing a level leaves the next lower knot on show, so knot 2 appears in "IdleLv2
        // BreakLv2 ClearLv3". Level 5 has none above it. The space before each name separates the
        // entries of the list.
        const std::string hit = level < 5 ? numbered(" ClearLv", level + 1) : "";
        knot.add(kOneTile, bowKnot(level)).in(numbered("IdleLv", level) + numbered(" BreakLv", level) + hit);
    }
    board.goal(GoalID::BowKnot, bowKnot(1));
}

Drawing pearl() {
    return icon([](Canvas& canvas) {
        canvas.candy(circle(42), kWhite, 20);
        canvas.draw(spark(), {-14, 16}, 40);
    });
}

// Level 1 is open; those above 3 have one more band of weed each.
Drawing shell(int level, bool hasPearl = true) {
    return icon([=](Canvas& canvas) {
        // Levels 1 and 2 share a tone, level 3 has its own, and so have 4 and 5 together.
        const Tone tone = level <= 2 ? toneOf(0xffa9b4) : level == 3 ? toneOf(0xc79bf2) : toneOf(0x7fb0ee);
        const Vec2 hinge(0, level == 1 ? -20 : -34);
        if (level > 1) canvas.thing(box({0, -35}, 40, 18, 6), tone, 4);
        // The ribs go from the outside in, so that the middle one lies on top.
        for (float degrees : {-50.0f, 50.0f, -25.0f, 25.0f, 0.0f}) {
            // Outer ribs are shorter, which rounds the shell. Closed, the middle one is 62 long
            // and those at 50 degrees 62 - 21 = 41. Open, they are 51 and 40.
            const float length = (level == 1 ? 51 : 62) - std::abs(degrees) * (level == 1 ? 0.22f : 0.42f);
            canvas.thing(at(hinge, turned(degrees, line({}, {0, length}, 5, 15))), level == 1 ? lighter(tone) : tone,
                         6);
        }
        if (level == 1) {
            canvas.thing(ellipse({0, -26}, 88, 38), tone, 6);
            canvas.hollow(ellipse({0, -22}, 70, 20), kPink);
            // hasPearl matters at level 1 alone, as the closed shells never show the pearl.
            if (hasPearl) canvas.draw(pearl(), {0, -6}, 50);
        }
        // Does nothing up to level 3. Level 4 gets the band at 20 degrees, and level 5 adds one at
        // -20 across it.
        for (int band = 4; band <= level; ++band) drawStrap(canvas, {0, 2}, 88, band == 4 ? 20 : -20, kGreen);
    });
}

void addShells(Board& board) {
    board.element("PearlBox_0", shell(1, false));
    for (int level = 1; level <= 5; ++level) board.element(named("PearlBox", level), shell(level));
    board.goal(GoalID::PearlBox, pearl());

    Skeleton& box = board.breaks(PearlBoxAniNew, "Clear*", shard(kPink), kPink);
    box.moves("ClearLv2_? ClearLv[345]", motion::hop());
    // An open shell has two looks, empty and with its pearl, so level 1 is set out by hand here
    // and the loop below starts at 2.
    box.add(kOneTile, shell(1, false)).in("ClearLv1 ClearLv2_2");
    box.add(kOneTile, shell(1)).in("ClearLv2_1");
    for (int level = 2; level <= 5; ++level)
        box.add(kOneTile, shell(level))
            .in(numbered("ClearBothLv", level) + (level < 5 ? numbered(" ClearLv", level + 1) : ""));
    // Its flight aims below the goal by as much as the pearl has risen.
    box.moves("Collect_1", motion::slide({0, 120}).lasting(0.66f))
        .moves("Collect_2", motion::slide({0, 120}).lasting(1.1f));
    box.add({110, 110}, glowing(pearl())).in("Collect_?");
}

void drawEye(Canvas& canvas, const Vec2& place, float radius) {
    canvas.fill(circle(place, radius), kNight.deep);
    // The highlight reaches at most 0.84 of the radius from the middle, so it stays inside the eye
    // at any size.
    canvas.fill(circle(place + Vec2(-0.3f, 0.35f) * radius, 0.38f * radius), kLight);
}

Drawing swan() {
    return icon([](Canvas& canvas) {
        const Shape neck = curve({-18, -16}, {-6, 8}, {-13, 26}, 10, 7) + ellipse({-19, 32}, 26, 21);
        // The beak comes first, so that the head covers its root.
        canvas.thing(outline({{-30, 35}, {-45, 27}, {-29, 25}}, 1.5f), kOrange, 2);
        canvas.thing(
            melted(blob({{-36, -20}, {-20, -41}, {22, -41}, {42, -18}, {45, 4}, {22, -8}, {-14, -4}}), neck, 6), kWhite,
            8);
        canvas.thing(blob({{-8, -20}, {6, -2}, {36, 12}, {34, -12}, {16, -31}}), kWhite, 6);
        canvas.fill(curve({8, -20}, {20, -18}, {27, -6}, 1) + curve({6, -12}, {16, -9}, {23, 1}, 1), kWhite.deep);
        drawEye(canvas, {-22, 33}, 3);
    });
}

Drawing pufferfish(bool isPuffed) {
    return icon([=](Canvas& canvas) {
        const Shape body = isPuffed ? circle(38) : ellipse(64, 48);
        // Roughly half the body's width. It carries the fins outwards with the body, so they stay
        // attached in both shapes.
        const float reach = isPuffed ? 38 : 30;
        // The spikes are painted before the body, which hides all but their tips.
        if (isPuffed) canvas.thing(star(14, 48, 0.22f, 0.5f), kCream, 2);
        canvas.thing(pair(leaf({reach - 8, -4}, {reach + 11, 6}, 16)), kPink, 3);
        canvas.candy(body, kOrange, 12);
        canvas.fill(grown(-2, body) & ellipse({0, -30}, 90, 48), kCream);
        for (float x : {-14.0f, 14.0f}) {
            canvas.piece(circle({x, 7}, 9.5f), kWhite, 2);
            drawEye(canvas, {x * 0.9f, 7}, 5);
        }
        canvas.piece(ring(4, ellipse({0, -10}, 10, 8)), kRed, 1);
    });
}

void addAnimals(Board& board) {
    board.element("Swan", swan());
    board.goal(GoalID::Swan, swan());
    // Taken straight from the content, because board.skeleton would set every animation still and
    // breaks would make pieces fly.
    Skeleton& bird = board.content.skeleton(SwanAni).moves("SwanIdle", motion::sway().lasting(3));
    bird.moves("SwanCollect", motion::slide({0, 200}).lasting(1)).add(kOneTile, swan()).in("Swan*").at({-6, 6});

    board.goal(GoalID::Pufferfish, pufferfish(true));
    board.cargo(CarGoalID::Pufferfish, pufferfish(true));
    Skeleton& fish = board.content.skeleton(PufferfishAni).moves("BackLv2 ClearLv2", motion::shake().lasting(0.5f));
    fish.add(kOneTile, pufferfish(false));
    // ClearLv2 shakes like BackLv2, yet the puffed picture is tied only to IdleLv2 and BackLv2.
    fish.add(kOneTile, pufferfish(true)).in("IdleLv2 BackLv2");
}

void addRings(Board& board) {
    const Drawing jewel = icon([](Canvas& canvas) {
        canvas.thing(ring(11, circle({0, -14}, 26)), kGold, 4);
        canvas.draw(thing::diamond(kIce), {0, 26}, 50);
    });
    const Drawing box = icon([](Canvas& canvas) {
        // The leading :: is needed, because the variable being defined is also called box and
        // hides the function, even within its own initialiser.
        canvas.thing(::box({0, 16}, 76, 56, 16), kRed, 6);
        canvas.hollow(::box({0, 14}, 60, 42, 11), kCream);
        canvas.thing(::box({0, -25}, 86, 40, 10), kRed, 7);
        canvas.hollow(::box({0, -14}, 44, 8, 4), darker(kRed));
        canvas.piece(::box({0, -30}, 14, 12, 4), kGold);
    });
    Skeleton& skeleton = board.content.skeleton(RingAni).moves("BoxIdle Idle", motion::still());
    skeleton.add(kOneTile, outlined(jewel));
    skeleton.add(kOneTile, box).in("BoxIdle");
    // Adds the ring to the box in one drawing, raised by 22 so that it stands in the open lid.
    skeleton.add(kOneTile, box + at({0, 22}, {100, 100}, jewel)).in("Jump*");
    board.goal(GoalID::Ring, jewel);
}

void addBlockers(Content& content) {
    // Lives only for this call. That is enough, since the drawings copy their levels, colours and
    // tones and don't refer to the board.
    Board board(content);
    addBoxes(board);
    addOrnaments(board);
    addLanterns(board);
    addGifts(board);
    addCarpets(board);
    addSingleBoxes(board);
    addBowKnots(board);
    addShells(board);
    addAnimals(board);
    addRings(board);
}

const Feature kFeature(addBlockers);

}
