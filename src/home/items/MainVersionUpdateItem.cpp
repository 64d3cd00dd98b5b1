/*
 * Builds the envelope button and shows its badge for as long as the update data ask for it; the
 * first check is made in `init`, without animation.
 */
#include "home/items/MainVersionUpdateItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/UpdateData.h"
#include "ui/words/Words.h"

bool MainVersionUpdateItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::VersionUpdate, frame("MainButtonLayer/Envelop.png"), callback)) return false;
    updateReminder(false);
    return true;
}

bool MainVersionUpdateItem::needDisplayReminder() {
    return DataManager::currentUser()->getUpdateData()->checkDisplayMainItemReminder();
}

Vec2 MainVersionUpdateItem::getReminderPosition() { return fitted(212, 167); }
