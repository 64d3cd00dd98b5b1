#include "merge/store/chest/MergeChestDisplayNode.h"

#include "merge/model/MergeCfg.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

namespace {
constexpr Size kSize{1112, 288};
constexpr int kLevels = 3;

struct Stand {
    const char* frame;
    float y;
    float chestHeight;
};
constexpr Stand kSelected{"MergeChest/Selected.png", 4.5f, 260};
constexpr Stand kOther{"MergeChest/NotSelected.png", 3, 240};

// By the level that is selected, whose stand is wider.
struct Row {
    float stands[kLevels];
    float arrows[kLevels - 1];
};
constexpr Row kRows[kLevels] = {
    {{158.5f, 568.5f, 966}, {368, 769}},
    {{146, 556, 966}, {343, 769}},
    {{146, 545.5f, 953.5f}, {343, 744}},
};
}

bool MergeChestDisplayNode::init(MergeItem* chest) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    if (chest) chest->isLevelBox() ? addLevels(chest->getLevel()) : addChest(chest);
    return true;
}

void MergeChestDisplayNode::addLevels(int level) {
    setContentSize(fitted(kSize));
    const int selected = std::clamp(level, 1, kLevels) - 1;
    const Row& places = kRows[selected];
    for (float x : places.arrows) put(this, frame("MergeChest/Arrow.png"), {x, 0}, {.from = At::Left});
    for (int index = 0; index < kLevels; ++index) {
        const Stand& stand = index == selected ? kSelected : kOther;
        const Vec2 at(places.stands[index], stand.y);
        put(this, frame(stand.frame), at, {.from = At::Left});
        if (MergeItemCfg* cfg = MergeCfg::current()->getMergeItemCfg(MergeItemID::LevelBox, index + 1))
            addPicture(makeRef<MergeItem>(cfg), at, stand.chestHeight);
    }
}

void MergeChestDisplayNode::addChest(MergeItem* chest) {
    Sprite* stand = frame(kSelected.frame);
    setContentSize({stand->getContentSize().width, fitted(kSize.height)});
    put(this, stand, {}, {.from = At::Top, .anchor = At::Top});
    addPicture(chest, {layoutWidth(stand) / 2, 0}, kSelected.chestHeight);
}

void MergeChestDisplayNode::addPicture(MergeItem* chest, const Vec2& at, float height) {
    const MergeItemCfg* cfg = chest->getMergeItemCfg();
    const float own = cfg ? unfitted(cfg->getImgSize().height) : 0;
    put(this, MergeItemSprite::create(chest), at,
        {.from = At::Left, .anchor = chest->getCenterAnchor(), .scale = own > height ? height / own : 1});
}
