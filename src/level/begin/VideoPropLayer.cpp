/*
 * Presents the booster earned by a video like a small draw: a plate flies in from a given point
 * while pictures of three boosters flick past and stop at the earned one. init only builds the
 * nodes; show must follow it, as it sets their starting state and runs the actions side by side.
 * The flicks turn the picture between them, and the last one reports back through the callback.
 */
#include "level/begin/VideoPropLayer.h"

#include "app/sound/SoundManager.h"
#include "data/player/PropID.h"
#include "engine/armature/Armature.h"
#include "engine/base/Tell.h"
#include "engine/render/ColorLayer.h"
#include "level/LevelLook.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Color4 kShade(0, 0, 0, 191);
constexpr TextStyle kTitle{.size = Fit(180, Ru(168), Vi(166), Th(200)),
                           .gradient = {{253, 255, 97}, {255, 215, 0}},
                           .outline = {{183, 70, 1}, 7},
                           .shadow = {{183, 70, 1}, {0, -3}}};

// Each swells, shrinks, rests and turns to the next booster. With the turn before them they go round three times, and
// so end on the one that was earned.
struct Flick {
    float up;
    float down;
    float rest;
    bool bursts = false;
};
constexpr Flick kFlicks[] = {{0.06f, 0.07f, 0.03f}, {0.07f, 0.07f, 0.03f},      {0.1f, 0.14f, 0.1f},
                             {0.06f, 0.1f, 0.07f},  {0.07f, 0.1f, 0.06f},       {0.07f, 0.1f, 0.07f},
                             {0.06f, 0.07f, 0.03f}, {0.06f, 0.07f, 0.03f, true}};
constexpr Flick kLastFlick{0.1f, 0.17f, 1.63f};
constexpr float kFlickScale = 1.3f;

float holderScale() { return std::min(layoutWindow().width / layoutWindow().height * 0.64f, 1.f); }

}

// The three boosters form a circle, and the number of flicks depends on its length. Any other ID
// enters it at BoosterRowCol.
PropID VideoPropLayer::boosterAfter(PropID booster) {
    if (booster == PropID::BoosterRowCol) return PropID::BoosterBomb;
    return booster == PropID::BoosterBomb ? PropID::BoosterRainbow : PropID::BoosterRowCol;
}

bool VideoPropLayer::init(PropID earned, const Vec2& start, std::function<void()> whenDone) {
    if (!Layer::init()) return false;
    shown = earned;
    done = std::move(whenDone);
    listenToTouches(true);

    addChild(ColorLayer::create(kShade));
    title =
        put(this, text("LevelBegin.Video.Title", kTitle.wrapped(layoutWindow().width)), {}, {.from = {0.5f, 0.82f}});
    holder = put(this, group(), {}, {.scale = holderScale()});
    // The start is a point in this layer's own coordinates, from which show flies the plate to the
    // middle.
    holder->setPosition(start);
    light = putGlow(holder, {10, -10});
    plate = put(holder, frame("VideoProp/Video/VideoPropBG.png"));
    booster = put(plate, frame("VideoProp/Video/VideoProp1.png"));
    return true;
}

void VideoPropLayer::show() {
    title->setOpacity(0);
    title->setScale(0.8f);
    shift(title, {}, {0.5f, 0.66f});
    title->runAction(
        spawn({fadeIn(0.9f), backOut(moveTo(1, pointIn(this, {}, {.from = {0.5f, 0.8f}}))), backOut(scaleTo(1, 1))}));

    holder->setScale(0.4f * holderScale());
    holder->runAction(sequence({
        sineInOut(spawn({scaleTo(0.67f, holderScale()), moveTo(0.67f, pointIn(this, {-15, 30}))})),
        sineInOut(moveTo(0.33f, pointIn(this, {8, -20}))),
        sineInOut(moveTo(0.33f, pointIn(this, {}))),
    }));
    if (light) {
        light->setScale(0);
        light->runAction(scaleTo(0.4f, 2.25f));
    }
    // The eight entries of kFlicks last 1.69 seconds together, so the plate begins to swell just
    // as the earned booster appears. New times there need a new delay here.
    plate->runAction(
        sequence({delay(1.67f), swell(0.13f, 1.5f), swell(0.2f, 0.9f), swell(0.17f, 1.05f), swell(0.16f, 1)}));
    flick();
}

void VideoPropLayer::flick() {
    std::vector<FiniteAction*> steps;
    const auto add = [&](const Flick& step, std::function<void()> then) {
        steps.insert(steps.end(),
                     {scaleTo(step.up, kFlickScale), step.bursts ? call([this] { showStarAnim(); }) : nullptr,
                      scaleTo(step.down, 1), delay(step.rest), call(std::move(then))});
    };
    // The turn comes after the rest of each flick, so a picture stays for the whole of its swell,
    // shrink and rest.
    for (const Flick& step : kFlicks) add(step, [this] { changeItemSprite(); });
    add(kLastFlick, [this] { tell(done); });

    // The first of nine turns. With the bomb earned it shows the rainbow, the next two bring
    // BoosterRowCol and the bomb, and the ninth is the bomb again. Adding or removing flicks is
    // only right in threes.
    changeItemSprite();
    booster->runAction(sequence(steps));
}

void VideoPropLayer::changeItemSprite() {
    shown = boosterAfter(shown);
    booster->setSpriteFrame("VideoProp/Video/VideoProp" + numeral(shown) + ".png");
}

void VideoPropLayer::showStarAnim() {
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    UIAnimationLoader* loader = UIAnimationLoader::sharedInstance();
    Armature* stars = put(holder, loader->getArmature(UIAnimationID::LevelBeginAni));
    loader->playArmature(stars, UIAnimationLoader::getArmatureName(UIAnimationID::LevelBeginAni), false, true);
}
