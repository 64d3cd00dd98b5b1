/*
 * Places a girl beside a dialog and moves her in and out. Each way of putting her ends in stand(),
 * which records her place; enter() and leave() slide to and from it. She is either a picture,
 * which slides and fades in, or an animation, which makes its own entrance on the spot. The
 * defeated flag chooses the sounds and the length of the way out.
 */
#include "level/SideFigure.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/LivesData.h"
#include "level/LevelSkeletons.h"
#include "ui/actions/Slides.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/dialogs/AlertTouchBase.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr const char* kWorriedGirl = "Alert/PlayOn/Girl.webp";
constexpr UISpineAnimationID kAppear{249};
constexpr UISpineAnimationID kWait{250};
// What the animated one covers, from her feet.
constexpr Rect kAnimatedBox(-373, 0, 586, 1120);

constexpr Vec2 kThoughtAt(19, -28);
constexpr Vec2 kOneShotThoughtAt(-3, -113);
constexpr Vec2 kHeartAt(0, 46);

constexpr float kMargin = 19;
constexpr float kWorriedWayOut = 676;

float pictureDistance() {
    return byShape(
        {{R1620x2160, 1029}, {R1620x2880, 1025}, {R1620x3240, 1049}, {R1620x3506, 1079}, {R1620x3888, 1129}});
}

float animationDistance(float narrowest) {
    // Only the narrowest shape takes the caller's distance; the others are fixed here.
    return byShape({{R1620x2160, narrowest},
                    {R1620x2430, 1009},
                    {R1620x2700, 965},
                    {R1620x2880, 1000},
                    {R1620x3240, 1024},
                    {R1620x3506, 1054},
                    {R1620x3888, 1104}});
}

}

SideFigure* SideFigure::stand(QNAlertBase* dialog, Node* body, const Vec2& anchor, float distance) {
    const float scale = dialog->alertContainerScale();
    // The distance is in the dialog's units, so it shrinks with the dialog: 1000 at a scale of 0.8
    // puts her 800 left of the middle.
    auto* figure = put(dialog, make<SideFigure>(), {-distance * scale, 0}, {.from = At::Bottom, .scale = scale});
    // Lets the fades, which run on the figure, reach the body and the thought inside it.
    figure->setOpacityCascading(true);
    figure->place = figure->getPosition();
    figure->body = put(figure, body, {}, {.anchor = anchor});
    return figure;
}

SideFigure* SideFigure::putWorried(QNAlertBase* dialog, bool oneShot, float narrowestOneShotDistance) {
    if (!oneShot) return stand(dialog, picture(kWorriedGirl), At::Bottom, pictureDistance());

    UISpineAnimation* girl = UISpineLoader::sharedInstance()->getAnimation(LevelSkeletons::LevelFailAni, nullptr);
    SideFigure* figure = stand(dialog, girl, At::Middle, animationDistance(narrowestOneShotDistance));
    figure->animation = girl;
    return figure;
}

SideFigure* SideFigure::putDefeated(QNAlertBase* dialog, bool oneShot, float distance) {
    Sprite* girl = frame(oneShot ? "LevelFail/OneShotGirl.png" : "LevelFail/Girl.png");
    SideFigure* figure = stand(dialog, girl, At::BottomRight, distance);
    figure->defeated = true;
    // With unlimited lives the thought stays null, which addTouchBlocks tests.
    if (DataManager::currentUser()->getLivesData()->isInUnlimitedReal()) return figure;

    figure->thought = put(girl, frame("LevelFail/Bubble.png"), oneShot ? kOneShotThoughtAt : kThoughtAt,
                          {.from = At::Top, .anchor = At::Bottom, .z = -1});
    put(figure->thought, frame("LevelFail/Heart.png"), kHeartAt);
    return figure;
}

void SideFigure::addTouchBlocks(AlertTouchBase* dialog) const {
    if (animation) {
        // The animated girl is covered by a fixed box instead of her node. It runs from 373 left
        // of her feet to 213 right of them, since -373 + 586 = 213, and is scaled as she is.
        const Vec2 corner = toWorld(fitted(kAnimatedBox.origin));
        const Size size = fitted(kAnimatedBox.size) * getScale();
        dialog->addTouchBlock(corner.x, corner.y, size.width, size.height);
    } else if (body) {
        dialog->addTouchBlock(body);
    }
    if (thought) dialog->addTouchBlock(thought);
}

float SideFigure::wayIn() const { return body->getContentSize().width + fitted(kMargin); }

void SideFigure::enter() {
    if (defeated) {
        SoundManager::stopBGM();
        SoundManager::playEffect(SoundEffect::LevelFail);
    }
    if (animation) {
        // An earlier leave() may have left her moved and transparent, so her place and opacity are
        // restored before she appears.
        stopAllActions();
        setPosition(place);
        setOpacity(255);
        // The waiting loop is queued behind the appearance, or starts at once if that cannot be
        // played.
        if (animation->setAnimation(kAppear, false)) {
            animation->addAnimation(kWait, true);
        } else {
            animation->setAnimation(kWait, true);
        }
    } else if (body) {
        slideIn(this, place, {-wayIn(), 0});
        setOpacity(0);
        runAction(fadeIn(0.1f));
    }
}

void SideFigure::leave() {
    // A defeated girl goes back as far as she came; a worried one goes a fixed way, whatever her
    // body's width.
    slideOut(this, place, place - Vec2(defeated ? wayIn() : fitted(kWorriedWayOut), 0));
    setOpacity(255);
    // She stays opaque for 0.24 seconds and fades in the next 0.06, so she is gone after 0.3.
    runAction(sequence({delay(0.24f), fadeOut(0.06f)}));
}
