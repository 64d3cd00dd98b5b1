#pragma once

#include "engine/base/Ref.h"
#include "engine/base/RefPtr.h"
#include "puzzle/engine/clears/ClearRegistry.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/ElementColor.h"

class Element;
class ElementNode;
class GameData;
class MatchingGroup;
class RingNode;
class TilePage;
class TilePageLayer;

// Clears on one page what the rules have decided: it hands each element of a group to the clear of its kind, sets off
// the bombs one after another, and knows whether any of that is still under way. The clears stand in `clears/`; their
// steps are actions on the page, and so end when that leaves the scene.
class ClearController : public Ref {
public:
    ClearController(TilePage* page, TilePageLayer* layer);
    ~ClearController() override;

    // The page is going.
    void forgetPageLayer();

    bool isClearing() const { return !registry.isEmpty() || isRingMoving(); }
    bool isSingleFlying() const { return !registry.singleFlyElements.empty(); }
    bool isRingMoving() const { return !registry.movingRings.empty(); }

    // Null and an empty group are ignored.
    void clear(MatchingGroup* group);
    // Takes the element off the board at once, and to the goals if they want it.
    void clearElementDirect(ElementNode* node);
    // Lets the armed shooters aim again; true when one of them has stopped waiting.
    bool clearReadyElementNode();

    // One hit on the lock, after the element's match delay. The second is for a hit that the model has taken already.
    void clearLock(ElementNode* node);
    void clearLockDisplay(ElementNode* node);
    void spreadWaterTo(TilePos pos);
    void spreadCarpetTo(TilePos pos);
    // Starts the ring on the steps that it has earned.
    void moveRingElement(RingNode* node);
    // When all lanterns of the colour are lit they leave together, and the answer is true.
    bool checkAllLanternCleard(ElementColor color);

private:
    friend class ClearWork;

    RefPtr<GameData> gameData;
    RefPtr<TilePage> tilePage;
    TilePageLayer* pageLayer;
    ClearRegistry registry;
};
