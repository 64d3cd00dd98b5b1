/*
 * Fills a page of the merge store with slots and keeps them until the store drops the page. The
 * constructor draws the slots by the page's type; a page that is read from a save gets them from
 * there instead. The item page first collects the kinds that may be sold and then takes from that
 * stock step by step, so the order of the steps decides what is left for the later ones. A free
 * slot can still join afterwards, once videos are offered.
 */
#include "merge/model/store/MergeStorePage.h"

#include "app/ads/AdManager.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/Lists.h"
#include "data/offers/PayData.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/SavedParts.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/items/MergeItemGroupCfg.h"

#include <map>

using namespace quarn2d;
using Type = MergeStoreItemType;

namespace {

constexpr Type kBoxPageSlots[] = {Type::DiamondProduct, Type::Diamond, Type::SmallBox, Type::LargeBox};
// Leaves room for a late free slot: an item page drawn without one has at most 3 + 2 + 1 + 1 = 7
// slots.
constexpr std::size_t kMostSlots = 8;

// The kinds that are sold even before they are discovered.
constexpr MergeItemID kAlwaysSold[] = {MergeItemID{901}, MergeItemID{906}, MergeItemID{701}};

constexpr Type kStoreClasses[] = {Type::Animal, Type::Rare, Type::Normal};
// The item page begins with this many slots, besides the free one: special ones, and then plain items of level 1.
constexpr int kLeadingSlots = 3;
constexpr int kSecondLevelSlots = 2;
// With more kinds on sale there may be a second special slot.
constexpr std::size_t kKindsForOneSpecial = 3;

struct Levels {
    int least;
    int most;
};
// The range for a special Normal item; Animal items share the range of the Rare ones, which is
// just level 2.
constexpr Levels kSpecialNormalLevels{3, 4};
constexpr Levels kSpecialRareLevels{2, 2};

}

// The kinds of each class that the page may still offer.
struct MergeStorePage::Stock : std::map<Type, RefVector<MergeItemTypeCfg>> {};

bool MergeStorePage::isFreeItemUnlocked() { return DataManager::currentUser()->getVideoData()->areVideosOffered(); }

bool MergeStorePage::isItemUnlocked(const MergeItemTypeCfg* type) {
    if (!type) return false;
    return std::ranges::count(kAlwaysSold, type->getItemID()) > 0 ||
           MergeData::current()->getBookData()->isItemTypeUnlocked(type);
}

// A page of another type stays empty, and MergeStoreData draws an empty page anew when it is asked
// for.
MergeStorePage::MergeStorePage(PageType type) : type(type) {
    if (type == PageType::Box) initBoxPage();
    if (type == PageType::Item) initItemPage();
    if (type == PageType::Money) initMoneyPage();
}

MergeStoreItem* MergeStorePage::getFreeItem() const {
    for (MergeStoreItem* slot : slots) {
        if (slot->isFreeItem()) return slot;
    }
    return nullptr;
}

// Meant for pages drawn while videos were not yet offered. The save is marked only if a slot was
// really added.
void MergeStorePage::checkAddFreeItem() {
    if (type != PageType::Box && type != PageType::Item) return;
    if (!getFreeItem() && slots.size() < kMostSlots && isFreeItemUnlocked() && addFreeItem()) dataChanged();
}

// The money page hints until it has been displayed, and again when the coupons ask for it. The
// other pages hint only when the free slot could be used right now: purchases left, rest over and
// a video loaded.
bool MergeStorePage::needHint() const {
    if (type == PageType::Money)
        return !displayed || DataManager::currentUser()->getCouponData()->shouldMoneyStoreHint();
    const MergeStoreItem* slot = getFreeItem();
    return slot && slot->getLeftNum() > 0 && !slot->isInCoolTime() && AdManager::isAdVideoCached(true);
}

// Counts the whole quantity on the first slot that sells the product, and leaves the others alone.
void MergeStorePage::completeTransaction(const IAPTransaction* transaction) {
    if (!transaction) return;
    for (MergeStoreItem* slot : slots) {
        if (slot->isIAPItem() && slot->getProductID() == transaction->getProductID())
            return slot->sold(transaction->getQuantity());
    }
}

bool MergeStorePage::isCoderNeed() const { return SavedData::isCoderNeed() || haveChanges(slots); }

void MergeStorePage::coderCompleted() {
    SavedData::coderCompleted();
    markSaved(slots);
}

// The normal money packs are not saved: didRead puts them back from the range of products, so
// saving them too would show them twice.
void MergeStorePage::describe(SavedFields& fields) {
    fields.field("0", type);
    fields.field("1", displayed);
    describeListWhere(fields, "2", slots, [](const MergeStoreItem& slot) { return !slot.isNormalMoneyIAPItem(); });
}

void MergeStorePage::didRead() {
    if (type == PageType::Money) addMoneyNormalIAPItems();
}

void MergeStorePage::initBoxPage() {
    if (isFreeItemUnlocked()) addFreeItem();
    for (Type slotType : kBoxPageSlots) slots.append(makeRef<MergeStoreItem>(slotType));
}

// Special items are drawn first and plain ones fill up the leading slots after them. Each kind
// taken leaves the stock, so later steps do not offer it again.
void MergeStorePage::initItemPage() {
    const bool hasVideos = isFreeItemUnlocked();
    if (hasVideos) addFreeItem();

    Stock stock;
    for (Type storeClass : kStoreClasses) {
        for (const MergeItemGroupCfg* kind : MergeCfg::current()->getAllItemGroupCfgs(storeClass)) {
            if (isItemUnlocked(kind->getItemType())) stock[storeClass].append(kind->getItemType());
        }
    }
    addSpecialItems(stock);
    // Counts what is already there. With a free slot and one special item, 3 + 1 − 2 = 2 plain
    // items follow; with two special items only one does. If videos are offered but the free slot
    // had nothing to give, one more plain item takes its place.
    addItems(stock, Type::Normal, 1, kLeadingSlots + (hasVideos ? 1 : 0) - static_cast<int>(slots.size()));
    addItems(stock, Type::Normal, 2, kSecondLevelSlots);
    addItems(stock, Type::Animal, 1, 1);
    addItems(stock, Type::Rare, 1, 1);
}

void MergeStorePage::initMoneyPage() {
    slots.append(makeRef<MergeStoreItem>(Type::Money));
    // An id of 0 means that no pack is featured, and the page goes straight on to the normal
    // packs.
    if (const IAPProductID featured = DataManager::currentUser()->getPayData()->getStoreMoneyFeatured()) {
        slots.append(makeRef<MergeStoreItem>(featured));
    }
    addMoneyNormalIAPItems();
}

// One or two items of a higher level, from different classes. A kind that does not reach that level wastes its turn.
void MergeStorePage::addSpecialItems(Stock& stock) {
    // Only classes with something in stock take part, so a pick never draws from an empty list.
    std::vector<Type> classes;
    std::size_t kinds = 0;
    for (Type storeClass : kStoreClasses) {
        if (!stock[storeClass].empty()) classes.push_back(storeClass);
        kinds += stock[storeClass].size();
    }
    // With 3 kinds in stock there is one pick, with 4 there may be two. The picks end early when
    // no class is left.
    for (int picks = kinds > kKindsForOneSpecial ? QNRandom::randomIntBetween(1, 2) : 1; picks > 0 && !classes.empty();
         --picks) {
        const Type storeClass = classes[QNRandom::randomInt(static_cast<int>(classes.size()) - 1)];
        // A class is dropped once drawn, which keeps a second special item from being of the same
        // class.
        std::erase(classes, storeClass);
        const RefPtr<MergeItemTypeCfg> kind = takeAtRandom(stock[storeClass]);
        const Levels levels = storeClass == Type::Normal ? kSpecialNormalLevels : kSpecialRareLevels;
        // The kind has already left the stock here, so it does not come back as a plain item
        // either, and the page gets one special item fewer.
        if (kind->getMaxLevel() < levels.most) continue;
        const int level = QNRandom::randomIntBetween(levels.least, levels.most);
        slots.append(makeRef<MergeStoreItem>(storeClass, makeRef<MergeItem>(kind->getItemID(), level)));
    }
}

// Stops when the class runs out, so a player with few kinds discovered sees a shorter page rather
// than repeated items.
void MergeStorePage::addItems(Stock& stock, Type storeClass, int level, int count) {
    for (int i = 0; i < count && !stock[storeClass].empty(); ++i) {
        const MergeItemID id = takeAtRandom(stock[storeClass])->getItemID();
        slots.append(makeRef<MergeStoreItem>(storeClass, makeRef<MergeItem>(id, level)));
    }
}

// Both ends of the range belong to it. The packs go to the end, behind whatever was drawn or read
// before.
void MergeStorePage::addMoneyNormalIAPItems() {
    for (IAPProductID id = IAPProducts::kNormalMoney.first; id <= IAPProducts::kNormalMoney.last; ++id)
        slots.append(makeRef<MergeStoreItem>(id));
}

// In front of all others, unless it has nothing to give.
bool MergeStorePage::addFreeItem() {
    const auto slot = makeRef<MergeStoreItem>(type == PageType::Box ? Type::FreeBox : Type::FreeItem);
    // Asking makes the slot choose its item, and it keeps that choice. On failure nothing is
    // inserted, and checkAddFreeItem can try again later.
    if (!slot->getRewardItem()) return false;
    slots.insert(0, slot);
    return true;
}
