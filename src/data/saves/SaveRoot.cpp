/*
 * Moves a root object between memory and its file, and skips writes that nothing calls for.
 */
#include "data/saves/SaveRoot.h"

#include "data/saves/DiskSync.h"

void SaveRoot::load() {
    if (quarn2d::QNCoder* coder = getSaveFile().readObject()) initWithCoder(coder);
}

bool SaveRoot::save() {
    if (!isCoderNeed() && !DiskSync::sharedInstance()->hasLost([this] { return getSaveFile(); })) return true;
    if (!getSaveFile().write(this)) return false;
    coderCompleted();
    return true;
}

bool saveAll(std::initializer_list<SaveRoot*> roots) {
    bool saved = true;
    // The save stands before `saved`, so an earlier failure does not short-circuit it.
    for (SaveRoot* root : roots) saved = (!root || root->save()) && saved;
    return saved;
}
