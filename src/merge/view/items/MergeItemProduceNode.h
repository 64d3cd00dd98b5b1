/*
 * Ties a production, and for a building also its slot, to the plate that displays them. Both model
 * objects are held by RefPtr, while plate, icon and label are plain pointers that init fills in.
 * Touches arrive through the tap overrides and end in the two zoom methods.
 */
#pragma once

#include "merge/view/MergeTouchNode.h"
#include "merge/view/Presence.h"

class MergeBuildSlotData;
class MergeItemProduce;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// The plate over a producer that shows what it has made. That of a building's slot is a button; that of an item is
// tapped with its item.
class MergeItemProduceNode : public MergeTouchNode {
public:
    static constexpr float kDisplayItemMaxSize = 36;

    static MergeItemProduceNode* create(MergeItemProduce* produce) { return make<MergeItemProduceNode>(produce); }
    MergeItemProduceNode();
    ~MergeItemProduceNode() override;
    using Node::init;
    // False without a production.
    bool init(MergeItemProduce* shown);

    MergeItemProduce* getProduceItem() const { return produce; }
    MergeBuildSlotData* getSlotData() const { return slotData; }
    void setSlotData(MergeBuildSlotData* slot);
    void setOriginScale(float scale);

    void show();
    void dismiss();
    void updateDisplayNum();
    bool containsPoint(const Vec2& worldPoint) const;
    Vec2 getWorldProduceItemPosition() const;
    float getProduceItemScale() const { return icon ? icon->getScaleX() : 1; }

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::Produce; }
    // Until setSlotData has been given a slot the node takes no taps. The plate is read unchecked,
    // so init must have succeeded.
    bool isActiveForTap() const override { return slotData && plate->isVisible(); }
    void tapBegin() override { runZoomInAction(); }
    void tapActive() override { runZoomOutAction(); }
    void tapCancelled() override { runZoomOutAction(); }
    void runZoomInAction();
    void runZoomOutAction();

private:
    void didShow();
    void didDismiss();

    RefPtr<MergeItemProduce> produce;
    RefPtr<MergeBuildSlotData> slotData;
    Node* plate = nullptr;
    // Stays null when the production names no item; the position and scale getters allow for that.
    Node* icon = nullptr;
    quarn2d::QNLabelSpriteFrame* countLabel = nullptr;
    // The resting scale handed to the press effects. Change it through setOriginScale, since a
    // plain setScale would leave it out of step.
    float originScale = 1;
    Presence presence = Presence::Gone;
};
