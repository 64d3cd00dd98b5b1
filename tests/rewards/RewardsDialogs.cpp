/*
 * Puts up the rewards dialog twice with the same two rewards, once plain and left by a tap
 * outside, once with thanks and left by the back key.
 */
#include "data/player/rewards/Reward.h"
#include "rewards/RewardsAlert.h"
#include "tests/support/EveryDialog.h"

namespace {

RewardsAlert* showGift(bool thanks) {
    return RewardsAlert::create({makeValue<Reward>(RewardID::Coin, 250), makeValue<Reward>(RewardID{40}, 2)}, 1,
                                thanks);
}

const EveryDialog
    kDialogs("RewardsDialogs",
             {
                 {.name = "Gift", .create = [] { return showGift(false); }, .settles = 1, .leftBy = {Way::tapOutside}},
                 {.name = "ThankYou", .create = [] { return showGift(true); }, .leftBy = {Way::backKey}},
             });

}
