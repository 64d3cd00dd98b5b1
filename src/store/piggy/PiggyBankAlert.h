#pragma once

#include "ui/dialogs/AlertTouchBase.h"

class IAPProduct;
class IAPTransaction;
class PiggyBankCoinBubble;
class PiggyBankHelp;
class PiggyBankOpenAlert;
class PiggyBankProgressItem;
class PurchaseFlow;

// Shows what the piggy bank holds and, once that is enough, sells it.
class PiggyBankAlert : public AlertTouchBase {
public:
    static PiggyBankAlert* create() { return make<PiggyBankAlert>(); }
    PiggyBankAlert();
    ~PiggyBankAlert() override;
    bool init() override;

    // With the dialog that breaks the bank, just before this one leaves for it.
    std::function<void(QNAlertBase*, PiggyBankOpenAlert*)> willDismissWithPurchaseCallback;

    // Null for a stage that is not configured.
    IAPProduct* getProduct() const { return product; }
    void dismissWithPurchase(PiggyBankOpenAlert* opening);

    void close() override { leave(Bar::ShownAfter); }
    bool onKeyBackAction() override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void didShow() override;
    void loadResources() override;

private:
    void addBulbs();
    void addPurchaseButton();
    void addPiggy();
    void addDiscountTag();
    void addTexts();

    void playEntrance() override;
    void showBulbsAction();
    void showStarForCoinsAroundPiggy();
    void playPiggyJumpAnim();
    void playBuyItemAnim();

    void helpAction();
    void purchaseAction();
    void showNotEnoughBubble();
    void showPurchase(IAPTransaction* transaction);

    RefPtr<IAPProduct> product;
    PurchaseFlow* purchases = nullptr;
    PiggyBankProgressItem* progressItem = nullptr;
    PiggyBankCoinBubble* coinBubble = nullptr;
    PiggyBankHelp* help = nullptr;
    std::vector<Sprite*> bulbs;
    bool evenBulbsAreLit = false;
    Node* piggy = nullptr;
    Node* discountTag = nullptr;
    Node* purchaseItem = nullptr;
    Node* notEnoughBubble = nullptr;
};
