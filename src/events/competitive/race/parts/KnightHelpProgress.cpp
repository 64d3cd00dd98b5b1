/*
 * Draws the knights' three rounds as a bar with a box for each. The number of rounds won, worked
 * out once from the given round, sets the bar's length, opens the boxes and decides which of them
 * still take taps.
 */
#include "events/competitive/race/parts/KnightHelpProgress.h"

#include "data/events/race/RaceRound.h"
#include "engine/controls/LoadingBar.h"
#include "engine/controls/Menu.h"
#include "ui/words/Bars.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kTrack = "RaceChallenge/KnightProgressBG.webp";
constexpr const char* kBar = "RaceChallenge/KnightProgress.webp";

struct Stage {
    const char* box;
    float x;
    // Of the bar, once it is won.
    float percent;
};
// In the order of the rounds, as addBar finds the percent by index and the boxes get their round
// IDs by counting along.
constexpr Stage kStages[] = {
    {"RaceChallenge/Copper", -176.5f, 38}, {"RaceChallenge/Silver", 198.5f, 71}, {"RaceChallenge/Gold", 586.5f, 100}};

}

bool KnightHelpProgress::init(const RaceRound* round, const BoxAction& action) {
    if (!Node::init()) return false;
    setContentSize(fitted(Size(1350, 207)));
    setOpacityCascading(true);
    // The current round counts as won only while its reward waits. Round 2 gives 1 while it is
    // being played and 2 once there is a reward to claim.
    const int roundsWon = !round ? 0 : round->getRoundID() - (round->hasRewardToClaim() ? 0 : 1);
    addBar(roundsWon);
    put(this, frame("RaceChallenge/Knight.png"), {-570, 0});

    Menu* menu = putMenu(this);
    for (int roundID = 1; const Stage& stage : kStages) {
        const bool isOpen = roundID <= roundsWon;
        Node* face = frame(stage.box + std::string(isOpen ? "2.png" : "1.png"));
        if (isOpen) put(face, frame("RaceChallenge/Right.png"), {58, -39.5f});
        // Each box keeps its own copy of the action and of its round ID, since both outlive this
        // call. The count goes up here, after isOpen has used it.
        const auto tapped = [action, id = roundID++](MenuItem* box) { action(box, id); };
        put(menu, MainSpriteItem::create(face, tapped), {stage.x, -7})->setEnabled(!isOpen);
    }
    return true;
}

void KnightHelpProgress::addBar(int roundsWon) {
    resources.load({.dropOnly = {kTrack, kBar}});
    put(this, stretchedPicture(kTrack, {54, 47, 212, 11}, {1164, 117}), {0, -36.5f});
    LoadingBar* bar = put(this, stretchedBar(kBar, {39, 21, 124, 10}, {1124, 74}), {-2.5f, -32});
    // Two rounds won take the second stage, 71 percent. With none won the bar is left as it was
    // made, and the upper bound guards the array.
    if (roundsWon >= 1 && roundsWon <= std::ssize(kStages)) bar->setPercent(kStages[roundsWon - 1].percent);
}
