/*
 * Picks one offer for the play-on dialog and steers its card while the dialog comes and goes.
 * `putCard` tries the places in order and keeps the first card that can be made; `show` checks
 * that choice again, and `hide` and `dismissIfSelling` act on what is left. `card` is null when
 * there is none, and is cleared as soon as the card starts to leave.
 */
#include "offers/PlayOnOffer.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "ui/words/Words.h"

namespace {

struct Place {
    LiveOffer offer;
    float y;
    float x = 984.5f;
};
// In the order in which they are tried.
constexpr Place kPlaces[] = {
    {LiveOffer::Christmas, -30},    {LiveOffer::SecondChristmas, -27}, {LiveOffer::NewYear, -33},
    {LiveOffer::LunarNewYear, -27}, {LiveOffer::Valentine, -27, 986},  {LiveOffer::Halloween, -27},
    {LiveOffer::Harvest, -27},      {LiveOffer::Thanksgiving, -15},    {LiveOffer::BlackFriday, -27},
    {LiveOffer::Special, 20},       {LiveOffer::PiggyBank, -30},       {LiveOffer::GoldPass, -32, 985.5f},
};
static_assert(std::size(kPlaces) == kLiveOfferCount, "every offer has a place beside the play-on dialog");
constexpr float kShineAfter = 0.7f;

// Gifts that only wait to be taken are no reason to play on.
bool isForSale(LiveOffer offer) {
    if (!isOnOffer(offer)) return false;
    UserData* user = DataManager::currentUser();
    switch (offer) {
    case LiveOffer::NewYear:
    // `isOnOffer` stays true after the purchase while free cards wait, so the purchase itself is
    // asked for here.
    case LiveOffer::Thanksgiving:
        return !user->getHolidaySale()->getHolidaySaleOneAddTwo()->isProductPachased();
    case LiveOffer::Valentine:
        return !user->getHolidaySale()->getValentineOffer()->canClaimBox();
    case LiveOffer::PiggyBank:
        return user->getPiggyBankData()->isOpen();
    case LiveOffer::GoldPass:
        return user->getGoldPassData()->canShowInPlayOnAlert();
    default:
        return true;
    }
}

}

void PlayOnOffer::putCard(Node* container, EventCardBase::Callback onTap) {
    for (const Place& place : kPlaces) {
        if (!isForSale(place.offer)) continue;
        offer = place.offer;
        // The callback is copied and not moved, because a factory may yield nothing and the next
        // place then needs it again.
        card = put(container, createOfferCard(offer, EventCardType::PlayOn, onTap), {place.x, place.y});
        if (card) return;
    }
}

// The same offer may meanwhile sell another product than the card shows, so both are compared. The
// card must not be null.
bool PlayOnOffer::stillHolds() const { return isForSale(offer) && productOf(offer) == card->getProduct(); }

void PlayOnOffer::show() {
    if (!card) return;
    // The pointer is cleared before the removal, which may destroy the card.
    if (!stillHolds()) return std::exchange(card, nullptr)->removeFromParent();
    card->runHintDisplayAction();
    // The delay runs on the card, and the lambda holds its own pointer, as the member may be
    // cleared during the wait.
    runAfter(card, kShineAfter, [shown = card] { shown->runHintShineAction(); });
}

void PlayOnOffer::hide() {
    if (card) card->runHintShineFadeOutAction();
}

void PlayOnOffer::dismissIfSelling(IAPProductID id) {
    // A card without a product, as holiday offers have, matches no id and stays.
    if (!card || !card->getProduct() || card->getProduct()->getID() != id) return;
    // The card remains visible while it shrinks, and must take no more taps in that time.
    card->disableMenu();
    std::exchange(card, nullptr)->dismiss();
}
