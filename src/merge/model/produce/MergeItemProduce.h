#pragma once

#include "data/saves/SavedData.h"
#include "merge/model/produce/MergeItemProduceCfg.h"

// What one producer holds, and since when it works on more. It keeps the server's time at which the running period
// began, so the hours in which the game is closed count too. Without a configuration it is full and makes nothing.
class MergeItemProduce : public SavedEntry {
public:
    static constexpr double kNoDate = -1;
    static constexpr int kNoLimit = -1;
    // Of two dates of which either may be none.
    static double earlier(double first, double second) {
        return second > 0 && (first <= 0 || second < first) ? second : first;
    }

    explicit MergeItemProduce(MergeItemProduceCfg* cfg = nullptr)
        : produceID(cfg ? cfg->getProduceID() : 0), cfg(cfg) {}

    int getProduceID() const { return produceID; }
    MergeItemProduceCfg* getProduceCfg() const;
    MergeItemID getProduceItemID() const { return getProduceCfg() ? cfg->getRewardItemID() : MergeItemID::None; }
    MergeItem* getProduceMergeItem() const { return getProduceCfg() ? cfg->getRewardItem() : nullptr; }
    int getOneTimeProduceNum() const { return getProduceCfg() ? cfg->getOneTimeProduceNum() : 1; }
    int getMaxProduceNum() const { return getProduceCfg() ? cfg->getMaxRewardNum() : 0; }
    int getGlobalMaxProduceNum() const { return getProduceCfg() ? cfg->getGlobalMaxRewardNum() : 0; }

    int getProducedNum() const { return producedNum; }
    bool isFull() const { return producedNum >= getMaxProduceNum(); }
    bool isEmpty() const { return produceID == 0 || (producedNum <= 0 && !isRunning()); }
    void fillToFullStatus();
    void clearProducedNum(int count);
    void clearAllProducedNum() { clearProducedNum(producedNum); }
    void clearAndStopProduce();

    bool isRunning() const { return startDate != 0; }
    double getStartDate() const { return startDate; }
    // None while it is full or stands still.
    double getNextProduceDate() const;
    void resumeProduce();
    void stopProduce() { change(startDate, 0); }

    // The periods that have passed, but no more than there is room. This and producing stop a full producer.
    int getReadyToProduceNum();
    bool isReadyToProduce() { return getReadyToProduceNum() > 0; }
    // Makes what is due, up to the limit, and answers how much that was. Time that was not needed is kept.
    int produceItems(int limit);

protected:
    void describe(SavedFields& fields) override;

private:
    int getRoom() const;
    double getPeriod() const;
    int getElapsedPeriods() const;

    int produceID = 0;
    int producedNum = 0;
    double startDate = 0;
    mutable RefPtr<MergeItemProduceCfg> cfg;
};
