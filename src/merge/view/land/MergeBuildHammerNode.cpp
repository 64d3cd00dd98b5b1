/*
 * Shows as a filling badge with a number how far the stars reach towards a slot's price. The
 * slot's progress sets targetPercent; shownPercent either jumps there or follows it frame by frame
 * in a scheduled count, and showPercent writes it to both label and fill. Pop-ups run on the node
 * under their own tag, while hits and presses act on the badge inside it.
 */
#include "merge/view/land/MergeBuildHammerNode.h"

#include "data/DateUtil.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/view/MapParts.h"
#include "ui/words/Bars.h"

namespace {

constexpr Spot kHammerAt{-12.5f, 18};
constexpr Spot kPercentAt{5, 199};
constexpr DigitStyle kPercent{"MergeUI/BuildTip/HammerNum/"};
// Where stars land.
constexpr Spot kTargetAt{0, 5};
constexpr Button::Press kPress;
constexpr double kLeastHitGap = 0.08;
constexpr int kPopTag = 103;

}

MergeBuildHammerNode::MergeBuildHammerNode() = default;
MergeBuildHammerNode::~MergeBuildHammerNode() = default;

bool MergeBuildHammerNode::init(MergeLandBuildData* building, MergeBuildSlotData* slot) {
    buildData = building;
    slotData = slot;
    if (!Node::init()) return false;
    setOpacityCascading(true);
    badge = frame("MergeUI/BuildTip/HammerBG.png");
    setContentSize(badge->getContentSize());
    put(this, badge);
    fill = put(badge, risingFill("MergeUI/BuildTip/HammerBG2.png"));
    put(badge, frame("MergeUI/BuildTip/Hammer.png"), kHammerAt);
    percentLabel = put(badge, digits("", kPercent), kPercentAt);
    updateProgress(false);
    return true;
}

void MergeBuildHammerNode::reloadSlotData(MergeBuildSlotData* slot) {
    // The same slot keeps a count that is under way. A new slot jumps to its own value, as
    // counting on from the old slot's number would mean nothing.
    if (slot == slotData) return;
    slotData = slot;
    updateProgress(false);
}

bool MergeBuildHammerNode::isReadyToBuild() const {
    return slotData && MergeData::current()->getStarData()->getStarReal() >= slotData->getPrice();
}

void MergeBuildHammerNode::show() {
    // A badge that is already up does not pop again but counts to the latest progress.
    if (isComingOrThere(presence)) return updateProgress(true);
    // One caught while Going keeps its present size and opacity and grows from there.
    if (presence == Presence::Gone) {
        setOpacity(0);
        setScale(0);
    }
    presence = Presence::Coming;
    updateProgress(false);
    setVisible(true);
    runAnew(this, kPopTag, sequence({popUp(), call([this] { presence = Presence::There; })}));
}

void MergeBuildHammerNode::dismiss() {
    if (!isComingOrThere(presence)) return;
    presence = Presence::Going;
    runAnew(this, kPopTag, sequence({popAway(), call([this] { presence = Presence::Gone; })}));
}

void MergeBuildHammerNode::updateProgress(bool animated) {
    // The cast cuts off the fraction: 99.7 becomes 99, so the badge does not read 100 before the
    // price is reached. Without a slot the last target stays.
    if (slotData) targetPercent = static_cast<int>(slotData->getProgressPercent());
    keepScheduled(this, animated, &MergeBuildHammerNode::doUpdatingProgress);
    if (animated) return;
    shownPercent = static_cast<float>(targetPercent);
    showPercent();
}

void MergeBuildHammerNode::doUpdatingProgress(float delta) {
    // At 40 per cent a second a frame of 0.05 seconds moves the number by 2. The count ends itself
    // on reaching the target.
    if (countTowards(shownPercent, static_cast<float>(targetPercent), delta * kUpdateSpeed))
        unschedule(&MergeBuildHammerNode::doUpdatingProgress);
    showPercent();
}

void MergeBuildHammerNode::showPercent() {
    percentLabel->setString(std::to_string(static_cast<int>(shownPercent)) + "P");
    fill->setPercent(shownPercent);
}

void MergeBuildHammerNode::runHitAction() {
    const double now = DateUtil::now();
    // Stars that land close together share one squash. A dropped hit does not renew lastHitDate,
    // so with hits at 0, 0.05 and 0.1 the first and the third play. Zero stands for no hit so far.
    if (lastHitDate != 0 && now - lastHitDate < kLeastHitGap) return;
    lastHitDate = now;
    badge->runAction(squashes({{0.06f, 0.9f}, {0.1f, 1}}));
}

Vec2 MergeBuildHammerNode::getHammerWorldPosition() const { return badge->toWorld(pointIn(badge, kTargetAt)); }

Vec2 MergeBuildHammerNode::getHammerWorldLeftBottom() const { return badge->toWorld({}); }

Vec2 MergeBuildHammerNode::getHammerWorldRightTop() const { return badge->toWorld(Vec2(badge->getContentSize())); }

void MergeBuildHammerNode::zoomIn() { pressDown(badge, 1, kPress.down); }

void MergeBuildHammerNode::zoomOut() { letGo(badge, 1, kPress.up); }
