/*
 * Sets up the dungeon quest's item, which is shown as open with a countdown or as locked. While
 * the quest is open, a repeating update feeds the countdown and notices when the pause after a
 * lost round has run out. The quest's data is fetched anew for each question, so the item keeps no
 * copy of its state.
 */
#include "events/competitive/dungeon/MainDungeonQuestItem.h"

#include "data/DataManager.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/player/UserData.h"
#include "events/EventSkeletons.h"
#include "ui/words/Timing.h"

namespace {

constexpr AnimatedItem::Look kLook{.size = {246, 244},
                                   .file = EventSkeletons::MainDungeonQuestItemAni,
                                   .at = {4, -16},
                                   .idle = UISpineAnimationID{199},
                                   .locked = UISpineAnimationID{201},
                                   .unlock = UISpineAnimationID{202},
                                   .badgeAt = {208, 204},
                                   .labelAt = {5, -108},
                                   .unlockLevel = DungeonQuestData::kUnlockLevelID};
constexpr UISpineAnimationID kUnlockEffect{200};
constexpr Spot kCountdownAt{4, -153};

DungeonQuestData* quest() { return DataManager::currentUser()->getDungeonQuestData(); }

}

bool MainDungeonQuestItem::init(const Callback& callback) {
    if (!initContest(Type::DungeonQuest, kLook, kCountdownAt, kUnlockEffect, callback)) return false;
    // Only an open quest starts the countdown and its ticking.
    if (quest()->isOpen()) updateTime();
    showOpenOrLocked(quest()->isOpen());
    return true;
}

void MainDungeonQuestItem::updateTime(float) {
    // A locked item returns before tickWhile(), so this call sets up no further ticking.
    if (displayLocked) return;
    const double endDate = quest()->getEndDate();
    // Once the pause has expired, the quest must leave it before the reminder is refreshed.
    if (quest()->isOpenAndInCoolTime() && quest()->isExpired()) {
        quest()->updateStatus();
        updateReminder(false);
    }
    showCountdown(endDate);
    tickWhile(this, true, &MainDungeonQuestItem::updateTime);
}

bool MainDungeonQuestItem::needDisplayReminder() { return quest()->shouldDisplayRemainder(); }
