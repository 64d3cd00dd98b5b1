/*
 * Turns a tap or a swap that involves a bomb into a group of what it hits. Two bombs go through
 * combine, which picks the rule for the pair; a lone bomb shares a group with the match of the gem
 * it was swapped with, and its blast follows at once. Each call of checkExploding fires the bombs
 * that wait in the group at that moment, so a chain needs one call per step. Targets of flying
 * single bombs are left to SingleFlight.
 */
#include "puzzle/rules/MatchMatrixBomb.h"

#include "puzzle/rules/MatchMatrix.h"
#include "puzzle/rules/blast/BombBlasts.h"
#include "puzzle/rules/target/SingleFlight.h"

namespace {

using enum BombType;

// Each test relies on those before it: a rainbow with a single bomb ends in the rainbow rule, and
// an area bomb that gets as far as its own test without a twin must be paired with a row or column
// bomb.
void combine(BombPair& pair) {
    bool areAlike = bombTypeOf(&pair.first) == bombTypeOf(&pair.second);
    if (pair.has(Rainbow)) return areAlike ? checkMatchingRainbowRainbow(pair) : checkMatchingRainbowBomb(pair);
    if (pair.has(Single)) return areAlike ? checkMatchingSingleSingle(pair) : checkMatchingSingleBomb(pair);
    if (pair.has(Area)) return areAlike ? checkMatchingAreaArea(pair) : checkMatchingRowColArea(pair);
    checkMatchingRowCol(pair);
}

// A rainbow takes the colour of the gem that it was swapped with, and the gem's own match waits for its rays.
void colorRainbow(const ElementNode& rainbow, ElementColor color, const MatchingGroup* match) {
    auto mark = [color](const ElementNode& node) {
        matchInfoOf(node).setExplode(Rainbow);
        matchInfoOf(node).setColorExplode(color, ElementColor::None);
    };
    mark(rainbow);
    if (!match) return;
    for (const ElementNode* gem : match->getMatchedElements()) {
        matchInfoOf(rainbow).addExplodedElement(gem->getElement());
        mark(*gem);
    }
}

bool canBeCarried(BombType type) { return isLineBomb(type) || type == Area; }

}

void MatchMatrixBomb::checkExploding(MatchingGroup* group, TilePageLayer* layer) {
    if (!group || !layer) return;
    // A copy, so that bombs which the blasts add to the group wait for the next call, and only
    // those of this round are reported as exploded.
    RefVector<ElementNode> bombs = group->getExplodingElements();
    for (const ElementNode* bomb : bombs) {
        Blast blast = blastOf(*layer, *group, *bomb);
        if (blast.bomb1 == Rainbow) checkExplodingRainbow(blast, *bomb);
        if (blast.bomb1 == Area) checkExplodingArea(blast);
        if (isLineBomb(blast.bomb1)) checkExplodingRowCol(blast);
        if (blast.bomb1 == Single) checkExplodingSingle(blast);
    }
    group->elementsDidExplode(bombs);
}

void MatchMatrixBomb::checkExplodingSingleTarget(MatchingGroup* group, TilePageLayer* layer, ElementNode* node) {
    if (!group || !layer || !node) return;
    const Element& flyer = *node->getElement();
    if (flyer.isSingleBox() || flyer.isBomb(Single)) SingleFlight::aim(*group, *layer, flyer);
}

MatchingGroup* MatchMatrixBomb::checkMatching(TilePageLayer* layer) const {
    if (!layer) return nullptr;
    if (bombTypeOf(elementNode1) == None || bombTypeOf(elementNode2) == None) return checkMatchingBombNormal(layer);
    BombPair pair(*layer, *elementNode1, *elementNode2);
    combine(pair);
    return pair.finish();
}

MatchingGroup* MatchMatrixBomb::checkMatchingBombNormal(TilePageLayer* layer) const {
    bool isFirst = bombTypeOf(elementNode1) != None;
    ElementNode* bomb = isFirst ? elementNode1 : elementNode2;
    ElementNode* gem = isFirst ? elementNode2 : elementNode1;
    if (bombTypeOf(bomb) == None) return nullptr;

    MatchingGroup* group = MatchingGroup::create();
    group->addMatchingElement(bomb, MatchType::Match, true);
    // A tapped bomb has no gem, and the null centre then gives no match. The direction passed is
    // the gem's own, not the bomb's.
    MatchingGroup* match = MatchMatrix(gem, isFirst ? direction2 : direction1, false).checkMatching(layer);
    if (gem && bombTypeOf(bomb) == Rainbow) colorRainbow(*bomb, gem->getElement()->getColor(), match);
    group->addMatchingGroup(match);
    checkExploding(group, layer);
    return group;
}

MatchingGroup* MatchMatrixBomb::checkMatchingSingleBombTarget(TilePageLayer* layer) const {
    BombType first = bombTypeOf(elementNode1);
    BombType second = bombTypeOf(elementNode2);
    // Either order counts; two single bombs, or a single bomb with a rainbow, give null.
    bool carries = (first == Single && canBeCarried(second)) || (second == Single && canBeCarried(first));
    if (!layer || !carries) return nullptr;
    MatchingGroup* group = MatchingGroup::create();
    SingleFlight::aimLoaded(*group, *layer, *elementNode1->getElement(), *elementNode2->getElement());
    return group;
}
