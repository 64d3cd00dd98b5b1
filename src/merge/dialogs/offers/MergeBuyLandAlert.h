#pragma once

#include "merge/model/map/MergeLandCfg.h"
#include "ui/dialogs/AlertTouchBase.h"

class IAPProduct;

// Offers a paid land, with the items that it starts with. It only starts the purchase and closes when that is paid: the
// home screen grants the land, and the map uncovers it.
class MergeBuyLandAlert : public AlertTouchBase {
public:
    static MergeBuyLandAlert* create(MergeLandCfg* land) { return make<MergeBuyLandAlert>(land); }
    MergeBuyLandAlert();
    ~MergeBuyLandAlert() override;
    using AlertTouchBase::init;
    bool init(MergeLandCfg* offered);

    void close() override { leave(Bar::ShownBefore); }

private:
    int getLandID() const;
    // Where a point of the window lies in the container.
    Spot fromWindow(const Spot& spot, const Placing& placing = {}) const;
    void addTouchBlockWithin(const Node* part, const Vec2& lowerInset, const Vec2& upperInset);
    void addLand();
    void addStartingItems();
    void addTitle();
    void addPurchaseButton();
    void addCharacter();
    void playEntrance() override;
    void playExit() override;

    // Either may be null.
    RefPtr<MergeLandCfg> land;
    RefPtr<IAPProduct> product;

    Node* titleBG = nullptr;
    Node* light = nullptr;
    Node* landPicture = nullptr;
    Node* hintBubble = nullptr;
    Node* character = nullptr;
    Node* closeItem = nullptr;
    MainSpriteItem* purchaseItem = nullptr;
};
