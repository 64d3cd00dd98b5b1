/*
 * Opens the dialogs of the dungeon quest and of the boat and knight races on their own, with the
 * progress they need prepared first. The helpers at the top build that progress from the shared
 * steps in contest, and the table pairs a setup with a factory and the ways in which the dialog
 * can be left. Progress marked as shown beforehand keeps a board at rest, while a step left open
 * is played when the board appears.
 */
#include "engine/base/Random.h"
#include "events/competitive/dungeon/DungeonQuestHelpAlert.h"
#include "events/competitive/dungeon/DungeonQuestMainAlert.h"
#include "events/competitive/dungeon/DungeonQuestReadyAlert.h"
#include "events/competitive/dungeon/DungeonQuestRewardAlert.h"
#include "events/competitive/dungeon/DungeonQuestStartAlert.h"
#include "events/competitive/race/RaceChallengeAlertBase.h"
#include "events/competitive/race/RaceRewardsAlert.h"
#include "events/competitive/race/RaceUnlockAlert.h"
#include "tests/events/competitive/ContestTest.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Trial.h"

namespace {

using namespace contest;
using UnlockType = RaceUnlockAlert::RaceUnlockType;
constexpr auto kBoat = RaceChallengeType::Boat;
constexpr auto kKnight = RaceChallengeType::Knight;

void openQuest() {
    sample::reachLevel(DungeonQuestData::kUnlockLevelID);
    dungeonQuest()->checkOpen();
}

// Other faces would load other animations, which stay.
void meetTheSameRivals() {
    // Seeding comes before joining, so that the rivals are drawn from the same numbers whenever
    // this setup runs.
    randomEngine().seed(seedOfRun());
    joinQuest();
}

// The second passed level is marked as shown, so the failure is the one step the board still has
// to play. DungeonPause adds another syn to settle that too, and updateStatus then takes the quest
// on from the lost round.
void loseQuest(Game&) {
    meetTheSameRivals();
    passDungeonLevels(2);
    dungeonRound()->syn();
    dungeonRound()->levelStart();
    dungeonQuest()->levelFail();
}

void winQuest(Game&) {
    meetTheSameRivals();
    passDungeonLevels(DungeonQuestData::kTotalLevelNum);
    dungeonRound()->syn();
}

// Only before the first opening.
auto race(RaceChallengeType type, void (*more)() = nullptr) {
    // The arguments are captured by value because the returned function runs after race has
    // returned. Without more the race is opened but not joined, as the invitations need it; with
    // more a round is joined first, since advance and finish work on the racers of a round.
    return [=](Game& game) {
        if (raceChallenge()->isOpen()) return;
        openRace(type, game.clock);
        if (!more) return;
        raceChallenge()->joinNextRace();
        more();
    };
}

void spreadOut() {
    advance(1, 2);
    advance(4, 1);
    // Marking the positions as shown lets the board open with the racers already in place: track 1
    // two levels ahead, track 4 one, and the others at the start.
    for (RacePlayer* racer : raceRound()->getRacePlayers()) racer->synAlert();
}

auto invitation(UnlockType type) {
    return [type] { return RaceUnlockAlert::create(type); };
}

// The lambdas given to race capture nothing, so they convert to the plain function pointer it
// takes. KnightsLost lets track 3 finish and leaves the player behind.
const EveryDialog
    kDialogs("ContestDialogs",
             {
                 {.name = "DungeonStart",
                  .save = openQuest,
                  .create = DungeonQuestStartAlert::create,
                  .leftBy = {"DungeonQuestStartAlert/Close.png", Way::backKey, Way::tapOutside}},
                 {.name = "DungeonPause",
                  .before =
                      [](Game& game) {
                          loseQuest(game);
                          dungeonRound()->syn();
                          dungeonQuest()->updateStatus();
                      },
                  .create = DungeonQuestStartAlert::create,
                  .leftBy = {Way::backKey}},
                 {.name = "DungeonOver",
                  .before =
                      [](Game& game) {
                          winQuest(game);
                          dungeonRound()->didClaimFinalRewards();
                      },
                  .create = DungeonQuestStartAlert::create},
                 {.name = "DungeonSearch", .save = joinQuest, .create = DungeonQuestReadyAlert::create, .settles = 1.4},
                 {.name = "DungeonBoard",
                  .save = joinQuest,
                  .create = DungeonQuestMainAlert::create,
                  .leftBy = {"DungeonQuestMain/Close.png", Way::backKey},
                  .notLeftBy = {Way::tapOutside}},
                 {.name = "DungeonLoss", .before = loseQuest, .create = DungeonQuestMainAlert::create, .settles = 2.9},
                 {.name = "DungeonHelp",
                  .create = DungeonQuestHelpAlert::create,
                  .settles = 0.3,
                  .leftBy = {Way::backKey, Way::tapOutside}},
                 {.name = "DungeonPrize", .before = winQuest, .create = DungeonQuestRewardAlert::create, .settles = 1},

                 {.name = "BoatInvitation",
                  .before = race(kBoat),
                  .create = invitation(UnlockType::Start),
                  .leftBy = {"RaceUnlock/BoatClose.png", "Common.Start", Way::backKey, Way::tapOutside}},
                 {.name = "KnightInvitation",
                  .before = race(kKnight),
                  .create = invitation(UnlockType::NextRound),
                  .leftBy = {"RaceUnlock/KnightClose.png"}},
                 {.name = "RaceAgain", .before = race(kKnight), .create = invitation(UnlockType::Restart)},
                 {.name = "RaceOver",
                  .before = race(kBoat),
                  .create = invitation(UnlockType::Finished),
                  .leftBy = {"Common.Finished"}},
                 {.name = "Boats",
                  .before = race(kBoat, spreadOut),
                  .create = RaceChallengeAlertBase::createForRace,
                  .leftBy = {"RaceChallenge/BoatClose.png", "Common.Button.PlayMin", Way::backKey, Way::tapOutside}},
                 {.name = "Knights",
                  .before = race(kKnight, spreadOut),
                  .create = RaceChallengeAlertBase::createForRace,
                  .leftBy = {"RaceChallenge/KnightClose.png"}},
                 {.name = "KnightsLost",
                  .before = race(kKnight, [] { finish(3); }),
                  .create = RaceChallengeAlertBase::createForRace},
                 {.name = "RaceBox",
                  .before = race(kBoat, [] { finish(1); }),
                  .create = [] { return RaceRewardsAlert::create(raceRound()); },
                  .settles = 0.7},
             });

}
