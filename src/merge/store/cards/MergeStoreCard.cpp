/*
 * Builds the card for one store slot and passes its presses to the owner's callbacks. init
 * branches on sellsMoney: a money card gets an amount, raised if a coupon applies, while an item
 * card gets a fitted picture, labels, a stock badge and a help button. Both share the buy button.
 * The update methods later change single parts in place, and rely on init having succeeded.
 */
#include "merge/store/cards/MergeStoreCard.h"

#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPProductCfg.h"
#include "data/DataManager.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/store/MergeStoreItem.h"
#include "merge/store/cards/MergeStoreCardButton.h"
#include "merge/store/cards/MergeStoreCardLeft.h"
#include "store/StoreCards.h"
#include "store/coupons/CouponTag.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

namespace {
constexpr Spot kButtonAt{-1, -237};
constexpr Button kHelp{.frame = "MergeShop/IconHelp.png", .at = {153, 246}};
constexpr Spot kDiscountAt{-159, 261};

constexpr Spot kMoneyAt{-15, 125};
constexpr Spot kAmountAt{0, -93};
constexpr DigitStyle kAmount{"MergeShop/MoneyNum/", 0, 10};
constexpr float kMoneyIconScale = 0.78142077f;
constexpr float kAmountGap = 8;
constexpr float kAmountMargins = 40;

constexpr DigitStyle kPlainAmount{"CouponCountdown/OriginNum/", 0, 10};
constexpr Spot kPlainAmountAt{0, -18};
constexpr float kPlainAmountScale = 0.83f;
constexpr Spot kCouponTagAt{9, -103};

// The item stands on this point. It may reach so far to each side, and so high.
constexpr float kItemFootY = 11;
constexpr float kItemReach = 225;
constexpr float kItemHeight = 280;
// The share of the room above a lower item by which it is lifted.
constexpr float kItemLift = 0.2f;
constexpr float kSmallItem = 100;
constexpr float kSmallItemScale = 1.3f;

struct Lettering {
    DigitStyle count;
    DigitStyle level;
};
constexpr Lettering kOnPlainCard{{"MergeShop/ItemBrownNum/", 0, 10}, {"MergeShop/LevelNum/", -2, 4}};
constexpr Lettering kOnRareCard{{"MergeShop/ItemPurpleNum/", 0, 10}, {"MergeShop/LevelNum2/", -2, 4}};
constexpr Spot kCountAt{110, 64};
constexpr Spot kLevelAt{0, -18};
// "d" is the picture of the dot.
constexpr const char* kLevelPrefix = "Lvd ";
constexpr Spot kLeftAt{2, -98.5f};

StoreCouponData* coupons() { return DataManager::currentUser()->getCouponData(); }

// A slot with a product gives the product's money; one without falls back on the reward count.
int plainAmountOf(const MergeStoreItem* slot) {
    return slot->getProduct() ? slot->getProduct()->getRewardMoney() : slot->getRewardItemNum();
}
}

MergeStoreCard::MergeStoreCard() = default;
// Defined here, where MergeStoreItem is a complete type; the header only declares the class that
// its RefPtr holds.
MergeStoreCard::~MergeStoreCard() = default;

bool MergeStoreCard::init(MergeStoreItem* storeItem) {
    slot = storeItem;
    // slot is stored and checked first because getFrameName reads it.
    if (!slot || !initWithSpriteFrameName(getFrameName())) return false;
    setOpacityCascading(true);
    if (sellsMoney()) {
        addMoney();
    } else {
        addItemPicture();
        addItemLabels();
    }
    Menu* menu = putMenu(this);
    button = put(menu, MergeStoreCardButton::create(slot, [this](MenuItem*) { tell(buyCallback, this); }), kButtonAt);
    if (slot->isSpecialMoneyIAPItem()) addDiscount();
    if (!sellsMoney()) putButton(menu, kHelp, [this] { tell(detailCallback, this); });
    return true;
}

MergeItem* MergeStoreCard::getMergeItem() const { return slot->getRewardItem(); }

bool MergeStoreCard::sellsMoney() const { return slot->isNormalMoneyIAPItem() || slot->isSpecialMoneyIAPItem(); }

const char* MergeStoreCard::getFrameName() const {
    // The rare check wins: a special money slot that isn't gold or purple still gets the normal
    // card.
    if (!slot->isGoldOrPurple()) return "MergeShop/CardNormal.png";
    return slot->isSpecialMoneyIAPItem() ? "MergeShop/CardGold.png" : "MergeShop/CardPurple.png";
}

void MergeStoreCard::addMoney() {
    put(this, ::frame("MergeShop/ItemMoney.png"), kMoneyAt);
    const int amount = plainAmountOf(slot);
    // Both must hold: a running coupon and a product that it covers. Otherwise plainAmountLabel
    // stays null, which later tells updateCouponStatus that there is nothing to undo.
    if (!coupons()->isMoneyActive() || !IAPProductCfg::isValidForMoneyCoupon(slot->getProductID()))
        return showAmount(amount);
    addCoupon(amount);
    showAmount(raisedByCoupon(amount, coupons()->getMoneyCouponRate()));
}

void MergeStoreCard::addCoupon(int plainAmount) {
    plainAmountLabel = put(this, digits(plainAmount, kPlainAmount), kPlainAmountAt, {.scale = kPlainAmountScale});
    // The line is a child of the scaled label, so the inverse scale cancels out: 0.83 * (1 / 0.83)
    // = 1 draws it at full size.
    put(plainAmountLabel, ::frame("CouponCountdown/MoneyLine.png"), {}, {.scale = 1 / kPlainAmountScale});
    couponTag = put(this, CouponTag::create(coupons()->getMoneyCouponPercent()), kCouponTagAt,
                    {.from = At::TopRight, .anchor = At::Right});
}

void MergeStoreCard::showAmount(int amount) {
    // This runs again when a coupon ends, so the old row goes before the new one is built.
    if (moneyRow) moneyRow->removeFromParent();
    Sprite* icon = ::frame("MainTopInfo/Money.png");
    icon->setScale(kMoneyIconScale);
    const RowStyle style{.gap = kAmountGap, .maxWidth = unfitted(getContentSize().width) - kAmountMargins};
    moneyRow = put(this, row({{icon}, {digits(amount, kAmount), -4}}, style), kAmountAt);
}

void MergeStoreCard::updateCouponStatus() {
    if (!plainAmountLabel) return;
    showAmount(plainAmountOf(slot));
    // The pointer is cleared as the label goes, so a second call returns early instead of touching
    // a removed node.
    std::exchange(plainAmountLabel, nullptr)->removeFromParent();
    if (couponTag) std::exchange(couponTag, nullptr)->removeFromParent();
}

void MergeStoreCard::addItemPicture() {
    const MergeItemCfg* cfg = getMergeItem() ? getMergeItem()->getMergeItemCfg() : nullptr;
    // Leaves itemPicture null; the position and scale getters allow for that.
    if (!cfg) return;
    itemPicture = MergeItemSprite::create(getMergeItem());
    // The picture is larger than the item that is seen in it.
    const Size whole(layoutWidth(itemPicture), layoutHeight(itemPicture));
    const Size seen = cfg->getImgSize() * unfitted(1);
    const Vec2 center = cfg->getCenterAnchor();

    // Small items are enlarged first, then held to the limits. An item seen as 80 by 90 starts at
    // 1.3; with a reach of 200 that makes 260, over 225, so the scale drops to 1.125. Each limit
    // can only lower the scale, so the second never breaks the first.
    float scale = std::min(seen.width, seen.height) < kSmallItem ? kSmallItemScale : 1;
    // Measured to the farther edge, as the item may sit off center in its picture: a center at 0.6
    // of a width of 300 reaches 180.
    const float reach = std::max(center.x, 1 - center.x) * whole.width;
    if (scale * reach > kItemReach) scale = kItemReach / reach;
    if (scale * seen.height > kItemHeight) scale = kItemHeight / seen.height;

    // The anchor is the bottom of the visible item, not of the picture. With the center at 0.5, a
    // picture 400 high and an item 200 high, it is 0.5 - 200 / 800 = 0.25. The check avoids
    // dividing by a height of zero.
    const Vec2 foot(center.x, center.y - (whole.height > 0 ? seen.height / (2 * whole.height) : 0));
    // An item 180 high at scale 1 leaves 100 free and is lifted by 20, to y = 31. One that fills
    // the height isn't lifted.
    const float lift = (kItemHeight - scale * seen.height) * kItemLift;
    put(this, itemPicture, {0, kItemFootY + lift}, {.anchor = foot, .scale = scale});
}

void MergeStoreCard::addItemLabels() {
    const Lettering& lettering = slot->isGoldOrPurple() ? kOnRareCard : kOnPlainCard;
    // A single box shows no count, while any other item shows "x1" too. A count of 0 shows nothing
    // in either case.
    if (const int count = slot->getRewardItemNum(); count > (slot->isBoxItem() ? 1 : 0))
        put(this, digits("x" + std::to_string(count), lettering.count), kCountAt);
    // Level 5 is written as "Lvd 5".
    if (const MergeItem* item = getMergeItem())
        put(this, digits(kLevelPrefix + std::to_string(item->getLevel()), lettering.level), kLevelAt);
    leftBadge = put(this, MergeStoreCardLeft::create(slot), kLeftAt);
}

void MergeStoreCard::addDiscount() {
    const IAPProductCfg* cfg = slot->getProduct() ? slot->getProduct()->getProductCfg() : nullptr;
    // A missing product, a missing configuration or a discount below 1 leaves the card without a
    // seal.
    if (cfg && cfg->getDiscount() >= 1) put(this, discountSeal(cfg->getDiscount()), kDiscountAt);
}

// The picture is anchored at the item's foot, so its position is that point, converted from the
// card's space.
Vec2 MergeStoreCard::getMergeItemWorldPos() const { return itemPicture ? toWorld(itemPicture->getPosition()) : Vec2(); }

float MergeStoreCard::getMergeItemScale() const { return itemPicture ? itemPicture->getScale() : 1; }

void MergeStoreCard::updateLeftNum() {
    // Money cards have no badge, but their button is still updated.
    if (leftBadge) leftBadge->updateLeftNum();
    updateButtonStatus();
}

void MergeStoreCard::updateButtonStatus() { button->updateButtonStatus(); }

void MergeStoreCard::updateIAPPrice() { button->updateIAPPrice(); }
