#pragma once

#include "engine/render/Sprite.h"
#include "ui/words/Resources.h"

#include <vector>

class IAPProduct;
class PriceTag;

// One of the two Christmas packs, which as a whole is the face of its buy button.
class ChristmasGiftPack : public Sprite {
public:
    // Null without a product. Only the dear one has room for the avatar.
    static ChristmasGiftPack* create(IAPProduct* sold, bool isHigh, bool showAvatar, bool isPurchased) {
        return make<ChristmasGiftPack>(sold, isHigh, showAvatar, isPurchased);
    }
    ChristmasGiftPack();
    ~ChristmasGiftPack() override;
    using Sprite::init;
    bool init(IAPProduct* sold, bool isHigh, bool showAvatar, bool isPurchased);

    IAPProduct* getProduct() const { return product; }
    void setIsPurchased(bool purchased);
    void didUpdateIAPPrice();

private:
    void addAvatarPanel();

    Resources resources;
    RefPtr<IAPProduct> product;
    PriceTag* price = nullptr;
    // What shows that it is bought.
    std::vector<Node*> marks;
};
