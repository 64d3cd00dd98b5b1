#pragma once

#include "engine/scene/Node.h"

class Reward;
class Sprite;
class TreasureCollectItemCfg;

// On a bar or a button; on the card of a stage.
enum class MysteryRewardTag { Small = 0, Large = 1 };

// The prize of one stage of the treasure collect: its picture, and under it a badge with the amount.
class MysteryRewardNode : public Node {
public:
    // A locked one has a grey badge.
    static MysteryRewardNode* create(TreasureCollectItemCfg* cfg, MysteryRewardTag tag, bool displayLocked) {
        return make<MysteryRewardNode>(cfg, tag, displayLocked);
    }

    MysteryRewardNode();
    ~MysteryRewardNode() override;

    using Node::init;
    bool init(TreasureCollectItemCfg* cfg, MysteryRewardTag size, bool locked);

    void reloadItemCfg(TreasureCollectItemCfg* cfg, bool locked);
    void reloadItemCfg(TreasureCollectItemCfg* cfg) { reloadItemCfg(cfg, displayLocked); }
    // For call-back actions. Any other object changes nothing.
    void reloadItemCfg2(Ref* object);

    TreasureCollectItemCfg* getCollectItemCfg() const { return itemCfg; }
    bool isDisplayLocked() const { return displayLocked; }

private:
    void writeAmount(Sprite* badge, const Reward* reward, bool grandPrize) const;

    RefPtr<TreasureCollectItemCfg> itemCfg;
    MysteryRewardTag tag = MysteryRewardTag::Small;
    bool displayLocked = false;
};
