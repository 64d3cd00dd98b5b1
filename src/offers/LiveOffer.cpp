/*
 * Tells for each offer whether it can be shown now, what it sells, and which card and dialog
 * present it. A constant table ties an offer to its factories and, where one sale object serves
 * several holidays, to its holiday. Nothing is cached: the answers are read from the user's data
 * at each call, so two calls may differ when a sale ends or a pack is bought in between.
 * `createOfferCard` passes on what `productOf` finds, and the loader puts the same kind of
 * questions to the data.
 */
#include "offers/LiveOffer.h"

#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "offers/holiday/HolidayCards.h"
#include "offers/holiday/buyall/BuyAllSales.h"
#include "offers/holiday/christmas/ChristmasGiftAlert.h"
#include "offers/holiday/oneaddtwo/OneAddTwoSales.h"
#include "offers/special/SpecialOfferCard.h"
#include "offers/valentine/ValentineOfferAlert.h"
#include "rewards/nodes/DetailBubble.h"
#include "store/StoreSkeletons.h"
#include "store/goldpass/GoldPassCard.h"
#include "store/piggy/PiggyBankCard.h"
#include "ui/words/Resources.h"

namespace {

// Wraps each class's own `create` in a function of one common type, so that the table can hold
// plain pointers and stay constant.
template <class Card> EventCardBase* card(EventCardType type, IAPProduct* product, EventCardBase::Callback onTap) {
    return Card::create(type, product, std::move(onTap));
}
template <class Alert> HolidayOfferAlert* alert(StoreSource source) { return Alert::create(source); }

// A null `alert` marks an offer without a dialog here. `sale` is set only for the holidays served
// by the buy-all or the one-add-two sale; the others stay `None`.
struct Row {
    LiveOffer offer;
    EventCardBase* (*card)(EventCardType, IAPProduct*, EventCardBase::Callback);
    HolidayOfferAlert* (*alert)(StoreSource) = nullptr;
    HolidaySaleType sale = HolidaySaleType::None;
};
constexpr Row kRows[] = {
    {LiveOffer::Christmas, card<ChristmasGiftCard>, alert<ChristmasGiftAlert>},
    {LiveOffer::SecondChristmas, card<ChristmasGiftCard2>, alert<ChristmasGiftAlert2>, HolidaySaleType::Christmas},
    {LiveOffer::NewYear, card<NewYearSaleCard>, alert<NewYearSaleAlert>, HolidaySaleType::NewYear},
    {LiveOffer::LunarNewYear, card<LunarNewYearOfferCard>, alert<LunarNewYearOfferAlert>},
    {LiveOffer::Valentine, card<ValentineOfferCard>, alert<ValentineOfferAlert>},
    {LiveOffer::Halloween, card<HalloweenOfferCard>, alert<HalloweenOfferAlert>, HolidaySaleType::Halloween},
    {LiveOffer::Harvest, card<HarvestSaleCard>, alert<HarvestSaleAlert>, HolidaySaleType::Harvest},
    {LiveOffer::Thanksgiving, card<ThanksgivingSaleCard>, alert<ThanksgivingSaleAlert>, HolidaySaleType::Thanksgiving},
    {LiveOffer::BlackFriday, card<BlackFridayCard>, alert<BlackFridayAlert>, HolidaySaleType::BlackFriday},
    {LiveOffer::Special, card<SpecialOfferCard>},
    {LiveOffer::PiggyBank, card<PiggyBankCard>},
    {LiveOffer::GoldPass, card<GoldPassCard>},
};
// Compares the count alone. Each offer still needs exactly one row of its own, because `rowOf`
// dereferences what it finds without testing for the end.
static_assert(std::size(kRows) == kLiveOfferCount, "every offer has a card");

const Row& rowOf(LiveOffer offer) { return *std::ranges::find(kRows, offer, &Row::offer); }

HolidaySale* holidays() { return user()->getHolidaySale(); }

bool isOnOffer(const TwoPackOffer* offer) { return offer->isActive() && !offer->isAllProductComplete(); }

// One sale object serves Christmas, Halloween, Harvest and Black Friday, so its type must match
// the holiday before its state means anything for that offer.
bool isBuyAllSale(HolidaySaleType holiday) {
    const HolidaySaleBuyAll* sale = holidays()->getHolidaySaleBuyAll();
    return sale->getType() == holiday && sale->isActive() && !sale->isProductPachased();
}

// The purchase does not end this sale, as two free cards belong to it. Bought with only the first
// card claimed, it is still on offer; it goes once the second is claimed too.
bool isOneAddTwoSale(HolidaySaleType holiday) {
    const HolidaySaleOneAddTwo* sale = holidays()->getHolidaySaleOneAddTwo();
    return sale->getType() == holiday && sale->isActive() &&
           !(sale->isProductPachased() && sale->isFreeCardClaimed1() && sale->isFreeCardClaimed2());
}

// The product is tested as well, since `productOf` hands this same one to the card.
bool isPiggyBankForSale() {
    PiggyBankData* bank = user()->getPiggyBankData();
    return bank->isUnlocked() && bank->canPurchasePiggyBank() && bank->getCurrentPiggyBankProduct();
}

// Looks at activity alone and not at purchases, so it is wider than `isOnOffer`: a sale that is
// bought out but still running counts here.
bool isAnyHolidayActive() {
    return holidays()->getChristmasOffer()->isActive() || holidays()->getLunarNewYearOffer()->isActive() ||
           holidays()->getValentineOffer()->isActive() || holidays()->getHolidaySaleBuyAll()->isActive() ||
           holidays()->getHolidaySaleOneAddTwo()->isActive();
}

}

// The cases that pass a data object reach the overload for two-pack offers above, not this
// function again.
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
        // Needs no state here. Whoever wants a narrower answer asks the gold pass's own data, as
        // the play-on dialog does.
        return true;
    }
    return false;
}

IAPProduct* productOf(LiveOffer offer) {
    if (offer == LiveOffer::Special) return user()->getPayData()->getSpecialOfferData()->getActiveProduct();
    if (offer == LiveOffer::PiggyBank) return user()->getPiggyBankData()->getCurrentPiggyBankProduct();
    return offer == LiveOffer::GoldPass ? user()->getGoldPassData()->getGoldPassProduct() : nullptr;
}

// Rows without a shared sale hold `None`, so a search for `None` would hit the Christmas row; the
// test for `None` turns that into no offer. Halloween finds its row and gives
// `LiveOffer::Halloween`.
std::optional<LiveOffer> offerOfSale(HolidaySaleType holiday) {
    const Row* row = std::ranges::find(kRows, holiday, &Row::sale);
    return holiday == HolidaySaleType::None || row == std::end(kRows) ? std::nullopt : std::optional(row->offer);
}

void loadOfferCardResources(Resources& resources, EventCardType type) {
    const bool isSpecial = isOnOffer(LiveOffer::Special);
    if (isSpecial)
        resources.load({.sheets = {"Common/SpecialOfferCard", "Common/SpecialOfferCoin", "Common/RewardIcon"}});
    // The countdown sheet is shared by the special offer and the holidays, so either is reason
    // enough; the sheet with the moves is added for play-on cards only.
    if (isSpecial || isAnyHolidayActive()) {
        resources.load({.sheets = {"Common/TreasureCountdown"}});
        if (type == EventCardType::PlayOn) resources.load({.sheets = {"Common/PlayOnSaleMoves"}});
    }
    // An open bank gets its sheets even when `isPiggyBankForSale` denies it, so this is wider than
    // the test for its card.
    if (user()->getPiggyBankData()->isOpen() || isPiggyBankForSale())
        resources.load(
            {.sheets = {"PiggyBank/PiggyBankCard/PiggyBankCard", "PiggyBank/PiggyBankCommon/PiggyBankCommon"}});
    // Loaded without a test, as the gold pass is on offer at all times. The two buttons are those
    // that `buyPicture` chooses between.
    resources.load({
        .sheets = {"GoldPass/GoldPassCommon", "GoldPass/GoldPassShopCard"},
        .dropOnly = {"Alert/AlertBG/Button12.webp", "Alert/AlertBG/Button13.webp", "GoldPass/Card1.webp",
                     "GoldPass/Card2.webp", kDetailBubblePicture},
        .spines = {StoreSkeletons::PiggyBankLightLarge},
    });
}

EventCardBase* createOfferCard(LiveOffer offer, EventCardType type, EventCardBase::Callback onTap) {
    return rowOf(offer).card(type, productOf(offer), std::move(onTap));
}

HolidayOfferAlert* createOfferAlert(LiveOffer offer, StoreSource source) {
    return rowOf(offer).alert ? rowOf(offer).alert(source) : nullptr;
}

// An offer without a dialog ends at the null test, before the last chance is set on it.
HolidayOfferAlert* createHomeOfferAlert(LiveOffer offer) {
    HolidayOfferAlert* alert = createOfferAlert(offer, StoreSource::Home);
    if (!alert) return nullptr;
    alert->setNeedDisplayLastChance(true);
    return alert;
}
