/*
 * Changes one slot of a room to another skin and reports once when that change and all it set off
 * have ended. Each slot touched passes through startTask, which decides whether the old furniture
 * leaves first and then lets a SkinInvocation play it out or the new one in. Followers and extra
 * steps come back into the same method after a wait. Running invocations sit in a list and waiting
 * steps in a counter; the task is over when both are empty, which checkFinished tests at every
 * possible end.
 */
#include "rooms/appearance/SkinInvocationTask.h"

#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "engine/render/Sprite.h"
#include "rooms/appearance/Stagger.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/UnrealSlotNode.h"
#include "ui/animation/StoryUtil.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Timing.h"

#include <utility>

namespace {
constexpr int kOld = SkinCfg::kOldSkinID;
}

// The selection is read once at the top, because the steps below may change it. A slot without a
// holder, or one that needs no change, still goes to checkFinished, as nothing else might end the
// task.
void SkinInvocationTask::startTask(int slotID, int skinID) {
    UnrealSlotNode* holder = stage.holderOf(slotID);
    if (!holder) return checkFinished();
    SlotData* slot = holder->getSlotData();
    const int current = slot->getSelectSkinID();
    hadOldSkin = current > kOld;

    if (skinID == current && (preview || (hadOldSkin && needAnimation))) {
        if (!preview) showFollowers(slot);
        return checkFinished();
    }
    // Must come before show(), which selects the new skin: taking a preview back reads its steps
    // from the skin that is still selected. The test keeps this to the task's own target, so a
    // step that changes another slot does not set off extra steps there.
    if (slotID == targetSlotID && skinID == targetSkinID) setExtraSkin(holder);
    if (hadOldSkin) changeFollowers(slot, skinID);

    const bool hidesFirst = needAnimation && skinID != current && skinID != kOld &&
                            (current == kOld || slot->isHideOrDirectNewSkin(skinID));
    const auto show = [this, holder, skinID] { showNewSkin(holder, skinID); };
    // Leaving kOld, or changing the target slot, waits for the old pieces to go before the new
    // ones come. When there is nothing to hide, hideOldSkin answers false and the new skin is
    // shown directly.
    if (hidesFirst && (current == kOld || slotID == targetSlotID)) {
        if (hideOldSkin(holder, show)) return;
    } else if (hidesFirst) {
        // Another slot that already shows a chosen skin plays both at the same time. The hide
        // still has to start first, since it reads the selected skin and the holder's pieces
        // before show() replaces the selection.
        hideOldSkin(holder, nullptr);
    }
    show();
}

// Needed where a skin is confirmed without being shown anew: changeFollowers, which runs in a
// preview too, may have left these slots hidden.
void SkinInvocationTask::showFollowers(const SlotData* slot) {
    for (int slotID : slot->getCarrySlotIDs()) {
        UnrealSlotNode* follower = stage.holderOf(slotID);
        if (follower && follower->getSlotData()->isActive()) follower->setSkinVisible(true);
    }
}

void SkinInvocationTask::changeFollowers(const SlotData* slot, int skinID) {
    for (int slotID : slot->getCarrySlotIDs()) {
        UnrealSlotNode* follower = stage.holderOf(slotID);
        // One that is still to be built keeps its old skin.
        if (!follower || !follower->getSlotData()->isActive()) continue;
        // A preview stops at hiding the follower. Otherwise the follower gets the same skin id
        // through a step of its own, after its delay.
        follower->setSkinVisible(false);
        if (!preview) startExtraSkinTask(slotID, skinID, follower->getSlotData()->getFollowDelay());
    }
}

void SkinInvocationTask::select(SlotData* slot, int skinID) { slot->selectSkin(skinID, !continuous && !preview); }

bool SkinInvocationTask::hideOldSkin(UnrealSlotNode* holder, const std::function<void()>& then) {
    SkinDataQN* skin = holder->getSlotData()->getSelectedSkin();
    if (!skin) return false;
    auto invocation = makeRef<SkinInvocation>(stage, skin, holder->getSkinItemSprite(), holder->getSkinItemSpine());
    invocation->finishedCallback = [this, then](SkinInvocation* finished) {
        // The new show has to enter the list before the hide leaves it. The other way round,
        // checkFinished would find the list empty and end the task between the two.
        tell(then);
        onSkinInvocationFinished(finished);
    };
    invocation->setFromNewSkin(hadOldSkin);
    // Listed before it runs, so that an end reported from within runHide finds it there to remove.
    invocations.append(invocation);
    invocation->runHide();
    return true;
}

void SkinInvocationTask::showNewSkin(UnrealSlotNode* holder, int skinID) {
    select(holder->getSlotData(), skinID);
    SkinDataQN* skin = holder->getSlotData()->getSelectedSkin();
    if (!skin || !skin->hasSkinItems()) {
        clearSlot(holder, skinID);
        return checkFinished();
    }
    auto invocation = makeRef<SkinInvocation>(stage, skin);
    // Clears the old pieces when the new ones are in place but not yet handed over. After the next
    // two callbacks the holder would have the new pieces as well, and they would be cleared with
    // the old.
    invocation->completeCallback = [this, holder, skinID](SkinInvocation*) { clearSlot(holder, skinID); };
    invocation->spriteCallback = [holder](int itemID, Sprite* sprite) { holder->addSprite(itemID, sprite); };
    invocation->spineCallback = [holder](int itemID, UISpineAnimation* spine) { holder->addSpine(itemID, spine); };
    invocation->finishedCallback = [this](SkinInvocation* finished) { onSkinInvocationFinished(finished); };
    invocation->setContinuous(continuous);
    invocation->setFromNewSkin(hadOldSkin);
    invocations.append(invocation);
    needAnimation ? invocation->runShow() : invocation->runIdle();
}

void SkinInvocationTask::clearSlot(UnrealSlotNode* holder, int newSkinID) {
    holder->clearSpine();
    holder->clearSprite(hadOldSkin || newSkinID == kOld);
}

void SkinInvocationTask::setExtraSkin(UnrealSlotNode* holder) {
    if (!preview && !needAnimation) return;
    SlotData* slot = holder->getSlotData();
    // Taking a preview back undoes the steps of the skin that was tried.
    const bool undoes = preview && targetSkinID == kOld;
    const SkinDataQN* skin = undoes ? slot->getSelectedSkin() : slot->getSkinData(targetSkinID);
    if (!skin || !skin->getSkinInvocationCfg()) return;

    const bool special = isExtraSpeicalSlot();
    for (const ExtraStepCfg* step : skin->getSkinInvocationCfg()->getExtraStepCfgs()) {
        const bool isOwn = step->getSlotID() == targetSlotID;
        // A step to a skin below kOld is only for a slot that has not yet shown a chosen skin.
        // These filters test the skin in the configuration; kOld replaces it for an undo only
        // further down.
        if (!special && step->getSkinID() < kOld && hadOldSkin) continue;
        if (!special && preview && (step->getSkinID() <= kOld || isOwn)) continue;
        if (continuous && !step->canWhenContinuous()) continue;
        const int skinID = undoes ? kOld : step->getSkinID();
        if (isOwn) {
            playOldSkinOut(holder, skinID);
        } else {
            startExtraSkinTask(step->getSlotID(), skinID, preview ? 0 : step->getStartDelay());
        }
    }
}

// A slot for which nothing has been chosen yet runs all its steps, also in a preview.
bool SkinInvocationTask::isExtraSpeicalSlot() const {
    const bool counts =
        stage.room->getBuildingType() == StoryBuildingType::Main || stage.room->getID() == 1 || targetSlotID == 1;
    return counts && stage.room->getSlot(targetSlotID)->getRealSelectSkinID() == kOld;
}

// Moves the old pieces in place, without a SkinInvocation or a pending step, so the task does not
// wait for these movements.
void SkinInvocationTask::playOldSkinOut(UnrealSlotNode* holder, int skinID) {
    const SkinDataQN* old = holder->getSlotData()->getSkinData(kOld);
    if (!old || holder->getSkinItemSprite().empty()) return;
    if (const SkinInvocationCfg* cfg = old->getSkinInvocationCfg()) {
        Stagger stagger;
        for (int itemID : cfg->getSpriteActionIndex()) {
            // The turn is taken before the sprite is checked, so a missing picture leaves its gap
            // and the items after it keep their timing.
            const auto turn = stagger.next(Stagger::actionOf(cfg, itemID));
            Sprite* sprite = holder->getSkinItemSprite().get(itemID);
            if (turn && sprite) sprite->runAction(turn->of(sprite));
        }
    }
    for (const auto& [itemID, spine] : holder->getSkinItemSpine())
        pose(spine, StoryUtil::getSkinSpineAnimationHideID(itemID));
    select(holder->getSlotData(), skinID);
}

void SkinInvocationTask::startExtraSkinTask(int slotID, int skinID, float wait) {
    ++pendingStepCount;
    runAfter(stage.skinNode, wait, [this, slotID, skinID] {
        startTask(slotID, skinID);
        // Repeats the selection because startTask may have returned early or may still be hiding
        // the old skin. It cannot come first, as startTask compares the new skin with the selected
        // one.
        if (SlotData* slot = stage.room->getSlot(slotID)) select(slot, skinID);
        // Lowered only now, so that a checkFinished inside startTask cannot end the task. With two
        // steps waiting, the count goes from 2 to 1 after the first, and only the second can bring
        // it to 0.
        --pendingStepCount;
        checkFinished();
    });
}

void SkinInvocationTask::onSkinInvocationFinished(SkinInvocation* invocation) {
    invocations.remove(invocation);
    checkFinished();
}

void SkinInvocationTask::checkFinished() {
    if (!invocations.empty() || pendingStepCount > 0) return;
    // Emptied before the call, so a later check cannot report a second time. The local copy also
    // keeps the function alive if the owner lets go of the task inside it.
    if (const auto callback = std::exchange(finishedCallback, nullptr)) callback(this);
}
