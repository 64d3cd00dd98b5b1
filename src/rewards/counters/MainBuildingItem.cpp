/*
 * Gives a pill a number that changes at once and an icon that can nod. Subclasses call
 * initCounter() first and showAmount() after it, as the label is made there.
 */
#include "rewards/counters/MainBuildingItem.h"

#include "ui/words/Words.h"

namespace {

constexpr float kNod = 25;
constexpr float kNodTime = 0.1f;

}

bool MainBuildingItem::initCounter(const Look& look, const Callback& callback) {
    if (!initPill({look.type, look.place, "MainTopInfo/CrownBG.png", look.icon, look.iconAt}, callback)) return false;
    amountLabel = put(background, digits(shownAmount, {kDigits}), {look.labelX, 0}, {.from = At::Left});
    labelWidth = look.labelWidth;
    return true;
}

void MainBuildingItem::showAmount(int amount) {
    // An unchanged amount costs nothing. The label starts out with shownAmount, so a first amount
    // of 0 is already on show.
    if (std::exchange(shownAmount, amount) == amount) return;
    amountLabel->setString(std::to_string(amount));
    shrinkTo(amountLabel, labelWidth);
}

void MainBuildingItem::runBuildAction() {
    icon->stopAllActions();
    // Moves are relative, so a nod that was cut short would otherwise leave the icon off its place
    // for good.
    shift(icon, iconRest, At::Left);
    icon->runAction(
        sequence({sineInOut(moveBy(kNodTime, fitted(kNod, 0))), sineInOut(moveBy(kNodTime, fitted(-kNod, 0)))}));
}
