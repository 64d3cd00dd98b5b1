#include "merge/store/chest/MergeChestContentGroupItem.h"

#include "merge/model/boxes/MergeItemRewardCfg.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

namespace {
constexpr Size kLargestPicture{172, 172};
constexpr DigitStyle kCount{"MergeChest/RewardNum/", -2};
constexpr Spot kCountEndAt{82.5f, -63.5f};
constexpr DigitStyle kRate{"MergeChest/ProbNum/", -2};
constexpr Spot kRateAt{0, -66.5f};
constexpr const char* kPercentSign = "P";
}

MergeChestContentGroupItem::MergeChestContentGroupItem() = default;
MergeChestContentGroupItem::~MergeChestContentGroupItem() = default;

bool MergeChestContentGroupItem::init(MergeItem* item) {
    if (!initWithSpriteFrameName("MergeChest/ItemBG.png")) return false;
    setOpacityCascading(true);
    if (!item) return true;
    const MergeItemCfg* cfg = item->getMergeItemCfg();
    put(this, MergeItemSprite::create(item), {},
        {.anchor = item->getCenterAnchor(), .scale = cfg ? cfg->getImgScaleInBoundSize(fitted(kLargestPicture)) : 1});
    return true;
}

bool MergeChestContentGroupItem::init(MergeItemRewardCfg* rewardEntry) {
    entry = rewardEntry;
    return init(entry && entry->getReward() ? entry->getReward()->getMergeItem() : nullptr);
}

void MergeChestContentGroupItem::showLabelNum() {
    const Reward* reward = entry ? entry->getReward() : nullptr;
    if (!reward || reward->getNum() < 1 || entry->getRate() < MergeItemRewardCfg::kCertain) return;
    put(this, digits("x" + std::to_string(reward->getNum()), kCount), kCountEndAt, {.anchor = At::Right});
}

void MergeChestContentGroupItem::showLabelRate() {
    if (entry) showLabelRate(entry->getRate());
}

void MergeChestContentGroupItem::showLabelRate(int percent) {
    put(this, digits(std::to_string(percent) + kPercentSign, kRate), kRateAt);
}
