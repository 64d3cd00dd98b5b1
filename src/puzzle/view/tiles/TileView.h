#pragma once

#include "puzzle/model/board/TileData.h"
#include "ui/animation/Figures.h"

// What shows one layer of one tile, below the elements or above them. It is as large as the tile, and only reads it.
class TileView : public Node {
public:
    using Node::init;
    bool init(TileData* tile);

    TileData* getTileData() const { return tileData; }
    TilePos getTilePos() const { return tileData->getTilePos(); }

    // Shows the tile as it is now.
    virtual void reload() {}

protected:
    Vec2 getMiddle() const { return middleOf(this); }
    // A point so many tiles from the middle, the way that elements fall on this tile; against it when negative.
    Vec2 downstream(float tiles) const;
    // For a picture that is drawn for elements that fall down.
    float getGravityRotation() const;

    RefPtr<TileData> tileData;
};

// Puts a node on a cell of a layer that is as large as its page.
template <class View> View* addAtCell(Node* layer, View* view, TilePos cell, int zOrder) {
    view->setAnchorPoint({0.5f, 0.5f});
    view->setPosition(cell.getTilePosition(layer->getContentSize().height));
    layer->addChild(view, zOrder);
    return view;
}
