/*
 * Builds the store button from a table of art and places, and decides when it shows its badge. An
 * open store first gets to run its own refresh and free-item checks, and only then is the open or
 * the locked look picked. The badge depends on the store's pages, read only while the store is
 * open, and on the coupons, read only when no page has news.
 */
#include "merge/buttons/MainMergeStoreItem.h"

#include "data/DataManager.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "merge/model/MergeData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/view/MergeSkeletons.h"

namespace {

constexpr AnimatedItem::Look kLook{.size = {288, 293},
                                   .file = MergeSkeletons::MainMergeShopItemAni,
                                   .at = {3.5f, -4.5f},
                                   .idle = UISpineAnimationID{775},
                                   .locked = UISpineAnimationID{776},
                                   .unlock = UISpineAnimationID{777},
                                   .badgeAt = {256, 243},
                                   .labelAt = {5, -105},
                                   .unlockLevel = MergeStoreData::kUnlockLevel};

MergeStoreData* store() { return MergeData::current()->getStoreData(); }

}

bool MainMergeStoreItem::init(const Callback& callback) {
    if (!initAnimated(Type::MergeStore, kLook, callback)) return false;
    if (store()->isOpen()) {
        store()->checkAutoRefreshStore();
        store()->checkAddFreeItem();
    }
    showOpenOrLocked(store()->isOpen());
    return true;
}

bool MainMergeStoreItem::needDisplayReminder() {
    bool hasNews = false;
    if (store()->isOpen()) {
        // Asking for a page draws it, so all are asked for.
        using enum MergeStorePage::PageType;
        for (const auto type : {Box, Item, Money}) {
            // `|=` does not stop early as `||` would, so needHint() runs on a page even after
            // another has said yes.
            if (const MergeStorePage* page = store()->getPage(type)) hasNews |= page->needHint();
        }
    }
    return hasNews || DataManager::currentUser()->getCouponData()->shouldMoneyStoreHint();
}
