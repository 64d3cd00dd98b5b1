/*
 * Puts together an icon and a number label for a reward, and animates both. The steps of init
 * depend on each other: initBox stores the reward and quantity and sets the size, addIcon asks the
 * virtual getIconSprite for a picture, and addNumLabel writes the amount. Subclasses replace the
 * picture, or call initBox alone and place one themselves. Icon and label may each be null, so the
 * public animations check before they touch them.
 */
#include "rewards/nodes/RewardNode.h"

#include "app/sound/SoundManager.h"
#include "data/Amounts.h"
#include "data/offers/GoldPassData.h"
#include "framework/core/time/QNTimerUtil.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr Size kSize(256, 256);
// A smaller icon is enlarged to this.
constexpr float kLeastIcon = 190;
constexpr float kCurrencyScale = 0.72f;
constexpr Spot kUnlimitedLivesAt{-8, 0};
constexpr Spot kUnlimitedFromFoot{69, 56};

constexpr TextStyle kNumber{.font = kNumberFont,
                            .size = 78,
                            .color = {255, 246, 0},
                            .outline = {{154, 80, 0}, 6},
                            .shadow = {{95, 22, 0, 33}, {0, -1}}};
constexpr TextStyle kUnit = kNumber.inFont(nullptr).sized(Fit(78, (Cjk | Vi)(70)));
constexpr float kNumberY = -42;
constexpr float kUnitGap = 3;
constexpr int kUnitTag = 100;
constexpr float kFadeTime = 0.1f;

// The unit is empty for what is counted.
TimedAmount amountText(const Reward& reward, int amount) {
    // Here the amount is a time, which timedAmount splits into a number and its unit.
    if (reward.isUnlimited()) return timedAmount(amount);
    if (reward.getID() != RewardID::GoldPass) return {"x" + std::to_string(amount), ""};
    // Passes are shown as days, so two of them read as twice kDaysPerGoldPass.
    const int days = cappedProduct(amount, GoldPassData::kDaysPerGoldPass);
    return {std::to_string(days), quarn2d::QNTimerUtil::localizedUnitDaysShort(days, 0)};
}

IntervalAction* swell(float time, float scale) { return sineInOut(scaleTo(time, scale)); }

void popUp(Node* node, float scale) {
    node->stopAllActions();
    node->setScale(0);
    node->runAction(sequence({swell(0.2f, 1.2f * scale), swell(0.2f, scale)}));
}

}

// Calls the virtual getIconSprite by way of addIcon, so a subclass must have set the fields its
// picture needs before it comes here. Without a reward there is no number, whatever withoutNum
// says.
bool RewardNode::init(Reward* newReward, int newQuantity, bool withoutNum) {
    if (!initBox(newReward, newQuantity)) return false;
    addIcon();
    if (reward && !withoutNum) addNumLabel();
    return true;
}

bool RewardNode::initBox(Reward* newReward, int newQuantity) {
    if (!Node::init()) return false;
    reward = newReward;
    quantity = newQuantity;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    return true;
}

// Reads the reward without a check. It is called only where a number label exists or is being
// made, and that takes a reward.
int RewardNode::getAmount() const { return cappedProduct(reward->getNum(), quantity); }

void RewardNode::addIcon() {
    iconSprite = getIconSprite();
    if (!iconSprite) return;
    const Size size = iconSprite->getContentSize();
    const float longer = std::max(size.width, size.height);
    // With a least size of 190, an icon of 100 by 150 is scaled by 190 / 150 to about 127 by 190.
    // This replaces a scale that getIconSprite has set. An icon with an empty side is left as it
    // is, which also rules out a division by zero.
    if (longer < fitted(kLeastIcon) && size.width > 0 && size.height > 0) {
        iconSprite->setScale(fitted(kLeastIcon) / longer);
    }
    // Keeps the icon's own anchor, since createMergeItemIcon sets one that depends on the item.
    put(this, iconSprite, {}, {.anchor = iconSprite->getAnchorPoint()});
}

Node* RewardNode::getIconSprite() {
    if (!reward) return nullptr;
    if (reward->getID() == RewardID::MergeItem) return createMergeItemIcon();
    Sprite* icon = frame("RewardsAlert/Icon" + std::to_string(static_cast<int>(reward->getDisplayRewardID())) + ".png");
    // Asked before isUnlimited, so that lives get their own badge and never both.
    if (reward->getID() == RewardID::UnlimitedLives) {
        put(icon, frame("RewardsAlert/Unlimited.png"), kUnlimitedLivesAt);
    } else if (reward->isUnlimited()) {
        put(icon, frame("RewardsAlert/Unlimited2.png"), kUnlimitedFromFoot, {.from = At::Bottom});
    }
    return icon;
}

Node* RewardNode::createMergeItemIcon() const {
    MergeItem* item = reward->getMergeItem();
    if (!item) return nullptr;
    if (item->isDiamondMaxLevel() || (item->getItemID() == MergeItemID::Honey && item->isMaxLevel())) {
        Sprite* icon = frame(item->isDiamondMaxLevel() ? "MergePayResult/Diamond.png" : "MergePayResult/Honey.png");
        icon->setScale(kCurrencyScale);
        return icon;
    }
    MergeItemSprite* icon = MergeItemSprite::create(item);
    icon->setAnchorPoint(item->getCenterAnchor());
    // Measures against the node's square, so initBox must have set the size by now.
    if (const MergeItemCfg* cfg = item->getMergeItemCfg())
        icon->setScale(cfg->getImgScaleInBoundSize(getContentSize()));
    return icon;
}

void RewardNode::addNumLabel() {
    const bool isCurrency = reward->getID() == RewardID::Coin || reward->getID() == RewardID::Money;
    const auto [number, unit] = amountText(*reward, getAmount());
    numLabel = put(this, literal(isCurrency ? std::to_string(getAmount()) : number, kNumber), {0, kNumberY},
                   {.from = At::Bottom});
    if (unit.empty()) return;
    // A child of the number, so that it moves and swells with it.
    unitLabel = put(numLabel, literal(unit, kUnit), {}, {.anchor = At::Left});
    unitLabel->setTag(kUnitTag);
    placeUnit();
    // Moves the number left by half of what the unit adds, so that both together stand in the
    // middle. A unit 57 wide with the gap of 3 moves it by 30.
    shift(numLabel, {-(layoutWidth(unitLabel) + kUnitGap) / 2, kNumberY}, At::Bottom);
}

void RewardNode::placeUnit() { shift(unitLabel, {kUnitGap, 0}, At::Right); }

void RewardNode::showNum(bool immediately) {
    if (!numLabel) return;
    if (immediately) {
        numLabel->setVisible(true);
        numLabel->setOpacity(255);
    } else {
        // Made visible first, or the fade would run unseen; hideNum does the reverse for the same
        // reason.
        numLabel->runAction(sequence({show(), fadeIn(kFadeTime)}));
    }
}

void RewardNode::hideNum(bool immediately) {
    if (!numLabel) return;
    if (immediately) {
        numLabel->setOpacity(0);
        numLabel->setVisible(false);
    } else {
        numLabel->runAction(sequence({fadeOut(kFadeTime), hide()}));
    }
}

void RewardNode::runShowAction() {
    if (iconSprite) popUp(iconSprite, iconSprite->getScale());
    if (numLabel) popUp(numLabel, 1);
}

void RewardNode::updateNumLabelWithAction() {
    if (!iconSprite) return;
    iconSprite->stopAllActions();
    iconSprite->runAction(sequence({
        swell(0.17f, 0.95f),
        swell(0.1f, 1.3f),
        call([this] {
            // Runs after 0.27 seconds and reads the quantity only then, so one set in the meantime
            // is shown too.
            if (numLabel) updateNumLabel();
            SoundManager::playEffect(SoundEffect::UnlockRoom);
        }),
        swell(0.2f, 1.03f),
        swell(0.2f, 1),
    }));
}

void RewardNode::updateNumLabel() {
    const auto [number, unit] = amountText(*reward, getAmount());
    numLabel->setString(number);
    if (unitLabel) {
        // Twice 30 minutes are 1 hour.
        unitLabel->setString(unit);
        // The number may have become wider or narrower, so its right edge, where the unit stands,
        // has moved.
        placeUnit();
    }
    numLabel->runAction(sequence({swell(0.17f, 1.3f), swell(0.1f, 1)}));
}

void RewardNode::displayItemOriginSize() {
    if (!iconSprite) return;
    iconSprite->setScale(1);
    // The size changes before the two shifts, because icon and label are placed relative to it.
    setContentSize(iconSprite->getContentSize());
    shift(iconSprite, {});
    if (numLabel) shift(numLabel, {0, kNumberY}, At::Bottom);
}
