/*
 * Decides which offer a merge result calls, and keeps one such offer through its hour. The kind of
 * ship is not stored but worked out from the item it carries, so a diamond ship has to carry a
 * diamond item. The item, position, start time, product and purchase state are saved through
 * describe. Asking for the end time or the product may change saved state, so those getters are
 * not const.
 */
#include "merge/model/bubbles/MergeAirship.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/offers/PayData.h"
#include "data/player/UserData.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNRandom.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/store/MergePrices.h"

using namespace quarn2d;
using ShipType = MergeAirship::ShipType;

namespace {

// The levels of each class of the store that ships carry: the first for money, the others for coins.
struct Band {
    MergeStoreItemType storeClass;
    int beginLevel;
    int endLevel;

    ShipType shipFor(int level) const {
        // In the Normal row, level 5 is for money, levels 6 and 7 are for coins, and other levels
        // get no ship.
        if (level == beginLevel) return ShipType::Money;
        return beginLevel < level && level <= endLevel ? ShipType::Coin : ShipType::None;
    }
};
constexpr Band kBands[] = {
    {MergeStoreItemType::Normal, 5, 7},
    {MergeStoreItemType::Rare, 4, 6},
    {MergeStoreItemType::Animal, 3, 5},
};

constexpr IAPProductID kOneDiamond = IAPProducts::kBalloonDiamonds.first;
constexpr IAPProductID kTwoDiamonds = kOneDiamond + 1;
constexpr IAPProductID kThreeDiamonds = kOneDiamond + 2;

const Band* bandOf(const MergeItemTypeCfg* type) {
    for (const Band& band : kBands) {
        if (type && type->getStoreItem() == band.storeClass) return &band;
    }
    return nullptr;
}

IAPProductID chooseDiamondProduct() {
    const float paid = DataManager::currentUser()->getPayData()->getMaxPaidUSDPrice();
    if (paid < 0 || QNNumber::isFloatEqual(paid, 0)) return kOneDiamond;
    const IAPProduct* middle = IAPManager::sharedInstance()->getProduct(kTwoDiamonds);
    // Without a middle product to compare with, the choice stays at two diamonds.
    return middle && paid >= middle->getPriceInUSD() ? kThreeDiamonds : kTwoDiamonds;
}

}

ShipType MergeAirship::getShipType(const MergeItemCfg* result, bool usedMaxDiamond) {
    if (!result || !result->getItemType()) return ShipType::None;
    const auto diamondsIf = [](bool condition) { return condition ? ShipType::Diamond : ShipType::None; };
    const int level = result->getLevel();
    const Band* band = bandOf(result->getItemType());
    if (!band) return diamondsIf(usedMaxDiamond && !result->isMaxLevel() && QNRandom::randomBool());
    if (level < band->beginLevel) return diamondsIf(usedMaxDiamond && QNRandom::randomBool());
    // A Normal item at level 6 calls a coin ship without usedMaxDiamond and a diamond ship with
    // it. Where the item is at its highest level the band decides in both cases, so a highest
    // level of 8 calls none.
    const bool beyondGoods = level > (usedMaxDiamond ? band->beginLevel : band->endLevel);
    return beyondGoods && !result->isMaxLevel() ? ShipType::Diamond : band->shipFor(level);
}

MergeAirship::MergeAirship(QNCodingMark* mark, MergeItemCfg* cargo)
    : SavedData(mark), item(makeRef<MergeItem>(cargo)), startDate(DateUtil::now()) {}

ShipType MergeAirship::getShipType() const {
    if (getItemID() == MergeItemID::Diamond) return ShipType::Diamond;
    const Band* band = bandOf(item->getMergeItemTypeCfg());
    return band ? band->shipFor(getItemLevel()) : ShipType::None;
}

int MergeAirship::getPrice() const {
    const MergeItemCfg* cargo = item->getMergeItemCfg();
    if (!cargo) return 0;
    return getShipType() == ShipType::Coin ? cargo->getStorePrice() / kMoneyPerCoin : cargo->getStorePrice();
}

IAPProductID MergeAirship::getProductID() {
    // 0 means not chosen yet. The choice is saved, so later payments do not change the offer.
    if (productID == 0 && getShipType() == ShipType::Diamond) change(productID, chooseDiamondProduct());
    return productID;
}

IAPProduct* MergeAirship::getProduct() {
    return getProductID() != 0 ? IAPManager::sharedInstance()->getProduct(productID) : nullptr;
}

int MergeAirship::getRewardNum() {
    // This call makes the choice if need be, so it has to come before productID is read below.
    if (getProductID() == kThreeDiamonds) return 3;
    return productID == kTwoDiamonds ? 2 : 1;
}

double MergeAirship::getLeftTime() {
    const double end = getEndDate();
    return std::max(end - DateUtil::now(), 0.0);
}

double MergeAirship::getEndDate() {
    // With a start of 10000 and a clock set back to 4000, the start becomes 4000 and the end 7600,
    // so no more than an hour is left.
    change(startDate, std::min(startDate, DateUtil::now()));
    return std::max(startDate + kOpenDuration, 0.0);
}

bool MergeAirship::isExpired() const { return DateUtil::now() > startDate + kOpenDuration; }

void MergeAirship::describe(SavedFields& fields) {
    // The locals carry the item both ways: they hold its values for writing and receive the saved
    // ones on reading, after which the item is made anew.
    MergeItemID itemID = getItemID();
    int level = getItemLevel();
    fields.field("0", itemID);
    fields.field("1", level, 1);
    describePosition(fields, "2", "3", position);
    fields.field("4", startDate);
    fields.field("5", productID);
    fields.field("6", purchased);
    if (fields.isReading()) item = makeRef<MergeItem>(itemID, level);
}
