/*
 * Shows one of two pictures, by whether row plus column is even, scaled to the tile's width.
 */
#include "puzzle/view/tiles/TileBGNode.h"

void TileBGNode::reload() {
    bool isEven = (getTilePos().row + getTilePos().col) % 2 == 0;
    showSprite(tileSprite, this, isEven ? "TileBorder/1.png" : "TileBorder/2.png", getMiddle());
    if (float width = tileSprite->getContentSize().width; width > 0) {
        tileSprite->setScale(getContentSize().width / width);
    }
}
