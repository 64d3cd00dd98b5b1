#include "merge/store/chest/MergeChestContentNode.h"

#include "framework/presentation/scrolling/QNScrollZoomLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/items/MergeItem.h"
#include "merge/store/chest/MergeChestContentGroupNode.h"
#include "ui/words/Words.h"

using Panel = MergeChestContentGroupNode;
using quarn2d::QNScrollZoomLayer;

namespace {
constexpr Rect kBackgroundMiddle{68, 96, 47, 330};
constexpr Size kSingleSize{1521, 524};
constexpr Size kListSize{1521, 647};
constexpr Spot kSinglePanelAt{0, -4.5f};

constexpr Size kListView{1500, 620};
constexpr float kListY = 12.5f;
// The room of the first panel, and of each further one.
constexpr float kFirstHeight = 444;
constexpr float kPanelStep = 387.5f;
constexpr float kUpperMaskY = 629;
constexpr float kLowerMaskY = 38;

bool hasRule(const MergeRewardGroupCfg* group) { return group->getRuleType() != MergeRewardGroupCfg::RuleType::None; }

// Null for a chest that lists nothing.
Panel* singlePanelOf(const MergeItem* chest) {
    const MergeLevelBox* levelBoxes = MergeData::current()->getLevelBoxData();
    if (chest->isLevelBox())
        return Panel::createPossibleItems(chest, levelBoxes->getAllPossibleItems(chest->getLevel()));
    if (chest->isFreeBox()) return Panel::createPossibleItems(chest, levelBoxes->getAllNormalPossibleItems());

    const MergeRewardGroupCfg* group = chest->getBoxCfg()->getRewardGroups().at(0);
    if (!group) return nullptr;
    if (hasRule(group)) return Panel::createRuleRewards(group, true);
    return group->getFixedCfgRewards().empty() ? Panel::createCfgRandomRewards(group, true)
                                               : Panel::createCfgFixedRewards(group, true);
}

std::vector<Panel*> listedPanelsOf(const MergeItemBoxCfg* box) {
    std::vector<Panel*> panels;
    for (const MergeRewardGroupCfg* group : box->getRewardGroups()) {
        if (hasRule(group)) {
            panels.push_back(Panel::createRuleRewards(group, false));
            continue;
        }
        if (!group->getFixedCfgRewards().empty()) panels.push_back(Panel::createCfgFixedRewards(group, false));
        if (!group->getRandomCfgRewards().empty()) panels.push_back(Panel::createCfgRandomRewards(group, false));
    }
    return panels;
}
}

bool MergeChestContentNode::isSinglePanel(const MergeItem* chest) {
    if (!chest) return false;
    return chest->isLevelBox() || chest->isFreeBox() || (chest->isBox() && chest->getBoxCfg()->isOnlyOneRewardGroup());
}

bool MergeChestContentNode::init(MergeItem* chest) {
    if (!chest || !Node::init()) return false;
    const bool single = isSinglePanel(chest);
    const Size size = single ? kSingleSize : kListSize;
    setContentSize(fitted(size));
    setOpacityCascading(true);
    put(this, stretchedPicture("Merge/MergeChest/PanelBG.webp", kBackgroundMiddle, size));
    if (single) {
        put(this, singlePanelOf(chest), kSinglePanelAt);
    } else if (chest->isBox()) {
        addList(chest->getBoxCfg());
    }
    return true;
}

void MergeChestContentNode::addList(const MergeItemBoxCfg* box) {
    float height = kFirstHeight - kPanelStep;
    for (const MergeRewardGroupCfg* group : box->getRewardGroups()) height += kPanelStep * group->getGroupNum();

    auto* list = QNScrollZoomLayer::create(fitted(kListView), fitted(Size(kListView.width, height)));
    put(this, list, {0, kListY}, {.from = At::Bottom, .anchor = At::Bottom});
    list->setDirection(QNScrollZoomLayer::Direction::Vertical);
    list->setContentOffset(fitted(0, kListView.height - height), false);

    float y = height - kFirstHeight / 2;
    for (Panel* panel : listedPanelsOf(box)) {
        put(list, panel, {0, y}, {.from = At::Bottom});
        y -= kPanelStep;
    }
    put(this, frame("MergeChest/MaskUp.png"), {0, kUpperMaskY}, {.from = At::Bottom});
    put(this, frame("MergeChest/MaskDown.png"), {0, kLowerMaskY}, {.from = At::Bottom});
}
