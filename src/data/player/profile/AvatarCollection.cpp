/*
 * Joins the configured items with what the player has saved. Lookups go through a map that is
 * filled on demand, and the lists are built from those lookups, so a change to an item is seen
 * wherever it is used. After loading, didRead must run, because it puts the loaded items into the
 * map before a lookup would make fresh ones from the configuration.
 */
#include "data/player/profile/AvatarCollection.h"

#include "data/config/DataConfig.h"
#include "data/player/profile/AvatarCfg.h"
#include "data/saves/SavedFields.h"

AvatarItemData* AvatarCollection::getItem(int id) {
    // Made from the bare id and therefore unlocked, even if the configuration marks this id as
    // locked.
    if (id == defaultID && !items.contains(id)) items.set(id, makeRef<AvatarItemData>(id, frames));
    if (AvatarItemData* item = items.get(id)) return item;
    const AvatarCfg* all = DataConfig::sharedInstance()->getAvatarCfg();
    // The two overloads call each other, but this ends after one round: the other one puts the
    // item into the map and the second lookup finds it.
    return all ? getItem(frames ? all->getFrameItemCfg(id) : all->getAvatarItemCfg(id)) : nullptr;
}

AvatarItemData* AvatarCollection::getItem(AvatarItemCfg* cfg) {
    if (!cfg) return nullptr;
    const int id = cfg->getID();
    // The default id is left to the overload above, which makes it unlocked.
    if (id != defaultID && !items.contains(id)) items.set(id, makeRef<AvatarItemData>(cfg, frames));
    return getItem(id);
}

RefVector<AvatarItemData> AvatarCollection::allConfigured() {
    RefVector<AvatarItemData> configured;
    if (const AvatarCfg* all = DataConfig::sharedInstance()->getAvatarCfg()) {
        for (AvatarItemCfg* cfg : frames ? all->getFrameCfgs() : all->getAvatarCfgs()) configured.append(getItem(cfg));
    }
    return configured;
}

const RefVector<AvatarItemData>& AvatarCollection::getList() {
    if (!list.empty()) return list;
    list = allConfigured();
    // A stable sort keeps the configured order within both groups: locked 1, open 2, locked 3,
    // open 4 becomes 2, 4, 1, 3.
    list.stableSort([](AvatarItemData* a, AvatarItemData* b) { return !a->isLock() && b->isLock(); });
    return list;
}

const RefVector<AvatarItemData>& AvatarCollection::getNPCList() {
    if (!npcList.empty()) return npcList;
    for (AvatarItemData* item : allConfigured()) {
        if (item->isAvailableForNPC()) npcList.append(item);
    }
    return npcList;
}

bool AvatarCollection::needsHint() const {
    return std::any_of(items.begin(), items.end(), [](const auto& entry) { return entry.second->getNeedHint(); });
}

bool AvatarCollection::select(AvatarItemData* item) {
    if (!item || item->getID() == currentID) return false;
    currentID = item->getID();
    if (!items.contains(currentID)) items.set(currentID, item);
    return true;
}

bool AvatarCollection::unlock(int id) {
    AvatarItemData* item = getItem(id);
    if (!item || !item->isLock()) return false;
    item->unlock();
    if (!unlocked.contains(item)) unlocked.append(item);
    // The cached order is out of date now, so the next getList sorts again. The list for opponents
    // does not depend on locks and is kept.
    list.clear();
    return true;
}

void AvatarCollection::describeCurrent(SavedFields& fields, const char* key) {
    fields.field(key, currentID, defaultID);
}

void AvatarCollection::describeUnlocked(SavedFields& fields, const char* key, const char* olderKey) {
    fields.list(key, unlocked, defaultID, frames);
    // The older key is read only while loading and only when the newer one holds no elements. Bare
    // ids carry no flags, so these items come back unlocked and without a hint.
    if (!fields.isReading() || !fields.elementsOf(key).empty()) return;
    std::vector<int> ids;
    fields.field(olderKey, ids);
    for (int id : ids) unlocked.append(makeRef<AvatarItemData>(id, frames));
}

void AvatarCollection::didRead() {
    for (AvatarItemData* item : unlocked) items.set(item->getID(), item);
    // What the player wears stays theirs, even when the configuration no longer knows it.
    if (!items.contains(currentID)) items.set(currentID, makeRef<AvatarItemData>(currentID, frames));
}

bool AvatarCollection::isCoderNeed() const {
    return std::any_of(unlocked.begin(), unlocked.end(), [](AvatarItemData* item) { return item->isCoderNeed(); });
}

void AvatarCollection::coderCompleted() {
    for (AvatarItemData* item : unlocked) item->coderCompleted();
}
