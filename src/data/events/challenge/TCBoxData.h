#pragma once

#include "data/events/challenge/TCBoxSkinID.h"
#include "data/player/rewards/Reward.h"

class TCBoxCfg;

// A box that stands in the treasure room.
class TCBoxData : public SavedData {
public:
    static constexpr int kFirstID = 1;

    explicit TCBoxData(quarn2d::QNCodingMark* mark, int id = kFirstID, TCBoxSkinID skin = TCBoxSkinID::First)
        : SavedData(mark), boxID(id), skinID(skin) {}

    int getBoxID() const { return boxID; }
    TCBoxCfg* getBoxCfg() const;
    // Both are 0 without a configuration.
    int getKeyNum() const;
    int getRewardMedal() const;
    // Random ones are drawn at the first look, and stay with the box.
    const RefVector<Reward>& getRewards();

    TCBoxSkinID getSkinID() const { return skinID; }
    void setSkinID(TCBoxSkinID skin) { change(skinID, skin); }

protected:
    void describe(SavedFields& fields) override;

private:
    int boxID;
    RefVector<Reward> rewards;
    TCBoxSkinID skinID;
};
