#pragma once

#include "data/player/profile/AvatarItemData.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

// The player's pictures, or the frames: which is worn, and which were unlocked. There is one item for each id, made
// when it is first asked for.
class AvatarCollection {
public:
    // The default item is there from the start, whatever the configuration says.
    AvatarCollection(bool frames, int defaultID) : frames(frames), defaultID(defaultID), currentID(defaultID) {}

    // Null for an id that is not configured.
    AvatarItemData* getItem(int id);
    AvatarItemData* getItem(AvatarItemCfg* cfg);
    AvatarItemData* getCurrent() { return getItem(currentID); }
    // The unlocked ones first.
    const RefVector<AvatarItemData>& getList();
    const RefVector<AvatarItemData>& getNPCList();
    bool needsHint() const;

    // Both tell whether something has changed.
    bool select(AvatarItemData* item);
    bool unlock(int id);

    void describeCurrent(SavedFields& fields, const char* key);
    // Older versions saved the bare ids, under another key.
    void describeUnlocked(SavedFields& fields, const char* key, const char* olderKey);
    void didRead();
    bool isCoderNeed() const;
    void coderCompleted();

private:
    RefVector<AvatarItemData> allConfigured();

    bool frames;
    int defaultID;
    int currentID;
    RefMap<int, AvatarItemData> items;
    RefVector<AvatarItemData> unlocked;
    RefVector<AvatarItemData> list;
    RefVector<AvatarItemData> npcList;
};
