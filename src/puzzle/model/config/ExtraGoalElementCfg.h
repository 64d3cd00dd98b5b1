#pragma once

#include "data/Amounts.h"

#include <cstdint>

// Counts a level's flowers while it is read. Those of an enter rule count only if some entry tile uses the rule.
class ExtraGoalElementCfg {
public:
    int getFlowerNum() const { return flowerNum; }
    void addFlowerNum(int count) { flowerNum = cappedSum(flowerNum, count); }

    // Numbers that are 32 apart count as one.
    void useEnterRule(int id) { usedEnterRules |= bitOf(id); }
    bool isEnterRuleUsed(int id) const { return usedEnterRules & bitOf(id); }

private:
    static std::uint32_t bitOf(int id) { return 1u << (id & 31); }

    int flowerNum = 0;
    std::uint32_t usedEnterRules = 0;
};
