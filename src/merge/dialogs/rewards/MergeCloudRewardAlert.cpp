/*
 * Hands out the rewards of an uncovered area and shows them through the base dialog. The area is
 * stored before init(), because the base calls initRewards() from there, and that grants the
 * rewards before it builds the row.
 */
#include "merge/dialogs/rewards/MergeCloudRewardAlert.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventMoney.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "merge/model/tiles/MergeAreaCfg.h"

namespace {

constexpr Fit kTitleSize(154, Th(160));
// On screens of 4:3 and of 3:2.
constexpr Fit kNarrowestTitleSize(kTitleSize, Ko(147), Vi(129));
// Builds on kTitleSize, so Thai keeps its 160 here.
constexpr Fit kNarrowTitleSize(kTitleSize, Ja(142), Vi(146));

// The hundreds of a resolution type only tell its definition.
bool hasShapeOf(quarn2d::QNResolutionType type) {
    // Types 104 and 304, for example, would count as the same shape.
    return quarn2d::QNResolutionManager::sharedInstance()->getResolutionType() % 100 == type % 100;
}

}

bool MergeCloudRewardAlert::init(MergeArea* uncovered) {
    area = uncovered;
    return init();
}

std::string MergeCloudRewardAlert::getTitleString() const { return uiText("MergeAreaPrompt.Title"); }

float MergeCloudRewardAlert::getTitleFontSize() const {
    if (hasShapeOf(quarn2d::R480x640)) return kNarrowestTitleSize.get();
    return (hasShapeOf(quarn2d::R480x720) ? kNarrowTitleSize : kTitleSize).get();
}

void MergeCloudRewardAlert::initRewards() {
    const MergeAreaCfg* cfg = area ? area->getAreaCfg() : nullptr;
    if (!cfg) return;
    // The row below is shown even when nothing is granted here.
    if (!area->isRewardsClaimed() && !area->isLocked()) grant(cfg->getRewardsCfg());
    addRewardRow(cfg->getRewardsCfg());
}

// Saves after the rewards are added and the area is marked as claimed. Money is summed for a
// single event: rewards of 50 and 30 are reported as 80.
void MergeCloudRewardAlert::grant(const RefVector<Reward>& rewards) {
    UserData* user = DataManager::currentUser();
    int money = 0;
    for (Reward* reward : rewards) {
        user->addReward(reward, true);
        if (reward->getID() == RewardID::Money) money += reward->getNum();
    }
    area->claimRewards();
    user->save();
    if (money > 0) TAManager::mergeMoneyChanged(TAEventMoney::create(TAMoneyBonus::Cloud, money));
}
