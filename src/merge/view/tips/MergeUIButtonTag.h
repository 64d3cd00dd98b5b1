#pragma once

// The buttons in the merge map's tips.
enum class MergeUIButtonTag {
    ItemSell = 1,
    ItemDetail,
    Heal,
    HealHelp,
    BuildHelp,
    Build,
    BuildStarNotEnough,
};
