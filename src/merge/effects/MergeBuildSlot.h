#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "merge/view/land/TiledPictures.h"

#include <functional>
#include <string>
#include <vector>

class FiniteAction;
class MergeBuildExtraStepCfg;
class MergeBuildSkinAnimationCfg;
class MergeBuildSkinData;
class MergeBuildSkinItemCfg;
class MergeBuildSlotData;
class MergeBuildSlotSkinCfg;
class MergeMapLayer;
class Node;
class Sprite;
class UISpineAnimation;

// One slot of a land's building in one skin. Its pictures are children of the map's lands, where they stay until
// `doHideAfterShowAnim`, whatever becomes of this object.
class MergeBuildSlot : public Ref {
public:
    using Callback = std::function<void(MergeBuildSlot*)>;

    // Null when the skin has nothing for the slot.
    static MergeBuildSlotSkinCfg* findSkinCfg(const MergeBuildSlotData* slot, const MergeBuildSkinData* skin);
    static std::string getLandTiledImageName(int map, int land, int slot, int skin, int item);
    static std::string getLandTiledSpriteFrameName(int map, int land, int slot, int skin, int item);
    // A few pictures are borrowed from the map's scenery; empty for all others.
    static std::string getLandSpecailImageName(int map, int land, int slot, int skin, int item);

    // `position` is added to that of every picture.
    MergeBuildSlot(MergeMapLayer* mapLayer, MergeBuildSlotData* slotData, MergeBuildSkinData* skinData,
                   const Vec2& position);
    ~MergeBuildSlot() override;

    MergeBuildSlotData* getSlotData() const { return slotData; }
    MergeBuildSkinData* getSkinData() const { return skinData; }
    MergeBuildSkinAnimationCfg* getAnimationCfg() const;
    // By item.
    const RefMap<int, Sprite>& getSkinItemSprite() const { return skinItemSprite; }
    const RefMap<int, UISpineAnimation>& getSkinItemSpine() const { return skinItemSpine; }
    void showAllItems() { setItemsVisible(true); }
    void hideAllItems() { setItemsVisible(false); }

    // The next three steps each end with their call-back, at once where they have nothing to play.
    bool isDoingAnim() const { return !running.empty(); }
    void doHideAnim();
    void doShowAnim();
    // Some of its pictures make way for another slot that is being built. Steps for other slots and skins are ignored.
    void addExtraStep(MergeBuildExtraStepCfg* step);
    bool hasExtraStep() const { return !extraSteps.empty(); }
    void doExtraAnim();
    // The pictures fade and leave the map. Nothing waits for that.
    void doHideAfterShowAnim();

    Callback hideCallback;
    Callback showCallback;
    Callback extraCallback;

private:
    using Namer = std::string (*)(int, int, int, int, int);
    enum class Step { Hide, Show, Either };

    void initSlotItems();
    void addItem(MergeBuildSkinItemCfg* item);
    Node* createPicture(const MergeBuildSkinItemCfg* item);
    Sprite* createFrame(const MergeBuildSkinItemCfg* item) const;
    Sprite* createImage(const MergeBuildSkinItemCfg* item);
    UISpineAnimation* createSpine(const MergeBuildSkinItemCfg* item);
    std::string nameOf(Namer namer, int itemID) const;
    RefVector<Node> getPictures() const;
    void setItemsVisible(bool visible);

    void playSpines(Step step);
    void playSpriteActions(Step step);
    void play(Node* picture, FiniteAction* action, Step step);
    void changeLocalZOrderForNode(Node* picture, bool settled);
    // Answers when it has gone.
    float playExtraStep(const MergeBuildExtraStepCfg* step);

    MergeMapLayer* mapLayer;
    RefPtr<MergeBuildSlotData> slotData;
    RefPtr<MergeBuildSkinData> skinData;
    Vec2 position;
    RefMap<int, Sprite> skinItemSprite;
    RefMap<int, UISpineAnimation> skinItemSpine;
    RefVector<MergeBuildExtraStepCfg> extraSteps;
    // The pictures that have yet to end their part of a hide or show step.
    RefVector<Node> running;

    // Given back with the slot.
    TiledPictures images;
    std::vector<int> spineKeys;
};
