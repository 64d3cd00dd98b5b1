/*
 * Gives the collect dialogs a progress bar, a countdown and one bubble that explains a stage's
 * prize. Taps on the bar's prize arrive through rewardCallback, and both they and derived dialogs
 * go through toggleDetailBubble. The node whose bubble is up is kept in explained, and the bubble
 * itself is made once and refilled for each stage.
 */
#include "events/collect/CollectDialog.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/player/UserData.h"
#include "events/collect/MysteryDetailBubble.h"
#include "events/collect/MysteryProgressItem.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

constexpr float kBubbleDrop = 50;
constexpr int kDoubled = 2;

// The stage must not be null; one without a first reward counts as not doubling.
bool doublesWins(const TreasureCollectItemCfg* stage) {
    return stage->getFirstReward() && stage->getFirstReward()->getID() == RewardID::UnlimitedMultiplier;
}

}

TreasureCollect* CollectDialog::event() { return DataManager::currentUser()->getTreasureCollect(); }

bool CollectDialog::isOfGems() { return event()->isOfGems(); }

const char* CollectDialog::getTitleKey() {
    return isOfGems() ? "TreasureMystery.Title.Glint" : "TreasureMystery.Title.Firework";
}

void CollectDialog::loadResources() {
    resources.load({.sheets = {"Common/RewardIcon", "Common/TreasureCountdown", "Common/MysteryProgress"}});
}

void CollectDialog::addProgress(MysteryProgressItemType type, const Spot& at) {
    progressItem = put(container, MysteryProgressItem::create(type), at);
    progressItem->rewardCallback = [this] { onProgressRewardClick(); };
    const TreasureCollectItemCfg* next = event()->getNextCollectCfg();
    // The prize answers taps only when there is something to explain, and not at all once no stage
    // is left.
    progressItem->setRewardItemEnable(next && (next->getBoxID() != 0 || doublesWins(next)));
}

void CollectDialog::addCountdown(CountdownType type, const Spot& at) {
    // The date is asked for anew through the function, which captures nothing and so does not
    // depend on this dialog.
    put(container, TreasureCountdown::create(event()->getEndDate(), type), at)->follow([] {
        return event()->getEndDate();
    });
}

bool CollectDialog::onTouchBegan(Touch* touch, Event* touchEvent) {
    hideDetailBubble();
    return AlertTouchBase::onTouchBegan(touch, touchEvent);
}

void CollectDialog::onProgressRewardClick() {
    // Null when the bar has no prize on screen; the tap then makes no sound either.
    const TreasureCollectItemCfg* stage = progressItem->getCurrentCollectItemCfg();
    if (!stage) return;
    playButtonSound();
    toggleDetailBubble(progressItem, stage,
                       container->toNode(progressItem->getRewardWorldPos()) - fitted(0, kBubbleDrop));
}

void CollectDialog::toggleDetailBubble(const Node* source, const TreasureCollectItemCfg* stage, const Vec2& tip) {
    if (source == explained) return hideDetailBubble();
    explained = source;
    showDetailBubble(stage);
    // Has to come after showDetailBubble, which makes the bubble on first use; until then the
    // pointer is null.
    detailBubble->setPosition(tip);
}

void CollectDialog::showDetailBubble(const TreasureCollectItemCfg* stage) {
    if (!detailBubble)
        detailBubble = put(container, MysteryDetailBubble::create({}, ""), {}, {.anchor = At::Top, .z = 20});
    // The multiplier is tested first, so it wins even if the stage also has a box. A stage with
    // neither shows no rewards, just the line about unlocking.
    if (doublesWins(stage)) {
        detailBubble->reloadMoreRewards(kDoubled);
    } else if (stage->getBoxID() != 0) {
        detailBubble->reload(stage->getRewards(), "");
    } else {
        detailBubble->reload({},
                             uiText(isOfGems() ? "TreasureMystery.Unlock.Glint" : "TreasureMystery.Unlock.Firework"));
    }
    popIn(detailBubble);
}

void CollectDialog::hideDetailBubble() {
    // Forgetting the source lets the next tap on it open the bubble again.
    explained = nullptr;
    popOut(detailBubble);
}
