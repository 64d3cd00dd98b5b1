/*
 * Sells two Christmas packs, low and high, that can be bought separately. What is bought is asked
 * of the offer data on each use and not stored here, so presses, refreshes and the check for
 * completion follow the same state.
 */
#include "offers/holiday/christmas/ChristmasGiftAlert.h"

#include "data/DataManager.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/player/UserData.h"
#include "offers/OfferParts.h"
#include "offers/holiday/SaleLook.h"
#include "offers/holiday/christmas/ChristmasGiftPack.h"
#include "ui/words/Words.h"

namespace {

const SaleLook kLook{
    .holiday = HolidaySaleType::Christmas,
    .payScene = TAPayScene::ChristmasGift,
    .background = {"ChristmasGift/AlertBG/AlertBG27.webp", {-5, -13}},
    .sheets = {"ChristmasGift/ChristmasGiftAlert", "ChristmasGift/ChristmasGiftCardCoin"},
    .close = {.frame = "ChristmasGiftAlert/Close.png", .at = {1057.5f, 505}},
    .title = {.key = "ChristmasGift.Title",
              .style = {.size = Fit(123, Ru(105), Cjk(115), Vi(111)),
                        .gradient = {{255, 253, 105}, {255, 162, 0}},
                        .outline = {{169, 38, 59}, 7},
                        .shadow = {{132, 23, 23}, {4, -4}}},
              .at = {5, Fit(623, (Zht | Ja)(616), Vi(618))}},
    .countdown = CountdownType::ChristmasGift,
    .countdownAt = {0, 480},
    .ornaments = {{"ChristmasGiftAlert/Girl.png", {-800.5f, -125.5f}},
                  {"ChristmasGiftAlert/SnowMan.png", {936.5f, -454}}},
    .block = {.shift = -10, .extra = 20},
    .scale = DeviceUtil::getAlertScaleForPad,
};
constexpr float kPacksY = -106;

// Looked up on every call, so no pointer to the data is kept between calls.
ChristmasOfferData* christmas() { return DataManager::currentUser()->getHolidaySale()->getChristmasOffer(); }
bool isBought(bool isHigh) {
    return isHigh ? christmas()->isHighProductPachased() : christmas()->isLowProductPachased();
}

}

bool ChristmasGiftAlert::init(StoreSource source) {
    if (!initOffer(kLook, source, christmas())) return false;
    // Either pack may be null, when it could not be created; the price update and refresh() check
    // for that.
    lowPack = addPack(false, -247.5f);
    highPack = addPack(true, 506);
    sell({.sells = {&IAPProductCfg::isChristmasOffer}, .pricesChanged = [this] {
              for (ChristmasGiftPack* pack : {lowPack, highPack}) {
                  if (pack) pack->didUpdateIAPPrice();
              }
          }});
    return true;
}

ChristmasGiftPack* ChristmasGiftAlert::addPack(bool isHigh, float x) {
    IAPProduct* product = isHigh ? christmas()->getHighProduct() : christmas()->getLowProduct();
    // Only the high pack can show the avatar.
    ChristmasGiftPack* pack =
        ChristmasGiftPack::create(product, isHigh, isHigh && christmas()->needDisplayAvatar(), isBought(isHigh));
    if (!pack) return nullptr;
    MainSpriteItem* button = putCardButton(packsMenu, pack, {x, kPacksY}, [this, isHigh] { buyAction(isHigh); });
    // A pack that was bought earlier is still shown, but cannot be pressed.
    button->setEnabled(!isBought(isHigh));
    return pack;
}

void ChristmasGiftAlert::buyAction(bool isHigh) {
    playButtonSound();
    // refresh() does not disable the button, so this check is what stops a second purchase in an
    // open dialog. The pack is not null here, because its button is made only after the pack.
    if (!isBought(isHigh)) buy((isHigh ? highPack : lowPack)->getProduct());
}

// Both packs count, so buying one leaves the offer open.
bool ChristmasGiftAlert::isOfferComplete() const { return christmas()->isAllProductComplete(); }

void ChristmasGiftAlert::refresh() {
    if (lowPack) lowPack->setIsPurchased(isBought(false));
    if (highPack) highPack->setIsPurchased(isBought(true));
}
