/*
 * Shows the star count of the merge data in a counter and reacts to two events: a change redraws
 * the amount, a use plays the build action. The two are separate, so using stars moves the number
 * only if a change is posted too.
 */
#include "rewards/counters/MainStarItem.h"

#include "framework/core/events/QNEventCenter.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "ui/places/Places.h"
#include "ui/words/Timing.h"

using quarn2d::QNEventCenter;

void MainStarItem::notifyStarChanged() { QNEventCenter::sharedInstance()->postEvent(kEventStarChanged); }
void MainStarItem::notifyStarUsed() { QNEventCenter::sharedInstance()->postEvent(kEventStarUsed); }

bool MainStarItem::init(const Callback& callback) {
    if (!initCounter({Type::Star, Place::Stars, "MainTopInfo/Star.png", {12, 7.5f}, 180, 180}, callback)) return false;
    // Fills in the amount before the first event arrives.
    updateStar();
    listen(this, kEventStarChanged, [this] { updateStar(); });
    listen(this, kEventStarUsed, [this] { runBuildAction(); });
    return true;
}

void MainStarItem::updateStar() { showAmount(MergeData::current()->getStarData()->getDisplayValue()); }
