/*
 * Holds the configured boxes and cup levels, and picks a box by its ID or by its running number in
 * a season.
 */
#include "data/events/challenge/TreasureChallengeCfg.h"

#include "data/Lists.h"
#include "data/config/ConfigFile.h"

TreasureChallengeCfg::TreasureChallengeCfg(const quarn2d::QNArray* boxes, const quarn2d::QNArray* cups)
    : boxCfgs(recordsIn<TCBoxCfg>(boxes)),
      cupCfgs(ConfigRecord::byKey<TCCupCfg>(ConfigRecord::recordsOf(cups), &TCCupCfg::getLevel)) {}

TCBoxCfg* TreasureChallengeCfg::getBoxCfg(int boxID) const { return firstWith(boxCfgs, &TCBoxCfg::getBoxID, boxID); }

TCBoxCfg* TreasureChallengeCfg::getBoxCfgForCount(int count) const {
    if (count < 1) return nullptr;
    if (TCBoxCfg* box = boxCfgs.at(count - 1)) return box;
    // With five boxes, number 6 gets the fourth, 7 the fifth and 8 the fourth again.
    return count % 2 == 0 && boxCfgs.size() > 1 ? boxCfgs[boxCfgs.size() - 2] : boxCfgs.back();
}
