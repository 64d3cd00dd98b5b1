/*
 * Runs a reward dialog from its entrance to the flight of the rewards. init() asks for the title
 * and the row through virtual methods, so a derived class has to store its data before calling it.
 * The nodes that addRewardRow() makes start hidden and are kept in rewardNodes. playEntrance()
 * reveals them one after another, and playExit() sends them to their places, clears the stage and
 * ends the dialog.
 */
#include "merge/dialogs/rewards/MergeRewardAlertBase.h"

#include "app/sound/SoundManager.h"
#include "data/player/rewards/Reward.h"
#include "engine/base/Tell.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeItemSheets.h"
#include "rewards/Landing.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardNode.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"

namespace {

// With the exit time kByHand, playExit() has to end the dialog itself by calling didDismiss().
constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .zOrder = 2001,
                       .shadow = 0.85f,
                       .animation = Dialog::Animation::None,
                       .keepsAnimation = true,
                       .silent = true,
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f, .announced = false}};
constexpr TextStyle kTitle{.size = 154,
                           .gradient = {{253, 255, 97}, {255, 215, 0}},
                           .outline = {{183, 70, 1}, 6},
                           .shadow = {{183, 70, 1}, {3, -3}}};
constexpr float kTitleY = 547;
constexpr float kTitleDip = 20;
constexpr TextStyle kTapHint{.size = 51, .color = {255, 242, 213}, .shadow = {Color4::Black, {2, -2}}};
constexpr float kTapHintY = 73;
constexpr float kRowY = -30;
constexpr float kSpacing = 320;
constexpr float kCrowdedSpacing = 296;
// Five rewards stand 320 apart, from -640 to 640; six stand 296 apart, from -740 to 740.
constexpr int kMostUncrowded = 5;

constexpr UISpineAnimationID kCharacterArrives{18}, kCharacterWaits{19}, kShine{127};

constexpr float kShowGap = 0.05f;
constexpr float kAfterglow = 1;
constexpr int kNotes = 5;
// Until the first of them arrives.
constexpr float kFirstNoteTime = 0.85f;
constexpr float kHeapFadeTime = 0.2f;

float characterX() {
    using namespace quarn2d;
    return -byShape(
        {{R1620x2160, 980}, {R1620x2880, 1045}, {R1620x3240, 1145}, {R1620x3506, 1195}, {R1620x3888, 1245}});
}

RewardID idOf(const RewardNode* node) { return node->getReward()->getID(); }

}

MergeRewardAlertBase::MergeRewardAlertBase() = default;
MergeRewardAlertBase::~MergeRewardAlertBase() = default;

bool MergeRewardAlertBase::init() {
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert", "Merge/MergePayResult/MergePayResult",
                               kMergeItemSheet1, kMergeItemSheet2},
                    .spines = {SharedSkeletons::Light, SharedSkeletons::GirlAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    if (!initFrame(kFrame)) return false;
    const TextStyle title = kTitle.sized(getTitleFontSize()).wrapped(layoutWindow().width);
    titleLabel = put(container, literal(getTitleString(), title), {0, getTitlePosY()});
    light = putLooping(container, SharedSkeletons::Light, kShine, {0, kRowY});
    // The row must be built before checkMergeBubble(), which looks through rewardNodes.
    initRewards();
    checkMergeBubble();
    const float scale = alertContainerScale();
    character =
        putSkeleton(this, SharedSkeletons::GirlAni, {characterX() * scale, 0}, {.from = At::Bottom, .scale = scale});
    tapHint = put(this, text("Common.TapToGetRewards", kTapHint), {0, kTapHintY}, {.from = At::Bottom});
    return true;
}

std::string MergeRewardAlertBase::getTitleString() const { return uiText("Common.Rewards"); }

float MergeRewardAlertBase::getTitleFontSize() const { return kTitle.size.get(); }

// The division cancels the container's scale, so the title keeps its height on the screen.
float MergeRewardAlertBase::getTitlePosY() { return kTitleY / alertContainerScale(); }

// Centres the row on x = 0. The size is signed, so an empty list does not wrap around: its start
// is worked out from -1 and then not used.
void MergeRewardAlertBase::addRewardRow(const RefVector<Reward>& rewards) {
    const float spacing = std::ssize(rewards) > kMostUncrowded ? kCrowdedSpacing : kSpacing;
    float x = -spacing * static_cast<float>(std::ssize(rewards) - 1) / 2;
    for (Reward* reward : rewards) {
        RewardNode* node = put(container, RewardNode::create(reward), {x, kRowY * alertContainerScale()});
        node->setVisible(false);
        rewardNodes.append(node);
        x += spacing;
    }
}

// The bubble holds the items already, and must not show them before they have landed.
void MergeRewardAlertBase::checkMergeBubble() {
    if (std::ranges::any_of(rewardNodes, [](const RewardNode* node) { return idOf(node) == RewardID::MergeItem; }))
        HomeBar::notifyDisplayEmptyAndPauseMergeBubble();
}

void MergeRewardAlertBase::playEntrance() {
    const float y = getTitlePosY();
    titleLabel->stopAllActions();
    // The title starts half a window above its place, falls 20 too far and comes back: at a
    // container scale of 1, to 527 and then to 547.
    shift(titleLabel, {0, y + layoutWindow().height / 2});
    titleLabel->runAction(sequence({sineOut(moveTo(0.4f, pointIn(container, {0, y - kTitleDip}))),
                                    sineIn(moveTo(0.1f, pointIn(container, {0, y})))}));
    if (character)
        runAfterAnimation(character, playOnce(character, kCharacterArrives),
                          [this] { playLoop(character, kCharacterWaits); });
    // The rewards follow each other by 0.05 seconds, so the third appears after 0.1.
    float wait = 0;
    for (RewardNode* node : rewardNodes) {
        node->runAction(sequence({delay(wait), show(), call([node] { node->runShowAction(); })}));
        wait += kShowGap;
    }
    fadeInAfter(tapHint, 0.3f, 0.3f);
    SoundManager::playEffect(SoundEffect::UnlockRoom);
}

// A call while the dialog is moving does nothing. With a parent alert this one is popped and the
// button bar is not touched; otherwise the bar is brought back here.
void MergeRewardAlertBase::close() {
    if (isMoving()) return;
    if (getParentAlert()) return popAlert(Animation::Pop, Animation::Pop);
    dismiss();
    showButtonBar();
}

void MergeRewardAlertBase::showButtonBar() { HomeBar::notifyShowItems(); }

// The flights start first because their length times the rest: the claim callback is told when
// they are over, and didDismiss() follows one second later. The stage is cleared in the meantime.
void MergeRewardAlertBase::playExit() {
    const float flights = flyRewards();
    clearStage();
    tell(willDismissCallback, this);
    runAction(sequence({delay(flights), call([this] { tell(claimAllRewardsCallback, this); }), delay(kAfterglow),
                        call([this] { didDismiss(); })}));
}

// The entrance may still be running when the player closes the dialog, so its actions are stopped
// first. Otherwise both would move or fade the same parts.
void MergeRewardAlertBase::clearStage() {
    for (Node* node : std::initializer_list<Node*>{light, tapHint}) {
        if (!node) continue;
        node->stopAllActions();
        node->runAction(sequence({fadeTo(0.1f, 0), removeSelf()}));
    }
    titleLabel->stopAllActions();
    titleLabel->runAction(sineIn(moveTo(0.2f, pointIn(container, {0, getTitlePosY() + layoutWindow().height / 2}))));
    if (!character) return;
    character->stopAllActions();
    character->runAction(backIn(moveBy(0.4f, fitted(-400, 0))));
    // The fade waits 0.3 seconds and takes 0.1, so it ends with the move of 0.4.
    fadeOutAfter(character, 0.3f, 0.1f);
}

// Money flies as a heap of notes and the other rewards fly together. The longer time is returned
// for playExit() to wait. The leading :: reaches the free function that this method's name hides.
float MergeRewardAlertBase::flyRewards() {
    RefVector<RewardNode> others;
    float longest = 0;
    for (RewardNode* node : rewardNodes) {
        if (idOf(node) == RewardID::Money) {
            longest = flyMoney(node);
        } else {
            others.append(node);
        }
    }
    return std::max(longest, ::flyRewards(this, others, kFromMergeMap));
}

// The heap fades where it lies, and arrives unseen with the first note.
float MergeRewardAlertBase::flyMoney(RewardNode* heap) {
    const Vec2 to = container->toNode(placeOf(countingPlace(heap->getReward())));
    heap->hideNum(false);
    // The fade of 0.2 and the wait of 0.65 add up to 0.85, when the first note arrives. The heap
    // removes itself only after landNote() has used it.
    heap->runAction(sequence({fadeOut(kHeapFadeTime), place(to), delay(kFirstNoteTime - kHeapFadeTime),
                              call([heap] { landNote(heap); }), removeSelf()}));
    SoundManager::playEffect(SoundEffect::CoinFly);
    return flyHeap(this, heap, to, kNotes, landNote);
}
