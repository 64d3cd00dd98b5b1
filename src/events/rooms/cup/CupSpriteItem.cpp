/*
 * Shows the large cup of the displayed level with its idle, shine and upgrade animations, over a
 * bubble with the coins it brings. The displayed level picks the animation from a row of five
 * numbers, or four for the upgrades. playCupUpgradeAnim expects that level to have risen already
 * and returns to the idle afterwards. coinsShown keeps the last number, from which the next count
 * starts.
 */
#include "events/rooms/cup/CupSpriteItem.h"

#include "data/events/challenge/TCCupCfg.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "events/EventSkeletons.h"
#include "events/rooms/cup/CupParts.h"
#include "ui/actions/CupLabelAction.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

using namespace cup;

namespace {

constexpr UISpineAnimationID kIdle1{82};
constexpr UISpineAnimationID kShine1{87};
constexpr UISpineAnimationID kUpgradeLv1{92};
constexpr UISpineAnimationID kCoinUpdate{107};
constexpr float kCupY[] = {-73, -45, -50, -41, -35};

// From 0.
int rankOf(CupChallengeLevel level) { return std::clamp(static_cast<int>(level) - 1, 0, 4); }
int displayedRank() { return rankOf(challenge()->getCupLevelDisplay()); }

}

bool CupSpriteItem::init(const Size& size) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    setContentSize(size);
    cupSpine = putSkeleton(this, EventSkeletons::CupChallengeAni1);
    showCupIdle();

    const TCCupCfg* cfg = challenge()->getCurrentCupCfgDisplay();
    const CoinBubble bubble = CoinBubble::create(-7);
    put(this, bubble.node, {-4, -376});
    coinsShown = cfg ? cfg->getRewardCoins() : 0;
    coinLabel = bubble.label;
    coinLabel->setString(std::to_string(coinsShown));
    return true;
}

Vec2 CupSpriteItem::getCupPostion() const { return pointIn(this, {-2, kCupY[rankOf(challenge()->getCupLevel())]}); }

// The dialog may have taken the cup for its flight.
void CupSpriteItem::showCupIdle() {
    if (!cupSpine || cupSpine->getParent() != this) return;
    cupSpine->setPosition(getCupPostion());
    cupSpine->setAnimation(after(kIdle1, displayedRank()), false);
}

void CupSpriteItem::playCupShineAnim() {
    if (!cupSpine) return;
    cupSpine->setPosition(getCupPostion());
    cupSpine->setAnimation(after(kShine1, displayedRank()), false);
}

void CupSpriteItem::playCupUpgradeAnim() {
    const TCCupCfg* cfg = challenge()->getCurrentCupCfgDisplay();
    if (!cfg) return;
    // The old number has to be taken before it is replaced, as the label counts from it to the new
    // one.
    const int before = std::exchange(coinsShown, cfg->getRewardCoins());
    coinLabel->runAction(sequence(
        {delay(0.2f), CupLabelAction::create(before, coinsShown, 0.8f), call([this] { playUpdatedCoinAnimation(); })}));
    // The coins count even without a skeleton. The lowest cup has no upgrade, so the row starts
    // with rank 1: level 2 plays 92 + 1 - 1 = 92.
    if (!cupSpine || displayedRank() == 0) return;
    cupSpine->setAnimation(after(kUpgradeLv1, displayedRank() - 1), false);
    cupSpine->runAction(moveTo(0.5f, getCupPostion()));
    runAfter(this, 1.5f, [this] { showCupIdle(); });
}

void CupSpriteItem::playUpdatedCoinAnimation() {
    // Lies behind the digits as a child of the label, and removes itself after 0.7 seconds.
    if (Node* flash = playOnce(coinLabel, EventSkeletons::CupChallengeAni, kCoinUpdate, -1))
        flash->runAction(sequence({delay(0.7f), removeSelf()}));
}
