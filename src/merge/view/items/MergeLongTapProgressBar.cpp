/*
 * Springs an arrow up from zero height and fills it to the percentage that the caller passes in;
 * nothing here advances the fill by itself.
 */
#include "merge/view/items/MergeLongTapProgressBar.h"

#include "merge/view/MapParts.h"
#include "ui/words/Bars.h"

#include <algorithm>

bool MergeLongTapProgressBar::init() {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    arrow = frame("MergeUI/ItemArrowEmpty.png");
    setContentSize(arrow->getContentSize());
    put(this, arrow, {}, {.from = At::Bottom, .anchor = At::Bottom});
    fill = put(arrow, risingFill("MergeUI/ItemArrow.png"));
    return true;
}

void MergeLongTapProgressBar::show() {
    // An entry still running is left alone, so repeated calls do not restart it.
    if (arrow->getRunningActionCount() > 0) return;
    setVisible(true);
    arrow->setVisible(false);
    arrow->setScale(1, 0);
    // The steps last 0.15 + 0.167 + 0.133 + 0.1 = 0.55 seconds, which is kDurationShow; change
    // both together.
    arrow->runAction(sequence(
        {delay(0.15f), ::show(), squashes({{0.167f, 0.95f, 1.05f}, {0.133f, 1.03f, 0.97f}}), scaleTo(0.1f, 1)}));
}

void MergeLongTapProgressBar::dismiss() {
    arrow->stopAllActions();
    setVisible(false);
}

void MergeLongTapProgressBar::updateProgress(float percent) { fill->setPercent(std::clamp(percent, 0.0f, 100.0f)); }
