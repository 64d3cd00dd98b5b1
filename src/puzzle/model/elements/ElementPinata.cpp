/*
 * Makes what is thrown, one stage down: a box gives a pinata, a pinata gives a candy of level 1,
 * and a candy gives nothing.
 */
#include "puzzle/model/elements/ElementPinata.h"

namespace {

constexpr int kUsualPinataLevel = 3;

ElementPinata* createThrown(ElementStage stage, int level) {
    auto* thrown = makeValue<ElementPinata>();
    thrown->setType(ElementType::Pinata);
    thrown->setStage(stage);
    thrown->setLevel(level);
    return thrown;
}

}

ElementPinata* ElementPinata::createPinataElement(std::optional<TilePos> insidePos) {
    if (stage == ElementStage::None || stage == ElementStage::PinataCandy) return nullptr;
    if (stage != ElementStage::PinataBox) return createThrown(ElementStage::PinataCandy, 1);
    if (!insidePos) return nullptr;
    const InsideElement* inside = insideContainer ? insideContainer->getInsideElementAt(*insidePos) : nullptr;
    // A place with no item still yields a pinata, of level 3. An item of level 0 is removed but
    // throws nothing.
    const int thrownLevel = inside ? inside->getLevel() : kUsualPinataLevel;
    if (inside) insideContainer->removeInsideElement(inside);
    return thrownLevel > 0 ? createThrown(ElementStage::Pinata, thrownLevel) : nullptr;
}
