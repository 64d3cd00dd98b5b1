#pragma once

#include "engine/base/RefVector.h"

#include <string>

class Reward;
class TCBoxData;

// Its medals, and then its rewards.
RefVector<Reward> contentsOf(TCBoxData* box);

// Tells the analytics of a step in the season.
void reportTreasureChallenge(const std::string& step);
