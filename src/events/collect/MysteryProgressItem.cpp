/*
 * Builds a bar, a count and a prize button from the current user's treasure collect. All of it is
 * put together once in init; afterwards only showAddExtraCollectNum changes the bar and the text.
 * The count and the prize are made only while there is a next stage, so the other methods test
 * those pointers first. Text and bar both take their number from shownWith, which keeps them in
 * step.
 */
#include "events/collect/MysteryProgressItem.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "events/collect/MysteryRewardNode.h"
#include "ui/words/Bars.h"
#include "ui/words/Words.h"

namespace {

struct Look {
    const char* track;
    Size barSize;
};
// In the order of the types.
constexpr Look kLooks[] = {{"MysteryProgress/ProgressBG.png", {1063, 75}},
                           {"MysteryProgress/ProgressBG2.png", {839, 73}},
                           {"MysteryProgress/ProgressBG3.png", {784, 76}}};

constexpr const char* kFill = "Alert/TreasureMysteryAlert/ProgressBar.webp";
constexpr Rect kFillMiddle(36, 33, 69, 9);
// A bar that has begun shows at least its round end.
constexpr float kEndCap = 40;
constexpr float kMargin = 60;
constexpr TextStyle kCount{.font = kNumberFont, .size = 56, .outline = {{0, 0, 0, 102}, 4}};

const TreasureCollect* collect() { return DataManager::currentUser()->getTreasureCollect(); }

int shownWith(int extra) {
    // Capped at the goal: with 18 of 20 collected and 5 extra, this gives 20 and not 23.
    return std::min(collect()->getNextCollectCount(), collect()->getCollectedNumDisplay() + extra);
}

std::string countText(int extra, const char* separator) {
    return std::to_string(shownWith(extra)) + separator + std::to_string(collect()->getNextCollectCount());
}

}

bool MysteryProgressItem::init(MysteryProgressItemType type) {
    const Look& look = kLooks[static_cast<int>(type)];
    Sprite* track = frame(look.track);
    // The margin lies on both sides of the track, so a place counted from the node's left edge
    // starts 60 before the track: the icon below, at 74, has its middle 14 inside the track.
    setContentSize(fitted(Size(layoutWidth(track) + 2 * kMargin, layoutHeight(track))));
    setOpacityCascading(true);
    put(this, track);

    bar = stretchedBar(kFill, kFillMiddle, look.barSize);
    bar->setPercent(calcDisplayPrecent(0));
    put(track, bar, {0, 1});

    const bool glints = collect()->isOfGems();
    put(this, frame(glints ? "MysteryProgress/Glint.png" : "MysteryProgress/Single.png"), {74, 1}, {.from = At::Left});

    if (TreasureCollectItemCfg* next = collect()->getNextCollectCfg()) {
        countLabel = put(this, literal(countText(0, " / "), kCount), {0, 1.5f});
        rewardNode = MysteryRewardNode::create(next, MysteryRewardTag::Small, false);
        rewardItem =
            putButton(putMenu(this), rewardNode, {layoutWidth(track) / 2 - 27, 2}, [this] { tell(rewardCallback); });
    }
    return true;
}

void MysteryProgressItem::setRewardItemEnable(bool enabled) {
    if (rewardItem) rewardItem->setEnabled(enabled);
}

void MysteryProgressItem::showAddExtraCollectNum(int extra) {
    // Zero changes nothing, so it does not take back a number that an earlier call has shown.
    if (extra == 0 || !countLabel || collect()->getNextCollectCount() == 0) return;
    countLabel->setString(countText(extra, "/"));
    bar->setPercent(calcDisplayPrecent(extra));
}

float MysteryProgressItem::calcDisplayPrecent(int extra) const {
    const int needed = collect()->getNextCollectCount();
    // Comes before the division below, which needs a goal above zero. A closed event or one
    // without a next stage shows a full bar.
    if (!collect()->isOpen() || needed <= 0) return 100;
    if (shownWith(extra) == 0) return 0;
    const float share = static_cast<float>(shownWith(extra)) / static_cast<float>(needed);
    const float width = layoutWidth(bar);
    // The end cap is given in full and only the rest of the width grows with the share. At half of
    // a bar 1063 wide this is (40 + 1023 * 0.5) / 1063, about 51.9 percent; a full share gives
    // exactly 100.
    return 100 * (kEndCap + (width - kEndCap) * share) / width;
}

TreasureCollectItemCfg* MysteryProgressItem::getCurrentCollectItemCfg() const {
    // A hidden prize counts as none.
    return rewardNode && rewardNode->isVisible() ? rewardNode->getCollectItemCfg() : nullptr;
}

Vec2 MysteryProgressItem::getRewardWorldPos() const {
    return rewardNode ? rewardNode->toWorld(Vec2(rewardNode->getContentSize()) / 2) : Vec2();
}
