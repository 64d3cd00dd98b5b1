/*
 * Supplies the small pieces that home buttons are put together from: a level label, one-shot
 * animations, a light that crosses a picture, a localized sale word, and bounces and swings built
 * from tables of steps. The pieces share no state. Most are handed back for the caller to place or
 * run, while a flourish and the shining copy are put into the tree here.
 */
#include "ui/buttons/ItemParts.h"

#include "engine/armature/Armature.h"
#include "engine/render/ClippingNode.h"
#include "engine/render/SpriteFrameCache.h"
#include "framework/presentation/language/QNLocalizedFile.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/effects/QNShine.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

Vec2 worldMiddleOf(const Node* node) { return node ? node->toWorld(Vec2(node->getContentSize()) * 0.5f) : Vec2(); }

LabelExt* unlockLevelLabel(int level, float size) {
    return literal("LV." + std::to_string(level), kPlateText.sized(size).inFont(kNumberFont));
}

float Flourish::playIn(Node* parent) const {
    UISpineAnimation* skeleton = putSkeleton(parent, file, at, {.z = z});
    // Without a skeleton there is nothing to wait for, so a caller that times itself by the answer
    // goes on at once.
    if (!skeleton) return 0;
    const float length = playOnce(skeleton, animation);
    // Advancing by no time applies the animation's first pose now, before the first regular
    // update.
    skeleton->update(0);
    // With a length of 1.2 and `lasts` at 0 the skeleton goes after 1.2 seconds; with `lasts` at
    // 0.8 it is cut off after 0.8.
    const float time = lasts > 0 ? lasts : length;
    skeleton->runAction(sequence({delay(time), removeSelf()}));
    return time;
}

FiniteAction* shine(float duration, bool followsOpacity, bool rises) {
    return QNShine::create(duration, kNoColor, {255, 255, 255, 200}, kNoColor, {0.2f, 0.4f, 0.6f}, followsOpacity,
                           rises);
}

Sprite* putShineOver(Node* picture, const std::string& frameName, const Spot& at) {
    ClippingNode* outline = put(picture, ClippingNode::create(frame(frameName)), at);
    outline->setOpacityCascading(true);
    // Pixels of the frame with an alpha of a half or less are left out of the stencil, so the
    // light keeps to the picture's outline.
    outline->setAlphaThreshold(0.5f);
    Sprite* copy = put(outline, frame(frameName));
    copy->setOpacity(0);
    return copy;
}

Sprite* saleWord(const std::string& frameName) {
    Sprite* word = Sprite::create();
    const auto reload = [word, frameName] {
        SpriteFrame* found =
            SpriteFrameCache::find(quarn2d::QNLocalizedFile::sharedInstance()->getLocalizedFile(frameName, false));
        // The suffix goes in before the last dot, so "Sale.png" becomes "Sale-En.png"; the name
        // must therefore have an extension.
        if (!found) found = SpriteFrameCache::find(std::string(frameName).insert(frameName.rfind('.'), "-En"));
        // With neither frame the sprite keeps what it showed before.
        if (found) word->setSpriteFrame(found);
    };
    reload();
    listen(word, kEventLanguageChanged, reload);
    return word;
}

// Scales are absolute but rises are relative: a step with a rise of 20 needs a later one of -20
// for the node to end where it began.
FiniteAction* squashes(std::initializer_list<Squash> steps) {
    std::vector<FiniteAction*> actions;
    for (const Squash& step : steps) {
        FiniteAction* rise = step.rise != 0 ? moveBy(step.time, fitted(0, step.rise)) : nullptr;
        actions.push_back(sineInOut(spawn({scaleTo(step.time, step.x, step.y), rise})));
    }
    return sequence(actions);
}

// Angles are absolute, so a swing that should end upright needs a last step to 0.
FiniteAction* swings(std::initializer_list<Swing> steps) {
    std::vector<FiniteAction*> actions;
    for (const Swing& step : steps) actions.push_back(sineInOut(rotateTo(step.time, step.degrees)));
    return sequence(actions);
}
