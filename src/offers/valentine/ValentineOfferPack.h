#pragma once

#include "engine/render/Sprite.h"
#include "offers/holiday/OfferLock.h"
#include "ui/words/Buttons.h"

class IAPProduct;
class PriceTag;

// The card of one of the two Valentine packs, with its goods and its buy button.
class ValentineOfferPack : public Sprite {
public:
    // The box's card has the same button and lock.
    static constexpr Button kButton{.picture = "ValentineOffer/AlertBG/Button27.webp", .at = {0, -382.5f}};
    static constexpr Spot kLockAt{251.5f, -33};

    // Null without a product.
    static ValentineOfferPack* create(IAPProduct* sold, bool isHigh, bool isPurchased, bool isUnlocked) {
        return make<ValentineOfferPack>(sold, isHigh, isPurchased, isUnlocked);
    }
    ValentineOfferPack();
    ~ValentineOfferPack() override;
    using Sprite::init;
    bool init(IAPProduct* sold, bool isHigh, bool isPurchased, bool isUnlocked);

    std::function<void()> buyCallback;

    IAPProduct* getProduct() const { return product; }
    void setIsPurchased(bool purchased);
    void didUpdateIAPPrice();

    // Marks the card that is to be bought next. The light is there at once, or fades in.
    void lightPack(bool steady);
    void unlight();
    void playLockShakeAnimation() { lock.shake(); }
    void playLockOpenAnimation() { lock.open(); }

private:
    void addGoods(bool isHigh);
    void addBuyButton();

    RefPtr<IAPProduct> product;
    MainSpriteItem* buyItem = nullptr;
    PriceTag* price = nullptr;
    Node* purchasedMask = nullptr;
    Node* discountMask = nullptr;
    OfferLock lock;
    UISpineAnimation* light = nullptr;
};
