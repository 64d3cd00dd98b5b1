/*
 * Moves a trail one unit per frame on a display of 90 frames a second, and checks that it holds a
 * point for nearly every frame and that a missing picture gives no trail.
 */
#include "ui/effects/MotionStreakEx.h"

#include "tests/support/Stage.h"
#include "tests/support/phone/RecordedPhone.h"
#include "tests/support/pictures/Painting.h"

using MotionStreakExTest = Stage;

TEST_F(MotionStreakExTest, ATrailIsAsFineAsTheDisplayIsFast) {
    // Its display shows 90 frames a second.
    const RecordedPhone phone;
    director.setFrameInterval(1.0 / 90);
    director.setFixedStep(1.0 / 90);
    const Painting picture(4, 4, [](int, int) { return Color4::White; });
    MotionStreakEx* trail = add(MotionStreakEx::create(1, 0, 10, Color3::White, picture.texture()));
    // These 80 frames last about 0.89 seconds.
    for (int i = 0; i < 80; i++) {
        trail->setPosition(static_cast<float>(i), 0);
        frames(1);
    }
    EXPECT_GT(trail->getPointCount(), 75) << "at 60 a second there would be room for 62";
    EXPECT_FALSE(MotionStreakEx::create(1, 0, 10, Color3::White, "Missing.png"));
}
