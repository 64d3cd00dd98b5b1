#pragma once

#include "data/player/PropID.h"
#include "data/player/rewards/RewardID.h"
#include "data/saves/SavedData.h"
#include "engine/base/RefVector.h"

#include <string>

namespace quarn2d {
class QNArray;
}

class MergeItem;

// Anything that a player can receive: so many coins, lives, props or merge items, or so many minutes without a limit.
class Reward : public SavedEntry {
public:
    // Takes what the constructors take.
    template <class... Args> static Reward* create(Args&&... args) {
        return makeValue<Reward>(std::forward<Args>(args)...);
    }
    // From a configured array of {"ID": …, "Num": …}, which may be null.
    static RefVector<Reward> listFrom(const quarn2d::QNArray* array);
    // From an array of texts such as "30_500". Those that give nothing are left out.
    static RefVector<Reward> listFromTexts(const quarn2d::QNArray* array);
    // New rewards in which the random ones are drawn. Each of those gives every prop it stands for before one comes
    // again.
    static RefVector<Reward> drawnFrom(const RefVector<Reward>& rewards);

    Reward();
    Reward(RewardID id, int num);
    // Without an item it is no reward.
    Reward(MergeItem* item, int num);
    // "30_500" is an id and an amount; "101_3_2" is a merge item, its level and an amount.
    explicit Reward(const std::string& text);
    // A copy with a merge item of its own. Null gives no reward.
    Reward(const Reward* other, bool confirmRandom);
    ~Reward() override;

    RewardID getID() const { return id; }
    int getNum() const { return num; }
    void addNum(int amount);
    void removeNum(int amount);
    MergeItem* getMergeItem() const { return mergeItem; }
    // Whether lives may rise above their maximum.
    bool getIsLivesOverMax() const { return livesOverMax; }
    void setIsLivesOverMax(bool overMax) { livesOverMax = overMax; }

    bool isEmpty() const;
    // The same thing, whatever the amounts.
    bool isSameRewardItem(const Reward* other) const;
    bool isLives() const { return id == RewardID::Lives || id == RewardID::UnlimitedLives; }
    bool isUnlimited() const;
    bool isPropBooster() const { return getPropID(id) != PropID::None; }
    bool isUnlimitedPropBooster() const { return isUnlimited() && isPropBooster(); }
    bool isRandomReward() const;
    static PropID getPropID(RewardID id);
    // The id whose picture and words show this reward.
    RewardID getDisplayRewardID() const;

    // Draws what a random reward stands for. Until then it grants nothing.
    void confirmRandomRewards();

    // The text that the constructor reads; empty for an empty reward.
    std::string getCfgString() const;
    // Such as "x500", "45m" or "1.5h".
    std::string getNumString() const;
    // Empty when there are none, and for rewards that are counted.
    std::string getLocalizedHoursNumber() const;
    std::string getLocalizedMinutesNumber() const;

protected:
    void describe(SavedFields& fields) override;

private:
    RewardID id = RewardID::None;
    int num = 0;
    bool livesOverMax = true;
    RefPtr<MergeItem> mergeItem;
};
