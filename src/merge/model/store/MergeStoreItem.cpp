/*
 * Works out what one store slot sells, in what number, how often and for what. Nearly everything
 * follows from the table of terms, looked up by the slot's type and, where a type has several
 * rows, by the level of its item. The item is given at creation, read from a save, or chosen on
 * first request and then kept. The purchase limit is fixed when the slot is made, while the prices
 * are worked out from the item each time.
 */
#include "merge/model/store/MergeStoreItem.h"

#include "app/analytics/FirebaseConfig.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProductCfg.h"
#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/saves/SavedFields.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/boxes/MergeFreeBox.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/store/MergePrices.h"

using Type = MergeStoreItemType;

namespace {

enum class Payment { None, Money, Coins, Video, Product };

// Marks a row whose item is given at the highest level of its kind, as chooseRewardItem looks it
// up.
constexpr int kHighestLevel = 0;

// What a type of slot sells. A type with several rows has the last one whose level its item has reached.
struct Terms {
    Type type = Type::None;
    Payment payment = Payment::None;
    MergeItemID itemID = MergeItemID::None;
    // For a type with several rows, the least item level for this row; for a fixed item, the level
    // at which it is given.
    int level = 1;
    // How often the slot can be sold; the video types take their limit from elsewhere.
    int purchases = 1;
    // How many items one purchase gives.
    int pieces = 1;
};
// The table names no item for these types: it is passed in, or picked by chooseRewardItem.
constexpr MergeItemID kChosen = MergeItemID::None;
// The rows of one type must stay in rising order of level, because the last fitting row wins. A
// Normal item of level 3 fits the first three rows and gets 2 purchases of 2 pieces; one of level
// 6 gets the row of level 4.
constexpr Terms kTerms[] = {
    {Type::Normal, Payment::Money, kChosen, 1, 10, 5},
    {Type::Normal, Payment::Money, kChosen, 2, 5, 3},
    {Type::Normal, Payment::Money, kChosen, 3, 2, 2},
    {Type::Normal, Payment::Money, kChosen, 4, 2, 1},
    {Type::Rare, Payment::Money, kChosen, 1, 10, 5},
    {Type::Rare, Payment::Money, kChosen, 2, 5, 3},
    {Type::Animal, Payment::Money, kChosen, 1, 10, 3},
    {Type::Animal, Payment::Money, kChosen, 2, 5, 2},
    // How many videos may be watched is up to the remote configuration.
    {Type::FreeBox, Payment::Video, MergeItemID::FreeBox, 1, 0, 1},
    {Type::FreeItem, Payment::Video, kChosen, 1, 0, 3},
    {Type::DiamondProduct, Payment::Product, MergeItemID::Diamond, kHighestLevel, 10, 1},
    {Type::HoneyProduct, Payment::Product, MergeItemID::Honey, kHighestLevel, 10, 1},
    {Type::Product, Payment::Product, kChosen, 1, 1, 1},
    {Type::Diamond, Payment::Coins, MergeItemID::Diamond, 1, 5, 1},
    {Type::Honey, Payment::Coins, MergeItemID::Honey, 1, 5, 3},
    {Type::SmallBox, Payment::Coins, MergeItemID::SmallStoreBox, 1, 1, 1},
    {Type::LargeBox, Payment::Coins, MergeItemID::LargeStoreBox, 1, 1, 1},
    {Type::Money, Payment::Coins, MergeItemID::Money, 5, 5, 5},
};

// The item by which a product is shown.
struct ProductPicture {
    IAPProductRange products;
    MergeItemID itemID;
    int level;
};
// The first range that contains the product decides. The money range runs from the first normal
// pack to the last special one, so both sorts share a picture.
constexpr ProductPicture kProductPictures[] = {
    {{IAPProducts::kNormalMoney.first, IAPProducts::kSpecialMoney.last}, MergeItemID::Money, 7},
    {{IAPProducts::kMergeStoreDiamond, IAPProducts::kBalloonDiamonds.last}, MergeItemID::Diamond, 4},
    {{IAPProducts::kMergeStoreHoney, IAPProducts::kMergeStoreHoney}, MergeItemID::Honey, 5},
};

// The levels above which an item for money gets the finer frame.
constexpr int kPlainNormalLevel = 2;
constexpr int kPlainSpecialLevel = 1;

// The first row of a type is taken whatever its level, so Money is found with the default level 1
// although its row says 5. A type without rows gets the defaults: no payment, one purchase, one
// piece.
Terms termsOf(Type type, int level = 1) {
    Terms found;
    for (const Terms& terms : kTerms) {
        if (terms.type == type && (found.type == Type::None || terms.level <= level)) found = terms;
    }
    return found;
}

// A slot for money that has found no item sells a single one.
Terms termsOf(Type type, const MergeItem* item) {
    // Without this, a Normal slot with no item would fall to the row of level 1 and offer 10
    // purchases of 5 pieces.
    if (!item && termsOf(type).payment == Payment::Money) return {};
    return termsOf(type, item ? item->getLevel() : 1);
}

Type typeOfProduct(IAPProductID id) {
    if (id == IAPProducts::kMergeStoreDiamond) return Type::DiamondProduct;
    return id == IAPProducts::kMergeStoreHoney ? Type::HoneyProduct : Type::Product;
}

// The reverse of typeOfProduct for the two types that have a single product. Elsewhere 0 means
// that the slot has no product, and getProduct then answers null.
IAPProductID productOfType(Type type) {
    if (type == Type::DiamondProduct) return IAPProducts::kMergeStoreDiamond;
    return type == Type::HoneyProduct ? IAPProducts::kMergeStoreHoney : 0;
}

RefPtr<MergeItem> pictureOf(IAPProductID id) {
    for (const ProductPicture& picture : kProductPictures) {
        if (picture.products.contains(id)) return makeRef<MergeItem>(picture.itemID, picture.level);
    }
    return nullptr;
}

}

// The limit comes last because it depends on the type and the item. Except for the video types,
// asking for it already chooses a missing item.
MergeStoreItem::MergeStoreItem(Type type, MergeItem* item)
    : type(type), rewardItem(item), productID(productOfType(type)) {
    maxNum = getPurchaseLimit();
}

MergeStoreItem::MergeStoreItem(IAPProductID productID) : type(typeOfProduct(productID)), productID(productID) {
    maxNum = getPurchaseLimit();
}

bool MergeStoreItem::isUseMoneyPrice() const { return termsOf(type).payment == Payment::Money; }

bool MergeStoreItem::isUseCoinPrice() const { return termsOf(type).payment == Payment::Coins; }

bool MergeStoreItem::isIAPItem() const { return termsOf(type).payment == Payment::Product; }

bool MergeStoreItem::isFreeItem() const { return termsOf(type).payment == Payment::Video; }

bool MergeStoreItem::isNormalMoneyIAPItem() const {
    return type == Type::Product && IAPProducts::kNormalMoney.contains(productID);
}

bool MergeStoreItem::isSpecialMoneyIAPItem() const {
    return type == Type::Product && IAPProducts::kSpecialMoney.contains(productID);
}

// A slot for money can hold a kind of box among its items, so the item decides there; for the
// other payments the type is enough.
bool MergeStoreItem::isBoxItem() const {
    if (isUseMoneyPrice()) return getRewardItem() && rewardItem->isBox();
    return type == Type::FreeBox || type == Type::SmallBox || type == Type::LargeBox;
}

// For money, a Normal item is finer from level 3 on, a Rare or Animal one from level 2 on.
bool MergeStoreItem::isGoldOrPurple() const {
    if (!isUseMoneyPrice())
        return type == Type::DiamondProduct || type == Type::HoneyProduct || isSpecialMoneyIAPItem();
    return getRewardItem() && rewardItem->getLevel() > (type == Type::Normal ? kPlainNormalLevel : kPlainSpecialLevel);
}

// The choice may be random, so it is kept: the item shown has to be the one that is priced and
// given. Where nothing was found, the next call tries again.
MergeItem* MergeStoreItem::getRewardItem() const {
    if (!rewardItem) rewardItem = chooseRewardItem();
    return rewardItem;
}

int MergeStoreItem::getRewardItemNum() const { return termsOf(type, getRewardItem()).pieces; }

// The price of the whole purchase, not of one piece. A Normal item of level 1 with a store price
// of 4 comes in 5 pieces and costs 20.
int MergeStoreItem::getMoneyPrice() const {
    const MergeItemCfg* cfg = getRewardItem() ? rewardItem->getMergeItemCfg() : nullptr;
    return cfg ? cappedProduct(cfg->getStorePrice(), getRewardItemNum()) : 0;
}

// Halves the price of all the pieces together, rounding down: 25 in money becomes 12 coins.
int MergeStoreItem::getCoinPrice() const { return getMoneyPrice() / kMoneyPerCoin; }

IAPProduct* MergeStoreItem::getProduct() const {
    return productID != 0 ? IAPManager::sharedInstance()->getProduct(productID) : nullptr;
}

// More may have been sold than the limit allows, since sold() does not check it; 7 sold out of 5
// leaves 0, not −2.
int MergeStoreItem::getLeftNum() const {
    return isNormalMoneyIAPItem() ? 1 : std::max(cappedDifference(maxNum, soldNum), 0);
}

void MergeStoreItem::sold(int count) {
    if (count > 0) change(soldNum, cappedSum(soldNum, count));
}

void MergeStoreItem::videoWatched() { change(lastWatchedDate, DateUtil::now()); }

// A date of 0 means that no video has been watched. A date in the future, left by a clock set
// back, counts as resting.
bool MergeStoreItem::isInCoolTime() const {
    return lastWatchedDate != 0 && DateUtil::now() - lastWatchedDate < kVideoAdCoolTime;
}

// Not const, because it pulls a future date back to now. Watched at 1000, the slot has 200 seconds
// left at 1100; if the clock then says 900, the date becomes 900 and the full 300 remain.
double MergeStoreItem::getCoolTime() {
    if (lastWatchedDate == 0) return 0;
    const double now = DateUtil::now();
    lastWatchedDate = std::min(lastWatchedDate, now);
    return std::max(kVideoAdCoolTime - (now - lastWatchedDate), 0.0);
}

// Serves both writing and reading: the item goes through two local values, which are filled from
// the slot before and turned back into an item after reading.
void MergeStoreItem::describe(SavedFields& fields) {
    // Only the items for money are kept; the other types choose theirs again.
    const bool keepsItem = isUseMoneyPrice() && rewardItem;
    MergeItemID itemID = keepsItem ? rewardItem->getItemID() : MergeItemID::None;
    int level = keepsItem ? rewardItem->getLevel() : 1;
    fields.field("0", type);
    fields.positive("1", soldNum);
    fields.field("2", maxNum, 1);
    fields.field("3", lastWatchedDate);
    fields.field("4", itemID);
    // Level 1 is left out of the save and is what a missing field is read as.
    fields.when(level > 1, "5", level, 1);
    fields.field("6", productID);
    if (fields.isReading() && itemID != MergeItemID::None && level > 0) rewardItem = makeRef<MergeItem>(itemID, level);
}

// Product slots, free items and slots for money are settled first, as the table names no item for
// them. Slots for money start from a random kind of their class at level 1. What remains has a
// fixed item in its row.
RefPtr<MergeItem> MergeStoreItem::chooseRewardItem() const {
    if (type == Type::Product) return pictureOf(productID);
    if (type == Type::FreeItem) return pickAtRandom(MergeFreeBox::getAllPossibleItems());
    if (isUseMoneyPrice()) {
        const MergeItemGroupCfg* kind = pickAtRandom(MergeCfg::current()->getAllItemGroupCfgs(type));
        return kind ? makeRef<MergeItem>(kind->getItemID(), 1) : nullptr;
    }
    const Terms terms = termsOf(type);
    if (terms.itemID == kChosen) return nullptr;
    if (terms.level != kHighestLevel) return makeRef<MergeItem>(terms.itemID, terms.level);
    MergeItemCfg* best = MergeCfg::current()->getMaxLevelItemCfg(terms.itemID);
    return best ? makeRef<MergeItem>(best) : nullptr;
}

// For slots for money the limit depends on the item's level, so a Rare item of level 2 can be
// bought 5 times and one of level 1 10 times.
int MergeStoreItem::getPurchaseLimit() const {
    if (type == Type::FreeBox) return FirebaseConfig::getVideoAdFreeMergeBox();
    if (type == Type::FreeItem) return FirebaseConfig::getVideoAdFreeMergeItem();
    return termsOf(type, getRewardItem()).purchases;
}
