#pragma once

#include "engine/base/RefVector.h"
#include "merge/model/boxes/MergeItemRewardCfg.h"

// One part of a box's contents: rewards that are certain and rewards that are drawn, or else a rule that draws items.
class MergeRewardGroupCfg : public Ref {
public:
    enum class RuleType : int { None, LevelBoxPool };

    explicit MergeRewardGroupCfg(const quarn2d::QNDictionary* entry);

    // How many pieces the group gives in all, and how many of them are drawn.
    int getTotalNum() const { return totalNum; }
    int getRandomNum() const { return randomNum; }
    const RefVector<MergeItemRewardCfg>& getFixedCfgRewards() const { return fixedEntries; }
    const RefVector<MergeItemRewardCfg>& getRandomCfgRewards() const { return randomEntries; }
    MergeItemRewardCfg* getRandomRewardItem(int drawnValue) const;
    // How many lists the chest dialog shows for it.
    int getGroupNum() const;

    RuleType getRuleType() const { return ruleType; }
    // The most different items that the rule gives; 0 or less for any number.
    int getRuleLimitTypeNum() const { return ruleTypeLimit; }
    RefVector<MergeItem> getAllPossibleRuleItems() const;

    // The rewards of one opening, drawn anew each time.
    RefVector<Reward> getFinalRewards() const;

private:
    RefVector<Reward> getCfgFinalRewards() const;
    RefVector<Reward> getRuleFinalRewards() const;

    int totalNum = 0;
    int randomNum = 0;
    int totalRate = 0;
    RuleType ruleType = RuleType::None;
    int ruleTypeLimit = 0;
    RefVector<MergeItemRewardCfg> fixedEntries;
    RefVector<MergeItemRewardCfg> randomEntries;
};
