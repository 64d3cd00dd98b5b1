/*
 * Starts the flights of new keys and medals, and then leaves the end of the task to whatever comes
 * last: a delay, a landing, the opened box or the dismissed cup. The stage says which of them is
 * awaited, so that the room's reports are acted on only when they matter. What is new is the
 * difference between the challenge's real numbers and those displayed.
 */
#include "events/rooms/treasure/MainTaskChallengeBox.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "events/rooms/cup/CupChallengeAlert.h"
#include "home/scene/TreasureChallengeLayer.h"

namespace {

constexpr float kMedalsAfterKeys = 0.3f;

TreasureChallenge* challenge() { return DataManager::currentUser()->getTreasureChallenge(); }
int newKeys() { return challenge()->getKeyNum() - challenge()->getKeyNumDisplay(); }
int newMedals() { return challenge()->getMedalNum() - challenge()->getMedalCupItemNumDisplay(); }

}

bool MainTaskChallengeBox::checkTaskEnable(HomeScreen* layer) {
    return dynamic_cast<TreasureChallengeLayer*>(layer) &&
           (newKeys() > 0 || challenge()->isBoxFinished() || newMedals() > 0 || challenge()->isExpired());
}

TreasureChallengeLayer* MainTaskChallengeBox::room() const { return dynamic_cast<TreasureChallengeLayer*>(mainLayer); }

void MainTaskChallengeBox::run() {
    if (!room()) return complete();
    const int keys = newKeys();
    const int medals = newMedals();
    // Medals start 0.3 seconds later when keys fly too, and the delays before completion grow by
    // the same lag.
    const float lag = keys > 0 ? kMedalsAfterKeys : 0;
    if (challenge()->isBoxFinished()) stage = Stage::BoxDue;

    room()->playKeyCollectAnim(keys);
    // With keys on their way, the stage stays at BoxDue and the landing opens the box. Opening
    // moves the stage on, so further keys do not open it again.
    if (keys <= 0 && stage == Stage::BoxDue) openChallengeBox();
    room()->playMedalCollectAnim(medals, lag);

    if (stage != Stage::Flights) return;
    if (!challenge()->isExpired()) return completeWithDelays(lag + kShortDelay, lag + 1);
    // With medals in flight, their landing makes this check instead.
    if (medals <= 0) checkEndCupChallenge();
}

void MainTaskChallengeBox::onTreasureChallengeLayerDidCollectKey() {
    if (stage == Stage::BoxDue) openChallengeBox();
}

// The medals of a box may land when the cup is on screen already.
void MainTaskChallengeBox::onTreasureChallengeLayerDidCollectMedal() {
    if (stage == Stage::Flights) checkEndCupChallenge();
}

void MainTaskChallengeBox::onTreasureChallengeLayerOpenBoxCompleted() { checkEndCupChallenge(); }

void MainTaskChallengeBox::openChallengeBox() {
    stage = Stage::Box;
    room()->openTreasureBox();
}

void MainTaskChallengeBox::checkEndCupChallenge() {
    // Before the season's end there is no cup to show. After it, a cup that was claimed already is
    // skipped.
    if (!challenge()->isExpired()) return complete();
    challenge()->isClaimedCupReward() ? endUnlessActive() : openChallenegCup();
}

void MainTaskChallengeBox::openChallenegCup() {
    stage = Stage::Cup;
    CupChallengeAlert* cup = CupChallengeAlert::create();
    on(cup, &Alert::didDismissCallback, [this] { endUnlessActive(); });
    present(cup);
}

// The room's farewell takes the place of all that waits.
void MainTaskChallengeBox::endUnlessActive() {
    exitClearAllTasks = !challenge()->isOpenAndActive();
    if (exitClearAllTasks) room()->endTreasureChallenge();
    complete();
}
