#pragma once

#include "engine/base/Geometry.h"
#include "puzzle/model/kinds/GoalID.h"
#include "puzzle/model/kinds/LockType.h"

class Element;
class TileAbove;
class TileCover;
class TileCurtain;
class TileUnder;

// The goals panel as the flights and the tutorial see it: where things fly to, and who hears that they have landed.
class IGoalLayerDelegate {
public:
    // In the world; zero when no icon counts the thing.
    virtual Vec2 getGoalItemPosition(GoalID id) = 0;
    virtual Vec2 getGoalItemPosition(Element* element) = 0;
    virtual Vec2 getGoalItemPosition(TileUnder* under) = 0;
    virtual Vec2 getGoalItemPosition(TileCurtain* curtain) = 0;
    virtual Vec2 getCoinIconPosition() = 0;
    virtual Vec2 getMovesLabelPosition() = 0;

    virtual void updateGoalMoves() = 0;
    virtual void didCollectElement(Element* element) = 0;
    virtual void didCollectLock(LockType type) = 0;
    virtual void didCollectCover(TileCover* cover) = 0;
    virtual void didCollectUnder(TileUnder* under) = 0;
    virtual void didCollectAbove(TileAbove* above) = 0;
    virtual void didCollectCurtain(TileCurtain* curtain) = 0;
    virtual void didCollectCoin() = 0;
    // Adds the moves to the play, and counts them up.
    virtual void playAddExtraMovesAction(int moves) = 0;

protected:
    ~IGoalLayerDelegate() = default;
};
