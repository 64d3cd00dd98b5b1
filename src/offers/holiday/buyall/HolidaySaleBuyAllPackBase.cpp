/*
 * Builds one pack from its skin and product: coins with their amount, rewards, discount, price
 * and, on the right card, an avatar preview. A press is passed on through buttonCallback, which
 * the dialog sets after creation.
 */
#include "offers/holiday/buyall/HolidaySaleBuyAllPackBase.h"

#include "app/purchase/IAPProduct.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "ui/animation/Figures.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {
constexpr Placing kFromFoot{.from = At::Bottom};
constexpr const char* kButton = "Alert/AlertBG/Button44.webp";
constexpr PriceStyle kPriceOnButton{.at = {0, 2}, .limit = {.share = 0, .plus = 380}};
}

// Defined here, where IAPProduct is complete, for the sake of the RefPtr member.
HolidaySaleBuyAllPackBase::HolidaySaleBuyAllPackBase() = default;
HolidaySaleBuyAllPackBase::~HolidaySaleBuyAllPackBase() = default;

bool HolidaySaleBuyAllPackBase::init(const Skin& skin, IAPProduct* sold, CardType type, bool showAvatar) {
    const std::string file = skin.picture + numeral(type) + ".webp";
    resources.load({.dropOnly = {file, kButton, skin.badge.name}});
    if (!sold || !initWithFile(file)) return false;
    // Set before initCoins and initPrice, which read it.
    product = sold;
    setOpacityCascading(true);

    const bool withAvatar = showAvatar && skin.avatar && type == kCardTypeRight;
    // A copy, since the avatar moves coins and rewards and the skin is a shared constant.
    Skin::Goods goods = skin.goods[type - kCardTypeLeft];
    if (withAvatar) {
        goods.coins.at.y = skin.avatar->coinsY;
        goods.rewardsY = skin.avatar->rewardsY;
    }
    initCoins(skin, goods);
    int index = 0;
    for (Reward* reward : withoutCoins(sold->getProductCfg()->getCurrentRewards())) {
        // Coins are left out of the count, so the remaining rewards fill the grid without a gap.
        put(this, ChristmasGiftRewardNode::create(reward, 11.5f, skin.ink),
            Vec2(skin.rewardsX, goods.rewardsY) + cellOf(index++, 2, skin.rewardsStep), kFromFoot);
    }
    putDiscount(skin.badge.putOn(this, {.from = At::TopLeft}), sold->getProductCfg()->getDiscount(), skin.discount);
    initPrice(skin);
    if (withAvatar) initAvatar(*skin.avatar);
    return true;
}

void HolidaySaleBuyAllPackBase::initCoins(const Skin& skin, const Skin::Goods& goods) {
    // The number is a child of the coins and would grow with them; the inverse scale cancels that.
    put(goods.coins.putOn(this, {.from = At::Bottom, .scale = goods.coinsScale}),
        digits(product->getRewardCoins(), {skin.amountDigits, -5}), goods.amountAt,
        {.scale = skin.amountScalesWithCoins ? 1 : 1 / goods.coinsScale});
}

void HolidaySaleBuyAllPackBase::initPrice(const Skin& skin) {
    // From the lower edge to the middle: in a pack 800 high, a priceY of 100 becomes -300.
    const Vec2 at(0, skin.priceY - layoutHeight(this) / 2);
    if (skin.priceFont) {
        price = PriceTag::attach(this, product, {.font = skin.priceFont, .at = at});
        return;
    }
    MainSpriteItem* button = putButton(putMenu(this), {.picture = kButton, .at = at}, [this] { tell(buttonCallback); });
    price = PriceTag::attach(button->getSpriteNode(), product, kPriceOnButton);
}

void HolidaySaleBuyAllPackBase::initAvatar(const Skin::Avatar& avatar) {
    for (const Skin::Preview& preview : {avatar.picture, avatar.frame}) {
        resources.load({.spines = {preview.file}});
        putLooping(this, preview.file, kAvatarIdle, preview.at, {.from = At::Bottom, .scale = preview.scale});
    }
    avatar.plus.putOn(this, kFromFoot);
}

void HolidaySaleBuyAllPackBase::didUpdateIAPPrice() { price->updatePrices(); }
