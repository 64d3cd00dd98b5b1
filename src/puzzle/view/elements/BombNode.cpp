/*
 * Shows a bomb as a looping skeleton picked from a table by its kind, and plays its combining and
 * its flight. A refresh goes through showBombSpine, which makes the skeleton when there is none
 * and chooses the loop, and ice then freezes it. Combining hides the skeleton, plays once and ends
 * in a refresh. In flight a single bomb may have another one circle it, as a chain of swings that
 * fills the flight time.
 */
#include "puzzle/view/elements/BombNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "ui/actions/AutoRotate.h"
#include "ui/util/Fitted.h"

namespace {
using Animation = UISpineAnimationID;
using namespace BoardSkeletons;

struct Look {
    UISpineFileID file;
    Animation idle;
    Animation combine;
    Vec2 rest = {};
    // How it leans at the right and at the left end of its swing around a single bomb.
    float rightLean = 0;
    float leftLean = 0;
};
// By kind, from the single bomb to the rainbow.
constexpr Look kLooks[] = {
    {.file = BombSingleAni, .idle = Animation{366}, .combine = Animation{367}, .rest = {0, -16}},
    {.file = BombRowAni, .idle = Animation{346}, .combine = Animation{348}, .rightLean = -10, .leftLean = 10},
    {.file = BombRowAni, .idle = Animation{347}, .combine = Animation{349}, .rightLean = 10, .leftLean = -10},
    {.file = BombExplodeAni, .idle = Animation{353}, .combine = Animation{354}, .rest = {6, -6}, .leftLean = -40},
    {.file = BombColoringAni, .idle = Animation{361}, .combine = Animation{362}},
};
constexpr Animation kSingleFly{364};
constexpr Animation kCombineLight{386};

constexpr float kCombineDelay = 0.13f;
constexpr float kFlashDelay = 0.05f;
constexpr float kCombineTime = 0.38f;

constexpr float kTailY = -75;
constexpr float kSwingTime = 0.4f;
constexpr Vec2 kSwingReach{140, 25};
constexpr int kInFrontZOrder = 12;
constexpr int kBehindZOrder = 10;

// Out to one side and back to the middle: large and in front after the right side, small and behind after the left.
FiniteAction* swing(Node* bomb, const Look& look, bool toRight, float time) {
    // Both legs are offsets from where the bomb stands when the swing is built, not when it runs,
    // so chained swings share one centre and don't drift.
    const KeyFrame out[] = {{.time = time,
                             .ease = Ease::Out,
                             .move = {toRight ? kSwingReach.x : -kSwingReach.x, kSwingReach.y},
                             .scale = 0.7f,
                             .turn = toRight ? look.rightLean : look.leftLean}};
    const KeyFrame back[] = {{.time = time,
                              .ease = Ease::Out,
                              .move = {0, kSwingReach.y},
                              .scale = toRight ? 0.93f : 0.5f,
                              .turn = bomb->getRotation()}};
    KeyFrameOptions options{.around = bomb->getPosition()};
    return sequence({keyFrames(out, options),
                     call([bomb, toRight] { bomb->setZOrder(toRight ? kInFrontZOrder : kBehindZOrder); }),
                     keyFrames(back, options)});
}
}

Vec2 BombNode::getFigureRestPosition() const {
    return getMiddle() + fitted(entryOf(kLooks, element->getBombType()).rest);
}

void BombNode::updateElementSprite() {
    showBombSpine();
    // At time scale 0 the loop stands still under the ice, and it goes on from the same pose
    // afterwards.
    if (bombAnimation) bombAnimation->setTimeScale(element->isLockedByIce() ? 0 : 1);
}

void BombNode::showBombSpine() {
    Look look = entryOf(kLooks, element->getBombType());
    if (!element->isBomb() || look.idle == Animation{}) return;

    bool isNew = !bombAnimation;
    if (!showSkeleton(bombAnimation, contentNode, look.file, getFigureRestPosition(), kPictureZOrder)) return;
    // Only a new skeleton gets this skin, so a refresh keeps the one that setSingleSkin put on
    // later.
    if (isNew) setSingleSkin("Normal");
    // A refresh in mid-flight must not put the bomb back into its idle loop.
    bool isFlying = !isNew && isShownSingle() && bombAnimation->getLastAnimationID() == kSingleFly;
    if (!isFlying) playLoop(bombAnimation, look.idle);
}

void BombNode::runClearLockAction() {
    updateElementSprite();
    ElementNode::runClearLockAction();
}

float BombNode::runCombineBombAction() {
    float wait = element->getMatchInfo()->getMatchDelayTime();
    if (!bombAnimation) return wait;
    // The skeleton stays hidden through the match delay and 0.13 seconds more, and the flash
    // follows 0.05 seconds after it shows. With a match delay of 0.2 that is at 0.33 and 0.38, and
    // the caller gets 0.58.
    hideBombSpine();
    runAction(sequence(
        {delay(wait + kCombineDelay), call([this] { playCombine(); }), delay(kFlashDelay), call([this] { flash(); })}));
    return wait + kCombineTime;
}

void BombNode::playCombine() {
    bombAnimation->setVisible(true);
    float length = playOnce(bombAnimation, entryOf(kLooks, element->getBombType()).combine);
    runAfterAnimation(bombAnimation, length, [this] { updateElementSprite(); });
}

void BombNode::flash() {
    playAndRemove(addSkeleton(contentNode, CombineBombAni, getMiddle(), kShineZOrder), kCombineLight);
}

void BombNode::startFly(BombType carried, bool carriedInFront, float duration) {
    stopRainbowShineAction();
    if (!element->isBomb(BombType::Single)) return;
    if (!bombAnimation) showBombSpine();
    if (bombAnimation) {
        playLoop(bombAnimation, kSingleFly);
        if (isLineBomb(carried) || carried == BombType::Area) carry(carried, carriedInFront, duration);
        // The three parts, 7, 86 and 7 percent, fill the whole flight.
        const KeyFrame stretch[] = {{.time = duration * 0.07f, .ease = Ease::InOut, .scale = {0.85f, 1.25f}},
                                    {.time = duration * 0.86f},
                                    {.time = duration * 0.07f, .ease = Ease::InOut, .scale = {1.25f, 0.85f}}};
        bombAnimation->runAction(keyFrames(stretch));
    }
    contentNode->runAction(AutoRotate::create(0, this));
}

void BombNode::carry(BombType carried, bool inFront, float duration) {
    Look look = entryOf(kLooks, carried);
    auto* bomb =
        addSkeleton(contentNode, look.file, bombAnimation->getPosition(), inFront ? kInFrontZOrder : kBehindZOrder);
    if (!bomb) return;
    playLoop(bomb, look.idle);

    // As many whole swings as fit, stretched to fill the flight. A duration of 1 gives 2 swings
    // with legs of 0.25 seconds instead of 0.2. Below 0.4 the count is 0, and the loop that
    // divides by it never runs.
    int count = static_cast<int>(duration / kSwingTime);
    std::vector<FiniteAction*> swings;
    // A bomb that starts in front goes left first and comes back behind, then right and comes back
    // in front. One that starts behind begins on the right.
    for (int i = 0; i < count; ++i) swings.push_back(swing(bomb, look, (i % 2 == 0) != inFront, duration / count / 2));
    bomb->runAction(sequence(swings));
}

void BombNode::addStreakFollowNode(Node* node) {
    if (!isShownSingle()) return;
    node->setPosition(middleOf(bombAnimation) + fitted(0, kTailY));
    // As a child of the skeleton, the node moves along with the bomb.
    bombAnimation->addChild(node);
}

void BombNode::setSingleSkin(const std::string& skin) {
    if (isShownSingle()) bombAnimation->setSkin(skin);
}
