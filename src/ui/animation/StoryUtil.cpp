/*
 * Turns the place and number of a decoration into skeleton keys and animation IDs, and builds the
 * actions with which its picture appears or goes. The keys pack their parts into decimal digits,
 * with a last digit for items that SkinFiles singles out. The actions are sequences of relative
 * moves and of scales worked out by Picture from the resting scale. Callers either pick an action
 * by its enum value through getStorySpriteAction or call the builder by name.
 */
#include "ui/animation/StoryUtil.h"

#include "engine/actions/Actions.h"
#include "ui/animation/SkinFiles.h"
#include "ui/animation/UISpineAnimationNames.h"
#include "ui/util/Fitted.h"

#include <string_view>

namespace {

// The first of nine numbered animations each.
constexpr int kShow = 284;
// Each block starts nine after the one before it, so 284 + 9 gives 293.
constexpr int kIdle = 293;
constexpr int kHide = 302;
constexpr int kBegin = 311;
constexpr int kHappy = 320;
constexpr int kSplash = 329;
constexpr int kNumbered = 9;

// IDs count from 1 but the table of names from 0, hence the step back by one.
constexpr bool isCalled(int animation, std::string_view name) { return kUISpineAnimationNames[animation - 1] == name; }
// These stop the build if the animations are renumbered without the constants above. They check
// only the first name of each block.
static_assert(isCalled(kShow, "Show1") && isCalled(kIdle, "Idle1") && isCalled(kHide, "Hide1"));
static_assert(isCalled(kBegin, "Begin1") && isCalled(kHappy, "Happy1") && isCalled(kSplash, "Splash1"));

// Number 3 of the Show block gives 284 + 3 - 1 = 286. Numbers 0 and 10 both give ID 0, which the
// play functions in Figures take as no animation.
UISpineAnimationID numbered(int first, int number) {
    return UISpineAnimationID{number >= 1 && number <= kNumbered ? first + number - 1 : 0};
}

// The snow scene begins large and low, and waits before it takes its place.
constexpr float kSnowScale = 2.5f;
constexpr float kSnowDrop = 600;
constexpr float kSnowWait = 2;
constexpr float kSnowRise = 1.5f;

// Moves are relative, so a picture ends where it stood only if the offsets in its sequence add up
// to zero.
IntervalAction* move(float duration, float x, float y) { return moveBy(duration, fitted(x, y)); }

// Scales a picture by factors of the scale that it has when it stands still.
struct Picture {
    float scaleX;
    float scaleY;

    // scaleTo sets a final scale rather than multiplying the present one, so the factor is applied
    // here: 1.05 on a resting scale of 0.5 gives 0.525.
    IntervalAction* scale(float duration, float x, float y) const { return scaleTo(duration, x * scaleX, y * scaleY); }
    // Takes no time. It sets the start from which appear grows and fades the picture in.
    IntervalAction* vanish() const { return spawn({scale(0, 0, 0), fadeOut(0)}); }
    IntervalAction* appear(float duration) const { return spawn({scale(duration, 1, 1), fadeIn(duration)}); }
};

// A photo swings to its nail from the right, or mirrored from the left.
IntervalAction* swingPhoto(const Picture& picture, float side) {
    // The offsets cancel out: across 15 + 7 - 19 - 3 = 0, and up 36 - 12 - 3 - 23 + 2 = 0. A
    // change to one step needs a matching change in another. The side turns only the horizontal
    // part around.
    return sequence({
        spawn({move(0, 15 * side, 36), picture.vanish()}),
        sineOut(spawn({move(0.2f, 7 * side, -12), picture.appear(0.2f)})),
        sineInOut(move(0.16f, -19 * side, -3)),
        sineInOut(move(0.14f, -3 * side, -23)),
        sineInOut(move(0.13f, 0, 2)),
    });
}

}

// Items 2 to 5 of building 1, room 7, slot 14 with skin 2 get 1071421, and the slot's other items
// share 1071420. In room 8 the last digit is the skin again. Skin and last digit must stay below
// 10, and room and slot below 100, or the parts run into each other.
int StoryUtil::getSkinSpineFileKey(int building, int room, int slot, int skin, int item) {
    const int ownFile = SkinFiles::findOwnStoryFile(building, room, slot, skin, item).value_or(0);
    return building * 1000000 + room * 10000 + slot * 100 + skin * 10 + ownFile;
}

int StoryUtil::getMergeSkinSpineFileKey(int map, int land, int slot, int skin, int item) {
    // Only whether there is an own file counts here, not its slot. Map 1, land 1, slot 6, skin 1
    // gives 1010611 for item 4 and 1010610 for item 3.
    const int ownFile = SkinFiles::findOwnMergeFile(map, land, slot, skin, item) ? 1 : 0;
    return map * 1000000 + land * 10000 + slot * 100 + skin * 10 + ownFile;
}

// Has no slot or item: building 1, room 2, skin 3 gives 10203.
int StoryUtil::getPreSkinSpineFileKey(int building, int room, int skin) { return building * 10000 + room * 100 + skin; }

UISpineAnimationID StoryUtil::getSkinSpineAnimationShowID(int number) { return numbered(kShow, number); }
UISpineAnimationID StoryUtil::getSkinSpineAnimationIdleID(int number) { return numbered(kIdle, number); }
UISpineAnimationID StoryUtil::getSkinSpineAnimationHideID(int number) { return numbered(kHide, number); }
UISpineAnimationID StoryUtil::getSkinSpineAnimationBeginID(int number) { return numbered(kBegin, number); }
UISpineAnimationID StoryUtil::getSkinSpineAnimationHappyID(int number) { return numbered(kHappy, number); }
UISpineAnimationID StoryUtil::getSkinSpineAnimationSplashID(int number) { return numbered(kSplash, number); }

IntervalAction* StoryUtil::getStorySpriteAction(StorySpriteAction kind, float scaleX, float scaleY) {
    switch (kind) {
    case StorySpriteAction::GoodsShow:
        return storyGoodsShow(scaleX, scaleY);
    case StorySpriteAction::BottleShow:
        return storyBottleShow(scaleX, scaleY);
    case StorySpriteAction::BoxHide:
        return storyBoxHide(scaleX, scaleY);
    case StorySpriteAction::PhotoShow1:
        return storyPhotoShow1(scaleX, scaleY);
    case StorySpriteAction::PhotoShow2:
        return storyPhotoShow2(scaleX, scaleY);
    case StorySpriteAction::PhotoShow3:
        return storyPhotoShow3(scaleX, scaleY);
    case StorySpriteAction::PillowShow:
        return storyPillowShow(scaleX, scaleY);
    case StorySpriteAction::TowelShow:
        return storyTowelShow(scaleX, scaleY);
    case StorySpriteAction::BuildingHide:
        return storyBuildingHide(scaleX, scaleY);
    case StorySpriteAction::NormalHide:
        return storyNormalHide();
    case StorySpriteAction::NormalShow:
        return storyNormalShow();
    case StorySpriteAction::NormalShow2:
        return storyNormalShow2();
    // None and WithPrevious end up here, so the caller has to be ready for null.
    default:
        return nullptr;
    }
}

IntervalAction* StoryUtil::getPreStoryAction(PreStoryAction kind, float scaleX, float scaleY) {
    return kind == PreStoryAction::SnowScene ? preStorySnowScene(scaleX, scaleY) : nullptr;
}

IntervalAction* StoryUtil::storyGoodsShow(float scaleX, float scaleY) {
    const Picture picture{scaleX, scaleY};
    // Rises 24 while it grows, falls back, then bounces by 4.2; each rise is undone by an equal
    // fall.
    return sequence({
        picture.vanish(),
        spawn({move(0.16f, 0, 24), picture.appear(0.16f)}),
        sineIn(move(0.17f, 0, -24)),
        sineInOut(move(0.1f, 0, 4.2f)),
        sineInOut(move(0.1f, 0, -4.2f)),
    });
}

IntervalAction* StoryUtil::storyBottleShow(float scaleX, float scaleY) {
    const Picture picture{scaleX, scaleY};
    // Moves by a relative height but turns to an absolute angle. The heights therefore have to
    // cancel out in pairs, while a last angle of 0 is enough to leave the bottle upright.
    auto totter = [](float duration, float height, float angle) {
        return sineInOut(spawn({move(duration, 0, height), rotateTo(duration, angle)}));
    };
    return sequence({
        spawn({picture.vanish(), rotateTo(0, 0)}),
        sineIn(spawn({move(0.16f, 0, 38), picture.appear(0.16f)})),
        sineInOut(move(0.14f, 0, -38)),
        totter(0.06f, 6.5f, -1.2f),
        totter(0.1f, -6.5f, 0),
        totter(0.1f, 2, 0.6f),
        totter(0.1f, -2, 0),
    });
}

IntervalAction* StoryUtil::storyBoxHide(float scaleX, float scaleY) {
    const Picture picture{scaleX, scaleY};
    // Starts from full size and opacity, whatever came before. It ends transparent at 0.7 by 0.5
    // of the resting scale, so the picture needs another action to be seen again.
    return sequence({
        picture.appear(0),
        sineOut(picture.scale(0.16f, 0.95f, 1.05f)),
        sineInOut(picture.scale(0.17f, 1.05f, 0.95f)),
        sineInOut(picture.scale(0.2f, 0.7f, 1.05f)),
        sineInOut(spawn({picture.scale(0.23f, 0.7f, 0.5f), fadeOut(0.23f)})),
    });
}

IntervalAction* StoryUtil::storyPhotoShow1(float scaleX, float scaleY) {
    const Picture picture{scaleX, scaleY};
    // Falls 38 from a height of 36, so it dips 2 below its place before the last step lifts it
    // back.
    return sequence({
        spawn({move(0, 0, 36), picture.vanish()}),
        sineOut(picture.appear(0.26f)),
        sineInOut(move(0.14f, 0, -38)),
        sineInOut(move(0.13f, 0, 2)),
    });
}

IntervalAction* StoryUtil::storyPhotoShow2(float scaleX, float scaleY) { return swingPhoto({scaleX, scaleY}, 1); }
IntervalAction* StoryUtil::storyPhotoShow3(float scaleX, float scaleY) { return swingPhoto({scaleX, scaleY}, -1); }

IntervalAction* StoryUtil::storyPillowShow(float scaleX, float scaleY) {
    const Picture picture{scaleX, scaleY};
    // The pillow flattens during the fall of 90, then swings between tall and flat with shrinking
    // factors until it is back at 1.
    return sequence({
        spawn({move(0, 0, 90), picture.vanish()}),
        sineOut(picture.appear(0.16f)),
        sineInOut(spawn({move(0.17f, 0, -90), picture.scale(0.17f, 1.05f, 0.95f)})),
        sineInOut(picture.scale(0.13f, 0.95f, 1.05f)),
        sineInOut(picture.scale(0.17f, 1.02f, 0.98f)),
        sineInOut(picture.scale(0.2f, 1, 1)),
    });
}

IntervalAction* StoryUtil::storyTowelShow(float scaleX, float scaleY) {
    const Picture picture{scaleX, scaleY};
    // Unlike the pillow, the towel comes down while it is still appearing, and changes shape only
    // once it is in place.
    return sequence({
        spawn({move(0, 0, 28), picture.vanish()}),
        sineOut(spawn({move(0.16f, 0, -28), picture.appear(0.16f)})),
        sineInOut(picture.scale(0.14f, 1.05f, 0.95f)),
        sineInOut(picture.scale(0.13f, 0.95f, 1.05f)),
        sineInOut(picture.scale(0.17f, 1.02f, 0.98f)),
        sineInOut(picture.scale(0.2f, 1, 1)),
    });
}

IntervalAction* StoryUtil::storyBuildingHide(float scaleX, float scaleY) {
    const Picture picture{scaleX, scaleY};
    // Sinks to 0.9 of its height, stretches to 1.1, then collapses to 0.6 as it fades. Like the
    // box, it is left transparent and out of scale.
    return sequence({
        picture.appear(0),
        sineInOut(picture.scale(0.16f, 1, 0.9f)),
        sineInOut(picture.scale(0.2f, 0.95f, 1.1f)),
        spawn({picture.scale(0.3f, 1, 0.6f), fadeOut(0.3f)}),
    });
}

IntervalAction* StoryUtil::storyNormalHide() { return fadeOut(0.3f); }
// Takes no time, yet is still an action, so the caller can treat it like the other kinds.
IntervalAction* StoryUtil::storyNormalShow() { return fadeIn(0); }
IntervalAction* StoryUtil::storyNormalShow2() { return fadeIn(0.3f); }

IntervalAction* StoryUtil::preStorySnowScene(float scaleX, float scaleY) {
    // The first step is instant, so the large, low picture stands for the whole wait. The rise
    // then undoes the drop of 600, and the scene takes 2 + 1.5 = 3.5 seconds in all.
    return sequence({
        spawn({move(0, 0, -kSnowDrop), scaleTo(0, kSnowScale * scaleY)}),
        delay(kSnowWait),
        sineInOut(spawn({scaleTo(kSnowRise, scaleX, scaleY), move(kSnowRise, 0, kSnowDrop)})),
    });
}
