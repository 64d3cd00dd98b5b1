/*
 * Sets up the garden gate, ties it to the home bar's garden event and decides its badge. Whoever
 * posts that event makes the button play its hit action without holding a pointer to it.
 */
#include "home/items/MainGardenItem.h"

#include "framework/core/events/QNEventCenter.h"
#include "home/HomeSkeletons.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"

using quarn2d::QNEventCenter;

namespace {

constexpr AnimatedItem::Look kLook{.size = {238, 242},
                                   .file = HomeSkeletons::MainGardenItemAni,
                                   .at = {3, -3.5f},
                                   .idle = UISpineAnimationID{257},
                                   .locked = UISpineAnimationID{259},
                                   .unlock = UISpineAnimationID{258},
                                   .badgeAt = {213, 200},
                                   .labelAt = {5, -80},
                                   .unlockLevel = MergeGardenData::kUnlockLevel};

}

bool MainGardenItem::init(const Callback& callback) {
    if (!initGate(Type::Garden, kLook, MergeData::current()->getGardenData()->isOpen(), callback)) return false;
    markPlace(this, Place::Garden);
    return true;
}

void MainGardenItem::registerEvent() {
    QNEventCenter::sharedInstance()->addListener(HomeBar::kEventGardenHit, this, &MainMenuItem::hitActionEvent);
}

// A locked gate has no badge, a waiting level box is enough by itself, and only then does the main
// bubble count, if it holds something.
bool MainGardenItem::needDisplayReminder() {
    if (isLocked()) return false;
    if (MergeData::current()->getLevelBoxData()->getBoxReal() > 0) return true;
    MergeMapData* map = MergeMapData::current();
    // There may be no current map; then no bubble is looked for and the boxes alone decide.
    const MergeBubble* bubble = map ? map->getBubbleData()->getMainBubble() : nullptr;
    return bubble && !bubble->isEmpty();
}
