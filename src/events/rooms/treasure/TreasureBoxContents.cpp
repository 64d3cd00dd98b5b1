/*
 * Puts a box's medals and rewards into one list for display, and sends the season's steps to the
 * analytics.
 */
#include "events/rooms/treasure/TreasureBoxContents.h"

#include "app/analytics/UmengManager.h"
#include "data/events/challenge/TCBoxData.h"
#include "data/player/rewards/Reward.h"

RefVector<Reward> contentsOf(TCBoxData* box) {
    RefVector<Reward> contents;
    // Without medals there is no entry for them, and the first reward leads the list.
    if (box->getRewardMedal() > 0) contents.append(makeRef<Reward>(RewardID::Medal, box->getRewardMedal()));
    contents.append(box->getRewards());
    return contents;
}

void reportTreasureChallenge(const std::string& step) {
    UmengManager::event(UmengName::kTreasureChallenge, UmengManager::Attributes{{UmengName::kTreasureChallenge, step}});
}
