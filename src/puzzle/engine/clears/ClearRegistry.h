#pragma once

#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "puzzle/model/board/TilePos.h"

#include <map>
#include <set>

class ElementNode;
class Node;
class ShooterHit;

// What is under way on a page. The page is busy while a cell is being cleared or a ring moves.
class ClearRegistry {
public:
    ClearRegistry();
    ~ClearRegistry();

    // Every hit enters its view when it is decided and takes it out when it has been shown, so a view that is hit again
    // stays until its last hit is over. What is out of its tile is not entered. A view that has taken the place of
    // another ends that one's hits.
    void addClearingElement(ElementNode* node);
    void eraseClearingElement(const ElementNode* node);
    // Whatever is pending on the cell.
    void forgetCell(TilePos cell) { clearingElements.erase(cell.getKey()); }
    bool isClearingAt(TilePos cell) const { return clearingElements.contains(cell.getKey()); }
    bool isEmpty() const { return clearingElements.empty(); }

    // The keys of the cells whose bush or lock is being cleared.
    std::set<int> clearingPosKeys;
    // Single bombs and the shots of single boxes.
    RefVector<Node> singleFlyElements;
    RefVector<ElementNode> movingRings;
    // By cell: the copy that shows a gem's clear while the gem itself becomes a bomb.
    RefMap<int, ElementNode> combineCopyNodes;
    // The hits that have armed a shooter, and those of them that have stopped waiting since the last retry.
    RefVector<ShooterHit> readyShooters;
    RefVector<ShooterHit> finishedShooters;

private:
    struct Pending {
        RefPtr<ElementNode> node;
        int hits = 0;
    };

    std::map<int, Pending> clearingElements;
};
