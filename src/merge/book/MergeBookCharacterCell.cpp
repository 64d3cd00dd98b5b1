/*
 * Shows a character's portrait beside a line of level cards that scrolls when it is too long.
 * showGroup replaces both the portrait and the line, at the start and at each reload, while the
 * masks at the line's ends belong to the cell and are kept. displayItem scrolls the line that is
 * there at the time.
 */
#include "merge/book/MergeBookCharacterCell.h"

#include "merge/book/MergeBookCharacterNode.h"
#include "merge/book/MergeBookScrollLayer.h"
#include "merge/model/items/MergeItemCfg.h"
#include "ui/words/Words.h"

namespace {
using Cell = MergeBookCharacterCell;

// 506 + 33 - 13 = 526: the shadow hangs below the row and does not count.
constexpr float kRowHeight = Cell::kCellBGHeight1620 + Cell::kCellTopEdge1620 - Cell::kCellBottomShadow1620;
constexpr float kMiddleY = (kRowHeight - Cell::kCellTopEdge1620) / 2;
constexpr float kPortraitX = 250;
constexpr float kLineX = 510;
constexpr Size kLineView{1625, 402};
constexpr float kFirstCardX = 181;
constexpr float kMaskFade = 126;
constexpr int kMaskZOrder = 1;

// Levels count from 1: the first card stands at 181, the second at 602.
float xOfLevel(int level) { return kFirstCardX + static_cast<float>(level - 1) * Cell::kCellCardDeltaX1620; }
}

float MergeBookCharacterCell::getRowHeight() { return fitted(kRowHeight); }

bool MergeBookCharacterCell::init(MergeBookGroup* shown, const BoxCallback& callback) {
    if (!initPanel(shown, callback, kCellReuseIdentifier, kCellBGHeight1620)) return false;
    showGroup();
    return true;
}

void MergeBookCharacterCell::showGroup() {
    if (character) character->removeFromParent();
    character = put(this, MergeBookCharacterNode::create(group), {kPortraitX, kMiddleY}, {.from = At::BottomLeft});
    reloadScrollLayer();
}

void MergeBookCharacterCell::reloadScrollLayer() {
    if (scrollLayer) scrollLayer->removeFromParent();
    // The same margin follows the last card. Four levels make 1625, just the width of the view;
    // five make 2046 and have to scroll.
    const Size line(xOfLevel(group->getMaxLevel()) + kFirstCardX, kLineView.height);
    scrollLayer = put(this, MergeBookScrollLayer::create(fitted(kLineView), fitted(line)), {kLineX, kMiddleY},
                      {.from = At::BottomLeft, .anchor = At::Left});
    for (int level = 1; level <= group->getMaxLevel(); ++level)
        addCard(scrollLayer, level, {xOfLevel(level), kLineView.height / 2}, level > 1);

    const bool scrolls = EdgeMasks::areNeededBy(scrollLayer);
    if (scrolls && !masks.left) addMasks();
    masks.setVisible(scrolls);
    masks.follow(scrollLayer, kMaskFade);
    // Each new line needs the callback again; the call above sets the masks before any scrolling.
    scrollLayer->didScrollCallback = [this](quarn2d::QNScrollZoomLayer* layer) { masks.follow(layer, kMaskFade); };
}

void MergeBookCharacterCell::addMasks() {
    masks.left = put(this, frame("MergeCategory/MaskLeft.png"), {kLineX, kMiddleY - 1},
                     {.from = At::BottomLeft, .z = kMaskZOrder});
    masks.right = put(this, frame("MergeCategory/MaskRight.png"), {kCellWidth1620 - 3.5f, kMiddleY - 1},
                      {.from = At::BottomLeft, .anchor = At::Right, .z = kMaskZOrder});
}

void MergeBookCharacterCell::displayItem(const MergeItemCfg* cfg) {
    // Level 1 is the card at index 0. Without a cfg the line stays where it is.
    if (const Node* card = cfg ? cards.at(cfg->getLevel() - 1) : nullptr)
        scrollLayer->scrollContainerPositionToCenter(card->getPosition(), false);
}
