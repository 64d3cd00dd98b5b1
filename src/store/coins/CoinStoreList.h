#pragma once

#include "offers/LiveOffer.h"
#include "store/coins/CoinStoreCard.h"

#include <span>
#include <vector>

// What the two views of the coin store share: cards in columns, which come and go one column after the other. A view
// buys nothing; it hands the taps to the store.
class CoinStoreList : public Node {
public:
    // Below it, the cards are centred.
    static constexpr float kTopBarHeight = 185;

    std::function<void(CoinStoreCard*)> cardCallback;
    std::function<void(LiveOffer, EventCardBase*)> specialCardCallback;

protected:
    struct Entry {
        Node* card;
        int column;
    };
    // The pictures of the offers' cards have margins of their own.
    struct Fitting {
        float shift;
        float raise;
        float extraWidth;
    };
    struct OfferFitting {
        LiveOffer offer;
        Fitting inFullList;
        Fitting inFeatured;
    };

    static std::span<const OfferFitting> offerFittings();
    static bool areVideosOffered();

    // They are entered in the next column, or in the one given, and are still to be put somewhere.
    EventCardBase* newOfferCard(LiveOffer offer);
    CoinStoreCard* newCard(CoinStoreCard::Type type, IAPProductID id, int column);
    int cardCount() const { return static_cast<int>(entries.size()); }

    // Both tell when the last card is done.
    float bringCardsIn(float scale, int firstColumn);
    float takeCardsOut(float scale, int firstColumn, float step);

    std::vector<Entry> entries;
};
