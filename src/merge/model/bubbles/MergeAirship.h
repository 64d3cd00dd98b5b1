#pragma once

#include "app/purchase/IAPProductID.h"
#include "merge/model/items/MergeItem.h"

class IAPProduct;

// An offer that flies over the map for an hour of the device's clock: one more of what the player has just merged, or
// diamonds.
class MergeAirship : public SavedData {
public:
    // By what it is paid with; diamonds are an in-app purchase.
    enum class ShipType : int { None, Money, Coin, Diamond };

    static constexpr double kOpenDuration = 3600;

    // The ship that the result of a merge calls, partly by chance.
    static ShipType getShipType(const MergeItemCfg* result, bool usedMaxDiamond);

    explicit MergeAirship(quarn2d::QNCodingMark* mark, MergeItemCfg* cargo = nullptr);

    ShipType getShipType() const;
    MergeItemID getItemID() const { return item->getItemID(); }
    int getItemLevel() const { return item->getLevel(); }
    MergeItem* getMergeItem() const { return item; }
    // In money or in coins.
    int getPrice() const;

    // A diamond ship chooses its product on first request, by what the player has been willing to pay, and keeps it.
    IAPProductID getProductID();
    IAPProduct* getProduct();
    int getRewardNum();
    bool isPurchased() const { return purchased; }
    void setIsPurchased() { change(purchased, true); }

    // Where the clock has been set back behind the start, these two let the hour begin now.
    double getLeftTime();
    double getEndDate();
    bool isExpired() const;
    bool isOnOffer() const { return !isExpired() && !purchased; }

    const Vec2& getPosition() const { return position; }
    void setPosition(const Vec2& value) { change(position, value); }

protected:
    void describe(SavedFields& fields) override;

private:
    RefPtr<MergeItem> item;
    Vec2 position;
    double startDate;
    IAPProductID productID = 0;
    bool purchased = false;
};
