/*
 * Ties one page to the EffectPlayer that shows its effects: questions about places and running
 * effects, and the news that one has ended, go straight to the player.
 */
#include "puzzle/effects/AnimationController.h"

#include "puzzle/effects/EffectPlayer.h"
#include "puzzle/model/board/TilePage.h"

AnimationController::AnimationController(TilePage* page, TilePageLayer* layer)
    : tilePage(page), player(makeRef<EffectPlayer>(layer)) {}

// The player is counted separately, so it has to be told that the page goes.
AnimationController::~AnimationController() { clearTilePageLayer(); }

void AnimationController::clearTilePageLayer() { player->forgetPage(); }

bool AnimationController::isAnimationDone() const { return player->getRunningAnimations().empty(); }

Vec2 AnimationController::getElementWorldPosition(const ElementNode* node) const { return player->spotOf(node).world; }

Vec2 AnimationController::getElementWorldPosition(TilePos cell) const { return player->spotOf(cell).world; }

void AnimationController::didSpineAnimComplete(UISpineAnimation* effect) { player->remove(effect); }
