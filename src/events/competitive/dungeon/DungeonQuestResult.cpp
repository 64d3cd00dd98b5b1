// How the dungeon's board plays the result of a level: the survivors jump on, and the others into the lava.

#include "engine/render/ClippingNode.h"
#include "events/EventSkeletons.h"
#include "events/competitive/dungeon/DungeonPlaces.h"
#include "events/competitive/dungeon/DungeonQuestMainAlert.h"
#include "events/competitive/dungeon/DungeonQuestMessageNode.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "framework/core/QNRandom.h"
#include "ui/animation/Figures.h"
#include "ui/words/Words.h"

#include <algorithm>

using quarn2d::QNRandom;

namespace {

// All of these are seconds. The first six are added up one after another by playResult(), while
// the last three are waits counted from the moment the jumping starts.
constexpr float kFirstJumpAt = 0.5f;
constexpr float kAfterPlayersJump = 0.8f;
constexpr float kAfterRivalsJump = 0.06f;
constexpr float kBeforeFalls = 0.8f;
constexpr float kBeforeCollapse = 0.5f;
constexpr float kAfterCollapse = 1.2f;
constexpr float kLevelsCountAt = 1.3f;
constexpr float kPlayersCountAt = 2.5f;
constexpr float kSkippableAt = 1.5f;

// With the player.
constexpr int kMostFalls = 3;
constexpr float kJumpHeight = 250;
// The lava above this line lies behind the pillars.
constexpr float kBehindPillars = -230;
constexpr int kBehindZ = 20;
constexpr int kInFrontZ = 160;

constexpr UISpineAnimationID kSplash{207};
constexpr float kSinkTime = 1;

// Once fewer rivals are left than the step has room for, no portrait stays for one who is out.
int countFallingRivals(const DungeonQuestRound* round, int shown, bool playerFalls) {
    // playResult() must call this before round->syn(), because the gap between the displayed and
    // the current number of rivals tells how many went out. With 5 portraits, 10 rivals displayed
    // and 3 left, 7 are out; if the step has room for more than 3, min(7, 5 - 3) lets 2 fall.
    // Otherwise at most 3 fall, the player included.
    const int left = round->getCurrentOtherPlayers();
    const int eliminated = round->getCurrentOtherPlayersDisplay() - left;
    const bool areFew = left < DungeonQuestRound::getCurrentMaxOtherAvatars(round->getLevelPassed());
    return std::min(eliminated, areFew ? shown - left : kMostFalls - playerFalls);
}

void markAvatarToFall(RefVector<DungeonQuestAvatarNode>& rivals, int count,
                      RefVector<DungeonQuestAvatarNode>& fallers) {
    // Each rival drawn leaves the list, so none is picked twice, and those who remain are the ones
    // who jump on. A count of zero or less picks nobody, and an empty list ends the draw early.
    for (; count > 0 && !rivals.empty(); --count) {
        DungeonQuestAvatarNode* rival = rivals[QNRandom::randomInt(static_cast<int>(rivals.size()) - 1)];
        rival->getQuestAvatarData()->setIsChallengeFail(true);
        fallers.append(rival);
        rivals.remove(rival);
    }
}

FiniteAction* moveToLayer(Node* avatar, int z) {
    return call([=] { avatar->setZOrder(z); });
}

// The arc takes 0.4 s and overshoots the place slightly; five short steps then rock the portrait
// back onto it exactly. The whole takes 0.8 s, as long as kAfterPlayersJump, so the player has
// landed when the first rival starts. The inner sequences also add up to 0.4 s and change the
// layer after 0.13 s, in mid-air.
FiniteAction* jump(Node* avatar, const Vec2& place, float scale, int z) {
    const auto squash = [scale](float time, float x, float y) { return scaleTo(time, x * scale, y * scale); };
    const auto rock = [&](float time, float degrees, const Vec2& offset) {
        return spawn({rotateTo(time, degrees), moveTo(time, place + fitted(offset))});
    };
    return sequence({
        spawn({jumpTo(0.4f, place + fitted(-11, 9.5f), fitted(kJumpHeight), 1),
               sequence({squash(0.03f, 0.9f, 1.1f), squash(0.1f, 1, 1), moveToLayer(avatar, z), delay(0.17f),
                         squash(0.1f, 0.9f, 1.1f)}),
               sequence({rotateTo(0.06f, 3), rotateTo(0.1f, 0), rotateTo(0.24f, -9)})}),
        spawn({squash(0.06f, 1.1f, 0.9f), rock(0.06f, 0, {0, -5})}),
        spawn({squash(0.07f, 1, 1), rock(0.07f, 5, {6, 2.7f})}),
        rock(0.07f, 0, {}),
        rock(0.06f, -4, {-2.6f, 1.7f}),
        rock(0.14f, 0, {}),
    });
}

FiniteAction* fall(Node* avatar, const Vec2& place, int index) {
    // Read while the action is being built, not when it runs. That holds because a portrait that
    // falls is given no jump, which would change its scale.
    const float scale = avatar->getScaleX();
    const auto squash = [scale](float time, float x, float y) { return scaleTo(time, x * scale, y * scale); };
    const float tilt = QNRandom::randomFloatBetween(-10, 10);
    // The index puts later fallers behind earlier ones: the third gets 18 behind the pillars or
    // 158 in front of them.
    const int z = (place.y > fitted(kBehindPillars) ? kBehindZ : kInFrontZ) - index;
    return spawn({
        jumpTo(0.7f, place, fitted(kJumpHeight), 1),
        sequence({squash(0.1f, 1.2f, 0.8f), squash(0.03f, 0.9f, 1.1f), moveToLayer(avatar, z), squash(0.1f, 1, 1),
                  delay(0.33f), squash(0.07f, 0.9f, 1.1f), squash(0.07f, 1, 1)}),
        sequence({delay(0.1f), rotateTo(0.06f, tilt / 3), rotateTo(0.14f, -tilt), delay(0.2f), rotateTo(0.2f, tilt)}),
    });
}

}

void DungeonQuestMainAlert::doJumpingAvatars() {
    // A second call does nothing until jumpAvatarsCompleted() clears the flag. Without a round
    // nothing is played, and completion follows after kFirstJumpAt.
    if (std::exchange(isJumping, true)) return;
    const float end = dungeonRound() ? playResult(dungeonRound()) : kFirstJumpAt;
    runAfter(this, kSkippableAt, [this] { readyToSkip(); });
    runAfter(this, end, [this] { jumpAvatarsCompleted(); });
}

// The round is brought in step at once, so that nothing is lost when the player skips the rest.
float DungeonQuestMainAlert::playResult(DungeonQuestRound* round) {
    const int step = round->getLevelPassed();
    const bool failed = round->getIsLevelFailed();
    // A copy, since the draw below takes rivals out of the list and rivalNodes must stay whole.
    Avatars rivals = rivalNodes;
    Avatars jumpers;
    Avatars fallers;
    (failed ? fallers : jumpers).append(playerNode);
    // At this point fallers holds the player or nobody, so its being non-empty means that the
    // player falls.
    markAvatarToFall(rivals, countFallingRivals(round, static_cast<int>(rivals.size()), !fallers.empty()), fallers);
    jumpers.append(rivals);

    float time = kFirstJumpAt;
    // There must be no more places than jumpers, as each place is matched to a jumper by index. If
    // the player survives with three rivals, the jumps start at 0.5, 1.3, 1.36 and 1.42 s, the
    // falls at 2.28 s and the collapse at 2.78 s, and 3.98 is returned. If the player fails, even
    // the first gap is only 0.06 s.
    for (int i = 0; const Vec2& place : dungeon::getAvatarPillarPos(step, static_cast<int>(jumpers.size()))) {
        jumpers[i]->runAction(sequence(
            {delay(time), jump(jumpers[i], place, dungeon::getAvatarScale(i), dungeon::getAvatarZOrder(step) - i)}));
        time += i++ == 0 && !failed ? kAfterPlayersJump : kAfterRivalsJump;
    }
    time += kBeforeFalls;
    for (int i = 0; const Vec2& place : dungeon::getAvatarFallPos(step, static_cast<int>(fallers.size()))) {
        Node* faller = fallers[i];
        faller->runAction(
            sequence({delay(time), fall(faller, place, i++), call([this, faller] { dissolveAvatar(faller); })}));
    }
    time += kBeforeCollapse;
    // The displayed level is captured by value now, because the callback runs long after syn().
    runAfter(this, time, [this, left = round->getLevelPassedDisplay()] { dismissPillar(left); });

    const auto count = [this](DungeonQuestMessageNode* counter, float wait, int number) {
        if (counter) runAfter(this, wait, [=] { counter->changeCurrentNumTo(number); });
    };
    count(levelsCounter, kLevelsCountAt, step);
    count(playersCounter, kPlayersCountAt, round->getCurrentTotalPlayers());
    // Whatever the animation needs from the old state has to be read above this line.
    round->syn();
    dungeonQuest()->updateStatus();
    return time + kAfterCollapse;
}

// The portrait sinks behind a stencil whose upper edge is the lava's surface.
void DungeonQuestMainAlert::dissolveAvatar(Node* avatar) {
    const Vec2 place = avatar->getPosition();
    const int z = avatar->getZOrder();
    playAndRemove(addSkeleton(container, EventSkeletons::DungeonQuestAvatarAni, place, z + 1), kSplash);

    // The clip is inverted, so the portrait is drawn only where the stencil is not. The stencil
    // hangs by its top edge 48 units below the portrait's place, and whatever sinks under that
    // edge disappears.
    Sprite* lava = picture("GameLayer/TileBG/1.png");
    lava->setAnchorPoint(At::Top);
    lava->setPosition(fitted(0, -48));
    lava->setScale(2.3f);
    ClippingNode* clip = put(container, ClippingNode::create(lava), {}, {.z = z});
    clip->setPosition(place);
    clip->setOpacityCascading(true);
    clip->setAlphaThreshold(0.5f);
    clip->setInverted(true);
    clip->runAction(sequence({delay(kSinkTime), removeSelf()}));

    // Without cleanup, the portrait's running actions survive the move; this method is itself
    // called from one of them. From here on its position is relative to the clip, which stands
    // where the portrait stood. The clip removes itself after kSinkTime, just as the sinking ends,
    // and takes the portrait along.
    avatar->removeFromParentAndCleanup(false);
    put(clip, avatar);
    avatar->runAction(
        spawn({sequence({delay(0.36f), rotateTo(0.4f, -avatar->getRotation())}), moveTo(kSinkTime, fitted(0, -130))}));
}

void DungeonQuestMainAlert::jumpAvatarsCompleted() {
    isJumping = false;
    checkShowWinRewards();
}
