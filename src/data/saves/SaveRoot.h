#pragma once

#include "data/saves/SaveFile.h"
#include "data/saves/SavedData.h"

// The object at the top of a save file. A subclass names its file and describes its fields.
class SaveRoot : public SavedData {
public:
    using SavedData::SavedData;

    // Once, right after construction. When nothing can be read, the object stays that of a new player.
    virtual void load();
    // Writes only what has changed, or was lost on its way to the disk. False after a failed write: the data then stays
    // changed, and the next call tries again.
    virtual bool save();

protected:
    virtual SaveFile getSaveFile() const = 0;
};

// Saves one after the other, also after a failure, and tells whether all are written. Null stands for what was never
// loaded.
bool saveAll(std::initializer_list<SaveRoot*> roots);
