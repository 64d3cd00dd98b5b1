#pragma once

#include "merge/view/floating/MergeAirshipNode.h"
#include "ui/dialogs/AlertTouchBase.h"

class IAPTransaction;
class MergeAirShipButton;

// Offers the cargo of an airship for coins, money or a real price. A purchase leaves the ship's node Finished, and the
// map then removes it. The offer holds while the dialog stands, even beyond the ship's hour.
class MergeAirShipAlert : public AlertTouchBase {
public:
    static MergeAirShipAlert* create(MergeAirshipNode* node) { return make<MergeAirShipAlert>(node); }
    using AlertTouchBase::init;
    // False without a node.
    bool init(MergeAirshipNode* tapped);

    MergeAirshipNode* getAirshipNode() const { return node; }

    void close() override { leave(Bar::ShownAfter); }
    std::string getBGFrameName() const override;

private:
    MergeAirship* ship() const { return node->getAirship(); }
    void addTitle();
    void addCargo();
    void listenToStore();

    void buttonAction();
    // With coins or money. It opens a store when the player has too little.
    bool payForCargo();
    void showDiamonds(IAPTransaction* bought);

    RefPtr<MergeAirshipNode> node;
    MergeAirShipButton* priceButton = nullptr;
};
