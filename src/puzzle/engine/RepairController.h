#pragma once

#include "engine/base/Ref.h"
#include "engine/base/RefPtr.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/TileDirection.h"

#include <optional>

class ElementNode;
class TileData;
class TilePage;
class TilePageLayer;

// Gravity on one page. It decides what falls where and sets it off; the page moves the views frame by frame.
class RepairController : public Ref {
public:
    RepairController(TilePage* page, TilePageLayer* layer);
    ~RepairController() override;
    // The page is going.
    void forgetPageLayer() { pageLayer = nullptr; }

    // Lets the cell's element fall if it can, and refills the cell. True when something is on its way there, or has
    // left it.
    bool repairElementAt(TilePos pos);
    // The same for all cells of the window.
    bool repairAllElements();
    // Lets the view fall one step; true when it could.
    bool checkElementMove(ElementNode* node);
    // An element passes below.
    void rustleBushAt(TilePos pos);

private:
    bool refill(TilePos pos);
    void refillBelow(TilePos pos);
    bool enterAt(TileData* tile);
    bool receiveThroughPortal(TileData* tile);
    void passThroughPortal(ElementNode* source, TileData* entrance, TileData* exit);
    // The side of the tile on which an element can come, chosen by chance. Diagonals are those above `upright`.
    std::optional<TileDirection> findSupply(const TileData* tile, const TileData* upright) const;
    bool isEmptyTileCanBeRepairedStraight(const TileData* tile, TileDirection from) const;
    bool isEmptyTileCanBeRepairedDiagonal(const TileData* tile, TileDirection from) const;
    // In the frame of the view's tile.
    bool checkElementMoveTowards(ElementNode* node, TileDirection way);
    ElementNode* createElementAt(const TileData* tile) const;
    void letIn(ElementNode* node, const Vec2& start);
    void moveElementToTile(ElementNode* node, const TileData* tile);
    void moveElementToTileClipping(ElementNode* node, TilePos outside);
    float getPageHeight() const;

    RefPtr<TilePage> tilePage;
    TilePageLayer* pageLayer;
};
