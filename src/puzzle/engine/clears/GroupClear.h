#pragma once

#include "puzzle/engine/clears/ClearWork.h"

struct MatchClearMultiInfo;

// Hands each hit of a group to the clear that it needs. A bomb that the group has reached never goes off in the same
// call, so a chain unfolds one blast at a time.
class GroupClear : public ClearWork {
public:
    using ClearWork::ClearWork;

    void clear(MatchingGroup* group) const;
    // The clear of the element's kind, whatever lock it has. A bookcase is told how many hits it has had just now.
    void clearByKind(ElementNode* node, int earlierHits = 0) const;
    // A bomb's turn in a chain has come.
    void checkExploding(ElementNode* node) const;
    // A single bomb has landed with the bomb that it carried.
    void checkExplodingAttachedBomb(ElementNode* node) const;

private:
    void countForEvent(MatchingGroup* group) const;
    void clearMatchedElements(const MatchingGroup* group) const;
    void hitOverlayInstead(ElementNode* node) const;
    void clearOutOfTile(ElementNode* node) const;
    void clearInTile(ElementNode* node, int earlierHits) const;
    void crush(ElementNode* node) const;
    void scheduleOtherHits(const MatchingGroup* group) const;
    void blastElement(ElementNode* node) const;
    void clearElementWithMultiInfo(const MatchClearMultiInfo& hit) const;
    void clearWeederElement(ElementNode* node) const;
    void rearm(Element* bomb, bool takesUpCover) const;
    MatchingGroup* blastOf(ElementNode* bomb) const;
};
