/*
 * Plays the story's ready-made actions on one picture and checks what they leave behind. The
 * picture stands at a fixed place with an uneven scale, which the actions get as arguments, and it
 * serves several actions in turn. So every action has to finish, and has to restore the place,
 * before the next one starts.
 */
#include "engine/actions/Actions.h"
#include "tests/support/Stage.h"
#include "ui/animation/StoryUtil.h"
#include "ui/util/Fitted.h"

namespace {

class StoryActions : public Stage {
protected:
    StoryActions() : picture(add(Node::create())) {
        picture->setPosition(kPlace);
        picture->setScale(0.8f, 0.5f);
    }
    IntervalAction* run(StorySpriteAction kind) {
        IntervalAction* action = StoryUtil::getStorySpriteAction(kind, 0.8f, 0.5f);
        // Some kinds have no action. The null goes back to the test, and the picture stays as it
        // is.
        if (action) picture->runAction(action);
        return action;
    }

    static constexpr Vec2 kPlace{300, 200};
    Node* picture;
};

}

TEST_F(StoryActions, EveryPictureEndsWhereAndAsItStood) {
    struct Case {
        StorySpriteAction kind;
        double duration;
    };
    const Case shows[] = {
        {StorySpriteAction::GoodsShow, 0.53},  {StorySpriteAction::BottleShow, 0.66},
        {StorySpriteAction::PhotoShow1, 0.53}, {StorySpriteAction::PhotoShow2, 0.63},
        {StorySpriteAction::PhotoShow3, 0.63}, {StorySpriteAction::PillowShow, 0.83},
        {StorySpriteAction::TowelShow, 0.8},   {StorySpriteAction::NormalShow, 0},
        {StorySpriteAction::NormalShow2, 0.3},
    };
    for (const Case& show : shows) {
        SCOPED_TRACE(static_cast<int>(show.kind));
        // The picture starts invisible, so each show has to bring back the full opacity, even
        // NormalShow, which takes no time.
        picture->setOpacity(0);
        EXPECT_NEAR(run(show.kind)->getDuration(), show.duration, 0.0001);
        // One second outlasts the longest show of 0.83 s.
        seconds(1);
        EXPECT_NEAR(picture->getPosition().distance(kPlace), 0, 0.01);
        EXPECT_EQ(Vec2(picture->getScaleX(), picture->getScaleY()), Vec2(0.8f, 0.5f));
        EXPECT_EQ(picture->getRotation(), 0);
        EXPECT_EQ(picture->getOpacity(), 255);
    }
    for (auto hide : {StorySpriteAction::BoxHide, StorySpriteAction::BuildingHide, StorySpriteAction::NormalHide}) {
        picture->setOpacity(255);
        run(hide);
        seconds(1);
        EXPECT_EQ(picture->getOpacity(), 0);
    }
    EXPECT_FALSE(run(StorySpriteAction::None));
    // A number that has no action is answered like None.
    EXPECT_FALSE(run(StorySpriteAction{10}));
}

TEST_F(StoryActions, PhotosSwingInFromEitherSide) {
    for (auto [kind, side] : {std::pair{StorySpriteAction::PhotoShow2, 1}, {StorySpriteAction::PhotoShow3, -1}}) {
        run(kind);
        // The first frame already puts the picture at its starting point, 15 design units to the
        // right for PhotoShow2 and to the left for PhotoShow3.
        frames(1);
        EXPECT_NEAR(picture->getPositionX(), kPlace.x + side * fitted(15), 0.01);
        // Lets the swing end at kPlace, from where the next kind is measured.
        seconds(1);
    }
}

TEST_F(StoryActions, TheSnowSceneStartsLargeAndLow) {
    EXPECT_FALSE(StoryUtil::getPreStoryAction(PreStoryAction::None, 1, 0.8f));
    // The final scale comes from the arguments and not from the picture, which stands at 0.8 by
    // 0.5 until then.
    picture->runAction(StoryUtil::getPreStoryAction(PreStoryAction::SnowScene, 1, 0.8f));
    // After 1.9 s the picture still waits at its starting size and height; by 3.6 s it has
    // arrived.
    seconds(1.9);
    EXPECT_FLOAT_EQ(picture->getScaleX(), 2);
    EXPECT_FLOAT_EQ(picture->getScaleY(), 2);
    EXPECT_FLOAT_EQ(picture->getPositionY(), kPlace.y - fitted(600));
    seconds(1.7);
    EXPECT_EQ(Vec2(picture->getScaleX(), picture->getScaleY()), Vec2(1, 0.8f));
    EXPECT_NEAR(picture->getPositionY(), kPlace.y, 0.01);
}

TEST(StoryUtilTest, SkinsHaveNineAnimationsOfEachKind) {
    // Numbers outside 1 to 9, like 0 and 10 here, give the animation 0.
    EXPECT_EQ(StoryUtil::getSkinSpineAnimationShowID(0), UISpineAnimationID{0});
    EXPECT_EQ(StoryUtil::getSkinSpineAnimationShowID(1), UISpineAnimationID{284});
    EXPECT_EQ(StoryUtil::getSkinSpineAnimationSplashID(9), UISpineAnimationID{337});
    EXPECT_EQ(StoryUtil::getSkinSpineAnimationShowID(10), UISpineAnimationID{0});
}
