/*
 * Lists the daily dialogs for EveryDialog, one row for each state worth showing. A row names the
 * dialog, brings the player or the phone into the right state, gives the function that creates the
 * dialog and, where it matters, the ways to leave it. The helpers above the list make those
 * states: missions opened at their level, bonus days already claimed, or a reward box to show.
 */
#include "events/daily/bonus/DailyBonusAlert.h"
#include "events/daily/missions/DailyMissionsAlert.h"
#include "events/daily/missions/DailyMissionsRewardAlert.h"
#include "events/daily/spin/LuckySpinAlert.h"
#include "tests/events/daily/DailyTest.h"

namespace {

void openMissions() {
    // The level comes first, since checkOpen has to find a player who has already reached it.
    sample::reachLevel(DailyMissionsData::kUnlockLevel);
    DailyTest::missions()->checkOpen();
}

// Each earlier day is claimed on its date.
void claimDays(Game& game, int count) {
    // The server's time is fetched before the first claim, as the days are counted by it. In each
    // round the status is brought up to date first, and getCurrentDailyCfg is called although its
    // result is not used. The clock moves on after the claim, so a count of 2 leaves the player on
    // the third day with that day unclaimed.
    game.clock.fetchServerTime();
    for (int day = 0; day < count; ++day) {
        DailyTest::bonus()->updateDailyStatus();
        DailyTest::bonus()->getCurrentDailyCfg();
        DailyTest::bonus()->claimDailyBonus();
        game.clock.pass(days(1));
    }
}

auto onDay(int day) {
    return [day](Game& game) {
        // Day 9 needs eight claims, hence day - 1. The check on the signed days makes a second
        // call harmless to the state: it neither claims again nor moves the clock further.
        if (DailyTest::bonus()->getSignedDays() == 0) claimDays(game, day - 1);
    };
}

// The reward dialog needs a list of boxes, while a row's creator takes no arguments, so this wraps
// the box with index 2.
quarn2d::QNAlertBase* lastBox() { return DailyMissionsRewardAlert::create({DailyTest::missions()->getBox(2)}); }

// Built during static initialisation, before main runs. The rows therefore carry functions to be
// called later and not dialogs or player data made on the spot.
const EveryDialog kDialogs("DailyDialogs",
                           {
                               {.name = "Bonus",
                                .before = onDay(3),
                                .create = DailyBonusAlert::create,
                                .leftBy = {"DailyBonusAlert/Close.png"}},
                               {.name = "BonusOfLives", .before = onDay(9), .create = DailyBonusAlert::create},
                               {.name = "BonusOfProps", .before = onDay(21), .create = DailyBonusAlert::create},
                               {.name = "BonusOffline",
                                .phone = [](Game& game) { game.clock.setOffline(true); },
                                .create = DailyBonusAlert::create,
                                .leftBy = {Way::backKey}},
                               {.name = "Missions",
                                .save =
                                    [] {
                                        openMissions();
                                        // Two missions are finished and one of them is claimed, so
                                        // the dialog shows a claimed card, a claimable one and
                                        // unfinished ones together. The missions have to be opened
                                        // before this.
                                        DailyTest::finishMissions({MissionID::WinMoreLevels, MissionID::BuildSlot});
                                        DailyTest::missions()->claimMission(
                                            DailyTest::missions()->getAllMissionsSorted().at(0));
                                    },
                                .create = DailyMissionsAlert::create,
                                .leftBy = {"DailyMissions/Close.png", Way::backKey, Way::tapOutside}},
                               {.name = "MissionsReward",
                                .save = openMissions,
                                .create = lastBox,
                                .watch = "Common.Button.Claim2",
                                .leftBy = {Way::backKey, Way::tapOutside}},
                               {.name = "MissionsRewardWithoutVideo",
                                .save = openMissions,
                                .phone = [](Game& game) { game.setPhone("video", "none"); },
                                .create = lastBox},
                               {.name = "Spin",
                                .create = LuckySpinAlert::create,
                                .settles = 0.5,
                                .watch = "Common.Button.Watch",
                                .leftBy = {"LuckySpinAlert/Close.png", Way::backKey}},
                               {.name = "SpinWithoutConsent",
                                .phone =
                                    [](Game& game) {
                                        game.setPhone("video", "none");
                                        game.setPhone("consent", "ask-again");
                                    },
                                .create = LuckySpinAlert::create,
                                .settles = 1.5},
                           });

}
