/*
 * Runs the shared director without a display, one fixed step per frame, so that results do not
 * depend on the machine's speed. Each input goes to the event dispatcher and is followed by one
 * frame.
 */
#include "tests/support/Stage.h"

#include "engine/events/EventDispatcher.h"

#include <cmath>
#include <functional>

Stage::Stage() : director(*Director::sharedInstance()) {
    director.reset();
    director.setWindowSize({1280, 720});
    director.setFixedStep(director.getFrameInterval());
    scene = Scene::create();
    director.runScene(scene);
    frames(1);
}

Stage::~Stage() {
    // Gives up the stage's own reference first, so that the scene need not outlive the reset.
    scene = nullptr;
    director.reset();
}

std::function<void()> Stage::note(char letter) {
    // Holds a pointer to the stage, so it must not be called after the test.
    return [this, letter] { story += letter; };
}

void Stage::frames(int count) {
    for (int i = 0; i < count; i++) director.frame();
}

// At 1/60 s a frame, 0.25 s makes 15 frames and 0.02 s makes one; less than half a frame makes
// none.
void Stage::seconds(double time) { frames(static_cast<int>(std::lround(time / director.getFrameInterval()))); }

void Stage::passUnseen(double time) {
    scene->setVisible(false);
    seconds(time);
    scene->setVisible(true);
}

void Stage::press(const Vec2& point, int finger) {
    // Remembered because `lift` is given no point and ends the touch where the finger last was.
    // Fingers go from 0 to 9.
    fingers[finger] = point;
    director.getEventDispatcher()->touchBegan(finger, point);
    frames(1);
}

void Stage::drag(const Vec2& point, int finger) {
    fingers[finger] = point;
    director.getEventDispatcher()->touchMoved(finger, point);
    frames(1);
}

void Stage::lift(int finger) {
    director.getEventDispatcher()->touchEnded(finger, fingers[finger]);
    frames(1);
}

void Stage::tap(const Vec2& point) {
    press(point);
    lift();
}

void Stage::pressBack() {
    director.getEventDispatcher()->keyPressed(KeyCode::Back);
    director.getEventDispatcher()->keyReleased(KeyCode::Back);
    frames(1);
}
