#pragma once

#include "engine/render/Sprite.h"
#include "offers/holiday/ChristmasGiftRewardNode.h"
#include "offers/holiday/SaleLook.h"

#include <optional>

class IAPProduct;
class PriceTag;

// One of the three packs of a buy-all sale: its coins, its other rewards in two columns, its discount and its price.
class HolidaySaleBuyAllPackBase : public Sprite {
public:
    enum CardType { kCardTypeLeft = 1, kCardTypeMiddle, kCardTypeRight };

    // Places count from the middle of the pack's lower edge.
    struct Skin {
        struct Goods {
            Ornament coins;
            // On the coins.
            Vec2 amountAt;
            float rewardsY;
            float coinsScale = 1;
        };
        struct Preview {
            UISpineFileID file;
            Vec2 at;
            float scale;
        };
        // The right pack of a player who lacks the holiday's avatar.
        struct Avatar {
            float coinsY;
            float rewardsY;
            Preview picture;
            Preview frame;
            Ornament plus;
        };

        // Without the number of the card and the ending.
        const char* picture;
        Goods goods[kCardTypeRight];
        const char* amountDigits;
        bool amountScalesWithCoins = false;
        float rewardsX;
        Vec2 rewardsStep;
        ChristmasGiftRewardNode::Ink ink = ChristmasGiftRewardNode::Ink::Usual;
        // From the upper left corner.
        Ornament badge;
        DiscountStyle discount;
        float priceY;
        // With one the price stands on the pack itself, and not on a button.
        const char* priceFont = nullptr;
        std::optional<Avatar> avatar = {};
    };

    HolidaySaleBuyAllPackBase();
    ~HolidaySaleBuyAllPackBase() override;
    // Fails without a product.
    using Sprite::init;
    bool init(const Skin& skin, IAPProduct* sold, CardType type, bool showAvatar);

    std::function<void()> buttonCallback;

    IAPProduct* getProduct() const { return product; }
    void didUpdateIAPPrice();

private:
    void initCoins(const Skin& skin, const Skin::Goods& goods);
    void initPrice(const Skin& skin);
    void initAvatar(const Skin::Avatar& avatar);

    Resources resources;
    RefPtr<IAPProduct> product;
    PriceTag* price = nullptr;
};
