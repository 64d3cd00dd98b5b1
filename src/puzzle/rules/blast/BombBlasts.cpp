/*
 * Prepares the blasts of a lone bomb and of a swapped pair, which the shape functions then fill
 * with hits. A pair writes types and partners into both match records when it is built, `ignite`
 * puts its bombs into the group, and `finish` reports those bombs as exploded, so it has to come
 * after `ignite`.
 */
#include "puzzle/rules/blast/BombBlasts.h"

namespace {

constexpr BlastKind kLoneBomb{.matchType = MatchType::Explosion, .isBomb = true};

}

BombPair::BombPair(TilePageLayer& layer, ElementNode& first, ElementNode& second)
    : layer(layer), first(first), second(second) {
    for (const ElementNode* bomb : {&first, &second}) {
        matchInfoOf(*bomb).setExplode(bombTypeOf(&first), bombTypeOf(&second));
        matchInfoOf(*bomb).setMixBomb(partnerOf(*bomb).getElement());
    }
    // Without a rainbow the first bomb leads; of two rainbows, `find` also picks the first.
    matchInfoOf(has(BombType::Rainbow) ? *find(BombType::Rainbow) : first).setIsMainMixBomb(true);
}

ElementNode* BombPair::find(BombType type) const {
    return bombTypeOf(&first) == type ? &first : bombTypeOf(&second) == type ? &second : nullptr;
}

Covers BombPair::getCovers() const {
    return Covers::carriedBy(*first.getElement()) | Covers::carriedBy(*second.getElement());
}

Blast BombPair::ignite(std::initializer_list<ElementNode*> bombs, bool sparesRainbows) {
    for (ElementNode* bomb : bombs) group->addMatchingElement(bomb, MatchType::Combination, true);
    // Copied before the blast hits anything, so that bombs it sets off later are not in the list
    // that `finish` reports.
    ignited = group->getExplodingElements();

    BlastKind kind{.matchType = MatchType::Combination, .isBomb = true, .sparesRainbows = sparesRainbows};
    Blast blast(layer, *group, kind, first.getTilePos(), getCovers());
    blast.bomb1 = bombTypeOf(&first);
    blast.bomb2 = bombTypeOf(&second);
    // The list must not be empty, since its first bomb becomes the source.
    blast.source = (*bombs.begin())->getElement();
    return blast;
}

void BombPair::setClearDelay(float seconds) {
    matchInfoOf(first).setClearDelayTime(seconds);
    matchInfoOf(second).setClearDelayTime(seconds);
}

MatchingGroup* BombPair::finish() {
    group->elementsDidExplode(ignited);
    return group;
}

Blast blastOf(TilePageLayer& layer, MatchingGroup& group, const ElementNode& bomb) {
    Blast blast(layer, group, kLoneBomb, bomb.getTilePos(), Covers::carriedBy(*bomb.getElement()));
    blast.bomb1 = bombTypeOf(&bomb);
    blast.source = bomb.getElement();
    return blast;
}
