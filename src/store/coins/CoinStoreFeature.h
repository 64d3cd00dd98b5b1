#pragma once

#include "store/coins/CoinStoreList.h"

// The view that the coin store opens with: three tall cards, offers before packs, and two columns of coins that end in
// the card for more.
class CoinStoreFeature : public CoinStoreList {
public:
    static CoinStoreFeature* create() { return make<CoinStoreFeature>(); }

    bool init() override;

    // On a window that is too narrow for all cards. They then reach beyond the view, into the margin beside a camera.
    bool isScrolling() const { return scrolling; }
    void show() { bringCardsIn(1, 0); }
    // Fast when the full list follows. Tells how long it takes.
    float dismiss(bool fast);

private:
    void addOffers();
    void addOffer(LiveOffer offer);
    float addPacks();
    void addCoinColumns();
    void fitIntoWindow(float height);

    // The left edge of the next card.
    float nextX = 0;
    bool scrolling = false;
};
