/*
 * Shows one level by its status: a bare background while locked, a glowing box over the level's
 * number while unlocked, and the item's picture once claimed. A tap on the box only hands the card
 * to the callback; the card never changes the status itself. After the claim, changeToCardNormal
 * plays the box open and brings in the picture. boxMenu is set only while the box waits, and
 * isOutdated relies on that.
 */
#include "merge/book/MergeBookItemCard.h"

#include "engine/base/Tell.h"
#include "framework/presentation/scrolling/QNScrollMenu.h"
#include "merge/dialogs/ItemIcon.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/items/MergeItemCollectCfg.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeSkeletons.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/SharedSkeletons.h"

namespace {

using Status = MergeBookItem::Status;

constexpr Spot kItemAt{0, 52};
constexpr Size kItemRoom{290, 260};
constexpr Spot kCaptionAt{0, -145};
constexpr float kCaptionWidth = 310;
constexpr DigitStyle kCaption{"MergeCategory/CardNum/", -2, 4};
// From the card's foot.
constexpr float kBoxY = 242, kLightY = 232;
constexpr float kBoxHeight = 240;

constexpr UISpineAnimationID kShine{127}, kBoxOpens{758}, kBoxWaits{759};
constexpr float kOpeningTime = 0.4f;
constexpr float kOpenTime = 1;
constexpr float kFadeTime = 0.2f;

}

bool MergeBookItemCard::init(MergeBookGroup* kind, MergeBookItem* level, const BoxCallback& callback) {
    if (!kind || !level || !Node::init()) return false;
    chain = kind;
    item = level;
    Sprite* background = frame(getBackgroundName());
    setContentSize(background->getContentSize());
    setOpacityCascading(true);
    put(this, background);
    if (item->getStatus() == Status::Unlocked) showCardBox(callback);
    if (item->getStatus() == Status::Claimed) showCardNormal(false);
    return true;
}

// The lock is tested first, so a locked highest level looks like any other locked one.
const char* MergeBookItemCard::getBackgroundName() const {
    if (item->getStatus() == Status::Locked) return "MergeCategory/ItemBG2.png";
    return item->getLevel() == chain->getMaxLevel() ? "MergeCategory/ItemBG3.png" : "MergeCategory/ItemBG1.png";
}

// Worked out from the fixed spot and not from the picture, so it also holds while the box is still
// shown.
Vec2 MergeBookItemCard::getItemWorldPosition() const { return toWorld(pointIn(this, kItemAt)); }

void MergeBookItemCard::showCardBox(const BoxCallback& callback) {
    showLevelLabel();
    boxMenu = quarn2d::QNScrollMenu::create();
    boxMenu->setPosition(0, 0);
    boxMenu->setOpacityCascading(true);
    addChild(boxMenu, 1);
    // The face has a size of its own, so the button can be tapped even if the box animation is
    // missing.
    Node* face = group({layoutWidth(this), kBoxHeight});
    box = putLooping(face, MergeSkeletons::MergeCategoryBoxAni, kBoxWaits);
    shift(putButton(boxMenu, face, {}, [this, callback] { tell(callback, this); }), {0, kBoxY}, At::Bottom);
    light = putLooping(this, SharedSkeletons::Light, kShine, {0, kLightY}, {.from = At::Bottom, .scale = 0.4f});
}

// Without a configured item the card stays as it is. A level that pays coins or money has the
// amount as its caption, any other its number.
void MergeBookItemCard::showCardNormal(bool animated) {
    MergeItemCfg* cfg = item->getItemCfg();
    if (!cfg) return;
    Node* picture = putItemIcon(this, cfg, kItemRoom, kItemAt);
    const MergeItemCollectCfg* collected = cfg->getCollectCfg();
    const bool pays = collected && collected->isCoinOrMoneyReward();
    Node* caption = pays ? addRewardLine(collected->getReward()) : showLevelLabel();
    if (!animated) return;
    // The number from the box's time stands where the reward line comes in, so it fades out as the
    // other fades in. For a level that pays nothing, the caption is that same label, and it fades
    // in anew.
    if (pays && levelLabel) levelLabel->runAction(sequence({fadeOut(kFadeTime), hide()}));
    for (Node* part : {picture, caption}) fadeInAfter(part, 0, kFadeTime);
}

Node* MergeBookItemCard::addRewardLine(const Reward* reward) {
    const bool isMoney = reward->getID() == RewardID::Money;
    return put(this,
               row({{frame(isMoney ? "MergeCategory/IconMoney.png" : "MergeCategory/IconCoin.png")},
                    {digits(reward->getNum(), kCaption), isMoney ? -2.5f : -2.0f}},
                   {.gap = 5, .maxWidth = kCaptionWidth}),
               kCaptionAt);
}

// The "d" of these digits is a full stop.
Node* MergeBookItemCard::showLevelLabel() {
    // Made once and kept, since both the box and the normal look ask for it.
    if (!levelLabel) levelLabel = put(this, digits("Lvd " + std::to_string(item->getLevel()), kCaption), kCaptionAt);
    return levelLabel;
}

// The light is gone after 0.4 seconds, just as the picture starts to fade in. The box lies above
// it, stays for 1 second and then fades for 0.2. A second call finds no boxMenu and does nothing.
void MergeBookItemCard::changeToCardNormal() {
    if (!boxMenu) return;
    if (box) {
        box->setMix(kBoxWaits, kBoxOpens, 0);
        std::exchange(box, nullptr)->setAnimation(kBoxOpens, false);
    }
    // The menu outlives the claim by more than a second, and must take no more taps in that time.
    boxMenu->setEnabled(false);
    std::exchange(boxMenu, nullptr)->runAction(sequence({delay(kOpenTime), fadeOut(kFadeTime), removeSelf()}));
    if (light) std::exchange(light, nullptr)->runAction(sequence({fadeOut(kOpeningTime), removeSelf()}));
    runAfter(this, kOpeningTime, [this] { showCardNormal(true); });
}
