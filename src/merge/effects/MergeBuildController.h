#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

#include <functional>

class MergeBuildSkinAnimationCfg;
class MergeBuildSlot;
class MergeBuildSlotData;
class MergeLandBuildData;
class MergeMapLayer;

// Shows the building of one land: the ruin of each slot that is still to be built, and the chosen skin of the others.
class MergeBuildController : public Ref {
public:
    // The pictures go onto the map's land layers at once, shifted by the land's origin.
    MergeBuildController(MergeLandBuildData* buildData, MergeMapLayer* mapLayer, const Vec2& position);
    ~MergeBuildController() override;

    MergeBuildSlot* getBuildSlot(int slotID) const { return buildSlots.get(slotID); }
    // For a slot that has been built in the data: its old pictures hide, the new ones show, and the call-back is told,
    // at once where there is nothing to play. Ignored while another slot is being built.
    void buildSlot(MergeBuildSlotData* slot);

    std::function<void(MergeBuildSlotData*)> buildCompleteCallback;

private:
    using Slots = RefVector<MergeBuildSlot>;
    using SlotCallback = std::function<void(MergeBuildSlot*)>;

    void initLandBuild();
    void planOldPictures(const MergeBuildSkinAnimationCfg* animation);
    void doHideBeforeShow();
    void doShow();
    void play(Slots& slots, SlotCallback MergeBuildSlot::*callback, void (MergeBuildSlot::*step)());
    void doHideAfterShow();

    RefPtr<MergeLandBuildData> buildData;
    MergeMapLayer* mapLayer;
    Vec2 position;
    RefMap<int, MergeBuildSlot> buildSlots;

    // During a build: its slot, that slot's old pictures, and those that have yet to end their part of the show.
    RefPtr<MergeBuildSlotData> buildingSlotData;
    RefPtr<MergeBuildSlot> replacedSlot;
    Slots hideWithShowSlots;
    Slots showSlots;
    Slots extraSlots;
};
