/*
 * Holds the tile page of one land and places above it the build hammer and a button for each slot
 * that has products. The update methods read the building's data and create, refresh, show or
 * dismiss these nodes to match; the first update comes when the enter transition ends. The page's
 * position is the origin for everything else placed here, and getTouchItem tells which of the
 * buttons a touch meets.
 */
#include "merge/view/land/MergeLandLayer.h"

#include "engine/events/Touch.h"
#include "merge/effects/MergeBuildController.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/produce/MergeProduceTable.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/items/MergeItemProduceNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "ui/words/Placing.h"

namespace {
constexpr float kSlotProductsScale = 1.2f;
}

MergeLandLayer::MergeLandLayer() = default;
MergeLandLayer::~MergeLandLayer() = default;

bool MergeLandLayer::init(MergeMapData* map, MergeLandTilePage* page, MergeLandBuildData* building) {
    buildData = building;
    tilePageLayer = MergeTilePageLayer::create(map, page);
    if (!Node::init() || !tilePageLayer) return false;
    addChild(tilePageLayer, kZOrderTilePage);
    return true;
}

MergeBuildController* MergeLandLayer::initBuilding(MergeMapLayer* map) {
    // The origin is read at this moment, so the page must already be in its place.
    buildController = makeRef<MergeBuildController>(buildData, map, getOrigin());
    return buildController;
}

int MergeLandLayer::getLandID() const { return tilePageLayer->getLandID(); }

bool MergeLandLayer::isMainLand() const { return MergeLandCfg::isMainLandID(getLandID()); }

Vec2 MergeLandLayer::getOrigin() const { return tilePageLayer->getPosition(); }

void MergeLandLayer::onEnterTransitionDidFinish() {
    Node::onEnterTransitionDidFinish();
    updateBuildHammer();
    updateProduceSlots();
}

void MergeLandLayer::updateBuildHammer() {
    // Only a main land with an unfinished slot gets a hammer.
    const bool builds = buildData && isMainLand() && !buildData->isAllSlotComplete();
    MergeBuildSlotData* slot = builds ? buildData->getCurrentSlotData() : nullptr;
    if (!slot) {
        // The member is cleared before the node leaves its parent, so it does not point to a node
        // that may be destroyed by the removal.
        if (hammer) std::exchange(hammer, nullptr)->removeFromParent();
        return;
    }
    if (hammer) {
        hammer->reloadSlotData(slot);
    } else {
        hammer =
            put(this, MergeBuildHammerNode::create(buildData, slot), {}, {.anchor = At::Bottom, .z = kZOrderButtons});
    }
    // The anchor is at the bottom, so half the height is taken off to bring the hammer's middle to
    // the given position: at a height of 100 the bottom lies 50 lower.
    hammer->setPosition(getOrigin() + buildData->getCurrentHammerPos() - Vec2(0, hammer->getContentSize().height / 2));
    hammer->show();
}

void MergeLandLayer::hideBuildHammer() {
    // The node is kept, and the next updateBuildHammer shows it again if a slot is left.
    if (hammer) hammer->dismiss();
}

void MergeLandLayer::updateProduceSlots() {
    const MergeLandBuildProduce* production = buildData ? buildData->getLandBuildProduce() : nullptr;
    if (!production) return;
    for (const auto& [itemID, producers] : production->getProduceGroups()) {
        for (const auto& [slotID, slot] : producers->getProduceSlots()) updateDisplayProducedItems(slot);
    }
}

void MergeLandLayer::updateDisplayProducedItems(MergeBuildSlotData* slot) {
    MergeItemProduce* produce = slot ? slot->getProduceItem() : nullptr;
    if (!produce) return;
    MergeItemProduceNode* button = producersBySlot.get(slot->getSlotID());
    // With nothing produced, an existing button leaves but stays in producersBySlot for reuse, and
    // no new one is made.
    if (produce->getProducedNum() < 1) {
        if (button) button->dismiss();
        return;
    }
    if (!button) {
        button = put(this, MergeItemProduceNode::create(produce), {}, {.anchor = At::Bottom, .z = kZOrderButtons});
        button->setSlotData(slot);
        button->setOriginScale(kSlotProductsScale);
        // A slot without a configuration puts its button at the land's origin.
        button->setPosition(getOrigin() + (slot->getSlotCfg() ? slot->getSlotCfg()->getProducePos() : Vec2()));
        producersBySlot.set(slot->getSlotID(), button);
    }
    button->show();
    // show does not touch the number, so a button that is reused or already up needs this to
    // display the current count.
    button->updateDisplayNum();
}

MergeTouchNode* MergeLandLayer::getTouchItem(const Touch* touch) const {
    // The hammer wins where it overlaps a button. Its containsPoint leaves visibility to the
    // caller, whereas the buttons below check their own.
    if (hammer && hammer->isVisible() && hammer->containsPoint(touch->getLocation())) return hammer;
    for (const auto& [slotID, button] : producersBySlot) {
        if (button->containsPoint(touch->getLocation())) return button;
    }
    return nullptr;
}
