#include "merge/store/chest/MergeChestContentGroupNode.h"

#include "merge/model/boxes/MergeFreeBox.h"
#include "merge/model/boxes/MergeRewardGroupCfg.h"
#include "merge/model/items/MergeItem.h"
#include "merge/store/chest/MergeChestContentGroupItem.h"
#include "merge/store/chest/MergeChestScrollLayer.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

using Cell = MergeChestContentGroupItem;
using Panel = MergeChestContentGroupNode;

namespace {
struct Shape {
    Size size;
    float titleY;
    const char* mask;
};
constexpr Shape kSingle{{1450, 416}, 185, "MergeChest/ItemMask2.png"};
constexpr Shape kListed{{1450, 356}, 155, "MergeChest/ItemMask1.png"};
constexpr Rect kBackgroundMiddle{65, 72, 27, 265};

constexpr const char* kTitlePlate = "MergeChest/TitleBG.png";
constexpr Rect kTitlePlateMiddle{200, 0, 269, 107};
constexpr float kTitleMargins = 100;
constexpr TextStyle kTitle{.size = Fit(52, (Chinese | Ko)(53), (It | Ja)(45), De(48), Ru(49), Tr(51), Th(54), Vi(50)),
                           .outline = {{163, 0, 165}, 6}};
constexpr Spot kTitleAt{Fit(0, Zh(12), Zht(9), Ja(5)), Fit(2, (Zht | Ja)(-0.5f))};

constexpr Size kRowView{1400, 250};
constexpr Spot kRowAt{0, -23};
constexpr float kRowMargin = 130;
constexpr float kCellStep = 252;
constexpr float kMaskX = 643;
// A mask is whole while so much of the row lies beyond its edge.
constexpr float kMaskFadeWay = 126;

constexpr const char* kPossible = "MergeBox.Content.Possible";

std::string ruleTitle(const MergeRewardGroupCfg* group, int items) {
    const int draws = group->getRandomNum();
    const int kinds = std::min({items, group->getRuleLimitTypeNum(), draws});
    if (kinds <= 0) return uiText(kPossible, draws);
    if (kinds == 1) return uiText("MergeBox.Content.Type_1", draws);
    return StringUtil::replaceLocalizedStringNum(uiText("MergeBox.Content.Type_2", draws), kinds);
}

template <class T, class Label> std::vector<Node*> cellsOf(const RefVector<T>& rewards, Label label) {
    std::vector<Node*> cells;
    for (T* reward : rewards) {
        Cell* cell = Cell::create(reward);
        if (!cell) continue;
        label(cell);
        cells.push_back(cell);
    }
    return cells;
}
}

Panel* Panel::createRuleRewards(const MergeRewardGroupCfg* group, bool single) {
    const RefVector<MergeItem> items = group->getAllPossibleRuleItems();
    const int count = static_cast<int>(items.size());
    const auto showShare = [count](Cell* cell) { cell->showLabelRate(MergeItemRewardCfg::kCertain / count); };
    return make<Panel>(ruleTitle(group, count), cellsOf(items, showShare), single);
}

Panel* Panel::createCfgFixedRewards(const MergeRewardGroupCfg* group, bool single) {
    return make<Panel>(uiText("MergeBox.Content.Rewards"),
                       cellsOf(group->getFixedCfgRewards(), [](Cell* cell) { cell->showLabelNum(); }), single);
}

Panel* Panel::createCfgRandomRewards(const MergeRewardGroupCfg* group, bool single) {
    return make<Panel>(uiText(kPossible, group->getRandomNum()),
                       cellsOf(group->getRandomCfgRewards(), [](Cell* cell) { cell->showLabelRate(); }), single);
}

Panel* Panel::createPossibleItems(const MergeItem* chest, const RefVector<MergeItem>& items) {
    const std::string title = chest && chest->isFreeBox() ? uiText(kPossible, MergeFreeBox::getRewardItemNum())
                                                          : uiText("MergeBox.Content.Might");
    return make<Panel>(title, cellsOf(items, [](Cell*) {}), true);
}

bool Panel::init(const std::string& title, const std::vector<Node*>& cells, bool single) {
    if (!Node::init()) return false;
    const Shape& shape = single ? kSingle : kListed;
    setContentSize(fitted(shape.size));
    setOpacityCascading(true);
    put(this, stretchedPicture("Merge/MergeChest/Panel.webp", kBackgroundMiddle, shape.size));
    addTitle(title, shape.titleY);
    addRow(cells, single);
    masks.putMirrored(this, shape.mask, kMaskX, 0);
    masks.setVisible(EdgeMasks::areNeededBy(rowLayer));
    masks.follow(rowLayer, kMaskFadeWay);
    rowLayer->didScrollCallback = [this](quarn2d::QNScrollZoomLayer*) { masks.follow(rowLayer, kMaskFadeWay); };
    return true;
}

void Panel::addTitle(const std::string& title, float y) {
    const Sprite* plain = frame(kTitlePlate);
    if (layoutWidth(plain) <= 0) return;
    LabelExt* label = literal(title, kTitle);
    const Size size(std::max(layoutWidth(plain), layoutWidth(label) + kTitleMargins), layoutHeight(plain));
    put(put(this, stretchedFrame(kTitlePlate, kTitlePlateMiddle, size), {0, y}), label, kTitleAt);
}

void Panel::addRow(const std::vector<Node*>& cells, bool single) {
    const float width = 2 * kRowMargin + kCellStep * (static_cast<float>(cells.size()) - 1);
    rowLayer = put(this, MergeChestScrollLayer::create(fitted(kRowView), fitted(Size(width, kRowView.height)), single),
                   kRowAt);
    float x = kRowMargin;
    for (Node* cell : cells) {
        put(rowLayer, cell, {x, 0}, {.from = At::Left});
        x += kCellStep;
    }

    const bool scrolls = width > kRowView.width;
    rowLayer->setDirection(scrolls ? MergeChestScrollLayer::Direction::Horizontal
                                   : MergeChestScrollLayer::Direction::None);
    if (!scrolls) rowLayer->disableTouch();
}
