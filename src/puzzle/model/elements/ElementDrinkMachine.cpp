#include "puzzle/model/elements/ElementDrinkMachine.h"

namespace {

constexpr int kFullLevel = 2;

}

void ElementDrinkMachine::randomDrinkColor() {
    color = ElementColor::None;
    if (!insideContainer || insideContainer->isEmpty()) return;
    int index = quarn2d::QNRandom::randomInt(insideContainer->getSize() - 1);
    color = ElementColor{std::next(insideContainer->getInsideElements().begin(), index)->second->getPosKey()};
}

void ElementDrinkMachine::resetLevel() {
    if (level != 0) return;
    if (stage != ElementStage::FirstCup && stage != ElementStage::SecondCup) return setLevel(0);
    stage = stage == ElementStage::FirstCup ? ElementStage::SecondCup : ElementStage::LastCup;
    setLevel(kFullLevel);
}
