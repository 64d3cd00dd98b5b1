#pragma once

#include "app/purchase/IAPProductID.h"
#include "ui/words/Texts.h"

#include <functional>

class IAPProduct;
class MainSpriteItem;
class Menu;
class VideoFlow;

// One tile of the coin store. It hands its taps to the store, but for the video card, which starts the video itself and
// leaves only the reward to the store.
class CoinStoreCard : public Node {
public:
    enum class Type { Video = 0, Pack = 1, Coins = 2, More = 100 };
    using Callback = std::function<void(CoinStoreCard*)>;

    // The id is 0 for a card that sells nothing.
    static CoinStoreCard* create(Type type, IAPProductID id, Callback callback) {
        return make<CoinStoreCard>(type, id, std::move(callback));
    }

    CoinStoreCard();
    ~CoinStoreCard() override;

    using Node::init;
    bool init(Type kind, IAPProductID id, Callback onTap);

    Type getType() const { return type; }
    bool isLargeCard() const { return type == Type::Pack; }
    bool isSmallCard() const { return !isLargeCard(); }
    // Null where the id is unknown.
    IAPProduct* getProduct() const { return product; }

    // Of the six sizes of a pack; 0 for all else.
    int getLargeCardID() const;
    std::string getPackIconFrameName() const;
    float getPackIconPositionY() const;

    // Nothing happens on other cards.
    void updateVideoStatus();

private:
    bool isSpecial() const;
    void addBackground();
    void addPack();
    void addCoins();
    bool addAmount(const Spot& at, const Spot& couponAt);
    void addRewardGrid();
    void addPopularityMark();
    void addDiscountBadge();
    void addBuyButton();
    void addMore();
    void addVideo();
    void addVideoButton();
    void updateCoolTime(float) { updateVideoStatus(); }

    Type type = Type::Coins;
    RefPtr<IAPProduct> product;
    Callback callback;
    Menu* menu = nullptr;

    VideoFlow* video = nullptr;
    MainSpriteItem* videoButton = nullptr;
    Node* loadingNode = nullptr;
    Node* coolDownNode = nullptr;
    LabelExt* coolDownLabel = nullptr;
    Node* videoReminder = nullptr;
};
