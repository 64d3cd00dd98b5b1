/*
 * Shows how far the player is from the gift, as a standing bar with numbered marks, and reports
 * when it is full. Each change goes through updateLoadingBar, which turns the progress in SpinData
 * into a percentage and lets the bar glide there; only when the glide is over is the gift checked
 * and the dialog called. The dialog may decline, in which case the bar simply asks again. A tap on
 * the gift opens a bubble with its prizes, and a skeleton can take the place of the gift's picture
 * while it plays.
 */
#include "events/daily/spin/LuckySpinGift.h"

#include "data/DataManager.h"
#include "data/daily/SpinData.h"
#include "data/player/UserData.h"
#include "engine/armature/Armature.h"
#include "engine/base/Tell.h"
#include "engine/controls/LoadingBar.h"
#include "engine/controls/Menu.h"
#include "events/EventSkeletons.h"
#include "events/daily/spin/MinutesBadge.h"
#include "rewards/nodes/RewardIcons.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

// By the gift's progress.
constexpr float kPercents[kFreeSpinGiftMaxProgress + 1] = {0, 20, 40, 59, 78, 100};
constexpr float kGlideTime = 0.4f;
constexpr float kDayCheckInterval = 5;

// Shares of the height: of the tag, from which the gift hangs, below the top of the window and above the track; and
// of the track, up to its first mark and between two.
constexpr float kTagShown = 0.84f;
// Smaller than kTagShown, so the tag overlaps the track. Of a tag 100 high, 16 lie above the
// gift's top edge and 84 below it, 77 of them above the track and the last 7 over it.
constexpr float kTagAboveTrack = 0.77f;
constexpr float kFirstMark = 0.15f;
// With kFirstMark this puts the marks at 0.15, 0.33, 0.51, 0.69 and 0.87 of the track's height.
constexpr float kMarkStep = 0.18f;
// The shadow lies one design unit away.
constexpr TextStyle kMark{
    .font = kNumberFont, .size = 50, .outline = {Color4::Black, 2}, .shadow = {Color4::Black, {3.375f, -3.375f}}};

constexpr UISpineAnimationID kFull{11};
constexpr UISpineAnimationID kShow{12};
// After this the skeleton is hidden and the still picture returns.
constexpr float kShowTime = 0.6f;

constexpr float kIconScale = 0.39f;
// The amount is a child of the icon and shrinks with it; this makes up for part of that. 0.39 *
// 1.9 is about 0.74, so size 56 shows at about 41.
constexpr float kAmountScale = 1.9f;
constexpr float kAmountY = -201.4f;
constexpr TextStyle kAmount{.font = kNumberFont, .size = 56, .color = {185, 97, 17}};
constexpr TextStyle kMinutes{.size = Fit(60, (Cjk | Vi | Th)(55)), .color = kAmount.color};
constexpr MinutesBadge kBadge{.numberSize = Fit(72, Th(66), Es(61)), .signScale = 0.98f};

SpinData* spins() { return DataManager::currentUser()->getSpinData(); }

void putPrize(Node* bubble, const Reward* reward, Vec2 at) {
    Sprite* icon = frame(rewardIconFrame(reward));
    const std::string number = std::to_string(reward->getNum());
    // The whole icon is moved by its picture's offset, and the badge is moved back by the same
    // amount. The badge lives inside the scaled icon, hence the division: an offset of 39 becomes
    // 100 there and shows as 39 again.
    if (reward->isUnlimitedPropBooster()) {
        put(icon, kBadge.create(reward->getNum()), Vec2(0, -152) - offCentreOf(reward) / kIconScale,
            {.anchor = {0.46f, 0.5f}});
        at += Vec2(0, -10) + offCentreOf(reward);
    } else if (reward->getID() == RewardID::UnlimitedLives) {
        Node* minutes = literal(number, kAmount.sized(60));
        const float unitWidth = appendMinutesUnit(minutes, reward->getNum(), kMinutes);
        // The unit hangs on the right of the number, so the number goes left by half the unit's
        // width to centre both: a unit 40 wide gives 40 * 1.9 / 2 = 38.
        put(icon, minutes, {-unitWidth * kAmountScale / 2, kAmountY}, {.scale = kAmountScale});
    } else {
        put(icon, literal("x" + number, kAmount), {0, kAmountY}, {.scale = kAmountScale});
    }
    put(bubble, icon, at, {.from = At::BottomLeft, .scale = kIconScale});
}

}

bool LuckySpinGift::init(std::function<void()> full) {
    if (!Node::init()) return false;
    fullCallback = std::move(full);
    // Lets the dialog's fade of this node reach the bar, the tag and the gift.
    setOpacityCascading(true);
    Sprite* hanger = frame("LuckySpinAlert/GiftBG.png");
    Sprite* track = frame("LuckySpinAlert/GiftBarBG.png");
    const Size hangerSize(layoutWidth(hanger), layoutHeight(hanger));
    // The height counts only the part of the tag above the track, since the rest overlaps it.
    setContentSize(fitted(Size(hangerSize.width, layoutHeight(track) + kTagAboveTrack * hangerSize.height)));
    put(this, track, {}, {.from = At::Bottom, .anchor = At::Bottom});
    put(this, hanger, {}, {.from = At::Top, .anchor = {0.5f, kTagShown}});
    addBar(track);

    // Counted from the middle: up to the top edge, down to the tag's lower end, then up by half
    // the tag's width. With a height of 800 and a tag of 200 by 300 that is 400 - 252 + 100 = 248.
    const float giftY = layoutHeight(this) / 2 + hangerSize.width / 2 - kTagShown * hangerSize.height;
    giftItem = putButton(putMenu(this), frame("LuckySpinAlert/Gift.png"), {0, giftY}, [this] { detailAction(); });
    schedule(&LuckySpinGift::checkNextDay, kDayCheckInterval);
    return true;
}

// The bar is turned so that its right end, from which it fills, stands on the ground.
void LuckySpinGift::addBar(Node* track) {
    loadingBar = LoadingBar::create("Alert/LuckySpin/GiftBar.webp");
    // Without its picture an empty bar takes over, because the check for a full gift reads the
    // bar's percentage and has to work all the same.
    if (!loadingBar) loadingBar = LoadingBar::create();
    loadingBar->setDirection(LoadingBar::Direction::FromRight);
    put(track, loadingBar, {}, {.from = {0.5f, 0.05f}, .anchor = At::Right, .rotation = 90})->setScaleY(-1);
    for (int i = 0; i < kFreeSpinGiftMaxProgress; ++i) {
        const float height = kFirstMark + kMarkStep * i;
        // The blanks lie halfway between two marks, the first at 0.24 between 0.15 and 0.33; there
        // is none below the first mark.
        if (i > 0) put(track, frame("LuckySpinAlert/Blank.png"), {}, {.from = {0.5f, height - kMarkStep / 2}});
        numLabels.push_back(put(track, literal(std::to_string(i + 1), kMark), {0, 8}, {.from = {0.5f, height}}));
    }
}

void LuckySpinGift::updateLoadingBar() {
    // The clamp keeps the index inside the table whatever was saved: a progress of 3 gives 59
    // percent, and one of 7 is shown as 100.
    loadingBarSmoothTo(kPercents[std::clamp(spins()->getGiftProgress(), 0, kFreeSpinGiftMaxProgress)]);
}

void LuckySpinGift::loadingBarSmoothTo(float percent) {
    // The flag falls before the check, which matters: a full gift calls updateLoadingBar again
    // from inside it, and that call must glide instead of coming straight back here without end.
    if (std::exchange(isFirstUpdate, false)) {
        loadingBar->setPercent(percent);
        return checkGiftWhetherFull();
    }
    // A newer target replaces the glide under way together with its closing check; the new glide
    // brings its own.
    loadingBar->stopAllActions();
    loadingBar->runAction(sequence({progressTo(kGlideTime, percent), call([this] { checkGiftWhetherFull(); })}));
}

// A gift that the dialog cannot take yet keeps the bar at the top, and so is offered again after the next glide.
void LuckySpinGift::checkGiftWhetherFull() {
    // Both must hold. The bar may still stand at the top after the points were taken, and the
    // points may be complete before the bar has arrived. The margin allows for rounding in the
    // glide.
    if (loadingBar->getPercent() < 99.99f || spins()->getGiftProgress() < kFreeSpinGiftMaxProgress) return;
    tell(fullCallback);
    // Glides down if the callback has taken the points. If not, the target is 100 again, and the
    // next check follows after kGlideTime.
    updateLoadingBar();
    hideDetail();
}

void LuckySpinGift::checkNextDay(float) {
    // Lets the bar follow by itself if the day changes while the dialog is open.
    if (spins()->lastWatchedNotToday()) updateLoadingBar();
}

Vec2 LuckySpinGift::getGiftPosInAlert() const { return giftItem->toWorldFromAnchor({}); }

Vec2 LuckySpinGift::getTargetNumPosInAlert() const {
    const int progress = spins()->getGiftProgress();
    // Progress counts from 1 and the labels from 0, so a progress of 1 leads to numLabels[0].
    // Outside the marks the answer is the origin.
    return progress >= 1 && progress <= kFreeSpinGiftMaxProgress ? numLabels[progress - 1]->toWorldFromAnchor({})
                                                                 : Vec2();
}

bool LuckySpinGift::playGiftSpine(UISpineAnimationID id, bool loop) {
    if (!giftSpine) giftSpine = putSkeleton(this, EventSkeletons::LuckySpinGiftAni);
    // Leaves the still picture as it is; callers have to look at the result before they rely on
    // the animation.
    if (!giftSpine) return false;
    giftSpine->setPosition(giftItem->getPosition() + fitted(1.5f, 0));
    giftSpine->setVisible(true);
    giftSpine->setAnimation(id, loop);
    // The skeleton covers the same place, so the picture is made transparent until hideGiftSpine
    // restores it.
    giftItem->setOpacity(0);
    return true;
}

void LuckySpinGift::playGiftShowAnim() {
    if (playGiftSpine(kShow, false)) runAfter(this, kShowTime, [this] { hideGiftSpine(); });
}

void LuckySpinGift::playGiftFullAnim() {
    if (!playGiftSpine(kFull, true)) return;
    if (lightArmature) return lightArmature->setVisible(true);
    lightArmature = putGlow(giftSpine);
}

void LuckySpinGift::hideGiftSpine() {
    giftItem->setOpacity(255);
    if (giftSpine) giftSpine->setVisible(false);
    if (lightArmature) lightArmature->setVisible(false);
}

void LuckySpinGift::detailAction() {
    // Taps during the growth are dropped, so a quick second tap does not close the bubble again.
    if (detailIsGrowing) return;
    if (showsDetail) return hideDetail();
    showsDetail = true;
    detailIsGrowing = true;
    if (!detailBubble) loadDetailBubble();
    popIn(detailBubble, {.done = [this] { detailIsGrowing = false; }});
}

void LuckySpinGift::hideDetail() {
    // Makes the call harmless when no bubble is open. checkGiftWhetherFull relies on this, as it
    // may call before a bubble was ever made.
    if (!std::exchange(showsDetail, false)) return;
    // Reset by hand, because hiding can cut the growth short before its `done` has run, and
    // detailAction would then ignore later taps.
    detailIsGrowing = false;
    popOut(detailBubble);
}

void LuckySpinGift::loadDetailBubble() {
    const RefVector<Reward>& prizes = spins()->getPrizeRewards();
    // Grows with the number of prizes: 247 wide for one and 163 more for each further one, so 573
    // for three. Their icons then stand at 116, 276 and 436.
    const Size size(247 + 163 * (static_cast<float>(prizes.size()) - 1), 230);
    // Held at its right end beside the gift, so a longer row of prizes spreads to the left. It is
    // kept after the first opening, and so are the prizes read for it.
    detailBubble = put(this, stretchedPicture("Alert/LuckySpin/GiftBubble.webp", {61, 77, 32, 90}, size),
                       {30, unfitted(giftItem->getPosition().y) - 10}, {.from = At::BottomLeft, .anchor = At::Right});
    for (int i = 0; const Reward* prize : prizes) putPrize(detailBubble, prize, Vec2(116 + 160 * i++, 140));
}
