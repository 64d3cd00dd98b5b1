/*
 * Feeds the rewards of a slot's config to the base dialog; the slot is stored before init()
 * because that calls initRewards(), which adds no row without a slot or config.
 */
#include "merge/dialogs/rewards/MergeBuildRewardAlert.h"

#include "ui/home/HomeBar.h"

bool MergeBuildRewardAlert::init(MergeBuildSlotData* built) {
    slot = built;
    return init();
}

std::string MergeBuildRewardAlert::getTitleString() const { return uiText("MergeBuildPrompt.Reward"); }

void MergeBuildRewardAlert::initRewards() {
    if (const MergeBuildSlotCfg* cfg = slot ? slot->getSlotCfg() : nullptr) addRewardRow(cfg->getRewards());
}

// The building has left only the stars on the bar.
void MergeBuildRewardAlert::showButtonBar() { HomeBar::notifyShowItemsNormal(); }
