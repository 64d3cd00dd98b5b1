/*
 * Fills a timed card with the special offer for either of two places. init() lets the base class
 * set up the card, then picks a layout and puts the title, goods, price and countdown by it. The
 * layout also names the goods' type, which decides their sizes and their grid.
 */
#include "offers/special/SpecialOfferCard.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/PayData.h"
#include "data/player/UserData.h"
#include "offers/OfferParts.h"
#include "offers/special/SpecialOfferGoods.h"
#include "ui/time/CountdownType.h"
#include "ui/util/LocalizedFrame.h"
#include "ui/words/Words.h"

namespace {

struct Layout {
    const char* background;
    Vec2 titleAt;
    float titleScale;
    SpecialOfferRewardType goods;
    Vec2 buyAt;
    CountdownType countdown;
    Vec2 countdownAt;
};
constexpr Layout kInStore{
    "SpecialOfferCard/CardBGShop.png",   {6, 484}, 1, SpecialOfferRewardType::StoreCard, {-5.5f, -547.5f},
    CountdownType::SpecialOfferWideCard, {2, 386}};
constexpr Layout kAtPlayOn{
    "SpecialOfferCard/CardBGPlayOn.png", {4, 456}, 0.9f, SpecialOfferRewardType::PlayOnCard, {1, -512.5f},
    CountdownType::SpecialOfferCard,     {0, 363}};

}

bool SpecialOfferCard::init(EventCardType type, IAPProduct* sold, Callback onTap) {
    // The product is read further down, so null ends here, before onTap is moved away.
    if (!sold || !TimedEventCard::init(type, sold, std::move(onTap))) return false;
    // Asked after the base init(), which is what receives the type.
    const Layout& layout = isPlayOnCard() ? kAtPlayOn : kInStore;
    setBackground(frame(layout.background));
    put(this, localizedFrame("SpecialOfferCard/Title/Title.png"), layout.titleAt, {.scale = layout.titleScale});
    putSpecialOfferGoods(this, sold->getProductCfg()->getRewards(), layout.goods);
    if (isPlayOnCard()) addHintTag({291.7f, 367.04f}, {261.5f, 368.5f});
    addDiscountedPrice(layout.buyAt);
    // The function needs no capture: it finds the end date through the current user, not through
    // the product on the card.
    addCountdown(layout.countdown, layout.countdownAt,
                 [] { return DataManager::currentUser()->getPayData()->getSpecialOfferData()->getEndDate(); });
    return true;
}
