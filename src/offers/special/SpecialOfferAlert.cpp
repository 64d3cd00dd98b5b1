/*
 * Shows the special offer with its goods, discount, countdown and buy button. init() takes the
 * active product once and builds the dialog from it; addBuyButton() ties that same product to the
 * button and keeps the price tag up to date. The end date is not copied but read from the player's
 * data for the countdown.
 */
#include "offers/special/SpecialOfferAlert.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/PayData.h"
#include "data/player/UserData.h"
#include "offers/OfferParts.h"
#include "offers/special/SpecialOfferGoods.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/AlertBG13.webp"},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = -20, .extra = 60}};
constexpr TextStyle kTitle{.size = Fit(115, (Ru | Ja)(100), Ko(118), Vi(99), Th(150)),
                           .gradient = {{255, 253, 93}, {255, 210, 0}},
                           .outline = {{169, 38, 59}, 7},
                           .shadow = {{169, 38, 59}, {0, -3}}};
constexpr Spot kTitleAt{0, Fit(615, Zht(608), Th(620))};
constexpr Button kClose{.frame = "SpecialOfferAlert/Close.png", .at = {897, 508.5f}};
constexpr Button kBuy{.frame = "SpecialOfferAlert/Button.png", .at = {-1.5f, -620}};
constexpr PriceStyle kPrice{.at = {0, 30}, .former = {.font = kFormerPriceFont, .at = {0, -40}}};
constexpr DiscountStyle kDiscount{
    .ink = edged(0, {138, 0, 183}, 5, {2, -2}),
    .rotation = -10,
    .percent = {72, {-3, 30}},
    .word = {58, {4.5f, -35.5f}},
    .chinese = {.at = {5, 0.5f}, .size = 105, .wordSize = Fit(95, Zht(98)), .gap = 2, .wordY = Fit(3, Zht(0))},
};

// Looked up anew on each call, so nothing here holds on to the offer's data.
SpecialOfferData* offer() { return DataManager::currentUser()->getPayData()->getSpecialOfferData(); }

}

bool SpecialOfferAlert::init() {
    IAPProduct* product = offer()->getActiveProduct();
    // The code below reads the product's configuration, so it cannot go on without one. The test
    // stands before the loading, and a refused dialog loads nothing.
    if (!product) return false;
    resources.load({.sheets = {"Alert/SpecialOfferAlert/SpecialOfferAlert", "Common/SpecialOfferCoin",
                               "Common/RewardIcon", "Common/TreasureCountdown"},
                    .spines = {SharedSkeletons::TreasureCountdownAni}});
    if (!initFrame(kFrame)) return false;

    const IAPProductCfg* cfg = product->getProductCfg();
    put(container, text("SpecialOffer.Title", kTitle), kTitleAt);
    addCloseButton(kClose);
    putSpecialOfferGoods(container, cfg->getRewards(), SpecialOfferRewardType::Alert);
    putDiscount(put(container, frame("SpecialOfferAlert/OfferBG.png"), {623.5f, 254}), cfg->getDiscount(), kDiscount);
    addBuyButton(product);
    put(container, frame("SpecialOfferAlert/Girl.png"), {-476.5f, -63});
    // The countdown is made with 0 and gets its real end from the function, which asks the offer
    // instead of keeping a date from the time of opening.
    put(container, TreasureCountdown::create(0, CountdownType::SpecialOffer), {3.5f, 430})->follow([] {
        return offer()->getEndDate();
    });
    return true;
}

void SpecialOfferAlert::addBuyButton(IAPProduct* product) {
    // The button holds its own reference to the product. It therefore sells what the dialog shows,
    // and the product stays alive for the tap even if the offer moves on to another.
    MainSpriteItem* buy =
        addButton(kBuy, [sold = RefPtr(product)] { PurchaseFlow::buy(sold, TAPayScene::SpecialOffer); });
    PriceTag* price = PriceTag::attach(buy->getSpriteNode(), product, kPrice);
    // The price tag is captured as a plain pointer and belongs to the button's node, so the
    // callback may run only while that button exists.
    sell({.sells = {&IAPProductCfg::isSpecialOffer},
          .claims = PurchaseFlow::Claims::OwnAndUnknown,
          .pricesChanged = [price] { price->updatePrices(); }});
}
