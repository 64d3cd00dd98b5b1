#pragma once

#include "store/coins/CoinStoreList.h"

namespace quarn2d {
class QNScrollLayer;
}

// All that the coin store has, in a strip across the window: offers, packs and coins.
class CoinStoreAll : public CoinStoreList {
public:
    static CoinStoreAll* create() { return make<CoinStoreAll>(); }

    bool init() override;

    // It counts as showing from now until its last card stands.
    void showWithDelay(float delay);
    bool isShowing() const { return showing; }
    // Tells how long it takes.
    float dismiss();

private:
    void addOffers();
    void addPacks();
    void addCoinColumns();
    // At the left edge of the next card, and above the middle line; both in the card's own lengths.
    void place(Node* card, const Vec2& offset, int zOrder = 0);
    void show();
    int firstColumnInSight() const;

    quarn2d::QNScrollLayer* strip = nullptr;
    float cardScale = 1;
    float nextX = 0;
    bool showing = false;
};
