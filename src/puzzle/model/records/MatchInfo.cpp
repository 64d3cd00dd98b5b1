/*
 * Carries out the parts of a hit's record that do more than store one value: taking over another
 * record, telling a lone rainbow from a pair, and keeping the lists of elements that go along.
 */
#include "puzzle/model/records/MatchInfo.h"

#include "puzzle/model/Draw.h"
#include "puzzle/model/elements/Element.h"

// Defaulted here, where Element is a complete type; the header only declares it.
MatchInfo::MatchInfo() = default;
MatchInfo& MatchInfo::operator=(MatchInfo&&) noexcept = default;
MatchInfo::~MatchInfo() = default;

// Copying is deleted, so this is the way to hand a hit on. It goes field by field: a new field is
// not taken over until it gets a line here.
void MatchInfo::setMatchInfo(const MatchInfo& source) {
    matchType = source.matchType;
    matchDelayTime = source.matchDelayTime;
    clearDelayTime = source.clearDelayTime;
    combineBomb = source.combineBomb;
    combinePos = source.combinePos;
    setColorExplode(source.explodeColor, source.tintColor);
    setExplode(source.explodeBomb1, source.explodeBomb2);
    tintBomb = source.tintBomb;
    attachedBomb = source.attachedBomb;
    giftShootType = source.giftShootType;
    bombPos = source.bombPos;
    isMainMixBomb = source.isMainMixBomb;
    isSingleTarget = source.isSingleTarget;
    hasWater = source.hasWater;
    hasCarpet = source.hasCarpet;
    isCenterElement = source.isCenterElement;
    mixBomb = source.mixBomb;
    explodedElements = source.explodedElements;
    lockElements = source.lockElements;
}

bool MatchInfo::canClearAgainMatchType() const {
    return matchType == MatchType::Explosion || matchType == MatchType::Combination || matchType == MatchType::Prop;
}

void MatchInfo::setExplode(BombType first, BombType second) {
    explodeBomb1 = first;
    explodeBomb2 = second;
}

bool MatchInfo::isBombRainbow() const {
    // Sorting makes the order of the two bombs irrelevant: None with Rainbow and Rainbow with None
    // both pass, while two rainbows fail because the lower one is not None.
    auto [lower, higher] = std::minmax(explodeBomb1, explodeBomb2);
    return matchType == MatchType::Explosion && lower == BombType::None && higher == BombType::Rainbow;
}

void MatchInfo::setColorExplode(ElementColor explode, ElementColor tint) {
    explodeColor = explode;
    tintColor = tint;
}

void MatchInfo::setMixBomb(Element* bomb) { mixBomb = bomb; }

void MatchInfo::addExplodedElement(Element* element) { explodedElements.append(element); }

void MatchInfo::randomExplodedElements() {
    // The list is emptied first and then refilled by random draws. The loop ends only because each
    // draw takes its element out of the rest.
    RefVector<Element> left = std::exchange(explodedElements, {});
    while (!left.empty()) explodedElements.append(takeRandom(left));
}

void MatchInfo::clearExplodeElements() { explodedElements.clear(); }

void MatchInfo::addLockElement(Element* element) { lockElements.append(element); }

void MatchInfo::addStopRowColElements(Element* element) { stopRowColElements.append(element); }
