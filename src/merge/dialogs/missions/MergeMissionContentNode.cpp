/*
 * Draws a panel about a task in one of two roles, chosen at init(). The mission role shows a tile,
 * a title, the reward and a button whose press goes on to buttonCallback. The description role
 * shows the chain of levels around the wanted item, or, for a mission that is not about an item, a
 * sentence with the amount still to do. MissionLook makes that choice and supplies the texts. Only
 * a chain wider than its view scrolls and gets edge masks.
 */
#include "merge/dialogs/missions/MergeMissionContentNode.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "merge/dialogs/missions/MergeMissionDisplayItem.h"
#include "merge/dialogs/missions/MissionLook.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemTypeCfg.h"
#include "merge/model/tasks/MergeTaskItem.h"
#include "merge/view/MapParts.h"
#include "ui/util/StringUtil.h"

using quarn2d::QNScrollLayer;

namespace {

constexpr Size kSize{1729, 393};
constexpr Rect kBackgroundMiddle{70, 120, 72, 153};
constexpr Color3 kBrown{213, 115, 61}, kGreen{17, 165, 17};

constexpr Spot kTileAt{-690.5f, 7.5f};
constexpr float kTextX = -524;
constexpr Fit kTitleY(69, (Zht | Ja | Vi)(67));
constexpr TextStyle kRewardWord{.size = 54, .color = Color4(kGreen)};
constexpr Fit kRewardWordY(-53, (Zht | Ja | Vi)(-55));
constexpr DigitStyle kRewardDigits{"MergeMissionAlert/RewardNum/", -1};

constexpr Fit kCaptionSize(80, Th(84));
constexpr Button kFind{.picture = "Merge/AlertBG/Button48.webp",
                       .at = {556, 3.5f},
                       .key = "Common.Find",
                       .style = edged(kCaptionSize, {0, 114, 180}, 6, {3, -3}),
                       .captionAt = {0, Fit(8, (Zht | Ja | Vi | Th)(4))}};
constexpr Button kPlay{.picture = "Merge/AlertBG/Button49.webp",
                       .at = kFind.at,
                       .key = "Common.Button.PlayMin",
                       .style = edged(kCaptionSize, {0, 145, 0}, 6, {3, -3}),
                       .captionAt = {0, Fit(11, (Zht | Ja | Vi | Th)(7))}};

constexpr TextStyle kDescription{.size = Fit(64, Vi(68))};
constexpr float kDescriptionSpacing = 7;

constexpr Size kChainView{1640, 390};
constexpr float kFirstLevelX = 129.5f;
constexpr float kLevelGap = 325.5f;
constexpr int kLevelsInView = 5;
constexpr float kMaskFade = 126;
constexpr Placing kInChain{.from = At::Left};

// Levels count from 1: the first stands at 129.5, the second at 455, the fifth at 1431.5.
float xOfLevel(float level) { return kFirstLevelX + kLevelGap * (level - 1); }

// Goes from the item to its type, by the type's category to a page of the book, and by the item's
// ID to a group on that page. A missing item, type or page gives null, and the panel then shows no
// chain.
const MergeBookGroup* chainOf(const MergeItem* item) {
    const MergeItemTypeCfg* type = item ? item->getMergeItemTypeCfg() : nullptr;
    const MergeBookPage* page =
        type ? MergeData::current()->getBookData()->getBookPage(type->getCategoryID()) : nullptr;
    return page ? page->getGroups().at(page->getIndexOfItemID(item->getItemID())) : nullptr;
}

void addLevel(Node* layer, const MergeBookGroup* chain, int level, bool wanted) {
    const MergeBookItem* entry = chain->getItem(level);
    // Places go by level number, so a level skipped here leaves a gap and the others do not move
    // up.
    if (!entry || !entry->getItemCfg()) return;
    const float x = xOfLevel(static_cast<float>(level));
    // Being unlocked counts before being wanted: a wanted level that is already unlocked shows its
    // item, and gets the pointer below all the same.
    if (chain->isItemUnlocked(level)) {
        put(layer, MergeMissionDisplayItem::createItem(entry->getItemCfg()), {x, 6}, kInChain);
    } else if (wanted) {
        put(layer, MergeMissionDisplayItem::createSelected(), {x, 8.5f}, kInChain);
    } else {
        put(layer, MergeMissionDisplayItem::createItemUnknow(), {x, 6}, kInChain);
    }
    if (wanted) {
        Sprite* pointer = put(layer, frame("MergeMissionAlert/Arrow2.png"), {x, 136}, kInChain);
        pointer->runAction(bobbing(pointer->getPosition(), 14, 1, 1));
    }
    // Halfway to the level before: for level 2 at 455 - 162.75 = 292.25.
    if (level > 1) put(layer, frame("MergeMissionAlert/Arrow1.png"), {x - kLevelGap / 2, 2}, kInChain);
}

}

bool MergeMissionContentNode::init(const MergeTaskItem* task, bool description) {
    if (!Node::init() || !task) return false;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    put(this, stretchedFrame("MergeMissionAlert/ListBG.png", kBackgroundMiddle, kSize));
    const MissionLook* look = MissionLook::of(task);
    // A task without a look is no failure; the panel keeps its bare background.
    if (!look) return true;
    if (!description) {
        showMission(task, *look);
    } else if (!look->isAboutItem()) {
        // With a goal of 10 and 4 done, the sentence speaks of 6.
        showDiscLabel(*look, task->getGoalNum() - task->getCompleteNum());
    } else if (const MergeBookGroup* chain = chainOf(task->getTargetItem())) {
        showChain(chain, task->getTargetItem()->getLevel());
    }
    return true;
}

void MergeMissionContentNode::showMission(const MergeTaskItem* task, const MissionLook& look) {
    put(this,
        look.isAboutItem() ? MergeMissionDisplayItem::createMissionItem(task)
                           : MergeMissionDisplayItem::createMission(task),
        kTileAt);
    put(this, text(look.title, {.size = look.titleSize, .color = Color4(kBrown)}), {kTextX, kTitleY},
        {.anchor = At::Left});
    showReward(task->getRewardMoney());
    // Both buttons report through the same callback. It is read at the press and not now, because
    // the dialog sets it only after create() has returned.
    putButton(putMenu(this), task->getType() == MergeTaskType::CompleteLevel ? kPlay : kFind, [this] {
        playButtonSound();
        tell(buttonCallback);
    });
}

void MergeMissionContentNode::showReward(int money) {
    put(this,
        row({{text("Common.RewardColon", kRewardWord), kRewardWordY},
             {frame("MergeMissionAlert/Money.png"), -56.5f},
             {digits("+" + std::to_string(money), kRewardDigits), -55.5f}},
            {.gap = 12}),
        {kTextX, 0}, {.anchor = At::Left});
}

void MergeMissionContentNode::showDiscLabel(const MissionLook& look, int left) {
    // The label is made empty so that its wrap width is set before the helper fills in the text
    // and its two colours.
    LabelExt* label =
        put(this, literal("", kDescription.wrapped(look.descriptionWrap, kDescriptionSpacing)), {0, 6.5f});
    StringUtil::setHighlightStringForLabel(label, uiText(look.description, left), kBrown, kGreen);
}

void MergeMissionContentNode::showChain(const MergeBookGroup* chain, int wantedLevel) {
    // Leaves the same margin after the last level as before the first. Five levels need 1431.5 +
    // 129.5 = 1561 and fit the view of 1640; six need 1886.5 and have to scroll.
    const float width = xOfLevel(static_cast<float>(chain->getMaxLevel())) + kFirstLevelX;
    QNScrollLayer* layer = put(this, QNScrollLayer::create(fitted(kChainView), fitted(Size(width, kChainView.height))));
    for (int level = 1; level <= chain->getMaxLevel(); ++level) addLevel(layer, chain, level, level == wantedLevel);
    // A chain that fits returns here, so its masks stay null and no scroll callback is set.
    if (!EdgeMasks::areNeededBy(layer)) {
        layer->disableTouch();
        return layer->setDirection(QNScrollLayer::Direction::None);
    }
    layer->setDirection(QNScrollLayer::Direction::Horizontal);
    // Brings a wanted level that starts out of view to where the fifth stands: level 6 at 1757
    // moves by 325.5 to 1431.5. The minimum stops at the chain's end: for level 8 of 8 it takes
    // 2537.5 - 1640 = 897.5 instead of 976.5.
    if (xOfLevel(static_cast<float>(wantedLevel)) > kChainView.width) {
        const float hidden =
            std::min(kLevelGap * static_cast<float>(wantedLevel - kLevelsInView), width - kChainView.width);
        layer->setContentOffset(fitted(-hidden, 0), false);
    }
    masks.putMirrored(this, "MergeMissionAlert/ListMask.png", 773, 0.5f);
    // The starting offset was set before the callback below, so the first fade has to be set by
    // hand.
    masks.follow(layer, kMaskFade);
    layer->didScrollCallback = [this](QNScrollLayer* scrolled) { masks.follow(scrolled, kMaskFade); };
}
