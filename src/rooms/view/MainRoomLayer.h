#pragma once

#include "engine/base/RefMap.h"
#include "engine/scene/Layer.h"

#include <array>
#include <functional>
#include <vector>

namespace quarn2d {
class QNAlertBase;
}
class Menu;
class MenuItem;
class RoomData;
class RoomResLoader;
class SkinBuildSelector;
class SkinDataQN;
class SkinInvocationTask;
class SlotBuildItem;
class SlotData;
class UnrealSlotNode;

// A main room on the home screen: its furniture, an icon over each slot that waits for the player, the bubble that
// builds a slot and the selector of its skins. Paying for a slot is the home layer's business.
class MainRoomLayer : public Layer {
public:
    // Of the home layer's delayed `updateAllSlotItem`, which `hideAllSlotItem` calls off.
    static constexpr int kUpdateSlotActionTag = 1001;

    static MainRoomLayer* create(RoomData* room) { return make<MainRoomLayer>(room); }

    MainRoomLayer();
    ~MainRoomLayer() override;
    using Layer::init;
    bool init(RoomData* room);

    std::function<void(SlotData*)> buildSlotCallback;
    std::function<void()> skinChangedCallback;
    // The bubbles and the selector stand in the home layer, above its buttons.
    std::function<void(MenuItem*)> addSlotBuildItemCallback;
    std::function<void(SkinBuildSelector*)> addSkinSelectorCallback;
    std::function<void()> skinSelectorShowCallback;
    std::function<void()> skinPreviewChangedCallback;
    // A skin has been chosen and saved, and is about to appear.
    std::function<void()> skinSelectorSelectCallback;
    // Both are called once, and then forgotten.
    std::function<void()> buildIconClickCallback;
    std::function<void()> buildItemShowCallback;

    RoomData* getRoomData() const { return roomData; }

    void setSkin(int slotID, int skinID, bool needAnimation, bool isPreview);
    // Shows the room as it was, and then furnishes it again slot by slot.
    void continuousRoom(std::function<void()> completed);

    // Also hides the home screen's buttons.
    void hideAllSlotItem();
    void updateAllSlotItem();
    void showSlotIconBrush(int slotID);
    // Zero for a slot whose icon was never shown.
    Vec2 getSlotIconItemWorldPosition(int slotID) const;
    // A visible icon for a tutorial to borrow, and the way to give it back.
    MenuItem* getCurSlotIconItem() const;
    void setCurSlotIconItem(MenuItem* item);

    // For the slot whose bubble is open, this closes it.
    void showSlotBuildItem(SlotData* slot);
    void hideSlotBuildItem();
    SlotBuildItem* getCurSlotBuildItem() const { return curBuildItem; }
    // The slot could not be paid for.
    void buildFail() { building = false; }

    void showSkinSelector(SlotData* slot);
    // Null until it has first been opened.
    SkinBuildSelector* getSkinSelector() const { return skinSelector; }
    void previewSkin(int slotID, int skinID);
    // A skin that is not the player's yet is obtained first, for videos or coins.
    void selectSkin(int slotID, int skinID);

private:
    void addSlot(SlotData* slot);
    void reconcileSkin(SlotData* slot);
    SlotData* leaderOf(const SlotData* slot) const;
    void onSkinInvocationTaskFinished(SkinInvocationTask* task);
    void onChangeSkinComplete(int slotID);
    void slotAction(MenuItem* icon);

    SlotBuildItem* prepareBuildItem(std::size_t index, SlotData* slot);
    void didSlotBuildItemShow();
    void slotBuildAction(MenuItem* item);

    void createSkinSelector(SlotData* slot, bool guiding);
    void placeSkinSelector(const SlotData* slot);
    void dismissSkinSelector();
    bool obtainSkin(SkinDataQN* skin);
    void chooseSkin(SlotData* slot, int skinID);
    void openCoinStore();
    void onFurnitureDeliveryClose(SkinDataQN* skin);
    void onCoinStoreDidDismiss(quarn2d::QNAlertBase* store);

    RefPtr<RoomData> roomData;
    RefPtr<RoomResLoader> resLoader;
    // Holds the furniture, and above it the menu of the icons.
    Node* skinNode = nullptr;
    Menu* slotMenu = nullptr;
    RefMap<int, UnrealSlotNode> slotNodes;
    RefVector<SkinInvocationTask> skinTasks;
    RefPtr<SkinBuildSelector> skinSelector;

    // Two take turns, so that one can go while the other comes.
    std::array<RefPtr<SlotBuildItem>, 2> buildItems;
    SlotBuildItem* curBuildItem = nullptr;
    bool buildItemAppearing = false;
    bool building = false;

    bool continuous = false;
    std::function<void()> continuousCompleteCallback;
    // By slot id − 1. A replay changes each slot twice, and each change flips its mark.
    std::vector<bool> continuousMarks;
};
