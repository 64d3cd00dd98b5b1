/*
 * Shows one racer as a skeleton with a score bubble, and takes everything that differs between
 * boats and knights from a Look. The animation methods drive the skeleton, and those for falling
 * and for coming back also animate the bubble. The score is either set at once by updateScore() or
 * counted up frame by frame after startUpdateScore(). Both share shownScore, so a count begins at
 * the number last shown.
 */
#include "events/competitive/race/parts/RaceChallengePlayer.h"

#include "events/EventSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

// What differs between the two kinds of racer. It is defined here so that the header need not know
// the skeletons.
struct RaceChallengePlayer::Look {
    Size size;
    UISpineFileID file;
    const char* ownSkin;
    const char* rivalSkin;
    UISpineAnimationID idle, move, reborn, fallDown;
    // From moving to idle.
    float mixTime;
    Vec2 bubbleAt;
};

namespace {

constexpr DigitStyle kScore{"RaceChallenge/BubbleNum/", 1};
constexpr float kScoreWidth = 105;
constexpr float kCountsAhead = 0.5f;
constexpr float kShortestCount = 0.05f;

}

const RaceChallengePlayer::Look& RaceChallengePlayer::getLook() const {
    using ID = UISpineAnimationID;
    static constexpr Look kBoat{.size = {250, 120},
                                .file = EventSkeletons::BoatRaceAni,
                                .ownSkin = "Boat0",
                                .rivalSkin = "Boat1",
                                .idle = ID{159},
                                .move = ID{160},
                                .reborn = ID{161},
                                .fallDown = ID{},
                                .mixTime = 2,
                                .bubbleAt = {77, 43}};
    static constexpr Look kKnight{.size = {168, 178},
                                  .file = EventSkeletons::KnightRaceAni,
                                  .ownSkin = "knight0",
                                  .rivalSkin = "knight1",
                                  .idle = ID{163},
                                  .move = ID{164},
                                  .reborn = ID{165},
                                  .fallDown = ID{162},
                                  .mixTime = 0.1f,
                                  .bubbleAt = {79, 27}};
    return racePlayer->getRaceType() == RaceChallengeType::Boat ? kBoat : kKnight;
}

bool RaceChallengePlayer::init(RacePlayer* racer) {
    if (!racer || !Node::init()) return false;
    // Must come before getLook(), which reads the race type from the racer.
    racePlayer = racer;
    const Look& look = getLook();
    setOpacityCascading(true);
    setContentSize(fitted(look.size));
    skeleton = putSkeleton(this, look.file);
    if (skeleton) skeleton->setSkin(racer->isComputer() ? look.rivalSkin : look.ownSkin);
    bubble = put(this, frame("RaceChallenge/KnightBubble.png"), look.bubbleAt, {.anchor = {0.5f, 0.12f}});
    scoreLabel = put(bubble, digits(0, kScore), {-1.5f, 8});
    updateScore();
    playIdleAnim();
    return true;
}

void RaceChallengePlayer::playIdleAnim() {
    const Look& look = getLook();
    // Only the change from moving to idle is blended, and the mix has to be set before the idle
    // loop starts. A boat takes 2 seconds to come to rest, a knight 0.1.
    if (skeleton && skeleton->getLastAnimationID() == look.move) skeleton->setMix(look.move, look.idle, look.mixTime);
    playLoop(skeleton, look.idle);
}

float RaceChallengePlayer::playMoveAnim() { return playLoop(skeleton, getLook().move); }

float RaceChallengePlayer::playFallDownAnim() {
    // An earlier bubble animation may still be running, so it is stopped and the bubble made whole
    // first. It then waits 0.5 seconds and shrinks away in 0.23, gone after 0.73.
    bubble->stopAllActions();
    bubble->setScale(1);
    bubble->setOpacity(255);
    bubble->runAction(sequence({delay(0.5f), sineInOut(spawn({scaleTo(0.23f, 0.5f), fadeOut(0.23f)}))}));
    return playOnce(skeleton, getLook().fallDown);
}

float RaceChallengePlayer::playRebornAnim() {
    // Starts from the state in which the fall leaves the bubble, half size and unseen, even if
    // that animation was cut short. After 0.23 seconds it grows to 1.1, dips to 0.95 and settles
    // at 1, which takes 0.86 seconds in all.
    bubble->stopAllActions();
    bubble->setScale(0.5f);
    bubble->setOpacity(0);
    bubble->runAction(sequence({delay(0.23f), sineInOut(spawn({scaleTo(0.2f, 1.1f), fadeIn(0.2f)})),
                                sineInOut(scaleTo(0.23f, 0.95f)), sineInOut(scaleTo(0.2f, 1))}));
    return playOnce(skeleton, getLook().reborn);
}

void RaceChallengePlayer::updateScore() {
    shownScore = static_cast<float>(racePlayer->getLevelsDisplayAlert());
    scoreLabel->setString(std::to_string(racePlayer->getLevelsDisplayAlert()));
    shrinkTo(scoreLabel, kScoreWidth);
}

void RaceChallengePlayer::startUpdateScore(float seconds) {
    // A count that is under way keeps its target and rate, and a second call changes nothing.
    if (isScheduled(&RaceChallengePlayer::updatingScore)) return;
    const int mark = racePlayer->getLevelsFailbackAlert();
    // A knight that falls first runs up to its mark, so the count goes there. With a mark of 5 and
    // a display value of 0 it counts to 5, not to 0. A mark of 0 means that there is none.
    targetScore = mark != 0 ? mark : racePlayer->getLevelsDisplayAlert();
    if (shownScore >= targetScore) return;
    // The count ends half a second before the run: from 2 to 6 in a run of 2.5 seconds makes 4
    // levels in 2 seconds, a rate of 2. Runs of half a second or less count within 0.05 seconds,
    // which also keeps the divisor above zero.
    countRate = (targetScore - shownScore) / (seconds > kCountsAhead ? seconds - kCountsAhead : kShortestCount);
    schedule(&RaceChallengePlayer::updatingScore);
}

void RaceChallengePlayer::updatingScore(float delta) {
    // The fraction is kept between frames and cut off only for the label, so 3.9 still reads 3.
    // The limit makes the last step land on the target, where the count stops itself.
    shownScore = std::min(shownScore + countRate * delta, static_cast<float>(targetScore));
    scoreLabel->setString(std::to_string(static_cast<int>(shownScore)));
    if (shownScore >= targetScore) unschedule(&RaceChallengePlayer::updatingScore);
}
