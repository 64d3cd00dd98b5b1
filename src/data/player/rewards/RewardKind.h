#pragma once

#include "data/player/PropID.h"
#include "data/player/rewards/RewardID.h"

class CounterData;
class Reward;
class UserData;

// What the player's data knows of a kind of reward. A row of RewardKind.cpp names who keeps it; what nobody keeps
// grants nothing.
struct RewardKind {
    static const RewardKind& of(RewardID id);

    RewardID id = RewardID::None;

    // A currency or the lives, a prop, or whoever `grant` hands it to.
    CounterData* (*counter)(UserData* user) = nullptr;
    PropID prop = PropID::None;
    void (*grant)(UserData* user, const Reward* reward, int times) = nullptr;

    // The amount is in minutes.
    bool isUnlimited = false;
    // Whose picture and words show it, if it has none of its own.
    RewardID shownAs = RewardID::None;

    // A random one stands for one of so many ids in a row.
    RewardID firstChoice = RewardID::None;
    int choices = 0;
};
