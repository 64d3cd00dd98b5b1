#pragma once

#include "ui/dialogs/AlertBase.h"

class IAPProduct;
class IAPTransaction;

// Tells how a payment has ended, with a picture of the product. After a success, closing it flies the goods to their
// counters; it stays in the scene, unseen, until they have landed.
class PayResultAlert : public AlertBase {
public:
    // The purchase has been granted.
    static PayResultAlert* createSuccess(IAPTransaction* transaction) {
        return makeWith<PayResultAlert>(&PayResultAlert::initSuccess, transaction);
    }
    static PayResultAlert* createFail(IAPProduct* product) {
        return makeWith<PayResultAlert>(&PayResultAlert::initFail, product);
    }

    PayResultAlert();
    ~PayResultAlert() override;

    bool initSuccess(IAPTransaction* granted);
    bool initFail(IAPProduct* refused);

    bool isSuccess() const { return transaction != nullptr; }

    void close() override;
    void didDismiss() override;
    void loadResources() override;

private:
    bool initResult(IAPProduct* shown);
    void addVerdict();
    void playExit() override;
    void flyGoods();
    void finishCollect();

    RefPtr<IAPProduct> product;
    RefPtr<IAPTransaction> transaction;
    // It is removed once both have happened.
    bool collected = false;
    bool dismissed = false;
};
