// What moves on a race's board: the entrance of its pieces, and how they catch up with the race.

#include "events/competitive/race/RaceBoardLook.h"
#include "events/competitive/race/RaceChallengeAlertBase.h"
#include "events/competitive/race/RaceWords.h"
#include "events/competitive/race/parts/RaceChallengeBox.h"
#include "events/competitive/race/parts/RaceChallengePlayer.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/presentation/actions/QNActionCommon.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// The board counts as shown after this time if its pieces make no entrance of their own.
constexpr float kPopTime = 0.5f;
constexpr float kPiecesEnterAfter = 0.2f;
constexpr float kPieceGap = 0.1f;

// Lengths of the layout a second.
constexpr float kSpeed = 180;
constexpr float kShortestVoyage = 0.6f;
constexpr float kLongestVoyage = 4.2f;
constexpr float kBoatGap = 0.5f;
// Beyond the full course: how far before its stop a racer makes its box jump.
constexpr float kBoxJumpLead = 150;

void runFlagFloatAction(Node* flag) {
    // Stopping what runs keeps two floats from adding up. The two moves cancel out, 6 up and 6
    // down in 3 seconds, so the flag does not drift.
    flag->stopAllActions();
    flag->runAction(
        repeatForever(sequence({sineInOut(moveBy(1.33f, fitted(0, 6))), sineInOut(moveBy(1.67f, fitted(0, -6)))})));
}

void playPlayerBornAnimation(RaceChallengePlayer* racer) {
    // The play functions answer how long their animation lasts, and that is the wait before the
    // idle one.
    runAfter(racer, racer->playRebornAnim(), [racer] { racer->playIdleAnim(); });
}

void playBoxShowAnimation(RaceChallengeBox* box) {
    runAfter(box, box->playShowAnim(), [box] { box->playIdleAnim(); });
}

// These three answer how long it takes.
float run(Node* piece, IntervalAction* action) {
    piece->runAction(action);
    return action->getDuration();
}

// The avatar is lifted by 69 and comes down by 40 and 29, so it ends where addRacers has put it.
// Change one of these and the others must follow.
float dropAvatar(Node* avatar, float wait) {
    avatar->setScale(0.2f);
    avatar->setPosition(avatar->getPosition() + fitted(0, 69));
    return run(avatar, sequence({
                           delay(wait),
                           sineInOut(spawn({scaleTo(0.13f, 1), moveBy(0.13f, fitted(0, -40)), fadeIn(0.13f)})),
                           sineInOut(spawn({scaleTo(0.13f, 1.05f, 0.95f), moveBy(0.13f, fitted(0, -29))})),
                           squashes({{0.17f, 0.97f, 1.03f}, {0.17f, 1}}),
                       }));
}

// The flag returns to its place only if the start height and all rises add up to 0. The list of
// bounces must not be empty, as the first one also carries the fading in and the growth to full
// size.
float dropFlag(Node* flag, const RaceBoardLook::FlagDrop& drop, bool floats) {
    if (!flag) return 0;
    flag->setScale(0.5f);
    flag->setPosition(flag->getPosition() + fitted(0, drop.from));
    const auto [riseTime, rise] = drop.bounces.front();
    std::vector<FiniteAction*> steps{
        delay(drop.comesAfter),
        sineOut(spawn({scaleTo(riseTime, 1), moveBy(riseTime, fitted(0, rise)), fadeIn(riseTime)}))};
    for (const auto& bounce : drop.bounces.subspan(1))
        steps.push_back(sineInOut(moveBy(bounce.time, fitted(0, bounce.rise))));
    // This has to be the last step, because the float stops all actions of the flag, this sequence
    // among them. The endless float does not count in the answered duration, but the wait before
    // it does.
    if (floats) steps.push_back(sequence({delay(drop.floatsAfter), call([flag] { runFlagFloatAction(flag); })}));
    return run(flag, sequence(steps));
}

}

void RaceChallengeAlertBase::playEntrance() {
    if (!quarn2d::QNDateOnline::isUpdated()) quarn2d::QNDateOnline::updateServerTime();
    container->setScale(0);
    container->runAction(quarn2d::QNActionCommon::scaleUp(alertContainerScale()));
    if (needsStartAction) {
        // The pieces are hidden before the pop begins. Otherwise they would be seen for
        // kPiecesEnterAfter seconds and then vanish to make their entrance.
        readyRunCompetingStartAction();
        runAfter(this, kPiecesEnterAfter, [this] { runAfter(this, runCompetingStartAction(), [this] { didShow(); }); });
        return;
    }
    for (Node* flag : {startFlag, finishFlag}) {
        if (flag && board->flagsFloat) runFlagFloatAction(flag);
    }
    runAfter(this, kPopTime, [this] { didShow(); });
}

void RaceChallengeAlertBase::readyRunCompetingStartAction() {
    for (Node* flag : {startFlag, finishFlag}) {
        // Flags and avatars fade in, so they are hidden by opacity. Racers and boxes appear at one
        // stroke and are hidden by visibility, which show() undoes.
        if (flag) flag->setOpacity(0);
    }
    for (Node* avatar : avatars) avatar->setOpacity(0);
    for (Node* racer : racers) racer->setVisible(false);
    for (const auto& [place, box] : boxes) box->setVisible(false);
}

float RaceChallengeAlertBase::runCompetingStartAction() {
    float longest = std::max(dropFlag(startFlag, board->startFlag.drop, board->flagsFloat),
                             dropFlag(finishFlag, board->finishFlag.drop, board->flagsFloat));
    // Only the wait counts for racers and boxes, since play() merely starts an animation. On the
    // boats' board the finish flag is the last: 0.67 seconds of waiting and 0.9 of bouncing make
    // 1.57, while the third box appears at 1.03.
    const auto enter = [&longest](auto* piece, float wait, auto play) {
        longest = std::max(longest, run(piece, sequence({delay(wait), show(), call([=] { play(piece); })})));
    };
    for (int i = 0; Node * avatar : avatars) longest = std::max(longest, dropAvatar(avatar, kPieceGap * i++));
    for (int i = 0; RaceChallengePlayer * racer : racers)
        enter(racer, 0.33f + kPieceGap * i++, playPlayerBornAnimation);
    for (const auto& [place, box] : boxes) enter(box, 0.83f + kPieceGap * (place - 1), playBoxShowAnimation);
    return longest;
}

void RaceChallengeAlertBase::didShow() {
    // This must be asked before moveAllPlayers, which marks the players as shown and could so
    // change the answer.
    const bool boxesMove = mustBoxesMove();
    if (!round->isSynedAlert()) moveAllPlayers();
    if (boxesMove) {
        for (const auto& [place, box] : boxes) playBoxDismissAnimation(box, place);
    }
    AlertTouchBase::didShow();
}

// What is planned counts as shown, so that a board that is left early does not play it again.
std::vector<RaceChallengePlayer*> RaceChallengeAlertBase::planMoves() {
    std::vector<RaceChallengePlayer*> movers;
    for (RaceChallengePlayer* racer : racers) {
        RacePlayer* player = racer->getRacePlayer();
        // A player whose state has been shown already keeps its place and does not move.
        if (player->isSynedAlert()) continue;
        const int shown = player->getLevelsDisplayAlert();
        // The mark is the level from which a knight falls back. With 5 levels shown and a mark of
        // 3 the fall happens at 5, where the knight stands. Boats have no mark, and 0 means no
        // fall.
        const int mark = player->getRaceType() == RaceChallengeType::Knight ? player->getLevelsFailbackAlert() : 0;
        // A knight never runs backwards to its fall.
        racer->move = {.from = shown, .to = player->getLevels(), .fallsAt = mark > 0 ? std::max(mark, shown) : 0};
        // A fall is worth showing even if the knight has since climbed back to the very level
        // shown before.
        if (mark > 0 || player->getLevels() != shown) movers.push_back(racer);
        player->synAlert();
    }
    raceChallenge()->save();
    // The longest way comes first, and equal ways go by rank. The negated levels turn the
    // ascending sort around.
    std::ranges::sort(movers, {}, [](const RaceChallengePlayer* racer) {
        return std::pair(-racer->move.getLevels(), racer->getRacePlayer()->getRanking());
    });
    return movers;
}

// Knights ride at one speed. Boats arrive one after the other, that with the longest way first.
void RaceChallengeAlertBase::moveAllPlayers() {
    const std::vector<RaceChallengePlayer*> movers = planMoves();
    if (movers.empty()) return;
    // With 10 levels the boats' course of 1043 takes about 0.58 seconds a level. At least one
    // level is reckoned with, so that a round of none does not divide by zero.
    const float levelTime = (board->fullCourseX - board->startX) / std::max(round->getLevels(), 1) / kSpeed;
    // Only the first in the order is asked whether it goes on over the line, as the other boats
    // take their time from it.
    const float lineTime =
        movers[0]->getRacePlayer()->isFinished() ? (board->finishX - board->fullCourseX) / kSpeed : 0;
    // Eight levels of ten would take 4.6 seconds and are cut to 4.2. The next boats then arrive at
    // 4.7 and 5.2, however short their ways are.
    const float firstVoyage =
        std::clamp(levelTime * movers[0]->move.getLevels() + lineTime, kShortestVoyage, kLongestVoyage);
    for (int i = 0; RaceChallengePlayer * racer : movers) {
        const bool isBoat = board->type == RaceChallengeType::Boat;
        runPlayerMoveAction(racer, isBoat ? firstVoyage + kBoatGap * i++ : levelTime * racer->move.getLevels());
    }
}

void RaceChallengeAlertBase::runPlayerMoveAction(RaceChallengePlayer* racer, float seconds) {
    // Counted down again in didPlayerMoveAction. Until then close() does nothing.
    ++movingCount;
    racer->playMoveAnim();
    const RaceChallengePlayer::Move& move = racer->move;
    // A fall splits the way in two. This call covers the part up to the fall, and
    // didPlayerFallDownAnimation calls again for the part from the start with the seconds left
    // over.
    const bool falls = move.fallsAt > 0;
    // One that falls where it stands, and stays at the start, has no way at all.
    const float time = falls ? seconds * (move.fallsAt - move.from) / std::max(move.getLevels(), 1) : seconds;
    // A fall at the full number of levels must stay on the course, so it does not use
    // getPlayerPositionX, which would put the knight over the line.
    const float x = falls ? getPlayerPositionFallDownX(move.fallsAt) : getPlayerPositionX(move.to);
    racer->startUpdateScore(time);
    // A racer that is yet to fall makes no box jump here. Its second run comes through this line
    // again without the mark.
    if (!falls && move.to >= round->getLevels()) scheduleBoxJump(racer, time);

    IntervalAction* way = moveTo(time, {x, racer->getPosition().y});
    racer->runAction(sequence({board->type == RaceChallengeType::Boat ? sineOut(way) : way,
                               call([=, this] { didPlayerMoveAction(racer, std::max(seconds - time, 0.0f)); })}));
}

void RaceChallengeAlertBase::scheduleBoxJump(const RaceChallengePlayer* racer, float seconds) {
    const auto box = boxes.find(racer->getRacePlayer()->getRanking());
    if (box == boxes.end()) return;
    // Taken before the move begins, while the racer still stands at its old place.
    const float way = getPlayerPositionX(round->getLevels()) - racer->getPosition().x;
    const float lead = fitted(board->finishX - board->fullCourseX + kBoxJumpLead);
    // A boat from the start has a way of 1338 and a lead of 445, so the jump comes after 0.67 of
    // the way. A short voyage, or one that begins within the lead, makes the box jump at once.
    float share = seconds > kShortestVoyage && way > lead ? (way - lead) / way : 0;
    // Boats move with sineOut and cover more of their way early, so the moment has to come sooner:
    // 0.67 of the way becomes about 0.5 of the time. Knights move evenly and need no such change.
    if (board->type == RaceChallengeType::Boat) share = 1 - std::cos(share * std::numbers::pi_v<float> / 2);
    runAfter(this, seconds * share, [this, taken = box->second] { playBoxJumpAnimation(taken); });
}

void RaceChallengeAlertBase::playBoxJumpAnimation(RaceChallengeBox* box) {
    ++jumpingCount;
    runAfter(this, box->playJumpAnim(), [this] { --jumpingCount; });
}

void RaceChallengeAlertBase::didPlayerMoveAction(RaceChallengePlayer* racer, float rest) {
    --movingCount;
    // The mark is cleared as it is read. If it stayed, the second run would end in a fall again,
    // and so on without end.
    if (std::exchange(racer->move.fallsAt, 0) == 0) return racer->playIdleAnim();
    runAfter(racer, racer->playFallDownAnim() + 0.1f, [=, this] { didPlayerFallDownAnimation(racer, rest); });
}

void RaceChallengeAlertBase::didPlayerFallDownAnimation(RaceChallengePlayer* racer, float rest) {
    // Set back to the start while the knight is down, before it is reborn there.
    racer->setPosition(getPlayerPositionFallDownX(0), racer->getPosition().y);
    racer->updateScore();
    // One without a level since the fall stays at the start. Any other runs on with the time that
    // the first part has left.
    runAfter(racer, racer->playRebornAnim(),
             [=, this] { racer->move.to < 1 ? racer->playIdleAnim() : runPlayerMoveAction(racer, rest); });
}

void RaceChallengeAlertBase::playBoxDismissAnimation(RaceChallengeBox* box, int place) {
    const RacePlayer* holder = round->getRacePlayerRankingDisplayAlert(place);
    // A place without a holder has no lane to go to, so its box stays.
    if (!holder) return;
    runAfter(box, box->playDismissAnim(), [this, box, track = holder->getRaceTrackID()] {
        // The box changes lanes while it is gone. Its menu holds no other box, so the menu's order
        // can follow the new lane, by the same rule as in addBoxes.
        box->setPosition(box->getPosition().x, getBoxPositionY(track));
        box->getParent()->setZOrder(2 * track - 1);
        playBoxShowAnimation(box);
    });
}
