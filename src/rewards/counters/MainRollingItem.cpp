/*
 * Counts a shown number towards a target that the subclass supplies. addAmountLabel must come
 * first, as it makes the label and starts at the current value without a roll; after that
 * rollToDisplayValue schedules a step that runs until the target is met.
 */
#include "rewards/counters/MainRollingItem.h"

#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

constexpr float kGroupGap = 14;
constexpr float kUnderIcon = 10;
constexpr double kSlowest = 100;

// In units a second: a gap of 800 gives 100, 3000 gives 300, 20000 gives 500 and 100000 gives
// 1000.
double minSpeedFor(double gap) {
    if (gap > 60000) return gap / 100;
    return gap > 5000 ? 500 : std::max(gap / 10, kSlowest);
}

// How many times a second the rest of the way would be gone.
double hasteFor(double gap) {
    constexpr std::pair<double, double> kHaste[] = {{100000, 10}, {50000, 8}, {10000, 6}, {5000, 4}, {1000, 2}};
    for (const auto& [above, haste] : kHaste) {
        if (gap > above) return haste;
    }
    return 1.5;
}

}

void MainRollingItem::addAmountLabel(float rightMargin, float maxWidth, int z) {
    amountLabel = put(background, digits("", {.path = kDigits, .spaceWidth = kGroupGap}),
                      {getFreeMiddle(kUnderIcon, rightMargin), 0}, {.from = At::Left, .z = z});
    amountLabel->setIgnoreSpaceCharacter(false);
    labelWidth = maxWidth;
    shownAmount = getDisplayValue();
    redraw();
}

void MainRollingItem::rollToDisplayValue() {
    const double gap = std::abs(getDisplayValue() - std::trunc(shownAmount));
    if (gap == 0) return unschedule(&MainRollingItem::countStep);
    // The running step reads the target afresh, so it takes up a new value by itself.
    if (isScheduled(&MainRollingItem::countStep)) return;
    minSpeed = minSpeedFor(gap);
    schedule(&MainRollingItem::countStep);
}

void MainRollingItem::countStep(float delta) {
    const double target = getDisplayValue();
    const double rest = target - std::trunc(shownAmount);
    // With 2000 to go the speed is 4000 a second; with 50 to go haste gives 75, so a least speed
    // of 100 takes over and the roll can't crawl.
    const double speed = std::max(minSpeed, std::ceil(std::abs(rest) * hasteFor(std::abs(rest))));
    shownAmount += std::copysign(speed * delta, rest);
    // The product is zero on arrival and negative after an overshoot; both snap to the exact
    // target.
    if ((target - std::trunc(shownAmount)) * rest <= 0) {
        shownAmount = target;
        unschedule(&MainRollingItem::countStep);
    }
    redraw();
}

void MainRollingItem::redraw() {
    amountLabel->setString(StringUtil::to_string_with_space(getShownAmount()));
    shrinkTo(amountLabel, labelWidth);
}
