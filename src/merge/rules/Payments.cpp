/*
 * Takes a price from the player's coins or money, then refreshes the counter and reports the
 * spending. The deduction comes first because it decides whether the rest happens at all.
 */
#include "merge/rules/Payments.h"

#include "app/analytics/TAManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/MoneyData.h"
#include "merge/model/map/MergeMapData.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainMoneyItem.h"

bool payCoins(int price, TACoinConsume purpose) {
    if (!DataManager::currentUser()->getCoinData()->use(price, true)) return false;
    MainCoinItem::notifyCoinsChanged();
    // Built after the deduction has succeeded, so a refused payment leaves no event.
    TAManager::coinsChanged(TAEventCoins::create(purpose, price));
    return true;
}

bool payMoney(int price, TAMoneyConsume purpose) {
    if (!DataManager::currentUser()->getMoneyData()->use(price, true)) return false;
    MainMoneyItem::notifyMoneyChanged();
    TAManager::mergeMoneyChanged(TAEventMoney::create(purpose, price));
    return true;
}

void savePurchase() {
    MergeMapData::current()->save();
    DataManager::saveUserData();
}
