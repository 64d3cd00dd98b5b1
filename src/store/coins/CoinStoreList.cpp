/*
 * Makes the cards for both store views and records each with its column, which later sets its turn
 * when the cards come and go. The subclass decides which cards to make and where they stand. Taps
 * run through the two callbacks of the view.
 */
#include "store/coins/CoinStoreList.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "store/StoreCards.h"

// The order of the rows matters, since CoinStoreFeature tries the offers from top to bottom until
// its places are full. Each row gives the fitting for the full list first, then the one for the
// featured view.
std::span<const CoinStoreList::OfferFitting> CoinStoreList::offerFittings() {
    static constexpr OfferFitting kFittings[] = {
        {LiveOffer::Christmas, {0, 3, -28}, {0, 0, -28}},
        {LiveOffer::SecondChristmas, {10, 9, -30}, {10, 4, -26}},
        {LiveOffer::NewYear, {10, -6, -18}, {10, 2, -19}},
        {LiveOffer::LunarNewYear, {0, -1, -5}, {0, 2.5f, -5}},
        {LiveOffer::Valentine, {0, -8, -15}, {0, 4, -15}},
        {LiveOffer::Halloween, {0, 2.5f, -5}, {0, 12, -5}},
        {LiveOffer::Harvest, {0, 8, -20}, {0, 9, -20}},
        {LiveOffer::Thanksgiving, {0, 21, -8}, {0, 10, -9}},
        {LiveOffer::BlackFriday, {50, -5, -90}, {50, -14, -96}},
        {LiveOffer::Special, {55, 14, -110}, {55, 5, -110}},
        {LiveOffer::PiggyBank, {0, -3, -2}, {0, 0, -2}},
        {LiveOffer::GoldPass, {5, -8, -20}, {5, 15.5f, -20}},
    };
    // CoinStoreFeature::addOffer() uses the row it finds without a check, so a new offer without a
    // row must not compile.
    static_assert(std::size(kFittings) == kLiveOfferCount, "every offer has a place in the store");
    return kFittings;
}

bool CoinStoreList::areVideosOffered() { return DataManager::currentUser()->getVideoData()->areVideosOffered(); }

EventCardBase* CoinStoreList::newOfferCard(LiveOffer offer) {
    // The callback is read when the tap comes, not now, so the store can set it after init() has
    // made the cards.
    EventCardBase* card = createOfferCard(offer, EventCardType::Store, [this, offer](EventCardBase* tapped) {
        tell(specialCardCallback, offer, tapped);
    });
    if (!card) return nullptr;
    // The count is taken before the card is entered, so the first card gets column 0.
    card->setStoreCol(cardCount());
    entries.push_back({card, card->getStoreCol()});
    return card;
}

// The caller names the column because two coin cards can share one, and they then come and go
// together.
CoinStoreCard* CoinStoreList::newCard(CoinStoreCard::Type type, IAPProductID id, int column) {
    CoinStoreCard* card =
        CoinStoreCard::create(type, id, [this](CoinStoreCard* tapped) { tell(cardCallback, tapped); });
    entries.push_back({card, column});
    return card;
}

float CoinStoreList::bringCardsIn(float scale, int firstColumn) {
    float longest = 0;
    for (const auto& [card, column] : entries)
        longest = std::max(longest, bringCardIn(card, scale, column - firstColumn));
    return longest;
}

// Columns further left wait longer: with a first column of 4 and a step of 0.03, column 1 gets
// 0.09. The result is 0 when there are no cards.
float CoinStoreList::takeCardsOut(float scale, int firstColumn, float step) {
    float longest = 0;
    for (const auto& [card, column] : entries)
        longest = std::max(longest, takeCardOut(card, scale, static_cast<float>(firstColumn - column) * step));
    return longest;
}
