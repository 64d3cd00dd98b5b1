#pragma once

#include "ui/animation/StorySpriteAction.h"
#include "ui/animation/UISpineAnimationID.h"

class IntervalAction;

// What the decoration story needs to show the skins that the player places: in a room, in the snow story before the
// rooms, and on the merge map.
class StoryUtil {
public:
    // The keys under which UISpineLoader holds the skeletons of skins.
    static int getSkinSpineFileKey(int building, int room, int slot, int skin, int item);
    static int getMergeSkinSpineFileKey(int map, int land, int slot, int skin, int item);
    static int getPreSkinSpineFileKey(int building, int room, int skin);

    // The animations of a skin's skeleton, numbered from 1 to 9; any other number gives 0.
    static UISpineAnimationID getSkinSpineAnimationShowID(int number);
    static UISpineAnimationID getSkinSpineAnimationIdleID(int number);
    static UISpineAnimationID getSkinSpineAnimationHideID(int number);
    static UISpineAnimationID getSkinSpineAnimationBeginID(int number);
    static UISpineAnimationID getSkinSpineAnimationHappyID(int number);
    static UISpineAnimationID getSkinSpineAnimationSplashID(int number);

    // The scales are those that the picture has when it stands still. A kind without an action gives null.
    static IntervalAction* getStorySpriteAction(StorySpriteAction kind, float scaleX, float scaleY);
    static IntervalAction* getPreStoryAction(PreStoryAction kind, float scaleX, float scaleY);

    // The same by name. All that appear end where they started.
    static IntervalAction* storyGoodsShow(float scaleX, float scaleY);
    static IntervalAction* storyBottleShow(float scaleX, float scaleY);
    static IntervalAction* storyBoxHide(float scaleX, float scaleY);
    static IntervalAction* storyPhotoShow1(float scaleX, float scaleY);
    static IntervalAction* storyPhotoShow2(float scaleX, float scaleY);
    static IntervalAction* storyPhotoShow3(float scaleX, float scaleY);
    static IntervalAction* storyPillowShow(float scaleX, float scaleY);
    static IntervalAction* storyTowelShow(float scaleX, float scaleY);
    static IntervalAction* storyBuildingHide(float scaleX, float scaleY);
    static IntervalAction* storyNormalHide();
    static IntervalAction* storyNormalShow();
    static IntervalAction* storyNormalShow2();
    static IntervalAction* preStorySnowScene(float scaleX, float scaleY);
};
