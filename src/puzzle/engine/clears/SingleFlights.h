#pragma once

#include "puzzle/engine/clears/LayerClears.h"
#include "puzzle/rules/MatchingGroup.h"

class BombNode;

// Single bombs on their way: where a group sends them, and the flight with its glowing tail.
class SingleFlights : public ClearWork {
public:
    static constexpr int kFlyerZOrder = 142;

    // One place to land on.
    struct Target {
        TilePos cell;
        // What is hit there: an element, or else a layer, whose hit has this delay.
        Element* element = nullptr;
        float* layerDelay = nullptr;
        bool isGrass = false;

        void setMatchDelay(float seconds) const;
    };
    struct Launch {
        // On the animation layer.
        Vec2 start;
        Covers covers = {};
        // Whether the bomb itself takes the first target; copies take all others.
        bool fliesItself = true;
    };

    using ClearWork::ClearWork;

    // Never null.
    MatchingGroup* chooseTargets(ElementNode* bomb) const;
    std::vector<Target> targetsOf(MatchingGroup* group) const;
    // Times the group's hits to the flights. True when the bomb itself has left the board.
    bool launch(ElementNode* bomb, MatchingGroup* group, const Launch& from) const;
    // A copy of the single takes the other bomb of a pair to the cell, and sets it off there.
    void carry(const ElementNode* leading, const ElementNode* other, const Vec2& start, TilePos cell) const;
    void didLand(const Node* flyer) const { registry().singleFlyElements.remove(flyer); }

private:
    struct Flight {
        Vec2 start;
        float wait = 0;
        FiniteAction* path = nullptr;
        TilePos cell;
        BombType carried = BombType::None;
        bool carriedInFront = false;
    };

    Vec2 placeOf(TilePos cell) const { return flights().toNode(page().getTileWorldPosition(cell)); }
    void fly(BombNode* flyer, const Flight& flight) const;
    void addTail(BombNode* flyer, float wait, float time) const;
};
