#pragma once

#include "ui/places/Places.h"

class Node;
class Reward;
enum class RewardID;

// Posted when the number of hammers in a level's tool bar has changed.
inline constexpr const char* kEventHammerChanged = "kEventHammerChanged";

// Where a reward lands on the screen of the moment: lives and coins at their counters, and all else at Play. An avatar
// is no reward, and goes to the settings.
Place landingPlace(const Reward* reward);
// In the world.
Vec2 landingPoint(const Reward* reward);
// Where it is counted: at its own counter, at the button that leads there, or else at Play.
Place countingPlace(const Reward* reward);
// Something has landed there: a button bounces.
void hitPlace(Place place);

// A reward has arrived: its counter catches up, and what is no coin sounds.
void landReward(Reward* reward);
// The same, unheard.
void countReward(Reward* reward);
// Of a scene that is left: what has not reached its counter yet will not do so any more.
void showAllRewards();

// On the merge map, one of many pieces has arrived: it sounds, and what it lands on feels it.
void landPiece(RewardID id);
// A banknote has arrived, one of many that make a reward.
void landNote(Node* note);
// Of every coin that arrives.
void playCoinEffect();
