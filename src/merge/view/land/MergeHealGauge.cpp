/*
 * Moves a bar and its count together from the shown heal to a target. countTo sets the target and
 * schedules count, which advances both each frame and calls arrivedCallback at the end, even if
 * the target was already reached.
 */
#include "merge/view/land/MergeHealGauge.h"

#include "engine/base/Tell.h"
#include "merge/view/MapParts.h"
#include "ui/words/Bars.h"

bool MergeHealGauge::init(const Look& look, int shown, int most) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    capShare = look.cap / look.size.width;
    shownHeal = static_cast<float>(shown);
    target = shown;
    maxHeal = most;
    bar = put(this, stretchedBar(look.picture, look.middle, look.size));
    bar->setPercent(getDisplayPercent());
    label = put(this, digits(getDisplayText(), {"MergeUI/HealNum/", look.countSpacing}), {0, look.countY});
    return true;
}

std::string MergeHealGauge::getDisplayText() const {
    return std::to_string(static_cast<int>(shownHeal)) + "-" + std::to_string(maxHeal);
}

float MergeHealGauge::getDisplayPercent() const {
    // The round end is always filled and the rest shares out the heal. With a cap of 32 in a width
    // of 190, 10 of 20 gives 100 * (0.168 + 0.832 * 0.5), about 58. A maximum below 1 would divide
    // by zero.
    return maxHeal < 1 ? 0 : 100 * (capShare + (1 - capShare) * shownHeal / static_cast<float>(maxHeal));
}

void MergeHealGauge::hideBarIfEmpty() { bar->setVisible(shownHeal != 0); }

void MergeHealGauge::countTo(int value) {
    target = value;
    hideBarIfEmpty();
    keepScheduled(this, true, &MergeHealGauge::count);
}

// It only counts upwards; to a lower target it jumps.
void MergeHealGauge::count(float delta) {
    shownHeal = std::min(shownHeal + delta * kUpdateSpeed, static_cast<float>(target));
    hideBarIfEmpty();
    label->setString(getDisplayText());
    bar->setPercent(getDisplayPercent());
    if (shownHeal < static_cast<float>(target)) return;
    // Must come before the callback: MergeHealProgressBar asks isCounting there and would
    // otherwise ignore the arrival.
    unschedule(&MergeHealGauge::count);
    tell(arrivedCallback);
}
