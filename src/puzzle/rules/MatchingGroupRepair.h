#pragma once

#include "puzzle/rules/MatchingGroup.h"

// A match that a cascade has found. Its elements are marked until it becomes a group, or is revoked because one of
// them is still falling.
class MatchingGroupRepair : public Ref {
public:
    static MatchingGroupRepair* create() { return makeValue<MatchingGroupRepair>(); }

    const RefVector<ElementNode>& getMatchedElements() const { return matchedElements; }
    void addMatchingElement(ElementNode* node);
    bool getIsAllStopped() const { return isAllStopped; }
    BombType getCombineBomb() const { return combineBomb; }
    void setCombineBomb(BombType bomb) { combineBomb = bomb; }

    // Null while one of the elements moves.
    MatchingGroup* createMatchingGroup();
    // Takes the marks away, and adds the views that had them to those that are to be checked again.
    void revokeMatching(RefVector<ElementNode>& toCheckAgain);

private:
    RefVector<ElementNode> matchedElements;
    BombType combineBomb = BombType::None;
    bool isAllStopped = true;
};
