#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/places/Places.h"
#include "ui/words/Texts.h"

class Sprite;

// A counter at the top of the home screen, or of a dialog: a pill with an icon over its left end.
class MainCounterItem : public MainMenuItem {
public:
    static constexpr int kReceiveActionTag = kHitActionTag;

    void runReceiveAction() { runHitAction(); }

protected:
    static constexpr const char* kDigits = "MainTopInfo/CoinsNum/";

    struct Pill {
        Type type;
        Place place;
        const char* background;
        const char* icon;
        // From the middle of the pill's left end.
        Vec2 iconAt;
        int iconZ = 2;
        bool isAsHighAsIcon = false;
    };

    bool initPill(const Pill& pill, const Callback& callback);
    // From the pill's foot, below the icon's middle.
    void addPlusMark(const Vec2& offset, int z);
    // From the pill's left end: the middle of what the icon and the margins leave of it.
    float getFreeMiddle(float underIcon, float rightMargin) const;
    // For a counter that points out a video: its badge is a little smaller, and comes once a video is loaded.
    void remindOfVideos();
    void createReminderNode() override;

    Sprite* background = nullptr;
    Sprite* icon = nullptr;
    Vec2 iconRest;
};
