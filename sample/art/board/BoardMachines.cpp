/*
 * Draws the blockers that work as machines or boxes and tells their skeletons how to move. For
 * most kinds, one or more functions return a Drawing for a colour, level or state, and an add
 * function binds it to element names or to animations by pattern. Skins separate the colours or
 * levels within one skeleton, and addLamps is shared by the machines that show how many hits they
 * have taken. addMachines calls the groups on one Board, and kFeature passes it on.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/art/board/Board.h"

// The blockers that count hits, and then shoot, pour or drive off.
namespace {

using namespace BoardSkeletons;

Motion sparkling(float seconds) { return motion::still().lasting(seconds).with(Motion::Sparkle::Burst); }

// The lamps of a machine that fires with every third hit, by the animations in which so many are lit.
void addLamps(Skeleton& skeleton, const Vec2& place, std::initializer_list<const char*> animations) {
    // The place in the list is the number of lamps lit, so the first entry stands for none and the
    // fourth for three.
    int lit = 0;
    for (const char* names : animations) skeleton.part("lamps").at(place).add({100, 36}, lamps(lit++)).in(names);
}

Drawing generator(int color) {
    // Positions are in units of a square icon of 100, whatever the size at which it is shown
    // later.
    return icon([=](Canvas& canvas) {
        canvas.thing(circle({0, 14}, 32), kIce, 6);
        canvas.draw(gem(color), {0, 16}, 48);
        canvas.fill(at({0, 14}, arc(26, -75, -30, 2)), faded(kLight, 0.8f));
        // The base comes last and covers the lower edge of the globe.
        canvas.thing(outline({{-33, -12}, {33, -12}, {41, -41}, {-41, -41}}, 5), gemTone(color), 6);
    });
}

void addGenerators(Board& board) {
    // A question mark stands for one character, so this covers the clearing animations of all
    // levels.
    Skeleton& skeleton = board.skeleton(GeneratorAni).moves("ClearLv?", motion::recoil().lasting(0.6f));
    skeleton.moves("Ready", motion::charge().lasting(0.8f)).moves("Shoot", sparkling(0.6f));
    // Raised before use, so colours start at 1 and the order of the skins decides which gem each
    // one gets.
    int color = 0;
    for (const char* skin : {"Hong", "Lv", "Huang", "Lan", "Zi", "Qing"})
        skeleton.add(kOneTile, generator(++color)).skin(skin).in("Idle? ClearLv? Ready");
    // The digit is the number of hits left. Idle3 has no lamp lit, ClearLv3 already shows the lamp
    // for the hit being taken, and Ready shows all three.
    addLamps(skeleton, {0, -47}, {"Idle3", "Idle2 ClearLv3", "Idle1 ClearLv2", "ClearLv1 Ready"});
}

// Radius of the hole in the body. Rim, disc and liquid are sized to it.
constexpr float kGaugeRadius = 41;

// Driving upwards, around the window of its gauge.
Drawing weeder(const Tone& tone) {
    return [=](Canvas& canvas) {
        // Wheels, shovel and teeth precede the body, which hides their inner parts. The wheels
        // start at x = 51 and the body ends at 58.
        canvas.thing(pair(box({62, -26}, 22, 58, 9)), kNight, 5);
        canvas.thing(path({{-32, -50}, {-32, -86}, {32, -86}, {32, -50}}, 6), kSilver, 3);
        canvas.thing(repeated(5, {24, 0}, at({0, 56}, polygon(3, 17, 2))), kSilver, 4);
        // The window is a real hole, so what is placed behind the body shows through it.
        canvas.thing(box({0, -4}, 116, 116, 30) - circle(kGaugeRadius), tone, 8);
    };
}

void addWeeders(Board& board) {
    struct Heading {
        // How far the drawing is turned from driving upwards.
        float degrees;
        // Where the middle of the gauge lies in the picture for this heading.
        Vec2 gauge;
    };
    // In the order of the directions 1 to 4, which facing reads with an offset of one.
    constexpr Heading kHeadings[] = {{0, {0, 14.5f}}, {180, {0, -12}}, {-90, {-23, 11}}, {90, {22.5f, 11}}};
    // Names that the skeleton is asked for, so their spelling must stay. Read at color - 1, the
    // list needs an entry for every colour up to kColors.
    constexpr const char* kSkins[] = {"Red", "Green", "Yellow", "Bule", "Burple", "Cyan"};
    constexpr Size kRoom(230, 230);
    constexpr Size kGauge(100, 100);
    // Turns a drawing about the middle of the gauge and moves it to that heading's place, so that
    // body and light agree.
    const auto facing = [&](int direction, const Drawing& drawing) {
        return at(kHeadings[direction - 1].gauge, kOneTile, turned(kHeadings[direction - 1].degrees, drawing));
    };

    Skeleton& liquid = board.content.skeleton(WeederEnergyAni).reach(0);
    // The way from -22 to 22 is 44 units, the length of one wave, so the surface looks unbroken
    // when the motion starts again. The even speed is needed for that too.
    liquid.moves("*", {.seconds = 1.2f, .position = {{0, {-22, 0}, Motion::Ease::Linear}, {1, {22, 0}}}});
    for (int color = 1; color <= kColors; ++color) {
        const Tone tone = gemTone(color);
        for (int direction = 1; direction <= 4; ++direction)
            board.element(named("Weeder", color, direction), facing(direction, weeder(tone)), kRoom);
        board.element(
            named("Weeder", color, 5),
            [](Canvas& canvas) {
                // The rim runs from 39 to 47 and thereby covers the edge of the hole at 41.
                canvas.piece(ring(8, circle(kGaugeRadius + 2)), kSilver, 3);
                canvas.fill(arc(30, -75, -25, 3), faded(kLight, 0.7f));
            },
            kGauge);
        // This disc and the rim do not depend on the colour, but each colour has its own name for
        // them.
        board.element(
            named("Weeder", color, 6), [](Canvas& canvas) { canvas.fill(circle(kGaugeRadius), kLight); }, kGauge);
        board.element(named("Weeder", color, 7), inset(0.7f, light() + glyph(sign::bolt(), {kWhite, tone.deep})),
                      kGauge);
        board.element(
            named("Weeder", color, 8),
            [=](Canvas& canvas) {
                // Two units larger than the hole, so no gap appears at its edge.
                canvas.fill(circle(kGaugeRadius + 2), kNight.deep);
                canvas.fill(scaled(0.5f, gemShape(color)), faded(tone.base, 0.8f));
            },
            kGauge);
        liquid.add({150, 110},
                   [=](Canvas& canvas) {
                       // The liquid is 75 units wide on either side. Moved by 22, it still reaches
                       // 53 and fills the gauge's radius of 41.
                       canvas.fill(box(150, 110) & at({0, 46}, waves(3, 44, 0)), tone);
                   })
            .skin(kSkins[color - 1]);
    }
    for (int direction = 1; direction <= 4; ++direction)
        board.element(named("WeederLight", direction), facing(direction, light()), kRoom);
    board.content.skeleton(WeederLightAni).moves("*", sparkling(0.4f)).reach(200);
}

// A paper donkey, which loses a stripe with each hit.
Drawing pinata(int level) {
    return icon([=](Canvas& canvas) {
        const Shape body = box({6, -14}, 62, 36, 12) + box({-15, 10}, 24, 46, 9) + box({-24, 22}, 42, 22, 9) +
                           box({-14, -32}, 16, 26, 5) + box({27, -32}, 16, 26, 5) + leaf({-17, 28}, {-20, 48}, 11) +
                           leaf({-9, 28}, {-3, 47}, 11);
        canvas.thing(curve({34, -4}, {46, 2}, {44, -20}, 3, 4.5f), kPink, 2);
        canvas.thing(body, kCream, 4);
        const Tone stripes[] = {kPink, kCyan, kYellow, kPurple};
        // Draws one stripe more than the level. The limit of 3 keeps the index within the four
        // colours.
        for (int i = 0; i <= std::min(level, 3); ++i) {
            // Each stripe fills everything below its wavy edge, and the next one covers its lower
            // part. At level 3 the edges start at 44, 24, 4 and -16; at level 1 at 44 and 4.
            canvas.fill(grown(-1.7f, body) & at({0, 44.0f - 80.0f * i / (std::min(level, 3) + 1)}, waves(1.6f, 9, 0)),
                        stripes[i]);
        }
        canvas.bevel(grown(-1.7f, body), 5);
        canvas.fill(circle({-24, 25}, 5), kLight);
        canvas.fill(circle({-25, 25}, 3), kNight.deep);
    });
}

Drawing candy() {
    return turned(-25, icon([](Canvas& canvas) {
        canvas.thing(pair(outline({{18, 0}, {42, 17}, {38, 0}, {42, -17}}, 3)), kPink, 4);
        // Covers the inner ends of the wrapper, which begin at x = 18, inside the radius of 27.
        canvas.thing(circle(27), kWhite, 8);
        canvas.fill(circle(25) & stripes(8, 17, 30), kPink.base);
        canvas.gloss(circle(27));
    }));
}

// Open at level 1, then shut, then tied once and twice.
Drawing pinataBox(int level) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box(95, 95, 9), kOrange, 3);
        // The open box ends here, with an empty inside and neither lid, straps nor label.
        if (level == 1) return canvas.hollow(box({0, -2}, 85, 85, 6), kCream);
        canvas.fill(box(91, 91, 7) & stripes(9, 18, 0), faded(kYellow.light, 0.7f));
        // The straps go on before the label, which hides the place where they cross.
        if (level >= 3) drawStrap(canvas, {}, 95, 0, kPurple);
        if (level >= 4) drawStrap(canvas, {}, 95, 90, kPurple);
        canvas.thing(circle(28), kCream, 3);
        canvas.draw(pinata(3), {}, 44);
    });
}

void addPinatas(Board& board) {
    for (int level = 1; level <= 4; ++level) board.element(named("Pinata", 1, level), pinataBox(level), kFourTiles);
    board.element("Pinata_3_1", candy());
    // The game sets the four a little low in their box.
    board.element("Pinata_InBox", at({0, 10}, {140, 140}, pinata(3)), {140, 160});
    // The same picture size as for the donkey in the box, so both can be laid over each other at
    // one position.
    board.element("Pinata_InBoxShadow", at({0, -52}, {110, 16}, groundShadow(0.25f)), {140, 160});
    board.element("PinataBox_Light", light(faded(kYellow.light, 0.6f)), {190, 190});
    board.goal(GoalID::PinataCandy, candy());
    board.breaks(PinataAniNew, "*", shard(kPink), kPink);
    board.breaks(PinataBoxAniNew, "*", splinter(kOrange)).reach(460);

    Skeleton& loose = board.skeleton(PinataJumpAni).moves("Jump1", motion::hop()).moves("Jump2", motion::burst());
    loose.moves("Ready", motion::charge().lasting(0.8f));
    loose.add(kOneTile, pinata(3));
    for (int level = 0; level <= 2; ++level)
        loose.add(kOneTile, pinata(std::max(level, 1))).skin(numbered("Lv", level));
}

void addKeyGenerators(Board& board) {
    // Each layer is a picture of its own with the same size and middle, so they fit together when
    // stacked.
    const auto layer = [&](const char* name, const Drawing& drawing) {
        board.element(name, icon(drawing), kFourTiles);
    };
    layer("KeyGeneratorBox1", [](Canvas& canvas) {
        canvas.thing(box(95, 95, 14), kGold, 4);
        canvas.hollow(box(82, 82, 10), darker(kRed));
        canvas.candy(box(66, 66, 16), kRed, 10);
    });
    board.element("KeyGeneratorKey", outlined(thing::key()), {200, 200});
    layer("KeyGeneratorGlass", [](Canvas& canvas) {
        // See-through, so that what lies behind the glass remains visible.
        canvas.fill(box(84, 84, 10), faded(kIce.base, 0.4f));
        canvas.shade(box(84, 84, 10), kIce.light, 7);
        canvas.fill(box(78, 78, 8) & box({-16, 16}, 130, 10, 0, -45), faded(kLight, 0.5f));
    });
    layer("KeyGeneratorBox2", [](Canvas& canvas) {
        canvas.thing(box(92, 92, 12), kBlue, 5);
        canvas.draw(glyph(sign::lock(), {kGold, kBlue.deep}), {}, 48);
    });
    layer("KeyGeneratorRibbon", [](Canvas& canvas) {
        canvas.thing(box({-28, 0}, 11, 94) + box({0, 28}, 94, 11), kPink, 2);
        // The bow sits at (-28, 28), where the two bands of the ribbon cross.
        canvas.candy(at({-28, 28}, turned(-45, pair(ellipse({11, 0}, 22, 16)))), kPink, 4);
    });
    board.element("KeyGenerator_Light", light(faded(kYellow.light, 0.6f)), {190, 190});
    // Red shards serve all levels, and the lines below add pieces in the colour of the layer that
    // breaks: glass at 2, the blue box at 3, the ribbon at 4.
    Skeleton& pieces = board.breaks(KeyGeneratorAniNew, "*", shard(kRed)).reach(460);
    pieces.debris({60, 60}, shard(kIce)).in("ClearLv2");
    pieces.debris({60, 60}, shard(kBlue)).in("ClearLv3");
    pieces.debris({60, 60}, splinter(kPink)).in("ClearLv4");
}

Drawing carvedPumpkin() {
    return thing::pumpkin() + icon([](Canvas& canvas) {
               // The mouth is the lower half of an ellipse. Two teeth are cut out of its straight
               // upper edge, where they reach down by 4.5 units.
               const Shape face = pair(at({15, 2}, polygon(3, 9, 1))) +
                                  ((ellipse({0, -14}, 50, 32) & below(-14)) - pair(box({9, -14}, 7, 9)));
               // Painted first and slightly larger, so that a dark rim remains around the glowing
               // face.
               canvas.fill(grown(1.3f, face), kBrown.deep);
               canvas.fill(face, kYellow);
           });
}

Drawing pumpkinBox(bool isOpen) {
    return icon([=](Canvas& canvas) {
        // Painted before the box, which hides the pumpkin's lower part.
        if (isOpen) canvas.draw(thing::pumpkin(), {0, 16}, 68);
        canvas.thing(box({0, -21}, 88, 50, 7), isOpen ? kPlum : kGrey, 5);
        canvas.thing(box({0, 2}, 94, 13, 5), isOpen ? kGreen : kGrey, 3);
    });
}

void addPumpkins(Board& board) {
    board.goal(GoalID::Pumpkin, carvedPumpkin());
    board.cargo(CarGoalID::Pumpkin, carvedPumpkin());
    Skeleton& loose = board.breaks(PumpkinAni, "Clear*", shard(kOrange), kOrange).moves("ClearLv3_2", motion::shake());
    // The face is absent from the birth up to IdleLv3 and appears with ClearLv3_2, so it is the
    // first hit that carves it.
    loose.add(kOneTile, thing::pumpkin()).in("Born* IdleLv3");
    loose.add(kOneTile, carvedPumpkin()).in("IdleLv[12] ClearLv3_2");

    Skeleton& box =
        board.skeleton(PumpkinBoxAni).moves("ClearLv[12] ClearBothLv2 CloseLv?", motion::recoil().lasting(0.6f));
    box.moves("Ready", motion::charge().lasting(0.8f)).moves("Shoot ClearLv3", sparkling(0.5f)).sparks(kOrange);
    box.add(kOneTile, pumpkinBox(true)).in("IdleLv[123] ClearLv[12] ClearBothLv2 Ready");
    // The closed box is grey and gets no lamps, as none of the patterns for them names its
    // animations.
    box.add(kOneTile, pumpkinBox(false)).in("IdleLv0 CloseLv?");
    // ClearBothLv2 takes two hits at once: from the one lamp of IdleLv2 it goes straight to three.
    addLamps(box, {0, -42}, {"IdleLv3", "IdleLv2", "IdleLv1 ClearLv2", "ClearLv1 ClearBothLv2 Ready"});
}

Drawing drinkMachine(int color) {
    return icon({100, 200}, [=](Canvas& canvas) {
        canvas.thing(box(92, 192, 14), kCream, 5);
        canvas.piece(box({0, 56}, 74, 62, 12), kIce, 4);
        // The surface is at 74 and the top of the tank's inside at 83, so 9 units stay empty above
        // the drink.
        canvas.fill(box({0, 56}, 66, 54, 9) & at({0, 74}, waves(1.5f, 26, 0)),
                    {gemTone(color).base, gemTone(color).deep});
        canvas.fill(at({0, 52}, scaled(0.36f, gemShape(color))), kLight);
        canvas.hollow(box({0, -46}, 76, 86, 10), kNight);
        canvas.piece(box({0, -7}, 20, 12, 4), kSilver, 2);
    });
}

Drawing cup(const Tone& drink, bool isFull) {
    return icon([=](Canvas& canvas) {
        const Shape glass = outline({{-26, 26}, {26, 26}, {19, -40}, {-19, -40}}, 4);
        // The straw is painted before the glass so that it seems to stand inside.
        if (isFull) canvas.piece(path({{6, 10}, {13, 42}, {27, 45}}, 3.2f), kWhite, 1);
        canvas.thing(glass, kIce, 5);
        // Filled up to 19, below the rim at 26.
        if (isFull) canvas.fill(grown(-4, glass) & below(19), {drink.base, drink.deep});
        canvas.fill(line({-17, 14}, {-13, -26}, 2.2f), faded(kLight, 0.7f));
    });
}

void addDrinkMachines(Board& board) {
    // The animations that show a machine. The others of this skeleton show only a cup.
    constexpr const char* kMachine = "IdleLv?_? HitLv?_? ClearLv2_? Full? Disappear";
    Skeleton& skeleton =
        board.content.skeleton(DrinkMachineAni).moves("IdleLv?_? CupEmpty CupFullIdle", motion::still()).reach(260);
    skeleton.moves("ClearLv2_? Full?", motion::shine()).moves("CupFull", motion::hop());
    constexpr Size kCup(130, 130);
    // Also matches the animations of full cups, where the filled cup is painted over it. The
    // colour passed has no effect, since it is used only when the cup is full.
    skeleton.add(kCup, cup(kRed, false)).in("Cup*");
    for (int color = 1; color <= kColors; ++color) {
        const std::string skin = numbered("Skin", color);
        // Two tiles high, matching the ratio of the 100 by 200 units of its drawing.
        skeleton.add({kTile, 2 * kTile}, drinkMachine(color)).in(kMachine).skin(skin);
        skeleton.add(kCup, cup(gemTone(color), true)).in("CupFull*").skin(skin);
    }
    // The machine that is dismissed has no skin.
    skeleton.add({kTile, 2 * kTile}, greyed(drinkMachine(1))).in("Disappear");
    // The last digit of an animation is the number of lamps lit: IdleLv2_1 and Full1 both show
    // one.
    addLamps(skeleton, {0, 19}, {"*Lv?_0", "*Lv?_1 Full1", "*Lv?_2 Full2", "*Lv?_3"});
    board.goal(GoalID::DrinkMachine, cup(kOrange, true));
}

void addMachines(Content& content) {
    Board board(content);
    addGenerators(board);
    addWeeders(board);
    addPinatas(board);
    addKeyGenerators(board);
    addPumpkins(board);
    addDrinkMachines(board);
}

const Feature kFeature(addMachines);

}
