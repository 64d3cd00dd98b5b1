/*
 * Turns a cell or an element's node into a Spot, and a Spot into a position and drawing order on
 * the page's animation layer, then starts a skeleton there and settles how long it stays.
 * Skeletons that stay are listed in runningAnimations until remove takes them off, called by a
 * timer or from outside. canPlay, play and after ask for the layer first, so they start nothing
 * once forgetPage has been called.
 */
#include "puzzle/effects/EffectPlayer.h"

#include "app/sound/SoundManager.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/util/Fitted.h"

namespace {
// A cell's order falls by a whole row's width for each higher row number and rises by one for each
// column. Row kMaxTileRowNumOneScreen, column 0 gives the lowest, 5.
int zOrderOf(const Effect& effect, TilePos cell) {
    constexpr int kLowest = 5;
    if (effect.zOrder != Effect::kByCell) return effect.zOrder;
    return (kMaxTileRowNumOneScreen - cell.row) * kMaxTileColNumOneScreen + cell.col + kLowest;
}

void playSound(SoundEffect sound) {
    if (sound != SoundEffect::None) SoundManager::playEffect(sound);
}
}

AnimationLayer* EffectPlayer::getLayer() const { return page ? page->getAnimationLayer() : nullptr; }

Vec2 EffectPlayer::worldOf(TilePos cell, int width, int height) const {
    if (!page) return {};
    return page->getElementLayer()->toWorld(cell.getTilePosition(width, height, page->getPageSize().height));
}

EffectPlayer::Spot EffectPlayer::spotOf(TilePos cell) const { return {worldOf(cell, 1, 1), cell}; }

EffectPlayer::Spot EffectPlayer::spotOf(const ElementNode* node) const {
    if (!node || !page) return {};
    TilePos cell = node->getTilePos();
    // A node without a parent has no place of its own in the world, so its cell and the element's
    // size in cells give the point instead.
    if (node->getParent()) return {node->toWorld(middleOf(node)), cell};
    return {worldOf(cell, node->getElement()->getWidth(), node->getElement()->getHeight()), cell};
}

Vec2 EffectPlayer::toLayer(const Spot& spot) const { return getLayer()->toNode(spot.world); }

bool EffectPlayer::canPlay(UISpineFileID file) const {
    const UISpineData* skeleton = getLayer() ? UISpineLoader::sharedInstance()->load(file, nullptr) : nullptr;
    return skeleton && !skeleton->isEmpty();
}

UISpineAnimation* EffectPlayer::play(const Effect& effect, const Spot& spot, UISpineAnimationID animation,
                                     const std::string& skin) {
    if (!getLayer()) return nullptr;
    // toLayer uses the layer unchecked, so the test above has to come first.
    Vec2 position = toLayer({spot.world + fitted(effect.offset)}) + fitted(effect.shift);
    UISpineAnimation* skeleton =
        addSkeleton(page->getStageOf(spot.cell), effect.file, position, zOrderOf(effect, spot.cell));
    if (!skeleton) return nullptr;

    playSound(effect.sound);
    if (!skin.empty()) skeleton->setSkin(skin);
    float length = playOnce(skeleton, animation);
    float life = effect.life == Effect::kWhilePlaying ? length : effect.life;
    // Zero is left when kWhilePlaying meets an animation without length. The skeleton is not
    // listed yet, so detaching it is enough.
    if (life == 0) {
        skeleton->removeFromParent();
        return nullptr;
    }
    skeleton->update(0);
    runningAnimations.append(skeleton);
    if (life != Effect::kUntilRemoved) removeAfter(life, skeleton);
    return skeleton;
}

UISpineAnimation* EffectPlayer::play(const Effect& effect, const ElementNode* node, UISpineAnimationID animation,
                                     const std::string& skin) {
    return node ? play(effect, spotOf(node), animation, skin) : nullptr;
}

void EffectPlayer::playAll(const Effect& effect, const ElementNode* node,
                           std::span<const UISpineAnimationID> animations, const std::string& skin) {
    if (!node || !canPlay(effect.file)) return;
    // Sounds once, and only after canPlay. The plays below are silenced, or three animations would
    // sound four times.
    playSound(effect.sound);
    for (UISpineAnimationID animation : animations) play(effect.sounding(SoundEffect::None), node, animation, skin);
}

void EffectPlayer::remove(UISpineAnimation* effect) {
    if (!effect) return;
    effect->removeFromParent();
    runningAnimations.remove(effect);
}

void EffectPlayer::removeAfter(float seconds, UISpineAnimation* effect) {
    after(seconds, [this, effect = RefPtr(effect)] { remove(effect); });
}

void EffectPlayer::after(float seconds, std::function<void()> step) {
    if (!getLayer()) return;
    // A step may hold the bare player, as that of removeAfter does, so self keeps the player alive
    // until the step has run. Negative times count as zero.
    runAfter(getLayer(), std::max(seconds, 0.0f), [self = RefPtr(this), step = std::move(step)] { step(); });
}
