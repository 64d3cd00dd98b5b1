#pragma once

#include "engine/base/RefVector.h"
#include "puzzle/model/records/MatchHits.h"
#include "puzzle/view/elements/ElementNode.h"

#include <optional>
#include <vector>

class TilePageLayer;

// All that one match, blast or shot hits. A rule fills it, and the clear controller puts it in order and clears it.
// Delays are seconds from the start of that clear. Null is ignored everywhere.
class MatchingGroup : public Ref {
public:
    static MatchingGroup* create() { return makeValue<MatchingGroup>(); }
    // These hit an element whatever it is busy with.
    static bool isSpecialMatchType(MatchType type);

    // A view stands in one of these two, and only a kind that takes several hits stands there more than once.
    const RefVector<ElementNode>& getMatchedElements() const { return matchedElements; }
    const RefVector<ElementNode>& getExplodingElements() const { return explodingElements; }
    const std::vector<MatchNoElementPos>& getNoElementGrass() const { return noElementGrass; }
    const std::vector<MatchNoElementPos>& getNoElementBush() const { return noElementBush; }
    const std::vector<MatchTileWall>& getMatchedTileWall() const { return matchedTileWall; }
    // Those that are only pushed.
    const RefVector<ElementNode>& getBlastedElements() const { return blastedElements; }
    const std::vector<MatchTileCurtain>& getMatchedCurtains() const { return matchedCurtains; }
    const std::vector<MatchClearMultiInfo>& getMatchedMultiInfo() const { return matchedMultiInfo; }

    // A single bomb times these hits to its flight.
    std::vector<MatchNoElementPos>& getNoElementGrass() { return noElementGrass; }
    std::vector<MatchNoElementPos>& getNoElementBush() { return noElementBush; }
    std::vector<MatchTileCurtain>& getMatchedCurtains() { return matchedCurtains; }

    // Walls, pushes and further hits on large elements do not count.
    bool isEmpty() const;
    bool contains(const ElementNode* node) const;

    // Takes the view if its status allows, a bomb that can go off as an exploding one, and marks its element.
    bool addMatchingElement(ElementNode* node, MatchType type, bool strictStatus = false);
    bool addExplodingElement(ElementNode* node, MatchType type);
    bool addMatchedElement(ElementNode* node, MatchType type);
    void addNoElementGrass(TilePos pos, float delay, bool isSpecial);
    // The bush takes the hit in the place of the grass below it.
    void addNoElementBush(TilePos pos, float delay, bool isSpecial);
    void addMatchedTileWall(TilePos pos, float delay, TileDirection side, bool isSpecial);
    void addBlastedElement(ElementNode* node);
    // A curtain takes only its first hit.
    void addMatchedTileCurtain(TileCurtain* curtain, float delay, bool isSpecial);
    void addMatchedClearMultiElement(Element* element, std::optional<TilePos> insidePos, MatchType type,
                                     float matchDelay, float clearDelay);
    // Takes over what this group does not hold yet.
    void addMatchingGroup(const MatchingGroup* other);

    // The blasts of these bombs are in the group now, and what is left is to clear them.
    void elementsDidExplode(RefVector<ElementNode> bombs);
    void clearExplodingElements() { explodingElements.clear(); }

    // The three steps before a clear. First come the cells that nothing can refill, then each view after the one above
    // it, so that the refill works downwards; bombs that ended the list stay last.
    void frontUpAndUnrepairPos(const TilePageLayer* layer);
    // A bomb below a bush does not go off.
    void moveBushExplodingElement(const TilePageLayer* layer);
    // A hidden element takes one hit only.
    void clearBushMultiElement(const TilePageLayer* layer);

private:
    bool containsTileCurtain(const TileCurtain& curtain) const;

    RefVector<ElementNode> matchedElements;
    RefVector<ElementNode> explodingElements;
    std::vector<MatchNoElementPos> noElementGrass;
    std::vector<MatchNoElementPos> noElementBush;
    std::vector<MatchTileWall> matchedTileWall;
    RefVector<ElementNode> blastedElements;
    std::vector<MatchTileCurtain> matchedCurtains;
    std::vector<MatchClearMultiInfo> matchedMultiInfo;
};
