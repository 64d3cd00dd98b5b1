/*
 * Records discoveries and claimed rewards in one row per item kind, created on demand or read from
 * the file. Pages are sorted selections of those same rows, built on first request and kept, so an
 * unlocked or claimed level shows in them at once. Reading puts new row objects into the table, so
 * the book has to be loaded before its first page is built. Rows keep their own change marks,
 * which are asked and cleared together with the book's.
 */
#include "merge/model/book/MergeBookData.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemGroupCfg.h"

using namespace quarn2d;

namespace {

// A dictionary from each kind's number to the statuses of its levels.
constexpr const char* kCoderKeyGroupStatus = "b";

int unlockedLevel() { return DataManager::currentUser()->getUnlockedLevelID(); }

// An entry without a number becomes 0, which is Locked. Skipping it would move the statuses behind
// it down a level, since only the position tells the level.
std::vector<MergeBookItem::Status> readStatuses(const QNArray& saved) {
    std::vector<MergeBookItem::Status> statuses;
    for (int i = 0; i < saved.count(); ++i) {
        const QNNumber* number = saved.tryToGetNumberValue(i, false);
        statuses.push_back(MergeBookItem::Status{number ? number->intValue() : 0});
    }
    return statuses;
}

}

bool MergeBookData::checkDisplay() const { return unlockedLevel() >= kDisplayLevel; }

void MergeBookData::checkOpen() {
    if (unlockedLevel() >= kUnlockLevel) change(open, true);
}

// A category whose kinds all have a single level gets an empty page, not null.
MergeBookPage* MergeBookData::getBookPage(MergeItemCategoryID category) {
    if (MergeBookPage* page = pages.get(category)) return page;
    const RefVector<MergeItemGroupCfg> kinds = MergeCfg::current()->getAllItemGroupCfgs(category);
    if (kinds.empty()) return nullptr;

    RefVector<MergeBookGroup> shown;
    for (const MergeItemGroupCfg* kind : kinds) {
        // rowOf() also creates rows for kinds the player has not met, so that the page can show
        // them as locked.
        if (kind->getMaxLevel() > 1) shown.append(rowOf(kind->getItemID()));
    }
    // Lower priority numbers come first, and the stable sort leaves rows of equal priority in the
    // order of the configuration.
    shown.stableSort(
        [](const auto* first, const auto* second) { return first->getPriority() < second->getPriority(); });
    pages.set(category, makeRef<MergeBookPage>(category, std::move(shown)));
    return pages.get(category);
}

bool MergeBookData::isItemTypeUnlocked(const MergeItemTypeCfg* type) const {
    for (int level = 1; type && level <= type->getMaxLevel(); ++level) {
        if (isItemCfgUnlocked(type->getItemID(), level)) return true;
    }
    return false;
}

bool MergeBookData::isItemCfgUnlocked(const MergeItemCfg* cfg) const {
    return cfg && isItemCfgUnlocked(cfg->getItemID(), cfg->getLevel());
}

// Looks in the table without rowOf(), so that asking creates no row. A kind without one counts as
// undiscovered.
bool MergeBookData::isItemCfgUnlocked(MergeItemID id, int level) const {
    const MergeBookGroup* row = rows.get(id);
    return row && row->isItemUnlocked(level);
}

// Asks for the highest level alone; gaps below it do not matter. With no such kind configured the
// answer is true.
bool MergeBookData::isAllCharacterItemUnlocked() const {
    return std::ranges::all_of(
        MergeCfg::current()->getAllItemGroupCfgs(MergeItemCategoryID::Character),
        [this](const MergeItemGroupCfg* kind) { return isItemCfgUnlocked(kind->getItemID(), kind->getMaxLevel()); });
}

// An item without a configuration is not new, and neither is one of a single-level kind, which
// keeps unlockItem() from making a row for it.
bool MergeBookData::isNewItem(const MergeItem* item) const {
    const MergeItemCfg* cfg = item ? item->getMergeItemCfg() : nullptr;
    return cfg && cfg->getMaxLevel() > 1 && !isItemCfgUnlocked(cfg);
}

// The check covers null as well, and a level already discovered is left as it is, so this can be
// called for each item that turns up.
void MergeBookData::unlockItem(const MergeItem* item) {
    if (isNewItem(item)) rowOf(item->getItemID())->unlockLevel(item->getLevel());
}

bool MergeBookData::hasRewardToClaim() const {
    return anyPart(rows, [](const MergeBookGroup& row) { return row.hasRewardToClaim(); });
}

// The item only names a kind and a level; the status that counts is the one in the book's row. A
// second claim finds it Claimed and gives false.
bool MergeBookData::claimItem(const MergeBookItem* item) {
    MergeBookGroup* row = item ? rows.get(item->getItemID()) : nullptr;
    return row && row->claimLevel(item->getLevel());
}

bool MergeBookData::isCoderNeed() const { return SaveRoot::isCoderNeed() || haveChanges(rows); }

void MergeBookData::coderCompleted() {
    SaveRoot::coderCompleted();
    markSaved(rows);
}

SaveFile MergeBookData::getSaveFile() const {
    return {FileConfig::getMergeBookFilePath(), FileConfig::getMergeBookFilePathBackup()};
}

// The rows' keys depend on the kinds, so they are read and written by hand instead of as fixed
// fields.
void MergeBookData::describe(SavedFields& fields) {
    fields.field("a", open);
    fields.claim(kCoderKeyGroupStatus);
    if (fields.isReading()) {
        readRows(fields.getDictionary());
    } else if (!rows.empty()) {
        writeRows(*fields.getDictionary());
    }
}

MergeBookGroup* MergeBookData::rowOf(MergeItemID id) {
    if (!rows.contains(id)) rows.set(id, makeRef<MergeBookGroup>(id));
    return rows.get(id);
}

// The key is the kind's number and the list begins with level 1. A kind numbered 7 whose three
// levels are Claimed, Unlocked and Locked is stored under "7" as 2, 1, 0.
void MergeBookData::writeRows(QNDictionary& file) const {
    const auto saved = makeRef<QNDictionary>();
    SavedFields fields(saved, SavedFields::Mode::Write);
    for (const auto& [id, row] : rows) {
        std::vector<MergeBookItem::Status> statuses = row->encodeStatusArray();
        fields.always(std::to_string(static_cast<int>(id)), statuses);
    }
    file.set(saved, kCoderKeyGroupStatus);
}

void MergeBookData::readRows(const QNDictionary* file) {
    const QNDictionary* saved = QNDictionary::tryToGetDictionaryValue(file, kCoderKeyGroupStatus);
    if (!saved) return;
    for (const auto& [key, value] : *saved) {
        const MergeItemID id{QNString::intValue(key)};
        const QNArray* statuses = saved->tryToGetArrayValue(key);
        // An entry whose key gives None, or whose value is not a list, is passed over and the
        // others are still read.
        if (id != MergeItemID::None && statuses) rows.set(id, makeRef<MergeBookGroup>(id, readStatuses(*statuses)));
    }
}
