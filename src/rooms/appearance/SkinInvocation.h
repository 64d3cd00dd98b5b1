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

    // The items are in place, and are about to be handed over by the next two.
    Callback completeCallback;
    std::function<void(int itemID, Sprite*)> spriteCallback;
    std::function<void(int itemID, UISpineAnimation*)> spineCallback;
    // The sparkles have been lit as well.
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

    bool appearsDirectly() const;
    void appearDirectly();
    void showTogether();
    void showStaggered();
    // Answers with the step at which the next item would come.
    int staggerIn();
    void hideStaggered(float spineTime);
    // An order of actions that names no real item leaves the end of a show, or of a hide, to the skeletons.
    bool endsWithSpines() const;
    // The length of the longest.
    float playSpines(UISpineAnimationID (*animationOf)(int itemID));
    void fadeInSprite(Sprite* sprite);
    void onSkinShowComplete();
    void onSkinCompleteDirect(bool withPictures);

    // An item that waits for the new skin of another slot is noted in the room, and stays unseen for so long.
    bool holdBack(int itemID, float time);
    void replayLocks(int step);

    void readyShowCompleteSkinLight();
    bool hasQuietFollower() const;
    void showNewSkinLight();
    void showFinalLight();
    void didShowLight();

    void after(float seconds, std::function<void()> step);
    void completeAfter(float seconds, bool withPictures);

    SkinStage stage;
    RefPtr<SkinDataQN> skinData;
    // May be null.
    const SkinInvocationCfg* cfg;
    ItemSprites itemSprites;
    ItemSpines itemSpines;
    bool continuous = false;
    bool fromNewSkin = false;
    bool animationDone = false;
    bool lightDone = true;
};
