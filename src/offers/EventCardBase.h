#pragma once

#include "engine/scene/Node.h"

#include <functional>

class IAPProduct;
class MainSpriteItem;
class Menu;
class PriceTag;
struct Button;
struct PriceStyle;

// Among the coin store's cards, or alone beside the play-on dialog.
enum class EventCardType : int { Store = 1, PlayOn = 2 };

// A card that advertises one offer. It buys nothing itself: a tap goes to its host, which buys the card's product or,
// where it has none, opens the offer's dialog.
class EventCardBase : public Node {
public:
    using Callback = std::function<void(EventCardBase*)>;

    EventCardBase();
    ~EventCardBase() override;

    // A card's own calls this first. The product may be null.
    using Node::init;
    virtual bool init(EventCardType type, IAPProduct* sold, Callback onTap);

    EventCardType getCardType() const { return cardType; }
    IAPProduct* getProduct() const { return product; }

    // Times its entrance among the store's cards.
    int getStoreCol() const { return storeCol; }
    void setStoreCol(int column) { storeCol = column; }

    void disableMenu();
    // Shrinks away, and leaves its parent.
    void dismiss();

    // For the play-on dialog. Only a TimedEventCard has a hint.
    virtual void runHintDisplayAction() {}
    virtual void runHintShineAction() {}
    virtual void runHintShineFadeOutAction() {}

protected:
    bool isPlayOnCard() const { return cardType == EventCardType::PlayOn; }

    // The card takes the size that the picture has before it is scaled.
    void setBackground(Node* picture, float scale = 1);
    // One that does what `buttonAction` does.
    MainSpriteItem* addBuyButton(const Button& button);
    void buttonAction();
    // It follows the store's prices.
    PriceTag* addPrice(Node* face, const PriceStyle& style);
    // The usual button, with the price over the one that is struck through.
    void addDiscountedPrice(const Vec2& buttonAt);
    const char* buyPicture() const;

    // Above all else on the card.
    Menu* menu = nullptr;

private:
    EventCardType cardType = EventCardType::Store;
    RefPtr<IAPProduct> product;
    Callback tapCallback;
    int storeCol = 0;
    PriceTag* price = nullptr;
};
