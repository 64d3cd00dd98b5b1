#pragma once

#include "rooms/appearance/SkinPieces.h"

#include <functional>

class RoomData;
class SkinInvocationCfg;
class UnrealSlotNode;
enum class StorySpriteAction;

// What a change of skin in a main room works on. All of it belongs to the room's view.
struct SkinStage {
    RoomData* room = nullptr;
    RoomResLoader* loader = nullptr;
    // Holds the furniture, and runs all that has to wait.
    Node* skinNode = nullptr;
    const RefMap<int, UnrealSlotNode>* slotNodes = nullptr;

    // Null for a slot that the room does not have.
    UnrealSlotNode* holderOf(int slotID) const;
};

// Plays one skin of a main room in or out, as its configuration says, and lets it sparkle. It comes to an end whichever
// of the skin's files are missing.
class SkinInvocation : public Ref {
public:
    using Callback = std::function<void(SkinInvocation*)>;

    // To be shown: it puts the skin's items into the room, the pictures still unseen.
    SkinInvocation(const SkinStage& stage, SkinDataQN* skin);
    // To be hidden: it takes the items that are there.
    SkinInvocation(const SkinStage& stage, SkinDataQN* skin, const ItemSprites& sprites, const ItemSpines& spines);
    ~SkinInvocation() override;

    // Of a show: the items are in place, and are about to be handed over by the next two.
    Callback completeCallback;
    std::function<void(int itemID, Sprite*)> spriteCallback;
    std::function<void(int itemID, UISpineAnimation*)> spineCallback;
    // The last thing that happens: the sparkles have been lit as well.
    Callback finishedCallback;

    // Whether the whole room is being furnished in one go.
    void setContinuous(bool value) { continuous = value; }
    // Whether the slot has shown another of the player's choices.
    void setFromNewSkin(bool value) { fromNewSkin = value; }
    SkinDataQN* getSkinData() const { return skinData; }

    void runShow();
    // Without a show.
    void runIdle();
    void runHide();

private:
    Sprite* createImage(int itemID) const;
    Sprite* createFrame(int itemID) const;
    // Its pictures stand in for those that a later skin lacks.
    SkinDataQN* getFirstNewSkinData() const;

    // How the items come into the room.
    struct Entrance {
        // Until they are in place.
        float time = 0;
        // The turns that they have taken. What has waited for this skin takes the next.
        int steps = 0;
    };
    bool appearsAtOnce() const;
    Entrance enterTogether();
    Entrance enterStaggered();
    // Answers when the items are gone; nothing if they do not move.
    std::optional<float> leave();
    // An order of actions that names no real item leaves the end of a show, or of a hide, to the skeletons.
    bool endsWithSpines() const;
    // The length of the longest.
    float playSpines(UISpineAnimationID (*animationOf)(int itemID));
    void fadeInSprite(Sprite* sprite);

    // An item that waits for the new skin of another slot is noted in the room, and stays unseen for so long.
    bool holdBack(int itemID, float time);
    void replayLocks(int step);

    // The steps that end a show, in their order.
    void settleAfterEntrance();
    void settle();
    void handOver();
    void finish();

    // Nothing for a show without sparkles.
    std::optional<float> getLightDelay() const;
    bool hasQuietFollower() const;
    void showNewSkinLight();
    void showFinalLight();

    void after(float seconds, std::function<void()> step);

    SkinStage stage;
    RefPtr<SkinDataQN> skinData;
    // May be null.
    const SkinInvocationCfg* cfg;
    ItemSprites itemSprites;
    ItemSpines itemSpines;
    bool continuous = false;
    bool fromNewSkin = false;
};
