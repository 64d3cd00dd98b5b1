#pragma once

#include "offers/holiday/OfferLock.h"
#include "offers/holiday/SaleLook.h"

class IAPProduct;
class PriceTag;

// A card of the one-plus-two sale: the pack that is paid, or one of the two that then come free with the same goods.
// Its button tells the price, or that it is locked, can be claimed or has been.
class HolidaySaleOneAddTwoPackBase : public Node {
public:
    struct Skin {
        const char* paidPicture;
        // What comes beside the coins, and how much of it.
        Ornament icon;
        std::string (*amount)(const IAPProduct* product);
    };

    HolidaySaleOneAddTwoPackBase();
    ~HolidaySaleOneAddTwoPackBase() override;
    // Fails without a product.
    using Node::init;
    bool init(const Skin& skin, IAPProduct* sold, bool isFreeCard, bool isPurchased, bool isAvailable);

    std::function<void()> tapCallback;

    IAPProduct* getProduct() const { return product; }
    // Whether it is taken: bought, or claimed.
    void setIsPurchased(bool taken);
    void didUpdateIAPPrice();

    bool isDisplayLocked() const { return lock.isLocked(); }
    Vec2 getLockWorldPosition() const { return lock.getWorldPosition(); }
    void playLockShakeAnimation() { lock.shake(); }
    void playLockOpenAnimation();

private:
    void initRewards(const Skin& skin);
    void initLabelFreeAndLock();
    void initLabelClaim();

    Resources resources;
    RefPtr<IAPProduct> product;
    Node* backgroundSprite = nullptr;
    MainSpriteItem* buttonItem = nullptr;
    Node* buttonSprite = nullptr;
    // A text, or the price.
    Node* statusLabel = nullptr;
    OfferLock lock;
    Node* reminderNode = nullptr;
};
