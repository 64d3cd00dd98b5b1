#pragma once

#include "puzzle/rules/blast/Blast.h"

// Two bombs that were swapped together. Their blast starts at the first, which the player has moved.
class BombPair {
public:
    // Ties the two together in their match records.
    BombPair(TilePageLayer& layer, ElementNode& first, ElementNode& second);

    bool has(BombType type) const { return find(type); }
    // The first of that type, and the other of the two.
    ElementNode* find(BombType type) const;
    ElementNode& partnerOf(const ElementNode& node) const { return &node == &first ? second : first; }
    bool standsOn(TilePos pos) const { return pos == first.getTilePos() || pos == second.getTilePos(); }
    Covers getCovers() const;

    // Takes bombs of the pair into the group, so that they go with this blast and have none of their own.
    Blast ignite(std::initializer_list<ElementNode*> bombs, bool sparesRainbows = false);
    Blast ignite() { return ignite({&first, &second}); }
    void setClearDelay(float seconds);
    MatchingGroup* finish();

    TilePageLayer& layer;
    ElementNode& first;
    ElementNode& second;

private:
    MatchingGroup* group = MatchingGroup::create();
    RefVector<ElementNode> ignited;
};

inline MatchInfo& matchInfoOf(const ElementNode& node) { return *node.getElement()->getMatchInfo(); }
inline BombType bombTypeOf(const ElementNode* node) {
    return node && node->getElement()->isBomb() ? node->getElement()->getBombType() : BombType::None;
}

// The blast of one bomb by itself.
Blast blastOf(TilePageLayer& layer, MatchingGroup& group, const ElementNode& bomb);

// LineBlasts.cpp. A row or a column, the cross of two line bombs, and the cross three cells wide.
void checkExplodingRowCol(Blast blast);
void checkMatchingRowCol(BombPair& pair);
void checkMatchingRowColArea(BombPair& pair);

// AreaBlasts.cpp.
void checkExplodingArea(Blast blast);
void checkMatchingAreaArea(BombPair& pair);
// Whether one area bomb hits a cell that far from it.
bool isInAreaBlast(TilePos offset);
// What single bombs hit as they take off.
void checkExplodingSingle(Blast blast);
void checkMatchingSingleSingle(BombPair& pair);
void checkMatchingSingleBomb(BombPair& pair);

// RainbowBlasts.cpp.
void checkExplodingRainbow(Blast blast, const ElementNode& rainbow);
void checkMatchingRainbowBomb(BombPair& pair);
void checkMatchingRainbowRainbow(BombPair& pair);
