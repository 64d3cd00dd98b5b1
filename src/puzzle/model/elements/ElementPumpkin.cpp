/*
 * Steps the rules' level and the displayed level through the same hit function, each from its own
 * value.
 */
#include "puzzle/model/elements/ElementPumpkin.h"

namespace {

constexpr int kShotPumpkinLevel = 2;

}

ElementPumpkin* ElementPumpkin::createGeneratedElement() {
    auto* pumpkin = makeValue<ElementPumpkin>();
    pumpkin->setType(ElementType::Pumpkin);
    pumpkin->setStage(ElementStage::Pumpkin);
    pumpkin->setLevel(kShotPumpkinLevel);
    return pumpkin;
}

void ElementPumpkin::clearLevel() { level = afterPumpkinHit(level); }

void ElementPumpkin::clearDisplayLevel() {
    // Once the box is closed at level 0, its display drops straight to 0 rather than cycling on.
    bool isClosedBox = stage == ElementStage::PumpkinBox && level == 0;
    displayLevel = isClosedBox ? 0 : afterPumpkinHit(displayLevel);
}

int ElementPumpkin::afterPumpkinHit(int from) const {
    if (stage == ElementStage::PumpkinBox) return afterCyclingHit(from);
    if (isSpecialCenter()) return 0;
    // Level 0 stays 0, so an extra hit takes nothing below it.
    return from >= 1 && from <= kCycleLength ? from - 1 : from;
}
