#pragma once

#include "ui/animation/UISpineAnimationID.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"
#include "ui/words/Texts.h"

class UISpineAnimation;

// A home button that is a skeletal animation. Most of them are locked until some level, which they then tell.
class AnimatedItem : public MainMenuItem {
public:
    // Places count from the middle of the button.
    struct Look {
        Size size;
        UISpineFileID file;
        Spot at = {};
        UISpineAnimationID idle = {};
        UISpineAnimationID locked = {};
        UISpineAnimationID unlock = {};
        // From the lower left corner.
        Vec2 badgeAt = {};
        Spot labelAt = {};
        float labelSize = 42;
        int unlockLevel = 0;
    };

    bool isDisplayLocked() const { return displayLocked; }
    Vec2 getWorldIconPosition() const;
    void showUnlockLabel();
    void hideUnlockLabel();

protected:
    // The look is a constant.
    bool initAnimated(Type type, const Look& value, const Callback& callback);
    Vec2 getReminderPosition() override { return fitted(look->badgeAt); }

    // The latter with the level at which it opens.
    void showOpenOrLocked(bool isOpen);
    // Without the skeleton's files these do nothing, and the button is never locked.
    void playIdle() { play(look->idle); }
    void playLocked();
    // Opens a locked button with a sound, and tells how long that takes. Then it idles, and may get its badge.
    float playUnlock();

    void play(UISpineAnimationID loop);
    // The step follows when the animation has ended, or at once if there is none; the answer is that time.
    float playAndThen(UISpineAnimationID animation, std::function<void()> then, int actionTag = kNoTag);
    void removeUnlockLabel();

    const Look* look = nullptr;
    Resources resources;
    UISpineAnimation* skeleton = nullptr;
    LabelExt* unlockLabel = nullptr;
    bool displayLocked = false;
};
