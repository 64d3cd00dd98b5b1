/*
 * Starts the gift of a win streak for the page's current stage, or releases the level at once when
 * no gift can be made.
 */
#include "puzzle/effects/AnimationController.h"

#include "data/events/streak/StreakWinStageCfg.h"
#include "puzzle/effects/streak/MagicGift.h"
#include "puzzle/effects/streak/RoyalGift.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"

namespace {
template <class Gift> void send(EffectPlayer* player, const RefVector<ElementNode>& gems) {
    TilePageLayer* page = player->getPage();
    if (!page) return;
    const StreakWinStageCfg* stage = page->getGameData()->getStreakWinStageCfg();
    // A gift that was made takes over the duty to release the level, as RoyalGift does in exit(),
    // so the callback below must not run too.
    if (stage && player->getLayer() && Gift::create(player, gems, stage->getStageID())) return;
    // The level waits for the gift, also for one that cannot be built.
    if (page->onStreakWinRewardsAdded) page->onStreakWinRewardsAdded();
}
}

void AnimationController::playStreakWinRoyalGiftAnim(const RefVector<ElementNode>& gems) {
    send<RoyalGift>(player, gems);
}

void AnimationController::playStreakWinMagicGiftAnim(const RefVector<ElementNode>& gems) {
    send<MagicGift>(player, gems);
}
