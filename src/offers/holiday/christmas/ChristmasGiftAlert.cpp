#include "offers/holiday/christmas/ChristmasGiftAlert.h"

#include "data/DataManager.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/player/UserData.h"
#include "offers/OfferParts.h"
#include "offers/holiday/christmas/ChristmasGiftPack.h"
#include "ui/time/CountdownType.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.background = {"ChristmasGift/AlertBG/AlertBG27.webp", {-5, -13}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = -10, .extra = 20}};
constexpr Button kClose{.frame = "ChristmasGiftAlert/Close.png", .at = {1057.5f, 505}};
constexpr TextStyle kTitle{.size = Fit(123, Ru(105), Cjk(115), Vi(111)),
                           .gradient = {{255, 253, 105}, {255, 162, 0}},
                           .outline = {{169, 38, 59}, 7},
                           .shadow = {{132, 23, 23}, {4, -4}}};
constexpr Spot kTitleAt{5, Fit(623, (Zht | Ja)(616), Vi(618))};
constexpr float kPacksY = -106;

ChristmasOfferData* christmas() { return DataManager::currentUser()->getHolidaySale()->getChristmasOffer(); }
bool isBought(bool isHigh) {
    return isHigh ? christmas()->isHighProductPachased() : christmas()->isLowProductPachased();
}

}

bool ChristmasGiftAlert::init(StoreSource source) {
    resources.load({.sheets = {"ChristmasGift/ChristmasGiftAlert", "ChristmasGift/ChristmasGiftCardCoin"}});
    if (!initOffer(kFrame, source, christmas(), HolidaySaleType::Christmas)) return false;
    addCloseButton(kClose);
    put(container, text("ChristmasGift.Title", kTitle), kTitleAt);
    lowPack = addPack(false, -247.5f);
    highPack = addPack(true, 506);
    addCountdown(CountdownType::ChristmasGift, {0, 480});
    const Placing overPacks{.z = menu->getZOrder() + 1};
    put(container, frame("ChristmasGiftAlert/Girl.png"), {-800.5f, -125.5f}, overPacks);
    put(container, frame("ChristmasGiftAlert/SnowMan.png"), {936.5f, -454}, overPacks);
    sell({.sells = {&IAPProductCfg::isChristmasOffer}, .pricesChanged = [this] {
              for (ChristmasGiftPack* pack : {lowPack, highPack}) {
                  if (pack) pack->didUpdateIAPPrice();
              }
          }});
    return true;
}

ChristmasGiftPack* ChristmasGiftAlert::addPack(bool isHigh, float x) {
    IAPProduct* product = isHigh ? christmas()->getHighProduct() : christmas()->getLowProduct();
    ChristmasGiftPack* pack =
        ChristmasGiftPack::create(product, isHigh, isHigh && christmas()->needDisplayAvatar(), isBought(isHigh));
    if (pack)
        putCardButton(menu, pack, {x, kPacksY}, [this, isHigh] { buyAction(isHigh); })->setEnabled(!isBought(isHigh));
    return pack;
}

void ChristmasGiftAlert::buyAction(bool isHigh) {
    playButtonSound();
    if (!isBought(isHigh)) PurchaseFlow::buy((isHigh ? highPack : lowPack)->getProduct(), TAPayScene::ChristmasGift);
}

bool ChristmasGiftAlert::isOfferComplete() const { return christmas()->isAllProductComplete(); }

void ChristmasGiftAlert::refresh() {
    if (lowPack) lowPack->setIsPurchased(isBought(false));
    if (highPack) highPack->setIsPurchased(isBought(true));
}
