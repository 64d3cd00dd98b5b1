/*
 * Builds a badge from the picture that the collect type's number picks, takes its size from that
 * picture, and sets the count over it after a plus sign.
 */
#include "puzzle/effects/CollectNode.h"

#include "ui/animation/Figures.h"
#include "ui/words/Words.h"

namespace {
constexpr DigitStyle kCount{"Collect/Num/", -5};
constexpr Spot kCountAt{58, -43};
}

bool CollectNode::init(ElementCollectType type, int count) {
    if (!Node::init()) return false;
    Sprite* piece = frame("Collect/" + numeral(type) + ".png");
    setContentSize(piece->getContentSize());
    setOpacityCascading(true);
    put(this, piece);
    put(this, digits("+" + std::to_string(count), kCount), kCountAt);
    return true;
}
