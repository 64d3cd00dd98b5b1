#pragma once

#include "engine/render/Sprite.h"

class MergeItem;
class MergeItemRewardCfg;

// One thing that a chest may hold. A reward that is no merge item has no picture.
class MergeChestContentGroupItem : public Sprite {
public:
    static MergeChestContentGroupItem* create(MergeItem* item) { return make<MergeChestContentGroupItem>(item); }
    static MergeChestContentGroupItem* create(MergeItemRewardCfg* entry) {
        return make<MergeChestContentGroupItem>(entry);
    }

    MergeChestContentGroupItem();
    ~MergeChestContentGroupItem() override;
    using Sprite::init;
    bool init(MergeItem* item);
    bool init(MergeItemRewardCfg* rewardEntry);

    // How many, where the reward is certain.
    void showLabelNum();
    // How likely it is: by its entry, or as told.
    void showLabelRate();
    void showLabelRate(int percent);

private:
    RefPtr<MergeItemRewardCfg> entry;
};
