/*
 * Keeps the pages of the merge store and throws them away together when their day is over. A page
 * is drawn on request and kept by its type, so a refresh only has to drop the pages and set the
 * next date. That date is 0 until the server's time is first known. Sales and free slots are
 * handed on to the pages, and saving takes in their changes too.
 */
#include "merge/model/store/MergeStoreData.h"

#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "merge/model/SavedParts.h"
#include "merge/model/ServerTime.h"

using namespace quarn2d;
using PageType = MergeStorePage::PageType;

namespace {

int unlockedLevel() { return DataManager::currentUser()->getUnlockedLevelID(); }

}

bool MergeStoreData::checkDisplay() const { return unlockedLevel() >= kDisplayLevel; }

// The refresh check runs only at the moment of opening, and its first run sets the date of the
// first refresh.
void MergeStoreData::checkOpen() {
    if (unlockedLevel() >= kUnlockLevel && change(open, true)) checkAutoRefreshStore();
}

// A page without slots is drawn again as well, so one that found nothing to sell gets another
// chance at the next request.
MergeStorePage* MergeStoreData::getPage(PageType type) {
    if (type == PageType::None) return nullptr;
    const MergeStorePage* page = pages.get(type);
    if (!page || page->getStoreItems().empty()) {
        pages.set(type, makeRef<MergeStorePage>(type));
        dataChanged();
    }
    return pages.get(type);
}

void MergeStoreData::checkAddFreeItem() {
    for (const auto& [type, page] : pages) page->checkAddFreeItem();
}

void MergeStoreData::completeTransaction(const IAPTransaction* transaction) {
    const IAPProductCfg* product = transaction ? transaction->getProductCfg() : nullptr;
    if (!product || !product->isProductInMergeStore()) return;
    for (const auto& [type, page] : pages) page->completeTransaction(transaction);
}

// The first call with the date at 0 only sets it and answers false. Without the server's time the
// cool time is 0, which also means no refresh.
bool MergeStoreData::checkAutoRefreshStore() {
    if (nextRefreshTime == 0) {
        updateRefreshTime();
        return false;
    }
    if (nextRefreshTime < 0 || getRefreshCoolTime() >= 0) return false;
    refreshStore();
    return true;
}

void MergeStoreData::refreshStore() {
    if (!QNDateOnline::isUpdated()) return;
    pages.clear();
    updateRefreshTime();
}

double MergeStoreData::getNextRefreshTime() {
    if (!QNDateOnline::isUpdated()) return -1;
    if (nextRefreshTime == 0) updateRefreshTime();
    return nextRefreshTime;
}

// With the refresh due at 1000 and the server at 1060 this gives −60, which checkAutoRefreshStore
// takes as passed.
double MergeStoreData::getRefreshCoolTime() {
    return QNDateOnline::isUpdated() ? getNextRefreshTime() - serverNow() : 0;
}

bool MergeStoreData::isCoderNeed() const { return SaveRoot::isCoderNeed() || haveChanges(pages); }

void MergeStoreData::coderCompleted() {
    SaveRoot::coderCompleted();
    markSaved(pages);
}

SaveFile MergeStoreData::getSaveFile() const {
    return {FileConfig::getMergeStoreFilePath(), FileConfig::getMergeStoreFilePathBackup()};
}

// Pages are saved as a plain list, and after reading they are keyed again by the type that each
// one carries.
void MergeStoreData::describe(SavedFields& fields) {
    RefVector<MergeStorePage> saved = partsOf(pages);
    fields.field("0", open);
    fields.list("1", saved);
    fields.field("2", nextRefreshTime);
    if (!fields.isReading()) return;
    pages.clear();
    for (MergeStorePage* page : saved) pages.set(page->getPageType(), page);
}

void MergeStoreData::updateRefreshTime() {
    if (!QNDateOnline::isUpdated()) return;
    nextRefreshTime = DateUtil::midnightAfter(serverNow(), 1);
    dataChanged();
}
