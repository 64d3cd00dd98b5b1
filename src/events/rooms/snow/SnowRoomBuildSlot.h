#pragma once

#include "engine/base/RefVector.h"
#include "rooms/appearance/SkinPieces.h"

#include <functional>
#include <string>

class FiniteAction;
class SlotData;

// One slot of a snow room with one skin: its pictures and skeletons, and all that they play.
class SnowRoomBuildSlot : public Ref {
public:
    using Callback = std::function<void(SnowRoomBuildSlot*)>;

    // Puts the skin's items into the room's node, which outlives the slot. A slot without a skin is empty.
    SnowRoomBuildSlot(Node* roomNode, SlotData* slot, SkinDataQN* skin, RoomResLoader* loader);
    ~SnowRoomBuildSlot() override;

    SlotData* getSlotData() const { return slotData; }
    SkinDataQN* getSkinData() const { return skinData; }
    void setItemsVisible(bool visible);

    float getHideWithShowStartDelay() const { return hideWithShowStartDelay; }
    void setHideWithShowStartDelay(float seconds) { hideWithShowStartDelay = seconds; }

    // Each calls back when all items have played; at once when there is nothing to play. While the slot is animating
    // they are ignored, but for the hiding, which ends whatever else it finds.
    void doHideAnim(Callback done);
    void doShowAnim(Callback done);
    void doBeginAnim(Callback done);
    void doHappyAnim(Callback done);
    bool isDoingAnim() const { return !pending.empty(); }

    void doSplashAnim();
    void doIdleAnim();
    // The items fade away for good.
    void doHideAfterShowAnim();

private:
    // As the events of a skeleton name them.
    enum class Phase { Hide, Show, Begin, Happy };

    Sprite* createSprite(const SkinItemCfg* item, RoomResLoader* loader) const;
    // Runs `start`, which makes items pending.
    void play(Phase next, Callback done, const std::function<void()>& start);
    void playSpine(int itemID, UISpineAnimation* spine, UISpineAnimationID animation);
    void playSpriteActions(std::uint8_t opacity);
    void await(Node* item, FiniteAction* action);
    void complete(Node* item);
    void report();
    void onSpineEvent(const std::string& event);

    Node* roomNode;
    RefPtr<SlotData> slotData;
    RefPtr<SkinDataQN> skinData;
    ItemSprites sprites;
    ItemSpines spines;
    float hideWithShowStartDelay = 0;

    Phase phase = Phase::Show;
    // The items that have not finished it, once for each thing that they play.
    RefVector<Node> pending;
    Callback phaseDone;
};
