/*
 * A fish on its way sets only the real hold type. A small box ignores hits on both tracks until
 * gainFish sets the displayed one.
 */
#include "puzzle/model/elements/ElementFishBox.h"

void ElementFishBox::readyGainFish() {
    if (stage == ElementStage::SmallFishBox) holdType = HoldType::FishGained;
}

void ElementFishBox::gainFish() {
    if (stage == ElementStage::SmallFishBox) displayHoldType = HoldType::FishGained;
}

void ElementFishBox::clearLevel() {
    if (!awaitsFish()) Element::clearLevel();
}

void ElementFishBox::clearDisplayLevel() {
    if (!awaitsFish()) Element::clearDisplayLevel();
}
