/*
 * Holds the gems of one shape as marked until they can become a MatchingGroup or are given back.
 * One moving gem is enough for createMatchingGroup to return null with the marks left on;
 * revokeMatching then takes them off, lists the gems for another check and empties the shape.
 */
#include "puzzle/rules/MatchingGroupRepair.h"

#include "puzzle/rules/GemMatch.h"

#include <algorithm>

void MatchingGroupRepair::addMatchingElement(ElementNode* node) {
    if (!node || !node->getElement()->isStatusMatchable(false)) return;
    node->getElement()->setStatus(MatchStatus::Marked);
    if (node->getElement()->getMoveStatus() != MoveStatus::AtRest) isAllStopped = false;
    matchedElements.append(node);
}

MatchingGroup* MatchingGroupRepair::createMatchingGroup() {
    if (!isAllStopped || matchedElements.empty()) return nullptr;
    MatchingGroup* group = MatchingGroup::create();
    for (ElementNode* node : matchedElements) {
        // The mark goes first, so that the status test in addMatchingElement does not see it.
        node->getElement()->setStatus(MatchStatus::None);
        group->addMatchingElement(node, MatchType::Match);
    }
    auto chosen = std::ranges::find_if(matchedElements, &Element::canCombineToBomb, &ElementNode::getElement);
    if (combineBomb != BombType::None && chosen != matchedElements.end()) {
        GemMatch::mergeIntoBomb(matchedElements, **chosen, combineBomb);
    }
    return group;
}

void MatchingGroupRepair::revokeMatching(RefVector<ElementNode>& toCheckAgain) {
    for (ElementNode* node : matchedElements) {
        // An element whose status has changed since, say to Matched, is no longer this shape's to
        // reset.
        if (node->getElement()->getMatchStatus() != MatchStatus::Marked) continue;
        node->getElement()->setStatus(MatchStatus::None);
        if (!toCheckAgain.contains(node)) toCheckAgain.append(node);
    }
    matchedElements.clear();
    isAllStopped = true;
}
