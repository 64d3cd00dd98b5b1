#pragma once

#include "app/sound/SoundEffect.h"
#include "puzzle/view/elements/ElementNode.h"

#include <span>

class AnimationLayer;
class TilePageLayer;

// How one kind of effect is shown. Lengths are those of the layout.
struct Effect {
    // As a height: that of the element's cell, so that boxes break in front of the row below them.
    static constexpr int kByCell = -1;
    // As a life: the length of the animation. Without an animation nothing stays then.
    static constexpr float kWhilePlaying = 0;
    // As a life: until whoever has started it ends it.
    static constexpr float kUntilRemoved = -1;

    UISpineFileID file;
    int zOrder = 0;
    SoundEffect sound = SoundEffect::None;
    float life = kWhilePlaying;
    // Added in the world, and in the animation layer, which may be scaled.
    Vec2 offset = {};
    Vec2 shift = {};

    constexpr Effect sounding(SoundEffect other) const { return {file, zOrder, other, life, offset, shift}; }
    constexpr Effect lasting(float seconds) const { return {file, zOrder, sound, seconds, offset, shift}; }
    constexpr Effect atHeight(int other) const { return {file, other, sound, life, offset, shift}; }
    constexpr Effect offsetBy(const Vec2& other) const { return {file, zOrder, sound, life, other, shift}; }
};

// Puts the effects of one page on the level's animation layer, and takes them off again.
class EffectPlayer : public Ref {
public:
    // Where an effect is shown: a point of the world, and the cell that it counts as being on.
    struct Spot {
        Vec2 world;
        TilePos cell = {};
    };

    explicit EffectPlayer(TilePageLayer* page) : page(page) {}
    // Both are null once the page has gone.
    TilePageLayer* getPage() const { return page; }
    AnimationLayer* getLayer() const;
    void forgetPage() { page = nullptr; }

    Spot spotOf(TilePos cell) const;
    Spot spotOf(const ElementNode* node) const;
    Vec2 toLayer(const Spot& spot) const;

    // Whether there is a layer to play on, and the skeleton.
    bool canPlay(UISpineFileID file) const;
    // Null when nothing stays on the screen; the sound plays all the same, unless the effect cannot be played at all.
    UISpineAnimation* play(const Effect& effect, const Spot& spot, UISpineAnimationID animation,
                           const std::string& skin = {});
    // Does nothing for null.
    UISpineAnimation* play(const Effect& effect, const ElementNode* node, UISpineAnimationID animation,
                           const std::string& skin = {});
    // One skeleton for each animation, and one sound for all.
    void playAll(const Effect& effect, const ElementNode* node, std::span<const UISpineAnimationID> animations,
                 const std::string& skin = {});

    void remove(UISpineAnimation* effect);
    void removeAfter(float seconds, UISpineAnimation* effect);
    // By the clock of the animation layer. The player lives until then, the page perhaps not.
    void after(float seconds, std::function<void()> step);

    const RefVector<UISpineAnimation>& getRunningAnimations() const { return runningAnimations; }

private:
    Vec2 worldOf(TilePos cell, int width, int height) const;

    TilePageLayer* page;
    RefVector<UISpineAnimation> runningAnimations;
};
