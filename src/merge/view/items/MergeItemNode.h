#pragma once

#include "merge/model/items/MergeItem.h"
#include "merge/view/MergeTouchNode.h"
#include "ui/merge/MergeHintType.h"

class MergeItemCollectCfg;
class MergeItemMergeNode;
class MergeItemMoveInfo;
class MergeItemProduceNode;
class MergeItemSprite;
class MergeItemTapNode;
class MergeLandCoordCfg;
class MergeLongTapProgressBar;

// One merge item on screen, with all that is shown around it. Its status tells what it may take part in now.
class MergeItemNode : public MergeTouchNode {
public:
    enum class Status : int {
        Normal,
        // Its tile is healed, but the experience is still on its way.
        Gray,
        // Hidden, until what flies to it has arrived.
        Waiting,
        Dragging,
        MovingBack,
        Merging,
        Cleared,
    };
    using HintType = MergeHintType;

    // The tile may be null. The extras are the light, the amount and the tap tip.
    static MergeItemNode* create(MergeItem* item, MergeTile* tile, bool withExtras) {
        return make<MergeItemNode>(item, tile, withExtras);
    }
    MergeItemNode();
    ~MergeItemNode() override;
    using Node::init;
    // False without an item.
    bool init(MergeItem* shown, MergeTile* ground, bool withExtras);

    MergeItem* getItem() const { return item; }
    MergeItemCfg* getItemCfg() const { return item->getMergeItemCfg(); }
    MergeItemBoxCfg* getBoxCfg() const { return item->getBoxCfg(); }
    MergeItemCollectCfg* getCollectCfg() const;
    MergeItemProduce* getProduceItem() const { return item->getProduceItem(); }
    MergeItemID getProduceItemID() const { return item->getProduceItemID(); }
    bool hasProducedItems() const;

    MergeTile* getTile() const { return tile; }
    void setTile(MergeTile* value);
    void removeTile() { setTile(nullptr); }
    int getLandID() const { return item->getLandID(); }
    int getPosX() const { return item->getPosX(); }
    int getPosY() const { return item->getPosY(); }
    int getTileKey() const { return item->getTileKey(); }
    int getWidth() const { return item->getWidth(); }
    int getHeight() const { return item->getHeight(); }
    bool isSingleTile() const { return item->isSingleTile(); }
    bool isLeftBottomTile(const MergeTile* other) const { return item->isLeftBottomTile(other); }
    bool isLeftBottomTilePos(const MergeTilePos* pos) const { return item->isLeftBottomTilePos(pos); }
    bool isInTilePage() const { return tile && isLeftBottomTile(tile); }
    // From the middle of a larger item to that of its left bottom tile.
    const Vec2& getTilePositionOffset() const { return tilePositionOffset; }
    void setTilePositionOffset(const Vec2& offset) { tilePositionOffset = offset; }

    const Size& getItemContentSize() const { return content->getContentSize(); }
    bool containsPoint(const Vec2& worldPoint) const;
    Vec2 getCenterWorldPosition() const;
    // Just above the picture, in the node's own space.
    Vec2 getProducePosition() const;
    // Where a product sets out, and at which scale.
    Vec2 getWorldProduceItemPosition() const;
    float getProduceItemScale() const;

    Status getStatus() const { return status; }
    void setStatus(Status value);
    void changeToNormalStatus();
    bool isStatusToSelect() const;
    bool isStatusToMerge() const { return status == Status::Normal || status == Status::MovingBack; }
    bool isStatusToMove() const { return isStatusToMerge() || isStatusDragging(); }
    bool isStatusDragging() const { return status == Status::Dragging; }
    bool isStatusMerging() const { return status == Status::Merging; }
    bool isStatusCleared() const { return status == Status::Cleared; }
    void enableGray();
    void disableGray();

    // Marks an item that is new to the book until it has been presented.
    MergeItemMoveInfo* getMoveInfo() const { return moveInfo; }
    bool isMoveInfoNewItem() const;
    void setMoveInfoNewItem();
    void clearMoveInfo();

    // A check shows what the item's configuration asks for.
    void updateDisplayProducedItems();
    void showProduceItem();
    void hideProduceItem();
    void checkShowStarLight();
    void hideStarLight();
    void checkShowCollectNum();
    void hideCollectNum();
    void checkShowTapTip();
    void hideTapTip();
    void showMergeTip();
    void hideMergeTip();
    void checkShowExtraCollectDisplay();
    void hideExtraCollectDisplay();
    // Empty for a size that has none.
    std::string getSelectedFrameName() const;
    bool isDisplaySelectedFrame() const { return selectedFrame && selectedFrame->isVisible(); }
    void showSelectedFrame();
    void hideSelectedFrame();
    void showLongTapProgress();
    void hideLongTapProgress();
    void updateLongTapProgress(float percent);

    // The picture leans away from a dragged item, or towards a merge; the node keeps its place. Points are the
    // parent's.
    HintType getCurrentHint() const { return hint; }
    void showHintPushing(const Vec2& from);
    void showHintMerging(MergeTilePos* target, const Vec2& mergePoint, const MergeLandCoordCfg* land);
    void stopHint();

    void runMoveToMergeAction(const Vec2& mergePoint);
    void runMergeLevelUpAction(float wait);
    void runMergeMoveToKeepAction(const Vec2& position);
    void runCollectAction();
    void runTapAction();
    void runBornAction();

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::Item; }
    bool isActiveForTap() const override;
    bool isActiveForLongTap() const override { return isActiveForDrag(); }
    bool isActiveForDrag() const override;
    void tapActive() override;
    void longTapActive() override { tapActive(); }
    void tapCancelled() override { hideLongTapProgress(); }
    void startDragging() override;

private:
    bool hasArrowTip() const { return item->getDisplayTapTipType() == MergeTapTipType::Arrow; }
    // Of the picture, by a fraction of its size and an offset in the lengths of the layout.
    Vec2 pointAt(const Vec2& fraction, const Vec2& offset = {}) const;
    template <class T> T* putAbove(T* node, int z);
    template <class T> T* putAtFoot(T* node, int z);
    void lean(Action* motion, int tag);
    void leanBack();

    RefPtr<MergeItem> item;
    RefPtr<MergeTile> tile;
    Status status = Status::Normal;
    Vec2 tilePositionOffset;
    HintType hint = HintType::None;
    RefPtr<MergeTilePos> hintTarget;
    RefPtr<MergeItemMoveInfo> moveInfo;

    Node* content = nullptr;
    MergeItemSprite* sprite = nullptr;
    // Each is made when first needed.
    MergeItemProduceNode* products = nullptr;
    Node* selectedFrame = nullptr;
    MergeLongTapProgressBar* longTapBar = nullptr;
    Node* starLight = nullptr;
    Node* collectNum = nullptr;
    MergeItemTapNode* tapTip = nullptr;
    MergeItemMergeNode* mergeTip = nullptr;
};
