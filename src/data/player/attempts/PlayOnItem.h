#pragma once

#include "data/player/rewards/Reward.h"

class ConfigRecord;

// One offer to play on when the moves have run out: its price in coins, and what comes with the moves.
class PlayOnItem : public Ref {
public:
    static constexpr int kVideoNum = 0;

    explicit PlayOnItem(const ConfigRecord& record);

    // Which play-on of an attempt it is.
    int getNum() const { return num; }
    bool isVideo() const { return num == kVideoNum; }
    int getPrice() const { return price; }
    const RefVector<Reward>& getRewards() const { return rewards; }

private:
    int num;
    int price;
    RefVector<Reward> rewards;
};
