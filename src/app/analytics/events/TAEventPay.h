/*
 * Collects one purchase between the sale and the granting of the goods. The constructor takes the
 * id, price and coins of one unit from the product, and the setters add the circumstances and the
 * quantity. The multiplication happens when fields() is called, so it has to come after the last
 * setter.
 */
#pragma once

#include "app/analytics/events/TAPayScene.h"
#include "app/purchase/IAPProductID.h"
#include "engine/base/Ref.h"

#include <tuple>

class IAPProduct;
enum class CouponType;
enum class HolidaySaleType;
enum class LevelScene;

// One purchase. The dialog that sells says what and where; the rest is filled in when the goods are granted.
class TAEventPay : public Ref {
public:
    static TAEventPay* create(IAPProduct* product, TAPayScene scene) { return makeValue<TAEventPay>(product, scene); }
    TAEventPay(IAPProduct* product, TAPayScene scene);

    bool isSameProduct(const IAPProduct* product) const;
    // For what is bought inside a level.
    void setLevel(LevelScene scene, int id) {
        levelScene = scene;
        levelID = id;
    }

    void setIsFirstPay(bool first) { firstPay = first; }
    void setUnlockedLevelID(int id) { unlockedLevelID = id; }
    void setCoinsBefore(int coins) { coinsBefore = coins; }
    // Of one unit.
    void setRewardCoins(int coins) { rewardCoins = coins; }
    void setQuantity(int units) { quantity = units; }
    void setHolidayType(HolidaySaleType type) { holidayType = type; }
    void setCouponType(CouponType type) { couponType = type; }

    auto fields() const {
        // Price and coins are totals: 3 units at 2.0 with 100 coins each give 6.0 and 300.
        return std::tuple(productID, firstPay, priceInUSD * static_cast<float>(quantity), unlockedLevelID, levelScene,
                          levelID, payScene, coinsBefore, rewardCoins * quantity, holidayType, couponType);
    }

private:
    IAPProductID productID = 0;
    bool firstPay = false;
    float priceInUSD = 0;
    int unlockedLevelID = 0;
    // Braces give the value zero, because the enum is declared here without its names.
    LevelScene levelScene{};
    int levelID = 0;
    TAPayScene payScene;
    int rewardCoins = 0;
    int coinsBefore = 0;
    // With one unit the totals equal the unit values, so a single purchase needn't set it.
    int quantity = 1;
    HolidaySaleType holidayType{};
    CouponType couponType{};
};
