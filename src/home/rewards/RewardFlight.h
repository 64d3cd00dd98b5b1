#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefVector.h"
#include "ui/words/Skeletons.h"

#include <functional>
#include <optional>

class Node;
class Reward;
class RewardNode;

// A reward has arrived: its counter catches up, and what is no coin sounds.
void landReward(Reward* reward);
// The same for any counter, and unheard.
void countReward(Reward* reward);
// Of a scene that is left: what has not reached its counter yet will not do so any more.
void showAllRewards();

// Of every coin that arrives.
void playCoinEffect();

// In the world: the home screen's lives, coins or play button.
Vec2 homeTargetOf(const Reward* reward);
// The control points of a reward's way: sideways at first, and at last straight into its target.
std::pair<Vec2, Vec2> rewardCurve(const Vec2& from, const Vec2& to);
float rewardCurveLength(const Vec2& from, const Vec2& to);
// Behind a node that flies. It is the node's child with the tag 100.
void addRewardTail(Node* node, float scale = kParticleScale);
void stopRewardTail(Node* node);
// A streak of light that takes a node's curve to a place in its parent.
void addRewardStreak(const Node* node, const Vec2& to, float time);
// Where a node is, in its parent. Also ends its tail.
void showExplodeWhenCollected(Node* node, int z = 0);

// Flies the rewards of a dialog to their counters. Lives go one after the other, coins as a little train, and all else
// at one speed. The dialog has the sheet "Alert/RewardsAlert/RewardsAlert", and stays until the flights are over.
//
//     const float time = RewardFlight{.speed = 720, .scale = 1}.fly(this, rewardNodes);
struct RewardFlight {
    // Design units a second.
    float speed = 500;
    // Of the counters; by default that of the home screen's buttons.
    std::optional<float> scale = {};
    // In the world. Where it names none, a reward goes to its place on the home screen.
    std::function<std::optional<Vec2>(const Reward*)> target = {};
    std::function<void(Reward*)> land = landReward;
    // What a reward draws behind it. An avatar draws nothing.
    std::function<void(RewardNode*)> tail = {};
    // In the place of all tails: a streak of light behind what flies in one piece, and nothing behind coins.
    bool streaks = false;
    // Of a train, besides the reward's own picture.
    int extraCoins = 4;
    // For each coin of a train, the reward's own picture included. Otherwise coins jingle, and the picture bursts.
    std::function<void(Node*)> coinArrives = {};
    // Otherwise lives fly as anything else does.
    bool livesInTurn = true;
    // Otherwise the stars burst after the landing.
    bool burstsFirst = false;
    // Money then flies as coins do, without their jingle.
    bool moneyAsTrain = false;
    // For rewards that were not to be seen before: they appear on their way.
    float fadeInTime = 0;

    // The nodes stay in their parents, and are removed at the end. Answers how long the longest flight takes.
    float fly(Node* dialog, const RefVector<RewardNode>& nodes) const;
    // The same for what has come out of a box and may still move. Medals, which have no counter, fade where they are.
    float collect(Node* dialog, const RefVector<RewardNode>& nodes) const;
    // Raises a heap above the coins or notes that will follow it. Any other reward stays where it is.
    void putAheadOfTrain(RewardNode* node) const;
    // So many coins or notes leave a heap of them one behind the other, the first of a pile of coins with a tail. The
    // reward lands with the first. The place is in the heap's parent.
    float flyPieces(Node* dialog, RewardNode* heap, const Vec2& to, int count,
                    const std::function<void(Node*)>& arrive) const;

private:
    bool fliesAsTrain(const Reward* reward) const;
    float counterScale() const;
    void appear(Node* node) const;
    Vec2 targetOf(const RewardNode* node) const;
    float flyAndLand(RewardNode* node, float time, float shrinkTime, float endScale) const;
    float flyCoins(Node* dialog, RewardNode* node) const;
};
