/*
 * Shows five coloured balls that jump in a row, and drops a white one wherever the scene is
 * touched. The row goes on without end, each ball a little behind its left neighbour, while a
 * dropped ball removes itself after it has landed and faded.
 */
#include "showcase/ShowcaseScene.h"

#include "engine/actions/Actions.h"
#include "engine/events/EventDispatcher.h"
#include "engine/events/TouchListener.h"
#include "engine/render/ColorLayer.h"
#include "engine/render/DrawNode.h"
#include "engine/scene/Director.h"

namespace {

constexpr Color4 kNight(38, 30, 66);
constexpr Color4 kBalls[] = {{255, 111, 97}, {255, 183, 77}, {255, 241, 118}, {129, 199, 132}, {100, 181, 246}};
constexpr float kRadius = 46;
constexpr float kDistance = 160;
constexpr float kFloor = 240;
constexpr float kJump = 220;
constexpr float kJumpTime = 0.9f;
constexpr float kLag = 0.12f;

DrawNode* makeBall(const Color4& color) {
    DrawNode* ball = DrawNode::create();
    // A segment whose ends coincide is just a dot of the given radius, centred on the node's
    // origin.
    ball->drawSegment({}, {}, kRadius, Color4F(color));
    return ball;
}

}

bool ShowcaseScene::init() {
    if (!Scene::init()) return false;
    addChild(ColorLayer::create(kNight));
    addRow();
    listen();
    return true;
}

void ShowcaseScene::addRow() {
    const int count = std::size(kBalls);
    // Centres the row: five balls span 160 * 4 = 640 from first to last middle, so on a scene 1280
    // wide the first stands at (1280 - 640) / 2 = 320.
    const float left = (getContentSize().width - kDistance * (count - 1)) / 2;
    for (int i = 0; i < count; ++i) {
        const Vec2 place(left + kDistance * i, kFloor);
        DrawNode* ball = makeBall(kBalls[i]);
        ball->setPosition(place);
        // The delay stays outside the repetition, so the lag arises once and is then kept. The
        // last ball starts 0.12 * 4 = 0.48 seconds after the first. Each jump ends at the place
        // where it began.
        ball->runAction(sequence({delay(kLag * i), call([ball, place] {
                                      ball->runAction(repeatForever(jumpTo(kJumpTime, place, kJump, 1)));
                                  })}));
        addChild(ball);
    }
}

void ShowcaseScene::listen() {
    TouchListener* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch* touch, Event*) {
        drop(touch->getLocation());
        // The touch is not claimed, as its moves and its end do not matter here.
        return false;
    };
    Director::sharedInstance()->getEventDispatcher()->addListener(listener, this);
}

void ShowcaseScene::drop(const Vec2& point) {
    DrawNode* ball = makeBall(Color4::White);
    ball->setPosition(point);
    // Stops at kRadius, so that the ball's edge and not its middle meets the bottom of the scene.
    ball->runAction(sequence({bounceOut(moveTo(1, {point.x, kRadius})), fadeOut(0.5f), removeSelf()}));
    addChild(ball);
}
