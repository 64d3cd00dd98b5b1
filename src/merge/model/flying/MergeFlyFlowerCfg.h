#pragma once

// The odds of the flying flowers, which get better with the number of tiles that the main lands have in play.
class MergeFlyFlowerCfg {
public:
    // The waves in stock, and the time in which one is regained.
    static constexpr int kMaxNum = 4;
    static constexpr int kRewardMinutes = 120;

    static bool isEnabled();
    // The flowers of a wave; none as long as they are not enabled.
    static int getFlyOutNum();
    static int getFlyFlowerToMoneyTreeLevel();
    // The pause after a wave, which is the longer the more of it was caught.
    static int getFlyOutMinutes(int flowers, int caught);
};
