#pragma once

#include "offers/tasks/OfferTask.h"
#include "store/coupons/CouponAlert.h"

// Announces a running coupon once a day. A player who wants to use it is led into its store.
class CouponTask : public OfferTask {
public:
    using OfferTask::OfferTask;

protected:
    void showCoupon(CouponAlert::DisplayTag tag);
    virtual void showStore() = 0;
};

class MainTaskCouponCoin : public CouponTask {
public:
    MainTaskCouponCoin(HomeScreen* layer, Callback completed)
        : CouponTask(MainTaskType::CouponCoin, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen*);
    bool isEmpty() const override { return !checkTaskEnable(mainLayer); }
    void run() override;

private:
    void showStore() override { showCoinStoreAlert(); }
};

// Only on the merge map.
class MainTaskCouponMoney : public CouponTask {
public:
    MainTaskCouponMoney(HomeScreen* layer, Callback completed)
        : CouponTask(MainTaskType::CouponMoney, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);
    bool isEmpty() const override;
    void run() override;

private:
    void showStore() override;
};
