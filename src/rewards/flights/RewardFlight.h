#pragma once

#include "data/player/rewards/RewardID.h"
#include "engine/base/Geometry.h"
#include "engine/base/RefVector.h"

#include <functional>
#include <initializer_list>

class Node;
class Reward;
class RewardNode;

// How rewards leave a dialog for their counters. Coins go as a little train behind the reward's own picture, lives one
// after the other, and all else by itself.
struct RewardFlight {
    // Design units a second, of what flies by itself.
    float speed = 500;
    // Wide screens have smaller counters, and what lands there usually shrinks to their size.
    bool keepsSize = false;
    // So many coins follow the picture.
    int train = 4;
    // Light in the place of stars behind what flies by itself, and a burst for each coin.
    bool streaks = false;
    // The stars burst before the counter moves.
    bool burstsFirst = false;
    // What has no counter to land on is not heard.
    bool quiet = false;
    // Notes follow each other as coins do, without the jingle.
    bool moneyAsTrain = false;
    // What, besides lives and coins, flies to where it is counted. All else goes to Play.
    std::initializer_list<RewardID> counted = {};
    // In a level its own buttons take what they stand for, and the pause button all else.
    bool toLevelButtons = false;
    // Of what was not to be seen before.
    float fadeInTime = 0;
};

// The ways to fly: out of a dialog, with a tail of stars…
inline constexpr RewardFlight kFromDialog{};
// …the same for what an offer has sold…
inline constexpr RewardFlight kFromOffer{.counted = {RewardID::Money, RewardID::MergeItem}};
// …faster, out of a box or a parcel that has burst…
inline constexpr RewardFlight kFromBox{.speed = 720, .keepsSize = true};
// …the same from the prizes of a room or a treasure, of which only counters are heard…
inline constexpr RewardFlight kFromTreasure{.speed = 720, .keepsSize = true, .quiet = true};
inline constexpr RewardFlight kFromSnowRoom{
    .speed = 720, .keepsSize = true, .quiet = true, .moneyAsTrain = true, .counted = {RewardID::Money}};
// …on trails of light, for what the merge map pays…
inline constexpr RewardFlight kFromMergeMap{.streaks = true,
                                            .counted = {RewardID::Money, RewardID::MergeItem, RewardID::MergeLevelBox}};
// …and out of nothing, for goods that the store has just delivered.
inline constexpr RewardFlight kFromStore{
    .train = 3, .burstsFirst = true, .quiet = true, .toLevelButtons = true, .fadeInTime = 0.5f};

// The nodes stay in their parents, and are removed at the end. The dialog has the sheet
// "Alert/RewardsAlert/RewardsAlert", and stays until then. Answers how long the longest flight takes.
//
//     const float time = flyRewards(this, rewardNodes, kFromBox);
float flyRewards(Node* dialog, const RefVector<RewardNode>& nodes, const RewardFlight& flight,
                 const std::function<void(Reward*)>& landed = {});
// The same for what has come out of a box and may still move. Medals, which have no counter, fade where they are.
float collectRewards(Node* dialog, const RefVector<RewardNode>& nodes, const RewardFlight& flight);
// A heap of coins or money falls apart into so many pieces, which fly one behind the other to a place in its parent.
// The reward lands with the first. The heap is left to the dialog.
float flyHeap(Node* dialog, RewardNode* heap, const Vec2& to, int pieces, const std::function<void(Node*)>& arrive);
