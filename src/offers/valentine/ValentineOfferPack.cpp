/*
 * Draws one pack of the Valentine offer as a card with its discount, coins, other rewards, price
 * and, if need be, a lock. The card does not buy anything itself: its button calls buyCallback,
 * which the dialog sets after creation. From then on the dialog changes the card's state from
 * outside, marking it as purchased, lighting it or refreshing its price.
 */
#include "offers/valentine/ValentineOfferPack.h"

#include "app/purchase/IAPProduct.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "offers/OfferParts.h"
#include "offers/OfferSkeletons.h"
#include "offers/holiday/ChristmasGiftRewardNode.h"
#include "ui/animation/Figures.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kCard = "ValentineOffer/AlertCard1.webp";
constexpr const char* kBadge = "ValentineOfferAlert/DiscountBG.png";
constexpr Spot kBadgeAt{-242, 405.5f};
constexpr DiscountStyle kDiscount{
    .ink = edged(0, {184, 0, 69}, 6, {2, -2}).colored({255, 252, 140}),
    .rotation = -9,
    .percent = {75, {-5, 30}},
    .word = {61, {2, -37}},
    .chinese = {.at = {0, 8}, .size = 99, .wordSize = Fit(80, Zht(82)), .wordY = Fit(0, Zht(-3))},
};

// The step leads from one cell to the next, across and down. On the low card the reward at index 3
// is in column 1 of row 1, at -130 + 275 = 145 and -15 - 132 = -147.
struct Goods {
    const char* box;
    float boxY;
    Vec2 first;
    Vec2 step;
};
constexpr Goods kLow{"ValentineOfferAlert/Box1.png", 322.5f, {-130, -15}, {275, -132}};
constexpr Goods kHigh{"ValentineOfferAlert/Box2.png", 316.5f, {-130, 25}, {275, -127}};

constexpr PriceStyle kPrice{.at = {0, 22},
                            .scale = 0.88f,
                            .scaling = PriceStyle::Scaling::CountsInTest,
                            .former = {.font = kFormerPriceFont, .at = {0, -33.5f}, .scale = 0.88f}};
constexpr Button kPurchased{.picture = ValentineOfferPack::kButton.picture,
                            .key = "Common.Purchased",
                            .style = edged(Fit(70, Th(86)), {0, 145, 0}, 5, {3, -3}),
                            .captionAt = {2, Fit(7, (Zht | Ja)(5), Vi(3))}};

constexpr UISpineAnimationID kLight{230};
constexpr UISpineAnimationID kLightIn{232};

}

ValentineOfferPack::ValentineOfferPack() = default;
ValentineOfferPack::~ValentineOfferPack() = default;

bool ValentineOfferPack::init(IAPProduct* sold, bool isHigh, bool isPurchased, bool isUnlocked) {
    if (!sold || !initWithFile(kCard)) return false;
    // Kept before the parts are built, as addGoods() and addBuyButton() read it.
    product = sold;
    setOpacityCascading(true);
    addGoods(isHigh);
    putDiscount(put(this, ::frame(kBadge), kBadgeAt, {.z = 2}), sold->getProductCfg()->getDiscount(), kDiscount);
    addBuyButton();
    // The lock sits on the button's sprite, so the button has to exist by now.
    if (!isUnlocked) lock.putOn(buyItem->getSpriteNode(), kLockAt);
    // This mask at 1 covers the card but not the badge at 2, which therefore gets a dark copy of
    // its own.
    purchasedMask = put(this, darkened(picture(kCard)), {}, {.z = 1});
    discountMask = put(this, darkened(::frame(kBadge)), kBadgeAt, {.z = 2});
    // Comes last, since it needs the button and both masks.
    setIsPurchased(isPurchased);
    return true;
}

void ValentineOfferPack::addGoods(bool isHigh) {
    const Goods& goods = isHigh ? kHigh : kLow;
    put(this, ::frame(goods.box), {0, goods.boxY});
    put(this,
        row({{::frame("ValentineOfferAlert/Coin.png")},
             {digits(product->getRewardCoins(), {"ValentineOfferAlert/CoinNum/"})}},
            {.gap = 14}),
        {0, 138});
    int index = 0;
    // Coins are left out because they have their own row above.
    for (Reward* reward : withoutCoins(product->getProductCfg()->getRewards()))
        put(this, ChristmasGiftRewardNode::create(reward, 30), goods.first + cellOf(index++, 2, goods.step));
}

void ValentineOfferPack::addBuyButton() {
    buyItem = putButton(putMenu(this), kButton, [this] {
        playButtonSound();
        // Looked up at the tap, so the callback may be set after init().
        tell(buyCallback);
    });
    price = PriceTag::attach(buyItem->getSpriteNode(), product, kPrice);
    // This face takes over when setIsPurchased() disables the button.
    buyItem->setDisableNode(buttonFace(kPurchased));
}

void ValentineOfferPack::setIsPurchased(bool purchased) {
    buyItem->setEnabled(!purchased);
    purchasedMask->setVisible(purchased);
    discountMask->setVisible(purchased);
}

void ValentineOfferPack::didUpdateIAPPrice() {
    price->setStrike(kRedStrike, 6);
    price->updatePrices();
}

void ValentineOfferPack::lightPack(bool steady) {
    // Made on demand, as unlight() takes the old one away.
    if (!light) light = putSkeleton(this, OfferSkeletons::ValentineAni);
    if (!steady) return playThenLoop(light, kLightIn, kLight);
    playLoop(light, kLight);
}

void ValentineOfferPack::unlight() {
    // The pointer is cleared along with the removal, so lightPack() makes a new light instead of
    // using a node that may be gone.
    if (light) std::exchange(light, nullptr)->removeFromParent();
}
