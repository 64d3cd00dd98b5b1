/*
 * Draws the boat and knight races: boards, racers, prize boxes, help scenes and invitations.
 * Builders such as knight, flag, course and frameOf return drawings that capture their arguments
 * by value, so these can be painted after the builder has returned. addRaces runs the four groups
 * in turn; addBoards and addHelp both add frames to the sheet RaceChallenge/RaceChallenge, so
 * their frame names must not collide. boxOf supplies the chests throughout, which keeps the
 * colours of a place alike in the race, the help and the invitation.
 */
#include "events/EventSkeletons.h"
#include "sample/art/PrizeBox.h"

namespace {

using namespace EventSkeletons;
using enum Motion::Ease;

// By the place that they reward.
constexpr Tone kBoxWoods[] = {kRed, kBlue, kWood};
constexpr Tone kBoxMetals[] = {kGold, kSilver, kBronze};

// place runs from 1 to 3 and is not checked; it indexes both arrays at place - 1. The conditional
// picks a function and then calls it, so both need the same signature, and default arguments do
// not apply, hence both tones are passed.
Drawing boxOf(int place, bool isOpen = false) {
    return (isOpen ? thing::openChest : thing::chest)(kBoxWoods[place - 1], kBoxMetals[place - 1]);
}

// On a horse, riding to the right.
Drawing knight(const Tone& colors) {
    return icon([=](Canvas& canvas) {
        canvas.thing(curve({-28, -10}, {-44, -8}, {-42, -30}, 5, 3), kBrown);
        // The parts of the horse are joined into one shape, so they are painted as a single piece.
        // The rider follows in later calls and so covers its back.
        canvas.thing(line({-20, -22}, {-27, -43}, 5, 4) + line({14, -22}, {24, -43}, 5, 4) +
                         melted(ellipse({-4, -17}, 58, 30), line({15, -12}, {27, 8}, 10, 8), 5) +
                         line({27, 10}, {40, 1}, 9, 6.5f) + leaf({23, 14}, {21, 27}, 7),
                     kCream, 5);
        canvas.fill(circle({31, 10}, 1.9f), kShade);
        canvas.piece(box({-7, -18}, 28, 25, 6), colors, 4);
        canvas.thing(box({-7, 3}, 20, 25, 8), colors, 4);
        canvas.thing(leaf({-8, 32}, {-30, 43}, 13), colors, 3);
        canvas.candy(circle({-6, 24}, 14), kSilver);
        canvas.fill(box({-1, 24}, 15, 5, 2.5f), kNight.base);
    });
}

Drawing flag(const Tone& cloth) {
    return [=](Canvas& canvas) {
        canvas.thing(line({-58, -72}, {-58, 62}, 6), kWood);
        canvas.thing(box({14, 8}, 134, 96, 14), cloth, 8);
        canvas.candy(circle({-58, 64}, 11), kGold);
    };
}

void drawFinishLine(Canvas& canvas) {
    constexpr float kSquare = 26;
    // Whole pairs of squares: a height of 860 gives 860 / 52 = 16 pairs, or 832 units, and the
    // remaining 28 stay clear.
    const int pairs = static_cast<int>(canvas.height() / (2 * kSquare));
    const Shape column = repeated(pairs, {0, 2 * kSquare}, box(kSquare, kSquare));
    canvas.fill(box(2 * kSquare, 2 * kSquare * pairs), faded(kLight, 0.9f));
    // The columns are shifted by half a square in opposite directions. They therefore differ by
    // one full square, which makes the chequered pattern and keeps both within the backing box.
    canvas.fill(at({-kSquare / 2, kSquare / 2}, column) + at({kSquare / 2, -kSquare / 2}, column), kNight.base);
}

// Five lanes, with a stand for the portraits at their left.
Drawing course(const Tone& ground, float laneHeight, float standX, float finishX) {
    return [=](Canvas& canvas) {
        const Shape all = box(canvas.width(), 5 * laneHeight + 30, 36);
        canvas.hollow(all, ground);
        canvas.fill(all & repeated(3, {0, 2 * laneHeight}, box(canvas.width(), laneHeight)), faded(kLight, 0.16f));
        // Four rows of dashes fall on the borders between the five lanes. A row of 30 is 29 * 70 +
        // 36 = 2066 long, more than the 1860 or 1920 of the boards, so the intersection trims it
        // to the edge.
        canvas.fill(all & repeated(4, {0, laneHeight}, repeated(30, {70, 0}, box(36, 7, 3.5f))), faded(kLight, 0.7f));
        canvas.draw(drawFinishLine, {finishX, 0}, {60, 5 * laneHeight + 30});
        canvas.thing(box({standX, 0}, 176, 5 * laneHeight + 20, 28), kWood, 10);
    };
}

Drawing frameOf(const Tone& tone) {
    return [=](Canvas& canvas) {
        canvas.thing(canvas.plate(90), kGold, 16);
        // Shrinking the plate by 22 leaves a gold rim of that width.
        canvas.piece(grown(-22, canvas.plate(90)), tone, 16);
    };
}

void addBoards(Content& content) {
    content.picture("RaceChallenge/AlertBG/AlertBG22.webp", {2240, 1500},
                    at({0, -55}, {2200, 1330}, frameOf(kBlue)) + at({0, 620}, {1060, 210}, banner(kPink)) +
                        at({30, -150}, {1860, 870}, course(kCyan, 166, -814, 560)),
                    Scaled::From720);
    content.picture("RaceChallenge/AlertBG/AlertBG23.webp", {2120, 1540},
                    at({0, -30}, {2100, 1400}, frameOf(kPlum)) + at({0, 655}, {1060, 200}, banner(kRed)) +
                        at({3, -138}, {1920, 940}, course(kGreen, 180, -854, 670)),
                    Scaled::From720);
    content.picture("RaceChallenge/AlertBG/Button16.webp", {600, 200}, button(kGreen));

    Sheet& sheet = content.sheet("RaceChallenge/RaceChallenge");
    // The prefix ends in the middle of a name: "RaceChallenge/Boat" + "Close.png" is
    // RaceChallenge/BoatClose.png. Both races thus get the same set of frames.
    for (const std::string race : {"RaceChallenge/Boat", "RaceChallenge/Knight"}) {
        sheet.add(race + "Close.png", {130, 130}, closeButton());
        sheet.add(race + "Help.png", {130, 130}, roundButton(kOrange, sign::info()));
        sheet.add(race + "Flag.png", {190, 170}, flag(kRed));
        sheet.digits(race + "Num/", 72, {kWhite, kRed.deep});
    }
    sheet.add("RaceChallenge/BoatMask.png", {300, 130},
              at({-70, 0}, {130, 130}, thing::flower()) + at({60, -6}, {110, 110}, thing::flower(kYellow)));
    sheet.add("RaceChallenge/KnightBubble.png", {104, 92}, bubbleWithTail(kSand, -14));
    sheet.digits("RaceChallenge/BubbleNum/", 46, {kBrown.base});

    Skeleton& boat = content.skeleton(BoatRaceAni).moves("Idle", motion::sway().lasting(2.6f));
    boat.part("wake").add({200, 40}, streak()).at({-130, -52}).in("Move");
    Skeleton& rider =
        content.skeleton(KnightRaceAni).moves("Move", motion::hop().with(Motion::Sparkle::None).lasting(0.4f));
    // The racer has tipped to 70 degrees by 0.4 seconds and begins to fade at 0.48, so the fall is
    // over before it disappears.
    rider.moves("FallDown", {.seconds = 0.8f, .rotation = {{0, 0, In}, {0.5f, 70}}, .opacity = {{0.6f, 1}, {1, 0}}});
    // Racer 0 is red, the tone that addInvitations gives to the larger racer; racer 1 is a purple
    // boat or a blue knight, like the smaller one there.
    for (int rival : {0, 1}) {
        boat.add({170, 170}, thing::boat(rival ? kPurple : kRed)).at({0, 10}).skin(numbered("Boat", rival));
        rider.add({176, 176}, knight(rival ? kBlue : kRed)).at({0, -10}).skin(numbered("knight", rival));
    }
}

void addBoxes(Content& content) {
    Skeleton& small = content.skeleton(RaceBoxAni);
    small.moves("*Jump", {.seconds = 0.8f,
                          .position = {{0, {0, 0}, Out}, {0.6f, {0, 130}}},
                          .opacity = {{0.6f, 1}, {1, 0}},
                          .sparkle = Motion::Sparkle::Burst});
    // prizeBox defines no CloseIdle of its own, yet addChest lists the closed chest for it, so the
    // move is added here.
    Skeleton& large = prizeBox(content, RaceRewardAni).moves("CloseIdle", motion::hop().lasting(1.2f));
    for (int place = 1; place <= 3; ++place) {
        const std::string skin = numbered("Box", place);
        small.add({150, 150}, boxOf(place)).skin(skin);
        addChest(large, {520, 520}, boxOf(place), boxOf(place, true), skin);
    }
}

void addHelp(Content& content) {
    // Both help scenes share this layout and differ in the racer; they lie in one skeleton and are
    // told apart by the animation they are listed for.
    const auto steps = [](const Drawing& racer) {
        const Drawing arrow = turned(90, symbol(sign::arrow(), kYellow));
        return at({-917, 0}, {420, 420}, racer) + at({-480, 0}, {170, 170}, arrow) +
               at({-120, 100}, {170, 170}, gem(1)) + at({0, 130}, {170, 170}, gem(4)) +
               at({120, 100}, {170, 170}, gem(2)) + at({480, 0}, {170, 170}, arrow) +
               at({927, 0}, {420, 420}, boxOf(1, true));
    };
    Skeleton& help = content.skeleton(RaceHelpAni).reach(0);
    help.add({2400, 480}, steps(thing::boat(kRed))).at({0, -10}).in("ShowBoat");
    help.add({2400, 480}, steps(knight(kRed))).at({0, 60}).in("ShowKnight");

    content.picture("RaceChallenge/KnightProgressBG.webp", {320, 105}, barTrack());
    content.picture("RaceChallenge/KnightProgress.webp", {202, 52}, barFill());
    Sheet& sheet = content.sheet("RaceChallenge/RaceChallenge");
    sheet.add("RaceChallenge/Knight.png", {210, 210}, knight(kRed));
    sheet.add("RaceChallenge/Right.png", {90, 90}, symbol(sign::check(), kGreen));
    // place goes up in the second call, after the first has used it, so Gold is 1, Silver 2 and
    // Copper 3. With the calls swapped, the closed and open pictures of a name would show
    // different boxes.
    for (int place = 1; const std::string name : {"Gold", "Silver", "Copper"}) {
        sheet.add("RaceChallenge/" + name + "1.png", {190, 190}, boxOf(place));
        sheet.add("RaceChallenge/" + name + "2.png", {190, 190}, boxOf(place++, true));
    }
}

void addInvitations(Content& content) {
    // The banner is added last and straddles the frame's top edge at 600: with titleY 610 it spans
    // 505 to 715.
    const auto invitation = [](const Tone& tone, const Tone& title, float titleY, const Drawing& scene) {
        return at({0, -30}, {1640, 1260}, frameOf(tone)) + at({0, 125}, {1420, 730}, framed(scene)) +
               at({0, titleY}, {1060, 210}, banner(title));
    };
    const auto field = [](const Drawing& rival, const Drawing& own) {
        return at({-470, -100}, {300, 300}, rival) + at({-60, -90}, {430, 430}, own) +
               at({450, -80}, {480, 480}, rays()) + at({450, -100}, {300, 300}, boxOf(1));
    };
    // The waves are cut to the canvas. In the boat picture the river stands between landscape and
    // field in the sum, so it covers the ground and the boats lie on top of it; the knights'
    // picture has none.
    const Drawing river = [](Canvas& canvas) {
        canvas.fill(box(canvas.width(), canvas.height()) & at({0, -130}, waves(10, 170, 0)), {kCyan.base, kBlue.base});
    };
    content.picture(
        "RaceChallenge/AlertBG/AlertBG20.webp", {1660, 1460},
        invitation(kBlue, kPink, 610, landscape(Sky::Day) + river + field(thing::boat(kPurple), thing::boat(kRed))),
        Scaled::From720);
    content.picture("RaceChallenge/AlertBG/AlertBG21.webp", {1660, 1460},
                    invitation(kPlum, kRed, 597, landscape(Sky::Sunset) + field(knight(kBlue), knight(kRed))),
                    Scaled::From720);
    Sheet& sheet = content.sheet("RaceChallenge/RaceUnlock");
    sheet.add("RaceUnlock/BoatClose.png", {130, 130}, closeButton());
    sheet.add("RaceUnlock/KnightClose.png", {130, 130}, closeButton());
}

void addRaces(Content& content) {
    addBoards(content);
    addBoxes(content);
    addHelp(content);
    addInvitations(content);
}

const Feature kFeature(addRaces);

}
