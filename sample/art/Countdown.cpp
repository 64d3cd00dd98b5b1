/*
 * Draws the plates, clock digits and clock of the countdowns. addCountdown puts the flat pictures
 * into one sheet and builds the ticking clock as a skeleton of its own. There the dial is the root
 * and the hand a part, and both move under the name "Countdown", which keeps them in step.
 */
#include "sample/art/Art.h"
#include "ui/animation/SharedSkeletons.h"

namespace {

// A plate that the clock lies on the left end of.
struct Plate {
    const char* name;
    Size size;
    // Rows that give no tone are cream.
    Tone tone = kCream;
};
// The names begin with different folders, yet all of these plates go into the one
// TreasureCountdown sheet.
constexpr Plate kPlates[] = {
    {"TreasureCountdown/TimeBG.png", {344, 92}},
    {"TreasureCountdown/TimeBG2.png", {430, 104}},
    {"TreasureCountdown/TimeBG3.png", {336, 92}},
    {"TreasureCountdown/TimeBG4.png", {388, 106}},
    {"TreasureCountdown/TimeBG5.png", {342, 86}},
    {"TreasureCountdown/TimeBG6.png", {240, 60}},
    {"TreasureCountdown/TimeBG7.png", {342, 80}},
    {"TreasureCountdown/TimeBG8.png", {272, 66}},
    {"TreasureCountdown/TimeBG9.png", {350, 80}},
    {"TreasureCountdown/TimeBG10.png", {274, 68}},
    {"TreasureCountdown/TimeBG11.png", {216, 58}},
    {"TreasureCountdown/TimeBG12.png", {320, 78}, kPurple},
    {"TreasureCountdown/TimeBG13.png", {254, 66}, kPurple},
    {"TreasureCountdown/TimeBG14.png", {220, 58}, kOrange},
    {"TreasureCountdown/TimeBG15.png", {360, 96}},
    {"RaceRanking/CountdownBG.png", {318, 84}},
    {"DungeonQuestStartAlert/TimeBG.png", {440, 100}, kPlum},
};

void drawClock(Canvas& canvas) {
    canvas.thing(circle(43), kGold, 10);
    canvas.fill(circle(32), kCream);
    // One dot at the top, repeated four times around the middle, marks the quarters. It ends at
    // 27.6, inside the dial's 32.
    canvas.fill(around(4, circle({0, 25}, 2.6f)), faded(kShade, 0.6f));
}

void drawHand(Canvas& canvas) {
    // Drawn pointing up, with its pivot at the origin under the knob, so that a rotation of 0 is
    // twelve o'clock.
    canvas.fill(line({0, -7}, {0, 27}, 4.7f), kRed.base);
    canvas.fill(circle(8), kRed.deep);
}

// The hand jumps by a quarter every second, and the clock trembles with the first of them.
void addClock(Skeleton& clock) {
    using enum Motion::Ease;
    Motion ticks;
    // Times are fractions of the four seconds. Quarter 1 adds a key of 90 degrees at 0.25 and one
    // of 180 at 0.31, so a jump takes 0.24 seconds and the hand rests until 0.5. The last jump
    // ends at 360, which looks like the 0 that the next round starts from.
    for (float quarter = 0; quarter < 4; ++quarter)
        ticks.rotation.insert(ticks.rotation.end(),
                              {{quarter / 4, 90 * quarter, Out}, {quarter / 4 + 0.06f, 90 * quarter + 90}});
    clock.add({128, 128}, icon(drawClock));
    clock.part("hand").moves("Countdown", ticks).add({28, 74}, drawHand);
    // The trembling swings to -5, then 4, and is back at 0 by 0.08, about a third of a second in.
    clock.moves("Countdown", {.seconds = 4, .rotation = {{0, 0, Out}, {0.02f, -5}, {0.05f, 4}, {0.08f, 0}}}).reach(0);
}

void addCountdown(Content& content) {
    Sheet& sheet = content.sheet("Common/TreasureCountdown");
    for (const auto& [name, size, tone] : kPlates) sheet.add(name, size, pill(tone));
    // A still picture for the sheet; the moving clock is built separately at the end.
    sheet.add("TreasureCountdown/Clock.png", {60, 60}, badge(kPink, sign::clock()));
    sheet.clockDigits("TreasureCountdown/TimeNum/", 50, {rgb(0xb75728)});
    sheet.clockDigits("TreasureCountdown/TimeNum2/", 54, {rgb(0xae420e)});
    sheet.clockDigits("TreasureCountdown/TimeNum3/", 46, {kLight, rgb(0x3811b0)});
    sheet.clockDigits("TreasureCountdown/TimeNum4/", 46, {rgb(0x00a2ff), rgb(0x281462)});
    sheet.clockDigits("TreasureCountdown/TimeNum5/", 36, {kLight});
    sheet.clockDigits("TreasureCountdown/TimeNum6/", 34, {kLight, rgb(0x9e5011)});
    sheet.clockDigits("TreasureCountdown/TimeNum7/", 46, {kLight, rgb(0x116715)});
    sheet.clockDigits("TreasureCountdown/TimeNum8/", 54, {rgb(0x8d422e)});
    sheet.clockDigits("DungeonQuestStartAlert/TimeNum/", 54, {rgb(0xffe400), rgb(0x5000a2)});
    addClock(content.skeleton(SharedSkeletons::TreasureCountdownAni));
}

const Feature kFeature(addCountdown);

}
