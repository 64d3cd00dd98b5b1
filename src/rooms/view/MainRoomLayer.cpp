/*
 * Shows a room's furniture and the icons of its slots, and leads a tap on an icon to the build
 * bubble or, for an active slot, to the skin selector. Changes of skin go through setSkin, which
 * starts a SkinInvocationTask; its end comes back through onSkinInvocationTaskFinished. The
 * building flag locks the icons from the press on a bubble until updateAllSlotItem or buildFail
 * clears it. The continuous flag turns the same path into a replay, which ends when no slot's mark
 * is false any more.
 */
#include "rooms/view/MainRoomLayer.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "rooms/appearance/RoomResLoader.h"
#include "rooms/appearance/SkinInvocationTask.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/RoomSkeletons.h"
#include "rooms/view/SkinBuildSelector.h"
#include "rooms/view/SlotBuildItem.h"
#include "rooms/view/SlotIconItem.h"
#include "rooms/view/UnrealSlotNode.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/home/HomeBar.h"
#include "ui/util/Reparent.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <climits>
#include <utility>

namespace {

// How far from the middle of a slot's icon its bubble points, in heights of the icon.
constexpr float kBubbleDistance = 0.6f;

// The member is emptied before the call, so the callback can set a new one without losing it.
void callOnce(std::function<void()>& callback) {
    if (const auto once = std::exchange(callback, nullptr)) once();
}

}

MainRoomLayer::MainRoomLayer() = default;

MainRoomLayer::~MainRoomLayer() {
    if (resLoader) resLoader->unloadResources();
    UISpineLoader::sharedInstance()->unload(RoomSkeletons::SlotItemAni);
}

bool MainRoomLayer::init(RoomData* room) {
    if (!room || !Layer::init()) return false;
    roomData = room;
    resLoader = makeRef<RoomResLoader>(room);
    resLoader->loadResources();

    skinNode = put(this, Node::create(), {}, {.scale = DeviceUtil::getStoryBuildingScale()});
    slotMenu = putMenu(skinNode, INT_MAX);
    for (const auto& [slotID, slot] : room->getAllSlots()) addSlot(slot);
    updateAllSlotItem();
    return true;
}

void MainRoomLayer::addSlot(SlotData* slot) {
    // The skin is settled first, because setSkin below draws what the slot has selected.
    if (slot->getID() > SlotData::kFixedSlotID && slot->isActive()) reconcileSkin(slot);
    slotNodes.set(slot->getID(), makeRef<UnrealSlotNode>(slot, slotMenu, [this](MenuItem* icon) { slotAction(icon); }));
    setSkin(slot->getID(), slot->getSelectSkinID(), false, false);
    if (SlotData* leader = leaderOf(slot)) leader->addCarrySlotID(slot->getID());
}

// A built slot that leaves the player no choice gets the skin that it must have.
void MainRoomLayer::reconcileSkin(SlotData* slot) {
    const SlotData* leader = leaderOf(slot);
    if (!leader) {
        if (slot->getRealSelectSkinID() == SkinCfg::kOldSkinID && slot->isSingleNewSkin())
            slot->selectSingleDefaultSkinID();
    } else if (leader->getRealSelectSkinID() != slot->getRealSelectSkinID()) {
        // A follower takes over the skin of an active leader; while the leader is not active, it
        // falls back to its own single default.
        leader->isActive() ? slot->selectSkin(leader->getRealSelectSkinID(), true) : slot->selectSingleDefaultSkinID();
    }
}

// Null for a slot that follows nobody, whose follow id is 0, and also when the room has no slot of
// that id.
SlotData* MainRoomLayer::leaderOf(const SlotData* slot) const {
    return slot->getFollowSlotID() != 0 ? roomData->getSlot(slot->getFollowSlotID()) : nullptr;
}

void MainRoomLayer::setSkin(int slotID, int skinID, bool needAnimation, bool isPreview) {
    if (!roomData->getSlot(slotID)) return;
    auto task = makeRef<SkinInvocationTask>(SkinStage{roomData, resLoader, skinNode, &slotNodes}, slotID, skinID);
    task->setContinuous(continuous);
    task->setNeedAnimation(needAnimation);
    task->setIsPreview(isPreview);
    task->finishedCallback = [this](SkinInvocationTask* finished) { onSkinInvocationTaskFinished(finished); };
    // The list keeps the task alive until its finished callback removes it. The task must be in
    // there before startTask, which may finish at once.
    skinTasks.append(task);
    if (needAnimation) hideAllSlotItem();
    task->startTask();
}

void MainRoomLayer::onSkinInvocationTaskFinished(SkinInvocationTask* task) {
    if (!task->isPreview()) onChangeSkinComplete(task->getTargetSlotID());
    skinTasks.remove(task);
}

void MainRoomLayer::onChangeSkinComplete(int slotID) {
    if (!continuous) {
        tell(skinChangedCallback);
        return;
    }
    const SlotData* slot = roomData->getSlot(slotID);
    // continuousCompleteCallback is set only after the loop in continuousRoom, so followers are
    // noted once all the lists have been cleared; noted earlier, one could be wiped when its
    // leader's turn came.
    if (SlotData* leader = leaderOf(slot); leader && continuousCompleteCallback) leader->addCarrySlotID(slotID);
    // Constant slots keep their mark at true and so never hold up the end. The range check matches
    // the vector, with id 1 at index 0 and the last id at the last index.
    if (!slot->isConstantSlot() && slotID > 0 && slotID <= std::ssize(continuousMarks))
        continuousMarks[slotID - 1] = !continuousMarks[slotID - 1];
    if (!continuousCompleteCallback || std::count(continuousMarks.begin(), continuousMarks.end(), false) > 0) return;
    callOnce(continuousCompleteCallback);
    continuous = false;
}

void MainRoomLayer::continuousRoom(std::function<void()> completed) {
    hideAllSlotItem();
    continuous = true;
    // With three slots the marks start as true, true, true; each turns false as its old skin is
    // put back, and true again as the new one arrives. An id without a slot simply stays true.
    continuousMarks.assign(roomData->getLastSlotID(), true);
    for (int slotID = 1; slotID <= roomData->getLastSlotID(); ++slotID) {
        SlotData* slot = roomData->getSlot(slotID);
        if (!slot) continue;
        slot->clearCarraySlotID();
        const SkinDataQN* skin = slot->getSelectedSkin();
        const int skinID = skin ? skin->getID() : SlotData::kFirstNewSkinID;
        setSkin(slotID, SkinCfg::kOldSkinID, false, false);
        runAfter(this, skin ? skin->getContinuousDelay() : 0,
                 [this, slotID, skinID] { setSkin(slotID, skinID, true, false); });
    }
    // Only now: the old skins are back at once, and a slot that does not count would have ended the replay with that.
    continuousCompleteCallback = std::move(completed);
}

void MainRoomLayer::hideAllSlotItem() {
    for (const auto& [slotID, holder] : slotNodes) holder->hideSlotIcon();
    HomeBar::notifyHideItems();
    HomeBar::notifyHideProgressForce();
    while (getActionByTag(kUpdateSlotActionTag)) stopActionByTag(kUpdateSlotActionTag);
}

void MainRoomLayer::updateAllSlotItem() {
    building = false;
    const std::vector<int> pending = roomData->getActiveButUncompleteSlots();
    for (const auto& [slotID, holder] : slotNodes) {
        const std::vector<int>& before = holder->getSlotData()->getPreIDs();
        // True if any slot that must come before this one is active but not complete: earlier ids
        // {3, 4} and pending {4} give true.
        const bool prePending = std::ranges::find_first_of(before, pending) != before.end();
        holder->showSlotIcon(roomData->isSlotActived(slotID), roomData->isSlotUnlocked(slotID), prePending);
    }
}

void MainRoomLayer::showSlotIconBrush(int slotID) {
    if (UnrealSlotNode* holder = slotNodes.get(slotID)) holder->showSlotIconBrush();
}

Vec2 MainRoomLayer::getSlotIconItemWorldPosition(int slotID) const {
    const UnrealSlotNode* holder = slotNodes.get(slotID);
    return holder && holder->getSlotIconItem() ? holder->getSlotIconItem()->getIconWorldPosition() : Vec2();
}

MenuItem* MainRoomLayer::getCurSlotIconItem() const {
    for (const auto& [slotID, holder] : slotNodes) {
        if (holder->getSlotIconItem() && holder->getSlotIconItem()->isVisible()) return holder->getSlotIconItem();
    }
    return nullptr;
}

void MainRoomLayer::setCurSlotIconItem(MenuItem* item) {
    if (!dynamic_cast<SlotIconItem*>(item)) return;
    reparent(item, slotMenu);
}

void MainRoomLayer::slotAction(MenuItem* icon) {
    SlotData* slot = building ? nullptr : roomData->getSlot(icon->getTag());
    if (!slot) return;
    playButtonSound();
    callOnce(buildIconClickCallback);
    if (!slot->isActive()) return showSlotBuildItem(slot);
    hideAllSlotItem();
    hideSlotBuildItem();
    showSkinSelector(slot);
}

void MainRoomLayer::showSlotBuildItem(SlotData* slot) {
    const UnrealSlotNode* holder = slot ? slotNodes.get(slot->getID()) : nullptr;
    const Node* icon = holder ? holder->getSlotIconItem() : nullptr;
    if (!icon || buildItemAppearing) return;
    // Remembered before hideSlotBuildItem sets curBuildItem to null: it tells whether the open
    // bubble belonged to this same slot, and which of the two items is busy leaving.
    const SlotBuildItem* shown = curBuildItem;
    hideSlotBuildItem();
    if (shown && shown->getSlotData() == slot) return;

    // If item 0 is going, item 1 comes; otherwise, also with none open, item 0 does.
    curBuildItem = prepareBuildItem(shown && shown == buildItems[0] ? 1 : 0, slot);
    // The bubble points 0.6 of the icon's height from its middle, up or, if it hangs below, down:
    // 60 for an icon 100 high. Dividing by the icon's scale undoes that scale in toWorld.
    const float rise = (curBuildItem->hangsBelow() ? -1 : 1) * kBubbleDistance * icon->getContentSize().height;
    curBuildItem->setPosition(getParent()->toNode(icon->toWorld(pointIn(icon, {}) + Vec2(0, rise / icon->getScale()))));
    curBuildItem->setEnabled(true);
    buildItemAppearing = true;
    popIn(curBuildItem, {.scale = skinNode->getScale(), .done = [this] { didSlotBuildItemShow(); }});
}

SlotBuildItem* MainRoomLayer::prepareBuildItem(std::size_t index, SlotData* slot) {
    RefPtr<SlotBuildItem>& item = buildItems[index];
    if (item) {
        item->reload(slot);
    } else {
        item = SlotBuildItem::create(slot, [this](MenuItem* pressed) { slotBuildAction(pressed); });
        if (addSlotBuildItemCallback) addSlotBuildItemCallback(item);
    }
    return item;
}

void MainRoomLayer::hideSlotBuildItem() {
    SlotBuildItem* item = std::exchange(curBuildItem, nullptr);
    if (!item) return;
    // Cleared here as well, because a bubble closed while still coming in may not report that it
    // has shown, and showSlotBuildItem would then refuse the next one.
    buildItemAppearing = false;
    item->setEnabled(false);
    const float scale = skinNode->getScale();
    popOut(item, {.scale = scale, .goneScale = Popping().goneScale * scale});
}

void MainRoomLayer::didSlotBuildItemShow() {
    buildItemAppearing = false;
    callOnce(buildItemShowCallback);
}

void MainRoomLayer::slotBuildAction(MenuItem* item) {
    if (building) return;
    playButtonSound();
    hideSlotBuildItem();
    building = true;
    if (buildSlotCallback) buildSlotCallback(static_cast<SlotBuildItem*>(item)->getSlotData());
}
