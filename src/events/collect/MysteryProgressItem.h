#pragma once

#include "engine/scene/Node.h"

#include <functional>

class Label;
class LoadingBar;
class MainSpriteItem;
class MysteryRewardNode;
class TreasureCollectItemCfg;

// The screen that a bar belongs to.
enum class MysteryProgressItemType { Stages = 0, Event = 1, LossWarning = 2 };

// How far the treasure collect is from its next stage: a bar between the thing collected and that stage's prize. Its
// owner makes a new one when that changes.
class MysteryProgressItem : public Node {
public:
    static MysteryProgressItem* create(MysteryProgressItemType type) { return make<MysteryProgressItem>(type); }

    using Node::init;
    bool init(MysteryProgressItemType type);

    // The prize was tapped.
    std::function<void()> rewardCallback;
    void setRewardItemEnable(bool enabled);

    // As if so many more had been collected.
    void showAddExtraCollectNum(int extra);
    float calcDisplayPrecent(int extra) const;

    // Null and (0, 0) after the last stage.
    TreasureCollectItemCfg* getCurrentCollectItemCfg() const;
    Vec2 getRewardWorldPos() const;

private:
    LoadingBar* bar = nullptr;
    Label* countLabel = nullptr;
    MainSpriteItem* rewardItem = nullptr;
    MysteryRewardNode* rewardNode = nullptr;
};
