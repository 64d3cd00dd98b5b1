#pragma once

#include "framework/presentation/actions/QNCallFuncO.h"

class HomeScreen;
class TreasureCollectItemCfg;

// What the home screen does for the bar of the treasure collect.

// The stages, once a level has been won in this round; before that, the introduction.
void showTreasureCollect(HomeScreen* home);
// The action runs when the player has seen the rewards.
void showCollectBoxReward(HomeScreen* home, TreasureCollectItemCfg* stage, quarn2d::QNCallFuncO* done);
void showCollectGrandPrize(HomeScreen* home, TreasureCollectItemCfg* stage, quarn2d::QNCallFuncO* done);
// Ends a round that is over and takes its bar away.
void checkCloseTreasureCollect(HomeScreen* home);
