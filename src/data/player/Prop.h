#pragma once

#include "data/TimeWindow.h"
#include "data/player/PropCfg.h"
#include "data/saves/SavedData.h"

#include <string>
#include <utility>

// What the player has of one booster or hammer: a count, and perhaps a time in which it costs nothing.
class Prop : public SavedEntry {
public:
    explicit Prop(quarn2d::QNCodingMark* mark, PropID id = PropID::None, int num = 0)
        : SavedEntry(mark), id(id), num(num) {}

    // The name in the analytics.
    static std::string getUmengName(PropID id);

    PropID getID() const { return id; }
    int getNum() const { return num; }
    // A prop without a configuration is unlocked from the start and has no price.
    PropCfg* getPropCfg();
    int getUnlcokLevel();
    int getPriceX3();
    bool isUnlock();

    void reward(int count);
    void rewardUnlimited(double seconds);
    bool isInUnlimited();
    // The seconds left and the date of the end; both 0 outside that time.
    std::pair<double, double> getDisplayUnlimitedSeconds();

    // A hammer is free once in the level that unlocks it.
    bool isFree();
    void checkFree();
    // False when there is none to use.
    bool use();

    // The starting gift. False when it was given before.
    bool rewardInitNum();
    void markRewardedInitNum() { change(initRewarded, true); }

protected:
    void describe(SavedFields& fields) override;
    void didRead() override { cfg = nullptr; }

private:
    PropID id;
    int num;
    int freeNum = 1;
    bool initRewarded = false;
    TimeWindow unlimited;
    RefPtr<PropCfg> cfg;
};
