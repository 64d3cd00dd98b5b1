/*
 * Holds the pictures of a land's slots and swaps those of one slot when it is built. A build runs
 * in stages: the old pictures hide, then the new ones show together with the extra steps of other
 * slots, and at last what is left of the old ones fades away. Each stage is started by the
 * call-backs of the one before. The build is over when the three lists of moving slots are empty,
 * and until then another is refused.
 */
#include "merge/effects/MergeBuildController.h"

#include "engine/base/Tell.h"
#include "merge/effects/MergeBuildSlot.h"
#include "merge/model/construction/MergeBuildSkinCfg.h"
#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/construction/MergeLandBuildData.h"

#include <utility>

namespace {
// In an extra step for the slot itself: its ruin hides while the new pictures show, instead of before.
constexpr int kHidesWithShow = -1;
}

MergeBuildController::MergeBuildController(MergeLandBuildData* buildData, MergeMapLayer* mapLayer, const Vec2& position)
    : buildData(buildData), mapLayer(mapLayer), position(position) {
    initLandBuild();
}

MergeBuildController::~MergeBuildController() = default;

void MergeBuildController::initLandBuild() {
    if (!buildData || !mapLayer) return;
    for (const auto& [id, slot] : buildData->getAllSlots()) {
        // A slot whose skin has no configuration gets no entry, so `getBuildSlot` answers null for
        // it.
        MergeBuildSkinData* skin = slot->isBuilt() ? buildData->getSelectedSkin() : buildData->getOldSkin();
        if (MergeBuildSlot::findSkinCfg(slot, skin))
            buildSlots.set(id, makeRef<MergeBuildSlot>(mapLayer, slot, skin, position));
    }
}

void MergeBuildController::buildSlot(MergeBuildSlotData* slot) {
    if (!slot || buildingSlotData) return;
    buildingSlotData = slot;
    MergeBuildSkinData* skin = buildData ? buildData->getSelectedSkin() : nullptr;
    const auto built = makeRef<MergeBuildSlot>(mapLayer, slot, skin, position);
    const MergeBuildSkinAnimationCfg* animation = built->getAnimationCfg();
    // Has to be read before the new pictures take over this ID in the map. The planning below also
    // relies on finding the old ones there.
    replacedSlot = getBuildSlot(slot->getSlotID());
    if (animation) planOldPictures(animation);
    buildSlots.set(slot->getSlotID(), built);
    // The new pictures already stand on the map from their construction, so only the old ones are
    // left to fade.
    if (!animation) return doHideAfterShow();

    built->hideAllItems();
    showSlots.append(built);
    doHideBeforeShow();
}

void MergeBuildController::planOldPictures(const MergeBuildSkinAnimationCfg* animation) {
    for (MergeBuildExtraStepCfg* step : animation->getExtraStepCfgs()) {
        MergeBuildSlot* other = getBuildSlot(step->getSlotID());
        if (!other) continue;
        // Such a step is not filed with the slot; it moves the whole hiding of the ruin from the
        // stage before the show into the show.
        if (other == replacedSlot && step->getSkinID() == kHidesWithShow) {
            hideWithShowSlots = {other};
        } else {
            other->addExtraStep(step);
        }
    }
    // Gathered from the slots, not from the steps, so a slot with several steps is listed once.
    for (const auto& [id, other] : buildSlots) {
        if (other->hasExtraStep()) extraSlots.append(other);
    }
}

void MergeBuildController::doHideBeforeShow() {
    if (!replacedSlot || !hideWithShowSlots.empty()) return doShow();
    replacedSlot->hideCallback = [this](MergeBuildSlot* slot) {
        slot->hideCallback = nullptr;
        doShow();
    };
    replacedSlot->doHideAnim();
}

void MergeBuildController::doShow() {
    play(hideWithShowSlots, &MergeBuildSlot::hideCallback, &MergeBuildSlot::doHideAnim);
    play(showSlots, &MergeBuildSlot::showCallback, &MergeBuildSlot::doShowAnim);
    play(extraSlots, &MergeBuildSlot::extraCallback, &MergeBuildSlot::doExtraAnim);
}

void MergeBuildController::play(Slots& slots, SlotCallback MergeBuildSlot::*callback, void (MergeBuildSlot::*step)()) {
    // Walks a copy, since a slot with nothing to play ends within its step and leaves the list
    // during the loop. The lists are filled before the first step, so such an early end does not
    // finish the build while others are still due.
    for (MergeBuildSlot* slot : Slots(slots)) {
        slot->*callback = [this, &slots, callback](MergeBuildSlot* ended) {
            ended->*callback = nullptr;
            slots.remove(ended);
            if (hideWithShowSlots.empty() && showSlots.empty() && extraSlots.empty()) doHideAfterShow();
        };
        (slot->*step)();
    }
}

void MergeBuildController::doHideAfterShow() {
    // Both members are emptied before the call-back, so that a listener can start the next build
    // from it. The local reference keeps the slot's data alive meanwhile.
    if (const auto replaced = std::exchange(replacedSlot, nullptr)) replaced->doHideAfterShowAnim();
    const auto slot = std::exchange(buildingSlotData, nullptr);
    tell(buildCompleteCallback, slot.get());
}
