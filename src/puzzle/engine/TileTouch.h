#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/base/RefPtr.h"
#include "framework/core/time/QNDateTimer.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/view/elements/ElementNode.h"

#include <optional>

// One finger on the board: where and when it went down, and when it was lifted.
class TileTouch : public Ref {
public:
    // Seconds that a finger may rest on its tile and still begin a tap or a drag.
    static constexpr double kClickMaxTimeInterval = 2.4;

    const Vec2& getWorldLocation() const { return worldLocation; }
    void setWorldLocation(const Vec2& point) { worldLocation = point; }
    TilePos getTilePos() const { return tilePos.value_or(TilePos()); }
    void setTilePos(std::optional<TilePos> pos) { tilePos = pos; }
    // Null on a free tile.
    ElementNode* getElementNode() const { return elementNode; }
    void setElementNode(ElementNode* node) { elementNode = node; }

    bool isInTile(std::optional<TilePos> pos) const { return tilePos && tilePos == pos; }
    bool isNearTile(std::optional<TilePos> pos) const { return tilePos && pos && tilePos->isNearBy(*pos); }

    void endTouch();
    double getIntervalSinceTouchBegin() const;
    // A finger that is still down counts as lifted long ago.
    double getIntervalSinceTouchEnd() const;

    bool getIsDoubleTouchActive() const { return isDoubleTouchActive; }
    void setIsDoubleTouchActive(bool value) { isDoubleTouchActive = value; }

private:
    Vec2 worldLocation;
    std::optional<TilePos> tilePos;
    RefPtr<ElementNode> elementNode;
    RefPtr<quarn2d::QNDateTimer> touchBeginTimer = quarn2d::QNDateTimer::now();
    RefPtr<quarn2d::QNDateTimer> touchEndTimer;
    bool isDoubleTouchActive = false;
};
