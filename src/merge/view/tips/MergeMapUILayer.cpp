/*
 * Opens, replaces, updates and closes the tips over the map. Each switchTo method for a kind of
 * tip checks its input and works out a position in this node, then hands the new tip to the common
 * switchTo. That one links the tip's callbacks to this layer's and shows it. The update methods
 * touch the current tip only if it is of their kind. When a tip has gone, tipAlertDidDismiss
 * passes on the news and clears current.
 */
#include "merge/view/tips/MergeMapUILayer.h"

#include "engine/base/Tell.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/tips/MergeBuildTipAlert.h"
#include "merge/view/tips/MergeCloudTipAlert.h"
#include "merge/view/tips/MergeHealTipAlert.h"
#include "merge/view/tips/MergeLongTouchTipAlert.h"
#include "ui/home/HomeBar.h"
#include "ui/util/Fitted.h"

namespace {
// From the lock, and from the hammer.
constexpr Vec2 kCloudTipAt{0, 190};
constexpr Vec2 kBuildTipAt{0, -198};
}

MergeMapUILayer::MergeMapUILayer() = default;
MergeMapUILayer::~MergeMapUILayer() = default;

bool MergeMapUILayer::init(MergeMapData* map) {
    mapData = map;
    return Node::init();
}

// Null when there is no tip or it is of another kind, so callers need just one test.
template <class Tip> Tip* MergeMapUILayer::currentAs() const { return dynamic_cast<Tip*>(current.get()); }

// A closing tip is still held in current, hence the second question.
bool MergeMapUILayer::isDisplayingTipAlert() const { return current && !current->getIsDismissing(); }

void MergeMapUILayer::dismissAllTipAlerts() {
    if (current) current->dismiss();
}

void MergeMapUILayer::closeIfShown() {
    // Callers must have found a current tip first. One that is still popping up or already closing
    // is left as it is.
    if (current->getDidShow()) current->dismiss();
}

void MergeMapUILayer::switchTo(MergeTipAlertBase* tip, const Vec2& position) {
    // Has to precede the assignment, or the new tip would be the one dismissed. The old one
    // remains a child until its animation ends.
    dismissAllTipAlerts();
    current = tip;
    // Looks up this layer's callback at each press, so it may be set or changed after the tip is
    // shown.
    tip->buttonCallback = [this](ButtonTag tag, Ref* object) { tell(buttonCallback, tag, object); };
    tip->dismissedCallback = [this](MergeTipAlertBase* gone) { tipAlertDidDismiss(gone); };
    tip->setPosition(position);
    addChild(tip);
    tip->show();
}

void MergeMapUILayer::tipAlertDidDismiss(MergeTipAlertBase* tip) {
    if (auto* buildTip = dynamic_cast<MergeBuildTipAlert*>(tip)) tell(buildTipDismissedCallback, buildTip);
    // A tip that was replaced finishes closing after its successor has become current, and must
    // not clear it.
    if (tip == current) current = nullptr;
}

void MergeMapUILayer::switchToHealTipAlert(MergeTile* tile, const Vec2& position, int shownHeal, int maxHeal) {
    if (!tile) return;
    if (const auto* tip = currentAs<MergeHealTipAlert>(); tip && tile->isSameTile(tip->getTile()))
        return closeIfShown();
    switchTo(MergeHealTipAlert::create(tile, shownHeal, maxHeal), position);
}

void MergeMapUILayer::switchToCloudDetailTipAlert(const MergeAreaCloudLayer* clouds) {
    if (!clouds) return;
    if (const auto* tip = currentAs<MergeCloudTipAlert>(); tip && clouds->getArea()->isSameArea(tip->getArea()))
        return closeIfShown();
    switchTo(MergeCloudTipAlert::create(clouds->getArea(), mapData->getAllHealingAreas()),
             toNode(clouds->getLockWorldPosition()) + fitted(kCloudTipAt));
}

void MergeMapUILayer::switchToLongTapTipAlert(const MergeItemNode* node) {
    // Has no test for the same item, so holding it again brings a new tip.
    if (node)
        switchTo(MergeLongTouchTipAlert::create(node->getItem()), toNode(node->toWorld(node->getProducePosition())));
}

void MergeMapUILayer::switchToBuildTipAlert(const MergeBuildHammerNode* hammer) {
    auto* tip = hammer ? MergeBuildTipAlert::create(hammer->getLandBuildData(), hammer->getSlotData()) : nullptr;
    // With no hammer, or one lacking its building or slot, the tip already open stays.
    if (!tip) return;
    switchTo(tip, toNode(hammer->getHammerWorldPosition()) + fitted(kBuildTipAt));
    // The position is the tip's foot, so half the height is added: a tip 1000 high is reported 500
    // above it.
    tell(displayToBuildCallback, tip->getPosition() + Vec2(0, tip->getContentSize().height / 2));
    // Must follow switchTo, because dismissing an earlier build tip can set the bar back to
    // normal.
    HomeBar::notifyShowItemsOnlyStar();
}

void MergeMapUILayer::updateHealTipAlert(const MergeTileNode* tileNode) {
    auto* tip = currentAs<MergeHealTipAlert>();
    if (!tip || !tileNode || !tileNode->isSameTile(tip->getTile())) return;
    // Comes before the dismissal, so the gauge is also given its last value.
    tip->updateProgressTo(tileNode->getDisplayHealNum());
    if (tileNode->isDisplayHealed()) tip->dismiss();
}

void MergeMapUILayer::updateCloudDetailTipAlert() {
    auto* tip = currentAs<MergeCloudTipAlert>();
    if (!tip) return;
    tip->updateProgress();
    if (tip->isDiplayUnlocked()) tip->dismiss();
}
