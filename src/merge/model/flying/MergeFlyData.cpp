/*
 * Runs the waves of flying flowers on the server's clock. checkAndFlyOutFlyFlowers is the entry
 * point: it first credits regained stock, then launches a wave once the pause after the previous
 * one is over. The length of that pause depends on how many flowers were caught, so it is drawn
 * only after the old wave has left the air. Launching needs stock but does not spend it; the first
 * tap on a flower does. The balloons have a record of their own, created on demand and saved along
 * with this one.
 */
#include "merge/model/flying/MergeFlyData.h"

#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/saves/SavedFields.h"
#include "engine/base/Truncate.h"
#include "framework/core/QNRandom.h"
#include "merge/model/ServerTime.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

namespace {

constexpr int kFullStock = MergeFlyFlowerCfg::kMaxNum;
constexpr double kRefillSeconds = MergeFlyFlowerCfg::kRewardMinutes * kSecondsPerMinute;

float randomLength(float least, float most) { return fitted(QNRandom::randomFloatBetween(least, most)); }

}

MergeBalloonData* MergeFlyData::getBalloonData() {
    if (!balloonData) balloonData = makeRef<MergeBalloonData>(mark);
    return balloonData;
}

void MergeFlyData::updateFlyFlowerNum() {
    if (stock >= kFullStock || !QNDateOnline::isUpdated()) return;
    const double now = serverNow();
    // A missing start, or one that lies in the future, makes the wait begin now, so nothing is
    // regained in this call.
    if (fillDate == 0 || fillDate > now) fillDate = now;
    const int regained = truncated<int>((now - fillDate) / kRefillSeconds);
    if (regained == 0) return;
    stock = std::min(cappedSum(stock, regained), kFullStock);
    // Only whole refills are taken off the wait, so the time left over still counts. With a stock
    // of 1 and 16000 seconds gone at 7200 each, 2 are regained and the start moves by 14400,
    // leaving 1600 towards the next. A full stock stops the wait.
    fillDate = stock < kFullStock ? fillDate + regained * kRefillSeconds : 0;
    dataChanged();
}

void MergeFlyData::checkAndFlyOutFlyFlowers(const Vec2& launchPoint) {
    // While any flower is still in the air nothing else is launched, and the catches of that wave
    // may still grow.
    if (!flowers.empty() || !isFlyFlowerEnabled() || !QNDateOnline::isUpdated()) return;
    updateFlyFlowerNum();
    if (stock < 1) return;
    if (nextWaveDate == 0) updateNextFlyingFlowerDate();
    // Read after the next date is set: for the very first wave that date is the present moment,
    // and an earlier reading would fall short of it.
    const double now = serverNow();
    if (now < nextWaveDate) return;

    lastWaveDate = now;
    lastWaveSize = MergeFlyFlowerCfg::getFlyOutNum();
    lastWaveCatches = 0;
    // Left open until the wave is gone, so that the next pause is drawn with the final number of
    // catches.
    nextWaveDate = 0;
    placeWave(launchPoint);
    dataChanged();
}

void MergeFlyData::flyFlowerTapped(const MergeFlyFlower* flower) {
    if (!flower) return;
    // Checked before the catch is counted, so a wave costs one of the stock however many of its
    // flowers are caught, and nothing if all are missed.
    if (lastWaveCatches == 0) useUpWave();
    lastWaveCatches = cappedSum(lastWaveCatches, 1);
    flowers.remove(flower);
    dataChanged();
}

// The next date is not saved. After reading, the pause is drawn again from the size and catches of
// the last wave.
void MergeFlyData::describe(SavedFields& fields) {
    fields.field("0", stock, kFullStock);
    fields.field("1", fillDate);
    fields.field("2", lastWaveDate);
    fields.field("3", lastWaveSize);
    fields.field("4", lastWaveCatches);
    fields.optional("5", balloonData, mark);
}

void MergeFlyData::updateNextFlyingFlowerDate() {
    if (lastWaveSize < 1 || lastWaveDate == 0) {
        nextWaveDate = serverNow();
    } else {
        // The pause counts from the launch of the last wave, not from the moment its last flower
        // left.
        nextWaveDate =
            lastWaveDate + MergeFlyFlowerCfg::getFlyOutMinutes(lastWaveSize, lastWaveCatches) * kSecondsPerMinute;
    }
    dataChanged();
}

// In columns of one to three flowers, each column behind the hindmost flower of the one before.
void MergeFlyData::placeWave(const Vec2& launchPoint) {
    const auto isComplete = [this] { return std::ssize(flowers) >= lastWaveSize; };
    Vec2 base = launchPoint;
    for (bool firstColumn = true; !isComplete(); firstColumn = false) {
        std::vector<Row> rows;
        if (firstColumn || QNRandom::randomBool()) rows.push_back(Row::Middle);
        if (QNRandom::randomBool()) rows.push_back(Row::Upper);
        if (QNRandom::randomBool()) rows.push_back(Row::Lower);
        // An empty column gets one flower in a random row, where -1 to 1 are the values of Row.
        // Each column thus places at least one, which lets the loop end.
        if (rows.empty()) rows.push_back(Row{QNRandom::randomIntBetween(-1, 1)});

        float hindmost = base.x;
        for (Row row : rows) {
            // The last column is cut short once the wave has its full number.
            if (!isComplete()) hindmost = std::min(hindmost, createFlyFlowerAtPosition(base, row, firstColumn));
        }
        // Only x moves on, so every column is laid out around the height of the launch point.
        base.x = hindmost;
    }
}

float MergeFlyData::createFlyFlowerAtPosition(const Vec2& base, Row row, bool firstColumn) {
    using Flower = MergeFlyFlower;
    Vec2 point = base;
    // In a later column a flower trails the base by at least 179.2 before fitting, more than its
    // width of 168, so it clears the column ahead.
    point.x -= firstColumn ? randomLength(0, Flower::kFlyFlowerWidth1620 / 2)
                           : randomLength(Flower::kFlyFlowerDistanceMinX, Flower::kFlyFlowerDistanceMaxX);
    if (row != Row::Middle) {
        // The value of the row gives the direction: -1 lowers y and 1 raises it.
        point.y += static_cast<int>(row) * randomLength(Flower::kFlyFlowerDistanceMinY, Flower::kFlyFlowerDistanceMaxY);
    } else if (!firstColumn) {
        point.y += randomLength(0, Flower::kFlyFlowerHeight1620 / 2);
    }
    flowers.append(makeRef<Flower>(point));
    return point.x;
}

void MergeFlyData::useUpWave() {
    // A wait that is already running keeps its start, so spending another wave does not delay the
    // next refill.
    const bool refilling = stock < kFullStock && fillDate != 0;
    if (!refilling && stock <= kFullStock && QNDateOnline::isUpdated()) fillDate = serverNow();
    if (stock > 0) --stock;
}
