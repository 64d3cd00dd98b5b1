#pragma once

#include "engine/base/RefMap.h"
#include "engine/scene/Node.h"

class MergeBuildController;
class MergeBuildHammerNode;
class MergeBuildSlotData;
class MergeItemProduceNode;
class MergeLandBuildData;
class MergeLandTilePage;
class MergeMapData;
class MergeMapLayer;
class MergeTilePageLayer;
class MergeTouchNode;
class Touch;

// One land of the merge map: its board, its building, and above them the hammer and what the built slots have made.
class MergeLandLayer : public Node {
public:
    static constexpr int kZOrderTilePage = 1000;
    static constexpr int kZOrderButtons = 2000;

    static MergeLandLayer* create(MergeMapData* map, MergeLandTilePage* page, MergeLandBuildData* building) {
        return make<MergeLandLayer>(map, page, building);
    }
    MergeLandLayer();
    ~MergeLandLayer() override;
    using Node::init;
    // False without a page.
    bool init(MergeMapData* map, MergeLandTilePage* page, MergeLandBuildData* building);
    // Once all lands are there, since a building may stand on its neighbours too.
    MergeBuildController* initBuilding(MergeMapLayer* map);

    int getLandID() const;
    bool isMainLand() const;
    MergeTilePageLayer* getTilePageLayer() const { return tilePageLayer; }
    MergeLandBuildData* getLandBuildData() const { return buildData; }
    MergeBuildController* getBuildController() const { return buildController; }
    // Null when nothing is left to build.
    MergeBuildHammerNode* getHammerNode() const { return hammer; }

    void updateBuildHammer();
    void hideBuildHammer();
    void updateProduceSlots();
    void updateDisplayProducedItems(MergeBuildSlotData* slot);
    // The hammer or a slot's products.
    MergeTouchNode* getTouchItem(const Touch* touch) const;

    void onEnterTransitionDidFinish() override;

private:
    Vec2 getOrigin() const;

    RefPtr<MergeLandBuildData> buildData;
    MergeTilePageLayer* tilePageLayer = nullptr;
    MergeBuildHammerNode* hammer = nullptr;
    RefPtr<MergeBuildController> buildController;
    RefMap<int, MergeItemProduceNode> producersBySlot;
};
