#pragma once

#include "engine/events/Touch.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"

#include <gtest/gtest.h>

#include <functional>
#include <string>

// A running scene of 1280 × 720 without a surface, whose frames a test steps by hand. Each lasts exactly one tick of
// 1/60 s.
class Stage : public ::testing::Test {
protected:
    static constexpr float kTick = 1.0f / 60;

    Stage();
    ~Stage() override;

    // Adds a node to the scene.
    template <class T> T* add(T* node) {
        scene->addChild(node);
        return node;
    }
    // A call-back that adds a letter to `story`, for tests of what happens in which order.
    std::function<void()> note(char letter);

    void frames(int count);
    // As many frames as the time holds, rounded.
    void seconds(double time);
    // The same without drawing, which takes far longer than the frames last.
    void passUnseen(double time);

    // Input comes with the frame that these run.
    void press(const Vec2& point, int finger = 0);
    void drag(const Vec2& point, int finger = 0);
    void lift(int finger = 0);
    void tap(const Vec2& point);
    void pressBack();

    Director& director;
    RefPtr<Scene> scene;
    std::string story;

private:
    Vec2 fingers[10];
};
