/*
 * Drives a build through lists of slots that still owe a callback. buildSlot fills them and starts
 * the hiding; when hideBeforeShowSlots is empty, doShow plays showSlots and hideWithShowSlots side
 * by side; when both of these are empty, doHideAfterShow fades the rest and reports. An
 * overlapping build adds to the same lists, so the stages wait for it too. The room-wide
 * animations at the end go straight to the slots, and the begin one is counted in beginSlots.
 */
#include "events/rooms/snow/SnowRoomBuildController.h"

#include "events/rooms/snow/SnowRoomBuildSlot.h"
#include "rooms/model/RoomData.h"
#include "ui/words/Timing.h"

#include <utility>

namespace {

// In the place of an extra step's skin: the old pictures leave while the new ones come.
constexpr int kHideWithShow = -1;

const SkinInvocationCfg* invocationOf(const SkinDataQN* skin) { return skin ? skin->getSkinInvocationCfg() : nullptr; }

}

SnowRoomBuildController::SnowRoomBuildController(RoomData* room, Node* roomNode, RoomResLoader* loader)
    : roomData(room), roomNode(roomNode), resLoader(loader) {
    for (const auto& [slotID, slot] : room->getAllSlots()) replaceBuildSlot(slot);
}

SnowRoomBuildController::~SnowRoomBuildController() = default;

SnowRoomBuildSlot* SnowRoomBuildController::replaceBuildSlot(SlotData* slot) {
    buildSlots.set(slot->getID(), makeRef<SnowRoomBuildSlot>(roomNode, slot, slot->getSelectedSkin(), resLoader));
    return getBuildSlot(slot->getID());
}

void SnowRoomBuildController::buildSlot(SlotData* slot) {
    if (!slot) return;
    currentSlot = slot;
    SnowRoomBuildSlot* old = getBuildSlot(slot->getID());
    // Has to come before replaceBuildSlot, which overwrites the map's entry for this slot: from
    // then on this list holds the old one.
    hideAfterShowSlots.append(old);
    // A skin that does not say how it appears is simply there.
    if (const SkinInvocationCfg* cfg = invocationOf(slot->getSelectedSkin())) {
        // The old pictures leave first if both skins say how they appear. Otherwise they stay
        // beneath the new ones until the final fade.
        if (invocationOf(old->getSkinData())) hideBeforeShowSlots.append(old);
        // Comes after the append above, because a step may take the old slot out of that list
        // again.
        planExtraSteps(cfg, old);
    }
    // Listed before the hiding starts, so that an overlapping build that ends meanwhile finds
    // showSlots filled and does not finish this one too.
    showSlots.append(replaceBuildSlot(slot));
    showSlots.back()->setItemsVisible(false);

    if (hideBeforeShowSlots.empty()) return doShow();
    // Walks a copy, since a slot with nothing to play calls back at once and shrinks the list. A
    // slot that is hiding already ignores the second call and reports through its first callback.
    for (SnowRoomBuildSlot* leaving : Slots(hideBeforeShowSlots)) {
        leaving->doHideAnim([this](SnowRoomBuildSlot* gone) {
            if (hideBeforeShowSlots.remove(gone) && hideBeforeShowSlots.empty()) doShow();
        });
    }
}

void SnowRoomBuildController::planExtraSteps(const SkinInvocationCfg* cfg, SnowRoomBuildSlot* old) {
    for (const ExtraStepCfg* step : cfg->getExtraStepCfgs()) {
        SlotData* other = roomData->getSlot(step->getSlotID());
        if (!other) continue;
        if (step->getSkinID() != kHideWithShow) {
            // The other slot goes through a whole build of its own once the delay is over.
            runAfter(roomNode, step->getStartDelay(), [this, other] { showChosenSkin(other); });
            continue;
        }
        old->setHideWithShowStartDelay(step->getStartDelay());
        // Several steps may ask for this. One entry is enough, and the delay of the last step
        // counts.
        if (!hideWithShowSlots.contains(old)) hideWithShowSlots.append(old);
        // A step that names the slot being built moves its old pictures from the stage before the
        // show into the show itself.
        if (other == old->getSlotData()) hideBeforeShowSlots.remove(old);
    }
}

// Slots that change each other would never come to rest if one that shows its skin were built again.
void SnowRoomBuildController::showChosenSkin(SlotData* slot) {
    const int chosen = slot->getRealSelectSkinID();
    if (slot->getSelectSkinID() == chosen) return;
    // Selected first, because buildSlot takes the skin from the slot.
    slot->selectSkin(chosen, false);
    buildSlot(slot);
}

void SnowRoomBuildController::doShow() {
    for (const RefPtr<SnowRoomBuildSlot>& leaving : hideWithShowSlots) {
        runAfter(roomNode, leaving->getHideWithShowStartDelay(), [this, leaving] {
            // An overlapping build may run doShow again and set a second timer for the same slot;
            // the later one finds it gone from the list.
            if (!hideWithShowSlots.contains(leaving)) return;
            leaving->doHideAnim([this](SnowRoomBuildSlot* gone) { didShowOrHide(hideWithShowSlots, gone); });
        });
    }
    for (SnowRoomBuildSlot* coming : Slots(showSlots))
        coming->doShowAnim([this](SnowRoomBuildSlot* there) { didShowOrHide(showSlots, there); });
}

void SnowRoomBuildController::didShowOrHide(Slots& list, SnowRoomBuildSlot* slot) {
    if (list.remove(slot) && showSlots.empty() && hideWithShowSlots.empty()) doHideAfterShow();
}

void SnowRoomBuildController::doHideAfterShow() {
    // The lists and currentSlot are emptied before the callback, so that isDoingAnim no longer
    // counts this build and the callback can start the next.
    for (SnowRoomBuildSlot* old : std::exchange(hideAfterShowSlots, {})) old->doHideAfterShowAnim();
    if (SlotData* built = std::exchange(currentSlot, nullptr); built && slotBuiltCallback) slotBuiltCallback(built);
}

void SnowRoomBuildController::playBeginAnim() {
    const auto checkDone = [this] {
        if (beginSlots.empty() && beginDoneCallback) beginDoneCallback();
    };
    // Filled completely before the first slot starts; otherwise one that reports at once would
    // empty the list and end the opening early.
    for (const auto& [slotID, slot] : buildSlots) beginSlots.append(slot);
    if (beginSlots.empty()) return checkDone();
    for (SnowRoomBuildSlot* slot : Slots(beginSlots)) {
        slot->doBeginAnim([this, checkDone](SnowRoomBuildSlot* begun) {
            if (beginSlots.remove(begun)) checkDone();
        });
    }
}

void SnowRoomBuildController::playHappyAnim() {
    for (const auto& [slotID, slot] : buildSlots) slot->doHappyAnim(nullptr);
}

void SnowRoomBuildController::playSplashAnim() {
    for (const auto& [slotID, slot] : buildSlots) slot->doSplashAnim();
}

void SnowRoomBuildController::playIdleAnim() {
    for (const auto& [slotID, slot] : buildSlots) slot->doIdleAnim();
}

bool SnowRoomBuildController::isDoingAnim() const {
    return !hideBeforeShowSlots.empty() || !showSlots.empty() || !hideWithShowSlots.empty() ||
           !hideAfterShowSlots.empty() || isDoingBeginAnim();
}
