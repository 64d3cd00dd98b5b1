/*
 * Draws the drink's colour and refills the machine cup by cup. A new cup starts at level 2 on both
 * tracks; after the last one both stay at 0.
 */
#include "puzzle/model/elements/ElementDrinkMachine.h"

#include "puzzle/model/Draw.h"

void ElementDrinkMachine::randomDrinkColor() {
    color = ElementColor::None;
    if (!insideContainer || insideContainer->isEmpty()) return;
    color = ElementColor{randomOf(insideContainer->getInsideElements()).second->getPosKey()};
}

void ElementDrinkMachine::resetLevel() {
    if (level != 0) return;
    if (stage != ElementStage::FirstCup && stage != ElementStage::SecondCup) return setLevel(0);
    stage = stage == ElementStage::FirstCup ? ElementStage::SecondCup : ElementStage::LastCup;
    setLevel(kEmptyCupLevel);
}
