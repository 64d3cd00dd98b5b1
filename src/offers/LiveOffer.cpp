#include "offers/LiveOffer.h"

#include "data/DataManager.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "engine/app/Log.h"
#include "ui/words/Resources.h"

namespace {

UserData* user() { return DataManager::currentUser(); }
HolidaySale* holidays() { return user()->getHolidaySale(); }

bool isOnOffer(const TwoPackOffer* offer) { return offer->isActive() && !offer->isAllProductComplete(); }

bool isBuyAllSale(HolidaySaleType holiday) {
    const HolidaySaleBuyAll* sale = holidays()->getHolidaySaleBuyAll();
    return sale->getType() == holiday && sale->isActive() && !sale->isProductPachased();
}

bool isOneAddTwoSale(HolidaySaleType holiday) {
    const HolidaySaleOneAddTwo* sale = holidays()->getHolidaySaleOneAddTwo();
    return sale->getType() == holiday && sale->isActive() &&
           !(sale->isProductPachased() && sale->isFreeCardClaimed1() && sale->isFreeCardClaimed2());
}

bool isPiggyBankForSale() {
    PiggyBankData* bank = user()->getPiggyBankData();
    return bank->isUnlocked() && bank->canPurchasePiggyBank() && bank->getCurrentPiggyBankProduct();
}

bool isAnyHolidayActive() {
    return holidays()->getChristmasOffer()->isActive() || holidays()->getLunarNewYearOffer()->isActive() ||
           holidays()->getValentineOffer()->isActive() || holidays()->getHolidaySaleBuyAll()->isActive() ||
           holidays()->getHolidaySaleOneAddTwo()->isActive();
}

}

bool isOnOffer(LiveOffer offer) {
    switch (offer) {
    case LiveOffer::Christmas:
        return isOnOffer(holidays()->getChristmasOffer());
    case LiveOffer::SecondChristmas:
        return isBuyAllSale(HolidaySaleType::Christmas);
    case LiveOffer::NewYear:
        return isOneAddTwoSale(HolidaySaleType::NewYear);
    case LiveOffer::LunarNewYear:
        return holidays()->getLunarNewYearOffer()->isActive() &&
               !holidays()->getLunarNewYearOffer()->isProductPachased();
    case LiveOffer::Valentine:
        return isOnOffer(holidays()->getValentineOffer());
    case LiveOffer::Halloween:
        return isBuyAllSale(HolidaySaleType::Halloween);
    case LiveOffer::Harvest:
        return isBuyAllSale(HolidaySaleType::Harvest);
    case LiveOffer::Thanksgiving:
        return isOneAddTwoSale(HolidaySaleType::Thanksgiving);
    case LiveOffer::BlackFriday:
        return isBuyAllSale(HolidaySaleType::BlackFriday);
    case LiveOffer::Special:
        return user()->getPayData()->getSpecialOfferData()->getActiveProduct() != nullptr;
    case LiveOffer::PiggyBank:
        return isPiggyBankForSale();
    case LiveOffer::GoldPass:
        return true;
    }
    return false;
}

void loadOfferCardResources(Resources& resources) {
    if (isAnyHolidayActive()) resources.load({.sheets = {"Common/TreasureCountdown"}});
    resources.load({
        .dropOnly = {"Alert/AlertBG/Button12.webp", "Alert/AlertBG/Button13.webp", "ChristmasGift/ShopCard.webp",
                     "ChristmasGift2/ShopCard.webp", "LunarNewYearOffer/ShopCard.webp", "ValentineOffer/ShopCard.webp",
                     "HalloweenOffer/ShopCard.webp", "HarvestSale/ShopCard.webp", "BlackFriday/ShopCard.webp",
                     "ThanksgivingSale/ShopCard.webp", "NewYearSale/ShopCard.webp"},
        .spines = {UISpineFileID::PiggyBankLightLarge},
    });
    notBuilt("SpecialOfferCard, PiggyBankCard, GoldPassCard: their sheets, for the coin store");
}

EventCardBase* createOfferCard(LiveOffer, EventCardType, EventCardBase::Callback) {
    notBuilt("SpecialOfferCard, PiggyBankCard, GoldPassCard and the holiday cards: one for each LiveOffer");
    return nullptr;
}

quarn2d::QNAlertBase* createOfferAlert(LiveOffer, StoreSource) {
    notBuilt("the holiday offers' dialogs: one for each LiveOffer");
    return nullptr;
}
