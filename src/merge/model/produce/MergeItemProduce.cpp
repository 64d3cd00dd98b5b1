/*
 * Works out from the server's time how much a producer has made, and only when asked. producedNum
 * and startDate carry the state: producing adds to the one and moves the other on by the periods
 * used, stopping sets the date to 0, and resumeProduce starts a new period.
 */
#include "merge/model/produce/MergeItemProduce.h"

#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/saves/SavedFields.h"
#include "engine/base/Truncate.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/ServerTime.h"

MergeItemProduceCfg* MergeItemProduce::getProduceCfg() const {
    if (!cfg) cfg = MergeCfg::current()->getProduceCfg(produceID);
    return cfg;
}

void MergeItemProduce::fillToFullStatus() {
    if (isFull()) return;
    change(producedNum, getMaxProduceNum());
    stopProduce();
}

void MergeItemProduce::clearProducedNum(int count) {
    if (producedNum > 0) change(producedNum, std::max(cappedDifference(producedNum, count), 0));
}

void MergeItemProduce::clearAndStopProduce() {
    clearAllProducedNum();
    stopProduce();
}

double MergeItemProduce::getNextProduceDate() const {
    return isRunning() && getProduceCfg() && !isFull() ? startDate + getPeriod() : kNoDate;
}

void MergeItemProduce::resumeProduce() {
    if (!isFull() && !isRunning()) change(startDate, serverNow());
}

int MergeItemProduce::getReadyToProduceNum() {
    if (isFull()) stopProduce();
    return std::min(getElapsedPeriods(), getRoom());
}

int MergeItemProduce::produceItems(int limit) {
    if (limit == 0 || !getProduceCfg()) return 0;
    const int wanted = limit < 0 ? getRoom() : std::min(limit, getRoom());
    const int batch = getOneTimeProduceNum();
    const int made = std::min(cappedProduct(batch, getElapsedPeriods()), wanted);
    if (made > 0) {
        // Rounds up the periods used. With a batch of 3, four periods passed, room enough and a
        // limit of 5, made is 5 and periodsUsed 4 / 3 + 1 = 2, so two periods remain to the
        // producer's credit.
        const int periodsUsed = (made - 1) / batch + 1;
        producedNum += made;
        startDate += periodsUsed * getPeriod();
        dataChanged();
    }
    if (isFull()) stopProduce();
    return made;
}

void MergeItemProduce::describe(SavedFields& fields) {
    auto wholeSeconds = truncated<std::int64_t>(startDate);
    fields.field("0", produceID);
    fields.positive("1", producedNum);
    fields.when(isRunning() && !isFull(), "2", wholeSeconds);
    if (!fields.isReading()) return;
    startDate = static_cast<double>(wholeSeconds);
    // Another produceID makes the held configuration the wrong one; getProduceCfg then fetches it
    // anew.
    if (cfg && cfg->getProduceID() != produceID) cfg = nullptr;
}

int MergeItemProduce::getRoom() const { return std::max(cappedDifference(getMaxProduceNum(), producedNum), 0); }

// Uses cfg directly, so a caller must have had a result from getProduceCfg() first.
double MergeItemProduce::getPeriod() const { return static_cast<double>(cfg->getProduceMinutes()) * kSecondsPerMinute; }

int MergeItemProduce::getElapsedPeriods() const {
    if (!isRunning() || !getProduceCfg()) return 0;
    // A server time before startDate gives 0 and no negative count.
    return std::max(truncated<int>((serverNow() - startDate) / getPeriod()), 0);
}
