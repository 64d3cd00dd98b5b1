/*
 * Draws the race's button on the home bar: its skeleton, the time left and the player's rank. init
 * picks the look and fills in rank and time for an open race, and updateTime then keeps itself
 * ticking until the race ends. The two animations for a changed place refresh the same label and
 * countdown, but hold the new rank back for a moment so that it changes under the effect.
 */
#include "events/competitive/race/MainRaceChallengeItem.h"

#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/events/race/RaceChallenge.h"
#include "data/player/UserData.h"
#include "events/EventSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Words.h"

namespace {

constexpr AnimatedItem::Look lookOf(UISpineFileID file) {
    return {.size = {280, 280},
            .file = file,
            .idle = UISpineAnimationID{152},
            .locked = UISpineAnimationID{155},
            .unlock = UISpineAnimationID{156},
            .badgeAt = {223, 222},
            .labelAt = {2, -92},
            .unlockLevel = RaceChallenge::kUnlockLevel};
}
constexpr AnimatedItem::Look kBoats = lookOf(EventSkeletons::MainBoatRaceItemAni);
constexpr AnimatedItem::Look kKnights = lookOf(EventSkeletons::MainKnightRaceItemAni);
constexpr UISpineAnimationID kHit{153};
constexpr UISpineAnimationID kUnlockEffect{154};
constexpr Flourish kSplash{EventSkeletons::MainBoatRaceItemAni, UISpineAnimationID{151}};
constexpr Spot kCountdownAt{-1, -137.5f};
constexpr Spot kRankAt{-5, -41.5f};

RaceChallenge* race() { return DataManager::currentUser()->getRaceChallenge(); }

}

bool MainRaceChallengeItem::init(const Callback& callback) {
    // The type counts only while the race is open, so a closed race shows the boats. The look is
    // chosen here once and does not follow a later change of type.
    const bool ofKnights = race()->isOpen() && race()->getRaceChallengeType() == RaceChallengeType::Knight;
    if (!initContest(Type::RaceChallenge, ofKnights ? kKnights : kBoats, kCountdownAt, kUnlockEffect, callback))
        return false;
    showOpenOrLocked(race()->isOpen());
    if (race()->isOpen()) {
        updateRanking();
        updateTime();
    }
    return true;
}

void MainRaceChallengeItem::updateRanking() {
    if (displayLocked) return;
    const RaceRound* round = race()->getRaceRound();
    const RacePlayer* player = round ? round->getRacePlayerYou() : nullptr;
    setVisibleIfAny(rankLabel, player);
    if (!player) return;
    // The label is made when there is first a rank to show, and reused from then on.
    if (!rankLabel)
        rankLabel = put(spriteNode, digits("", {"MainButtonLayer/RaceChallenge/RankNum/"}), kRankAt, {.z = 1});
    rankLabel->setString(std::to_string(player->getRankingDisplayItem()));
}

void MainRaceChallengeItem::updateTime(float) {
    // A race completed early gets the end date 0. No present time lies before that, so the ticking
    // stops and the reminder is brought up to date.
    const double endDate = race()->isAllRaceComplete() ? 0 : race()->getEndDate();
    showCountdown(endDate);
    const bool runs = DateUtil::now() <= endDate;
    tickWhile(this, runs, &MainRaceChallengeItem::updateTime);
    if (!runs) updateReminder(false);
}

void MainRaceChallengeItem::playHitAnim() {
    if (skeleton) {
        // Whether the race is open is asked when the hit has played out, not when it starts.
        playAndThen(kHit, [this] { race()->isOpen() ? playIdle() : playLocked(); });
        kSplash.playIn(spriteNode);
    }
    updateTime();
    // The rank changes after 0.1 seconds, when the button is squashed to 0.95, and the button then
    // swings over 1.03 back to 1.
    spriteNode->runAction(sequence(
        {squashes({{0.1f, 0.95f}}), call([this] { updateRanking(); }), squashes({{0.16f, 1.03f}, {0.04f, 1}})}));
}

void MainRaceChallengeItem::playFallDownAnim() {
    if (skeleton) kSplash.playIn(spriteNode);
    updateTime();
    runAfter(spriteNode, 0.1f, [this] { updateRanking(); });
}

bool MainRaceChallengeItem::needDisplayReminder() {
    return !displayLocked && race()->isOpen() &&
           (race()->hasRewardToClaim() || !race()->isInRaceRound() || race()->isExpired());
}
