/*
 * Plays one-shot skeleton effects as children of the layer: each is placed, started at once or
 * after a wait, and removed by its own action sequence when a fixed time has run. Lights go
 * through `playLight`, and words through `playWord`, which adds an exit animation and stacks the
 * words over one item. Healing lights pass a guard that keeps a second one off a tile already lit.
 * That guard and the stacking are the state kept between calls, and the effects' sequences clear
 * it again as they end.
 */
#include "merge/effects/MergeAnimationLayer.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "merge/model/tiles/MergeTile.h"
#include "merge/view/MergeSkeletons.h"
#include "merge/view/items/MergeItemNode.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/util/Fitted.h"

#include <algorithm>

struct MergeAnimationLayer::Light {
    UISpineFileID file;
    UISpineAnimationID animation;
    // Counted from the moment the animation starts, not from the call. In a word it is the time
    // before the exit begins.
    float time;
};

struct MergeAnimationLayer::Word {
    Light entrance;
    UISpineAnimationID exit;
    float exitTime;
    SoundEffect sound = SoundEffect::None;
};

namespace {
using Animation = UISpineAnimationID;
using Light = MergeAnimationLayer::Light;
using Word = MergeAnimationLayer::Word;

constexpr Light kMergeLight{MergeSkeletons::MergeitemMergeAni, Animation{731}, 1.14f};
constexpr Light kHealingUnder{MergeSkeletons::MergeTileUnlockAni, Animation{740}, 1.167f};
constexpr Light kHealingAbove{MergeSkeletons::MergeTileUnlockAni, Animation{741}, 1.167f};
constexpr Light kHealedUnder{MergeSkeletons::MergeTileUnlockAni, Animation{742}, 1.667f};
constexpr Light kHealedAbove{MergeSkeletons::MergeTileUnlockAni, Animation{743}, 1.667f};
constexpr Light kCollectLight{MergeSkeletons::MergeItemCollectAni, Animation{753}, 0.867f};
constexpr Light kTreeUnder{MergeSkeletons::MoneyFlowerAni, Animation{769}, 0.634f};
constexpr Light kTreeAbove{MergeSkeletons::MoneyFlowerAni, Animation{770}, 0.9f};

constexpr Word kNewItem{{MergeSkeletons::MergeItemNewMergeAni, Animation{763}, 1.467f}, Animation{762}, 0.4f};
constexpr Word kIncredible{{MergeSkeletons::MergeItemSeniorMergeAni, Animation{767}, 2.167f}, Animation{766}, 0.4f};
constexpr Word kCombo{
    {MergeSkeletons::MergeItemComboMergeAni, Animation{765}, 1.467f}, Animation{764}, 1, SoundEffect::MergeCombo};
constexpr float kWordStep = 100;

// The largest item that the merge light covers as it is drawn.
constexpr Size kMergeLightSize(114, 66);

// Null when the loader has no skeleton for the file; nothing is added to the layer then.
UISpineAnimation* addEffect(Node* layer, UISpineFileID file, const Vec2& position) {
    UISpineAnimation* effect = UISpineLoader::sharedInstance()->getAnimation(file, nullptr);
    if (!effect) return nullptr;
    effect->setAnchorPoint({0.5f, 0.5f});
    effect->setPosition(position);
    layer->addChild(effect);
    return effect;
}

// Starts it at once, or answers the steps that do so after the wait.
FiniteAction* start(UISpineAnimation* effect, Animation animation, float wait, SoundEffect sound = SoundEffect::None) {
    const auto play = [=] {
        if (sound != SoundEffect::None) SoundManager::playEffect(sound);
        effect->setVisible(true);
        effect->setAnimation(animation, false);
    };
    // The null is a gap that the caller's sequence passes over, so the next delay counts from now.
    if (wait <= 0) {
        play();
        return nullptr;
    }
    // Hidden through the wait, or the skeleton would stand there before its animation starts.
    effect->setVisible(false);
    return sequence({delay(wait), call(play)});
}
}

void MergeAnimationLayer::playMergeLightAnimation(const Vec2& position, float wait, MergeItemNode* item) {
    Node* light = playLight(kMergeLight, position, wait);
    if (!light || !item) return;
    const Size size = item->getItemContentSize();
    // The light grows but never shrinks, and keeps its proportions. An item of 228 by 66 gives the
    // largest of 1, 2 and 1, so the light doubles; one of 50 by 50 leaves it at 1.
    light->setScale(std::max({1.0f, size.width / kMergeLightSize.width, size.height / kMergeLightSize.height}));
}

void MergeAnimationLayer::playItemCollectLightAnimation(const Vec2& position, float wait) {
    playLight(kCollectLight, position, wait);
}

void MergeAnimationLayer::playHealingBGLightAnimation(const Vec2& position, MergeTile* tile) {
    playHealingLight(kHealingUnder, position, tile, healingBGLights);
}

void MergeAnimationLayer::playHealingTopLightAnimation(const Vec2& position, MergeTile* tile) {
    playHealingLight(kHealingAbove, position, tile, healingTopLights);
}

void MergeAnimationLayer::playHealedBGLightAnimation(const Vec2& position) { playLight(kHealedUnder, position); }
void MergeAnimationLayer::playHealedTopLightAnimation(const Vec2& position) { playLight(kHealedAbove, position); }
void MergeAnimationLayer::playMoneyTreeBornTopAnimation(const Vec2& position) { playLight(kTreeAbove, position); }
void MergeAnimationLayer::playMoneyTreeBornUnderAnimation(const Vec2& position) { playLight(kTreeUnder, position); }

void MergeAnimationLayer::playNewItemAnimation(MergeItemNode* item, const Vec2& position) {
    playWord(kNewItem, item, position);
}

void MergeAnimationLayer::playIncredibleMergeAnimation(MergeItemNode* item, const Vec2& position) {
    playWord(kIncredible, item, position);
}

// The place is known at once, even if the word itself waits or its skeleton could not be loaded.
Vec2 MergeAnimationLayer::playComboAnimation(MergeItemNode* item, const Vec2& position, float wait) {
    return toWorld(playWord(kCombo, item, position, wait));
}

Node* MergeAnimationLayer::playLight(const Light& light, const Vec2& position, float wait,
                                     std::function<void()> ended) {
    UISpineAnimation* effect = addEffect(this, light.file, position);
    if (!effect) return nullptr;
    // `ended` comes before the removal, while the effect that runs the sequence is still in the
    // layer. A merge light with a wait of 0.5 is gone after 0.5 + 1.14 = 1.64 seconds.
    effect->runAction(sequence({start(effect, light.animation, wait), delay(light.time),
                                ended ? call(std::move(ended)) : nullptr, removeSelf()}));
    return effect;
}

void MergeAnimationLayer::playHealingLight(const Light& light, const Vec2& position, MergeTile* tile,
                                           std::set<int>& litTiles) {
    const int key = tile->getTileKey();
    if (litTiles.contains(key)) return;
    // The key goes in only if a light was really made; otherwise nothing would take it out and the
    // tile could not light up again. The set is captured by reference, so it has to be a member of
    // the layer, not a local.
    if (playLight(light, position, 0, [&litTiles, key] { litTiles.erase(key); })) litTiles.insert(key);
}

Vec2 MergeAnimationLayer::playWord(const Word& word, MergeItemNode* item, const Vec2& position, float wait) {
    // Read once and captured by value below, so the entry is found again even if the item has
    // moved to another tile by then.
    const int key = item ? item->getTileKey() : MergeTilePos::kInvalidKey;
    const auto below = item ? wordHeights.find(key) : wordHeights.end();
    // A word over a standing one ignores the given height. With a fitted step of 100, a first word
    // at 300 puts the second at 400 and a third at 500. Without an item there is no stacking.
    const Vec2 at(position.x, below != wordHeights.end() ? below->second + fitted(kWordStep) : position.y);
    UISpineAnimation* effect = addEffect(this, word.entrance.file, at);
    if (!effect) return at;

    wordHeights[key] = at.y;
    // Only the topmost word clears the entry. With words at 300 and 400, the end of the first
    // finds 400 and leaves it; the end of the second erases it, and the next word starts at its
    // given height again.
    const auto forget = [this, key, at] {
        const auto newest = wordHeights.find(key);
        if (newest != wordHeights.end() && newest->second == at.y) wordHeights.erase(newest);
    };
    // The exit replaces the entrance on the same skeleton. A combo lasts 1.467 + 1 = 2.467 seconds
    // after its wait, and its place in the stack is free only then.
    effect->runAction(sequence({start(effect, word.entrance.animation, wait, word.sound), delay(word.entrance.time),
                                call([effect, exit = word.exit] { effect->setAnimation(exit, false); }),
                                delay(word.exitTime), call(forget), removeSelf()}));
    return at;
}
