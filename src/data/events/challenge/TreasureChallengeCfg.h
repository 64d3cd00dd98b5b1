#pragma once

#include "data/events/challenge/TCBoxCfg.h"
#include "data/events/challenge/TCCupCfg.h"

// The boxes of a season of the treasure challenge, and the levels of its cup.
class TreasureChallengeCfg : public Ref {
public:
    TreasureChallengeCfg(const quarn2d::QNArray* boxes, const quarn2d::QNArray* cups);

    const RefVector<TCBoxCfg>& getBoxCfgs() const { return boxCfgs; }
    TCBoxCfg* getBoxCfg(int boxID) const;
    // For the boxes of a season, counted from 1. Those beyond the list alternate between its last two.
    TCBoxCfg* getBoxCfgForCount(int count) const;

    const RefMap<CupChallengeLevel, TCCupCfg>& getCupCfgs() const { return cupCfgs; }
    TCCupCfg* getCupCfg(CupChallengeLevel level) const { return cupCfgs.get(level); }

private:
    RefVector<TCBoxCfg> boxCfgs;
    RefMap<CupChallengeLevel, TCCupCfg> cupCfgs;
};
