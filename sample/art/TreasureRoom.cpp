/*
 * Draws the room of the treasure challenge, the door in front of it, and the dialog, cups and help
 * of the cup challenge. The room is painted as a hall with a margin above and below, and two
 * further pictures continue it upwards and downwards. Constants for sizes and colours are shared
 * between these pictures so that their seams do not show. The chests are drawn once for the sheet
 * and again for the skeleton that opens them, and the door is one drawing made for either side.
 */
#include "events/EventSkeletons.h"
#include "sample/art/PrizeBox.h"

// The room of the treasure challenge, and its cup.
namespace {

// They fill the widest screen and the squarest. What lies above and below the hall is seen on tablets only.
constexpr Size kRoomSize(3900, 2170);
constexpr Size kHallSize(3900, 1640);
// A hundredth of the height of the hall, 16.4, in which the boards of the floor are measured.
constexpr float kHallUnit = kHallSize.height / 100;
constexpr Size kBoxSize(440, 400);
constexpr Tone kStone{rgb(0x8c74c8), rgb(0x6048a0), rgb(0x342466)};
// Read by position in addRoom, which goes through four chests, so the two counts must agree.
constexpr Tone kWoods[] = {kWood, kBlue, kRed, kPurple};
// Read by level in addCup: level 1 takes the first tone and level 5 the last.
constexpr Tone kCups[] = {kWood, kBronze, kSilver, kGold, kCyan};

// The boards of the hall run on, from so far below it.
Drawing nearFloor(float from, const Color4F& farColor, const Color4F& nearColor) {
    // Captured by value, because the drawing is used after this function has returned.
    return [=](Canvas& canvas) {
        const float edge = canvas.height() / 2;
        // How far from the middle a board lies at a depth below the hall. Board 1 is at 16.4 × 14
        // = 229.6 at depth 0 and at about 258.6 at depth 265, so the boards spread as they come
        // nearer, while board 0 stays upright.
        const auto boardAt = [](int board, float below) { return board * kHallUnit * (14 + below / 150); };
        // Goes 3 beyond the canvas on each side, so that its own border is not seen.
        const Shape all = box(canvas.width() + 6, canvas.height() + 6);
        canvas.fill(all, {farColor, nearColor});
        for (int board = -16; board <= 16; ++board) {
            // From the depth at the upper edge to the depth at the lower one. The margin of the
            // room ends at depth 265 and the picture below begins there, so a board goes on where
            // it left off.
            const Vec2 start(boardAt(board, from), edge), end(boardAt(board, from + 2 * edge), -edge);
            canvas.fill(all & line(start, end, 0.14f * kHallUnit), faded(kPlum.deep, 0.35f));
        }
    };
}

// (2170 − 1640) / 2 = 265, the strip above the hall and the one below it.
constexpr float kMargin = (kRoomSize.height - kHallSize.height) / 2;
// The middle of such a strip: halfway between the edge of the hall at 820 and that of the room at
// 1085, which is 952.5.
constexpr float kMarginAt = (kRoomSize.height + kHallSize.height) / 4;
constexpr Color4F kFloorColor = mix(kPlum.light, kPlum.base, 0.4f);
constexpr Color4F kCeilingColor = mix(kStone.base, kStone.deep, 0.4f);

// The next boxes wait in a niche, which is cut out of the wall. The treasures leave the sides to the buttons.
void drawRoom(Canvas& canvas) {
    // Begins at 800, which is 20 below the top of the hall. The hall is painted over the overlap,
    // so no gap can show between them.
    canvas.fill(above(kHallSize.height / 2 - 20), kCeilingColor);
    canvas.draw(nearFloor(0, kFloorColor, kFloorColor), {0, -kMarginAt}, {canvas.width(), kMargin});
    const Shape niche = box({0, 340}, 880, 300, 90);
    // The niche is left out of the clip and nothing else is painted there, so it stays
    // transparent.
    canvas.clip(box({}, canvas.width(), kHallSize.height, 0) - niche,
                at({}, kHallSize, interior(kStone, kPlum, 0.46f)));
    // Larger than the niche by 25 on each side, so that the gold lies along the cut.
    canvas.draw(border(kGold, 26, 100), {0, 340}, Size(930, 350));
    // Mirrors the treasures. The coins come last, because they overlap the bags and lie in front
    // of them.
    for (float side : {-1.0f, 1.0f}) {
        canvas.draw(furniture::lamp(kGold), {side * 760, 200}, Size(300, 640));
        canvas.draw(thing::bag(), {side * 980, -170}, 280);
        canvas.draw(thing::coins(6), {side * 720, -330}, 420);
    }
    canvas.draw(furniture::rug(kRed), {0, -190}, Size(1000, 300));
    // Has to follow the rug, on which the shadow falls.
    canvas.draw(groundShadow(), {0, -112}, Size(480, 100));
}

void addRoom(Content& content) {
    content.picture("TreasureLayer/RoomBG.webp", kRoomSize, drawRoom);
    content.picture("TreasureLayer/RoomBGUp.webp", {3900, 560}, flat(kCeilingColor));
    // Takes up the boards at the depth where the room ends, and starts in the colour the room ends
    // with, before it darkens.
    content.picture("TreasureLayer/RoomBGDown.webp", {3900, 900}, nearFloor(kMargin, kFloorColor, kPlum.base));
    content.picture("TreasureLayer/DetailBG.webp", {264, 291}, bubble());
    content.picture("TreasureLayer/TreasureProgress.webp", {56, 48}, barFill());
    content.picture("TreasureLayer/TreasureChallengeAlert/Info.webp", {1360, 640},
                    framed(interior(kStone, kPlum) +
                           at({0, 20}, {460, 460}, rays() + inset(0.85f, thing::openChest())) +
                           at({-420, 0}, {260, 260}, thing::key()) + at({420, 0}, {300, 300}, thing::cup())));

    Sheet& sheet = content.sheet("TreasureLayer/TreasureRoomLayer");
    sheet.add("TreasureRoomLayer/RoomWall.png", {900, 800},
              flat(kNight) + at({0, 230}, {900, 340}, light(faded(kLight, 0.3f))));
    sheet.add("TreasureRoomLayer/Key.png", {170, 170}, thing::key());
    sheet.add("TreasureRoomLayer/Medal.png", {150, 150}, thing::medal());
    sheet.add("TreasureRoomLayer/DetailArrow.png", {70, 50}, bubbleTail());
    sheet.add("TreasureRoomLayer/TreasureProgressBG.png", {76, 344}, barTrack());

    // The skeleton numbers the boxes in another order than the room.
    Skeleton& opening = prizeBox(content, EventSkeletons::TreasureChallengeRewardAni);
    int skin = 0;
    for (const char* skeletonSkin : {"3", "1", "2", "4"}) {
        // The wood is read before the count is raised, so chest 1 gets the first tone. Its images
        // are then numbered 1, while the skeleton knows it as skin 3.
        const Tone& wood = kWoods[skin++];
        sheet.add(numbered("TreasureRoomLayer/Treasure", skin, ".png"), kBoxSize, thing::chest(wood));
        // Wider and higher than the chest by 120, so the light shows 60 around it.
        sheet.add(numbered("TreasureRoomLayer/TreasureMask", skin, ".png"), {560, 520}, light(kYellow.light));
        addChest(opening, kBoxSize, thing::chest(wood), thing::openChest(wood), skeletonSkin);
    }
    Skeleton& glow =
        content.skeleton(EventSkeletons::TreasureRoomBoxAni).moves("*", motion::still().lasting(8)).reach(0);
    glow.part("rays").at({0, 60}).moves("*", motion::turn()).add({820, 820}, faded(0.6f, rays()));
}

// Half of the wall and of the gate in it; the other half joins on the left (−1) or on the right (1).
void drawDoorWing(Canvas& canvas, float joins) {
    // The edge where the wings meet. The gate, its bar and its lock are placed from here, so the
    // two halves fit together.
    const Vec2 seam(joins * canvas.width() / 2, 0);
    // The corners of 900 are half the width of 1800, which makes a round arch with its top at −700
    // + 1430 = 730. The foot lies below the canvas.
    const Shape gate = box(seam - Vec2(0, 700), 1800, 2860, 900);
    canvas.fill(everywhere(), {kStone.base, kStone.deep});
    // Thirteen courses, 200 apart, reach from −1200 to 1200 and so cover the half height of 1085.
    for (int course = -6; course <= 6; ++course) {
        // Odd courses are shifted by half a step. For negative ones the remainder is −1, which
        // shifts them the other way; as the blocks repeat after 400, the joints still line up.
        canvas.piece(repeated(7, {400, 0}, box({course % 2 * 200.0f, course * 200.0f}, 384, 184, 20)),
                     course % 2 ? kStone : darker(kStone), 10);
    }
    // Painted before the gate, which then covers its inside and leaves a golden frame 70 wide.
    canvas.thing(grown(70, gate), kGold, 24);
    canvas.hollow(gate, darker(kWood));
    canvas.fill(gate & stripes(6, 180), faded(kBrown.deep, 0.5f));
    // Half of these 16 falls outside the canvas, so each wing brings 8 to the line between them.
    canvas.fill(gate & box(seam, 16, canvas.height()), kBrown.deep);
    canvas.thing(gate & box(seam + Vec2(0, 190), 1800, 70), kGold, 12);
    canvas.draw(seal(kGold) + inset(0.72f, badge(kPlum)) + inset(0.48f, thing::key()), seam + Vec2(0, 190), 620);
}

// Two wings, which slide out of the window.
void addDoor(Content& content) {
    Skeleton& door = content.skeleton(EventSkeletons::TreasureRoomDoorAni).reach(0);
    door.moves("*", motion::still().lasting(1.6f));
    for (float side : {-1.0f, 1.0f}) {
        // The left wing has side −1 and joins on its right, hence the changed sign. The value is
        // copied, since the loop variable is gone when the wing is painted.
        const Drawing wing = [=](Canvas& canvas) { drawDoorWing(canvas, -side); };
        // No further than the room reaches, which grows meanwhile.
        const Motion opening{
            .position = {{0, {}}, {0.4f, {side * 1050, 0}}, {0.7f, {side * 1150, 0}}, {1, {side * 2000, 0}}}};
        // At rest the middle lies 1000 from the seam, half the width of a wing, so the wings just
        // touch. The motion adds up to 2000, which takes the inner edge to 2000, past the room's
        // edge at 1950.
        door.part(side < 0 ? "left" : "right")
            .at({side * 1000, 0})
            .moves("DoorOpen", opening)
            .add({2000, kRoomSize.height}, wing);
    }
}

void addCup(Content& content) {
    content.picture("TreasureLayer/AlertBG/AlertBG10.webp", {1820, 1460},
                    dialog(kRed, 150) + at({0, 555}, {1000, 220}, banner(kOrange)) + at({0, 0}, {760, 760}, rays()),
                    Scaled::From720);
    content.picture("TreasureLayer/CupChallengeAlert/Progress.webp", {780, 64}, barFill(kYellow));
    Sheet& sheet = content.sheet("TreasureLayer/CupChallengeAlert/CupChallengeAlert");
    sheet.add("CupChallengeAlert/Close.png", {140, 140}, closeButton());
    sheet.add("CupChallengeAlert/Help.png", {130, 130}, roundButton(kBlue, sign::question()));
    sheet.add("CupChallengeAlert/Button.png", {600, 210}, button(kGreen));
    sheet.add("CupChallengeAlert/ButtonGray.png", {600, 210}, button(kGrey));
    sheet.add("CupChallengeAlert/ProgressBG.png", {810, 94}, barTrack(kBrown));
    sheet.add("CupChallengeAlert/Medal.png", {140, 140}, thing::medal());
    sheet.add("CupChallengeAlert/CoinBG.png", {350, 130}, bubble());
    sheet.add("CupChallengeAlert/Coin.png", {90, 90}, thing::coin());
    sheet.add("CupChallengeAlert/ManyCoins.png", {420, 380}, thing::coins(6));

    Skeleton& cup = content.skeleton(EventSkeletons::CupChallengeAni1);
    cup.moves("Idle* SmallIdle*", motion::still())
        .moves("Upgrade*", motion::hop().with(Motion::Sparkle::Burst).lasting(1));
    for (int level = 1; level <= 5; ++level) {
        const Drawing drawing = thing::cup(kCups[level - 1]);
        // Gives a name with its number and a blank, or nothing below the first level that has it,
        // so that results can be strung together. Level 3 yields "Idle3 Shine3 UpgradeLv2 ".
        const auto named = [level](const char* name, int first, int offset = 0) {
            return level < first ? "" : numbered(name, level + offset) + " ";
        };
        // An upgrade is numbered by the level it starts from, hence the offset: the cup of level 2
        // appears in UpgradeLv1, and level 1 in no upgrade.
        cup.add({520, 520}, drawing).at({0, 40}).in(named("Idle", 1) + named("Shine", 1) + named("UpgradeLv", 2, -1));
        // Small cups begin with level 2, and their upgrades with level 3, as UpgradeSmallLv2.
        if (level > 1) cup.add({170, 170}, drawing).in(named("Small*", 2) + named("UpgradeSmallLv", 3, -1));
    }

    const Drawing arrow = symbol(sign::arrow(90), kYellow);
    // Three pictures in a row with an arrow in each gap. The widest, on the left, ends at −610,
    // and its arrow spans −505 to −335 before the medal begins at −230.
    Skeleton& help = content.skeleton(EventSkeletons::TreasureRoomHelpAni).reach(0).moves("*", motion::appear());
    help.part("level").at({-890, -30}).add({560, 480}, littleBoard());
    help.part("medal").at({0, -30}).add({460, 460}, light() + inset(0.8f, thing::medal()));
    help.part("cup").at({900, -30}).add({500, 500}, light() + inset(0.85f, thing::cup()));
    help.part("first").at({-420, -30}).add({170, 170}, arrow);
    help.part("second").at({440, -30}).add({170, 170}, arrow);
}

const Feature kFeatures[] = {Feature(addRoom), Feature(addDoor), Feature(addCup)};

}
