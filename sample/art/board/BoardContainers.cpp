/*
 * Draws the blockers that hold dogs, bread, potions, books, jam, cans, fish, bolts or treasures,
 * and registers their animations. Most drawing functions return a drawing that keeps its own copy
 * of the level, colour or state it was asked for. The add functions place these as still elements
 * and goals or as pictures in skeletons, where animation names and colour skins choose which one
 * shows. addContainers calls them over one Board, and kFeature takes addContainers.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/art/board/Board.h"

#include <cmath>

// The blockers that hold things and give them up one by one.
namespace {

using namespace BoardSkeletons;

Drawing doghouse() {
    return icon([](Canvas& canvas) {
        canvas.thing(outline({{-35, -42}, {35, -42}, {35, 10}, {0, 36}, {-35, 10}}, 3), kCream, 5);
        // The box reaches down to -57 and is cut at the floor, -42. That leaves a doorway with a
        // round top and a flat bottom.
        canvas.hollow(box({0, -22}, 48, 70, 24) & above(-42), kNight);
        canvas.thing(path({{-41, 10}, {0, 39}, {41, 10}}, 7), kRed, 5);
    });
}

// A fence with a rail for each level above the bare house's.
Drawing fence(int level) {
    return icon([=](Canvas& canvas) {
        canvas.thing(pair(box({40, -4}, 12, 84, 4)), kWood, 3);
        // Level 2 has one rail at -36, level 5 has four, at -36, -15, 6 and 27. They tilt by 4
        // degrees in turn to either side, and level 1 would give bare posts.
        for (int rail = 0; rail < level - 1; ++rail)
            drawStrap(canvas, {0, -36.0f + 21 * rail}, 94, rail % 2 ? 4 : -4, lighter(kWood));
    });
}

void addDoghouses(Board& board) {
    using enum Motion::Ease;
    board.element("Doghouse", doghouse());
    // Starts at 2, since the bare house counts as level 1 and has no fence.
    for (int level = 2; level <= 5; ++level) board.element(named("HousePiece", level), fence(level));
    board.goal(GoalID::Doghouse, dog());
    Skeleton& house = board.content.skeleton(BoxDog)
                          .moves("*Wait", motion::breathe())
                          .moves("*Match *Back", motion::shake().lasting(0.5f));
    constexpr const char* kInHouse = "*Wait *Match *Back";
    house.add(kOneTile, doghouse()).in(kInHouse).at({6, 8});
    // It disappears into its house and comes out of one, and sets out for the goals from where it has looked out.
    Skeleton::Part& figure = house.part("dog").at({6, -20});
    // Shrinks and fades within 0.4 of half a second, while the house goes on shaking. "*Back" runs
    // the same sizes the other way round.
    figure.moves("*Match", {.scale = {{0, {1, 1}, In}, {0.4f, {0.5f, 0.5f}}}, .opacity = {{0.15f, 1}, {0.4f, 0}}});
    figure.moves("*Back", {.scale = {{0, {0.5f, 0.5f}, Out}, {0.4f, {1, 1}}}, .opacity = {{0, 0}, {0.25f, 1}}});
    figure.add({104, 104}, dog()).in(kInHouse);
    // Its offset undoes the 6 that the part stands to the right: {6, -20} and {-6, -8} make {0,
    // -28}.
    figure.add({110, 110}, dog()).in("BoxDogCollect").at({-6, -8});
    house.moves("BoxDogCollect", motion::sway().lasting(0.5f));
    board.breaks(BoxDogClearNew, "*", splinter(kRed));
    board.breaks(BoxDogPieceNew, "*", splinter(kWood));
}

Drawing bread() {
    return icon([](Canvas& canvas) {
        const Shape slice = box({0, -10}, 66, 62, 9) + pair(ellipse({17, 22}, 50, 38));
        canvas.thing(slice, kBronze, 4);
        // The same outline, 6 smaller all round, leaves a rim of the darker colour as the crust.
        canvas.fill(grown(-6, slice), kCream);
        canvas.piece(box({0, -2}, 24, 20, 4, 12), kYellow, 3);
    });
}

Drawing toaster(bool hasBread) {
    return icon([=](Canvas& canvas) {
        // Bread comes first so that the body, drawn over it and reaching up to 17, hides its lower
        // part and it seems to stick in the slot.
        if (hasBread) canvas.draw(bread(), {0, 18}, 62);
        canvas.piece(pair(box({26, -42}, 14, 8, 3)) + box({43, -8}, 10, 8, 3), kNight);
        canvas.candy(box({0, -12}, 84, 58, 18), kSilver, 10);
        canvas.piece(box({0, -33}, 84, 15, 6), kCyan, 3);
        canvas.candy(circle({0, -10}, 9), hasBread ? kRed : kGrey);
    });
}

void addToasters(Board& board) {
    board.element("Bread", bread(), {150, 150});
    board.goal(GoalID::Toaster, bread());
    Skeleton& skeleton = board.skeleton(ToasterAni).moves("Clear", motion::recoil().lasting(0.6f));
    // The empty toaster is tied to no animation and so serves for Clear, after the bread has gone;
    // Idle has the one with bread.
    skeleton.add(kOneTile, toaster(false));
    skeleton.add(kOneTile, toaster(true)).in("Idle");
}

// Two shelves, each so high.
Drawing cabinet(const Tone& tone, const Vec2& upperShelf, float step, float shelfHeight) {
    // The copy in [=] matters: tone and upperShelf come in as references, often to temporaries,
    // and the drawing is used after they are gone.
    return [=](Canvas& canvas) {
        canvas.thing(box(332, 332, 24), tone, 10);
        // The second shelf lies one step below the first: 70 and 151 put them at 70 and -81. The
        // step has to exceed the shelf height, here 136, or the two openings run into each other.
        for (float y : {upperShelf.y, upperShelf.y - step})
            canvas.hollow(box({upperShelf.x, y}, 298, shelfHeight, 12), darker(tone));
    };
}

Drawing bookSpine(const Tone& tone) {
    return [=](Canvas& canvas) {
        canvas.piece(box(54, 122, 8), tone, 10);
        canvas.fill(box({0, 42}, 46, 7) + box({0, -42}, 46, 7) + polygon(4, 14), kGold);
    };
}

void addShelves(Board& board) {
    board.element("PotionBox", cabinet(kGrey, {0, 70}, 151, 136), kFourTiles);
    board.goal(GoalID::Potion, thing::potion(kPurple));
    Skeleton& glass = board.breaks(PotionAniNew, "Clear*", splinter(kGrey));
    for (int color = 1; color <= kColors; ++color) {
        // Moved up by 8, the 140 high potion touches the top of its 156 high picture and leaves 16
        // free below.
        board.element(named("Potion", color), at({0, 8}, {140, 140}, thing::potion(gemTone(color))), {140, 156});
        // Colours count from 1 but the array from 0, hence the minus one.
        glass.debris({50, 50}, symbol(drop(30, 86, 3), gemTone(color))).skin(kColorSkins[color - 1]);
    }

    board.element("Bookcase", cabinet(kWood, {0, 80}, 152, 136), {356, 356});
    // Moved down by 7, the 124 high spine stands on the bottom edge of the 138 high picture, with
    // 14 free above it. Both books need the same values to stand level on a shelf.
    board.element("Book_1", at({0, -7}, {56, 124}, bookSpine(kBlue)), {56, 138});
    board.element("Book_2", at({0, -7}, {56, 124}, bookSpine(kRed)), {56, 138});
    board.goal(GoalID::Bookcase, thing::book());
    // Its flight aims below the goal by as much as the book has risen.
    board.breaks(BookcaseAniNew, "BookcaseBreak", splinter(kWood))
        .moves("BookCollect", motion::slide({0, 230}))
        .add({150, 150}, thing::book())
        .in("BookCollect");
}

Drawing jamJar(const Tone& jam, float level) {
    return icon([=](Canvas& canvas) {
        const Shape glass = box({0, -10}, 70, 70, 20) + box({0, 26}, 50, 16, 3);
        canvas.thing(glass, kIce, 6);
        // The surface lies at -44 for level 0, -7 for a half and 30 for 1. An empty jar skips
        // this, so no sliver of jam shows at the bottom. Shrinking the glass by 4 keeps its wall
        // visible around the jam.
        if (level > 0) canvas.fill(grown(-4, glass) & at({0, -44 + 74 * level}, waves(2, 30, 1)), {jam.base, jam.deep});
        canvas.fill(line({-24, 8}, {-24, -22}, 2.6f), faded(kLight, 0.7f));
        // A jar that is not full gets a plain rim and ends here. What follows, the label, the
        // heart and the cloth lid, is for a level of exactly 1.
        if (level < 1) return canvas.thing(box({0, 34}, 60, 10, 5), kIce, 3);
        canvas.piece(ellipse({3, -12}, 34, 26), kCream, 3);
        canvas.fill(at({3, -12}, heart(16)), jam.base);
        canvas.thing(box({0, 36}, 60, 18, 7) + repeated(5, {14, 0}, circle({0, 24}, 8)), jam, 4);
        canvas.fill(box({0, 31}, 60, 3.5f, 1.5f), kLight);
    });
}

void addJamJars(Board& board) {
    board.element("JamJar_0", jamJar(kRed, 0));
    board.goal(GoalID::JamJar, jamJar(kRed, 1));
    board.cargo(CarGoalID::JamJar, jamJar(kRed, 1));
    Skeleton& jar = board.skeleton(JamJarAni).moves("Color Full Color_Full", motion::hop());
    // The empty jar is in no skin, as it looks the same for all colours. The loop adds a half full
    // and a full one per colour, and "*Full" fits both Full and Color_Full.
    jar.add(kOneTile, jamJar(kRed, 0));
    for (int color = 1; color <= kColors; ++color) {
        jar.add(kOneTile, jamJar(gemTone(color), 0.5f)).skin(kColorSkins[color - 1]);
        jar.add(kOneTile, jamJar(gemTone(color), 1)).skin(kColorSkins[color - 1]).in("*Full");
    }
}

Drawing can(int color) {
    return icon({80, 110}, [=](Canvas& canvas) {
        canvas.thing(box({0, -2}, 60, 94, 12), kSilver, 5);
        // The label is 64 wide on a can of 60, so it sticks out by 2 on either side. The lid comes
        // last and covers the upper edge.
        canvas.piece(box({0, -4}, 64, 70, 6), gemTone(color), 8);
        canvas.fill(at({0, -4}, scaled(0.4f, gemShape(color))), kLight);
        canvas.piece(ellipse({0, 42}, 52, 13), kSilver, 2);
    });
}

// Shared by the pieces and by the opening in drawBombBox, so that the pieces fill it.
constexpr float kDialRadius = 122;

// From the top against the clock, with the hub in the lower right corner of its picture.
Drawing dialPiece(int count, int color) {
    return [=](Canvas& canvas) {
        // In a picture of 126 the hub is at {63, -63}, and the radius of 122 just fits. There is
        // room for a quarter of the dial, so a count below 4 would be cut off.
        const Vec2 hub(canvas.width() / 2, -canvas.height() / 2);
        const float angle = 2 * kPi / count;
        // A turn of 0 points up and a quarter turn points left, which is what makes the pieces run
        // against the clock.
        const auto spoke = [](float turn, float length) { return Vec2(-std::sin(turn), std::cos(turn)) * length; };
        // The four corners lie at 300, far outside the circle. Even for a count of 4 the straight
        // edges between them keep about 277 from the hub, so the outer edge is purely the arc.
        const Shape sector =
            circle(kDialRadius) & outline({{}, spoke(0, 300), spoke(angle / 2, 300), spoke(angle, 300)});
        // Taking 1.5 off all round leaves a gap of 3 between neighbouring pieces.
        canvas.piece(at(hub, grown(-1.5f, sector)), gemTone(color), 12);
        canvas.fill(at(hub + spoke(angle / 2, 84), scaled(0.38f, gemShape(color))), faded(kLight, 0.9f));
    };
}

void drawBombBox(Canvas& canvas) {
    canvas.piece(curve({70, 126}, {90, 170}, {126, 146}, 7), kSand);
    canvas.thing(box({62, 116}, 70, 44, 10, 26), kGold, 8);
    canvas.thing(circle({0, -16}, 150), kNight, 20);
    // A disc 10 larger than the opening that is cut into it next, which leaves a golden rim. The
    // other way round it would cover the opening.
    canvas.piece(circle({0, -16}, kDialRadius + 10), kGold, 6);
    canvas.hollow(circle({0, -16}, kDialRadius), kNight);
}

void addCansAndDials(Board& board) {
    Skeleton& pieces = board.breaks(BombBoxPieceAni, "Clear4 Clera?", shard(kGold));
    pieces.moves("Light", motion::flash()).part("flash").additive().add({200, 200}, light() + spark()).in("Light");
    for (int color = 1; color <= kColors; ++color) {
        // The can is drawn in 80 by 110 and shown at 96 by 132, 1.2 times both ways, so it keeps
        // its shape.
        board.element(named("Can", color), can(color), {96, 132});
        for (int count : {4, 6, 8})
            board.element(named("BombBoxPiece", count, color), dialPiece(count, color), {126, 126});
        pieces.debris({50, 50}, shard(gemTone(color))).skin(kColorSkins[color - 1]);
    }
    board.goal(GoalID::CanBox, can(1));
    board.breaks(CanBoxAniNew, "*", splinter(kWood));

    board.element("BombBox", drawBombBox, {350, 350});
    // The pointer starts in the middle of its picture and the lower half stays empty, so turning
    // the picture turns it about the hub.
    board.element("BombBoxPoint",
                  [](Canvas& canvas) {
                      canvas.thing(line({}, {0, 72}, 15, 3), kWhite, 5);
                      canvas.candy(circle(26), kGold);
                  },
                  {70, 170});
    // It swells for nearly a second before it goes off.
    using enum Motion::Ease;
    Skeleton& blast = board.content.skeleton(BombBoxAni).moves("*", motion::still().lasting(1.7f)).reach(0);
    blast.part("box")
        .moves("*", {.scale = {{0, {1, 1}, In}, {0.54f, {1.5f, 1.5f}}},
                     .rotation = {{0, 0}, {0.15f, 5}, {0.3f, -7}, {0.42f, 8}, {0.54f, -8}},
                     .opacity = {{0.52f, 1}, {0.57f, 0}}})
        .add({350, 350}, drawBombBox);
    // The wave appears between 0.5 and 0.54 of the 1.7 seconds, while the box fades between 0.52
    // and 0.57. The flash thus covers the moment the box goes, at about 0.9 seconds.
    blast.part("wave")
        .additive()
        .moves("*", {.scale = {{0.52f, {0.3f, 0.3f}, Out}, {1, {5, 5}}}, .opacity = {{0.5f, 0}, {0.54f, 1}, {1, 0}}})
        .add({600, 600}, halo(kOrange.light) + inset(0.7f, light(kYellow.light)));
}

Drawing fish() {
    return icon([](Canvas& canvas) {
        // Tail and fins come first so that the body hides where they join it. The fish looks to
        // the left, which is where its eye is.
        canvas.thing(outline({{16, 0}, {42, 22}, {36, 0}, {42, -22}}, 3) + leaf({-16, 16}, {12, 32}, 16), kRed, 4);
        canvas.candy(ellipse({-10, 0}, 70, 50), kOrange, 10);
        canvas.fill(ellipse({-10, 0}, 66, 46) & ring(7, circle({-44, 0}, 44)), kLight);
        canvas.fill(circle({-28, 5}, 5), kNight.deep);
    });
}

void drawAquarium(Canvas& canvas) {
    const Shape glass = box({0, -8}, 322, 310, 40);
    canvas.thing(glass, kIce, 10);
    // Water is the shrunken glass cut off by waves at 112. The sand is cut the same way at -132
    // and has to follow, or the water would cover it.
    canvas.fill(grown(-10, glass) & at({0, 112}, waves(5, 80, 0)), {kBlue.light, kBlue.base});
    canvas.fill(grown(-10, glass) & at({0, -132}, waves(5, 130, 1)), kSand);
    canvas.piece(pair(leaf({126, -140}, {138, -40}, 22) + leaf({122, -140}, {96, -70}, 18)), kGreen, 4);
    canvas.fill(line({-136, 90}, {-136, 20}, 5), faded(kLight, 0.6f));
    canvas.thing(box({0, 146}, 330, 28, 12), kSilver, 6);
}

Drawing fishBowl(bool hasFish) {
    return icon([=](Canvas& canvas) {
        // The cut at 32 takes off the top of the ellipse, which would reach 36, and the rim drawn
        // last hides the edge.
        const Shape glass = ellipse({0, -5}, 90, 82) & below(32);
        canvas.thing(glass, kIce, 6);
        canvas.fill(grown(-4, glass) & at({0, 16}, waves(1.5f, 30, 0)), {kBlue.light, kBlue.base});
        // After the water, which would otherwise hide the fish.
        if (hasFish) canvas.draw(fish(), {0, -11}, 56);
        canvas.fill(at({0, -5}, arc(34, -100, -60, 2.2f)), faded(kLight, 0.7f));
        canvas.thing(box({0, 34}, 58, 10, 5), kIce, 3);
    });
}

void addFishes(Board& board) {
    board.content.skeleton(FishAni).moves("*", motion::sway().lasting(1.8f)).add({110, 110}, fish());
    board.content.skeleton(BigFishBoxAni)
        .moves("Idle", motion::still())
        .moves("FlyFishOut", motion::shake())
        .add(kFourTiles, drawAquarium);
    Skeleton& bowl =
        board.content.skeleton(SmallFishBoxAni).moves("Idle", motion::still()).moves("FlyFishIn", motion::shake());
    bowl.add(kOneTile, fishBowl(true));
    // Idle shows the bowl without a fish. The full one, tied to no name, serves for FlyFishIn,
    // when a fish arrives.
    bowl.add(kOneTile, fishBowl(false)).in("Idle");
    board.goal(GoalID::FishBox, fishBowl(true));
}

// One bolt for each level.
Drawing safe(int level) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box(95, 95, 11), kGrey, 4);
        canvas.piece(box(78, 78, 8), kSilver, 4);
        canvas.piece(box({-39, 22}, 7, 15, 2) + box({-39, -22}, 7, 15, 2), kNight, 1);
        for (int bolt = 0; bolt < level; ++bolt) {
            // Spreads the bolts evenly, starting from 90: three stand at 90, 210 and 330. The
            // division is inside the loop, so a level of 0 never reaches it.
            const float degrees = 360.0f * bolt / level + 90;
            canvas.thing(turned(degrees, box({0, 28}, 10, 32, 3)), kGold, 2);
        }
        // The bolts begin 12 from the middle, and this disc of radius 20 covers their inner ends.
        canvas.thing(circle(20), kNight, 4);
        canvas.piece(ring(4, circle(13)) + around(3, box(3.5f, 36, 1.7f)) + circle(5), kRed, 1.5f);
    });
}

void addSafes(Board& board) {
    Skeleton& skeleton = board.breaks(SafeAni, "Clear* ShakeLv1", splinter(kGold));
    skeleton.moves("Idle*", motion::still()).reach(480);
    for (int level = 1; level <= 5; ++level) {
        // A hit on a level shows the safe that is left, so the picture of one level also serves
        // the shake of the next higher. Level 2 is in "IdleLv2 ShakeLv3 ClearBothLv2" and level 5,
        // with none above, in "IdleLv5 ClearBothLv5". Level 1 takes ShakeLv1 as well, as no lower
        // picture exists. The space at the front of each name separates it from the one before.
        const std::string hit = level < 5 ? numbered(" ShakeLv", level + 1) : "";
        skeleton.add(kFourTiles, safe(level))
            .in(numbered("IdleLv", level) + hit + (level == 1 ? " ShakeLv1" : numbered(" ClearBothLv", level)));
    }
    board.goal(GoalID::Safe, safe(3));
}

// The count stands in its round opening.
Drawing treasureBox(bool isLit) {
    return icon([=](Canvas& canvas) {
        if (isLit) canvas.glow(box(80, 76, 14), kYellow.light, 10);
        canvas.draw(thing::chest(isLit ? kRed : kPlum, isLit ? kGold : kSilver), {}, 100);
        canvas.thing(circle({0, -2}, 25), isLit ? kGold : kSilver, 3);
        canvas.hollow(circle({0, -2}, 20), kNight);
    });
}

Drawing treasure(int color) {
    return icon([=](Canvas& canvas) {
        canvas.thing(star(12, 47, 0.12f, 2), kGold, 5);
        canvas.hollow(circle(35), darker(kGold));
        // At 68 the gem fits into the opening of 70 with 1 to spare on each side.
        canvas.draw(gem(color), {}, 68);
    });
}

void addTreasures(Board& board) {
    for (int color = 1; color <= kColors; ++color) board.element(named("Treasure", color), treasure(color));
    board.cargo(CarGoalID::Treasure, treasure(1));
    Skeleton& box = board.breaks(TreasureBoxAni, "Clear LightClear", thing::coin());
    // Neither box below is tied to Hit or LightHit, so these two bring nothing but their burst of
    // sparkles.
    box.moves("Idle LightIdle", motion::still())
        .moves("Hit LightHit", motion::still().lasting(0.4f).with(Motion::Sparkle::Burst));
    box.add(kOneTile, treasureBox(false)).in("Idle Clear");
    box.add(kOneTile, treasureBox(true)).in("Light LightIdle LightClear");
}

void addContainers(Content& content) {
    Board board(content);
    addDoghouses(board);
    addToasters(board);
    addShelves(board);
    addJamJars(board);
    addCansAndDials(board);
    addFishes(board);
    addSafes(board);
    addTreasures(board);
}

// The unnamed namespace keeps this name private to the file, so other files can have a kFeature of
// their own.
const Feature kFeature(addContainers);

}
