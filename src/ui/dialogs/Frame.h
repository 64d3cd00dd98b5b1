#pragma once

#include "framework/presentation/dialogs/QNAlertBase.h"
#include "ui/words/Pictures.h"
#include "ui/words/Placing.h"

#include <optional>

// The shell of a dialog: how it looks before it has content, and how it comes and goes. The dialog hands it to
// `initFrame`. Places count from the middle of the container, which has the size of the background.
//
// What is only known while the game runs, such as a title by level, overrides the function that reads it from here:
// `getTitle`, `getBGFrameName`, `alertOffset` and so on.
struct Frame {
    struct Background {
        const char* file = nullptr;
        Spot at = {};
        ByDefinition scale = kEnlarged;
    };

    struct Title {
        const char* key = nullptr;
        Fit size = 112;
        // Of the plate.
        Spot at = {};
        const char* plate = "Alert/AlertBG/TitleBG0.webp";
        Color4 edge = {177, 53, 5};
        // Of the text on the plate.
        Fit scale = 1;
        Fit raise = {};
    };

    struct CloseButton {
        Spot at = {};
        // Otherwise it plays the button sound and calls `close`.
        bool onlyDismisses = false;
    };

    // An offset that may be left to the dialog's base.
    struct Offset : std::optional<Vec2> {
        constexpr Offset() = default;
        constexpr Offset(float x, float y) : optional(Vec2(x, y)) {}
    };

    // Where a tap does not close the dialog: the scaled container in the middle of the window, with its lower edge
    // moved up by `shift` and its height grown by `extra`. Neither is scaled.
    struct Block {
        float shift = 0;
        float extra = 0;
        bool exists = true;
    };
    static constexpr Block kNoBlock{0, 0, false};

    // An entrance or exit that the dialog plays itself, in `playEntrance` or `playExit`. The base only moves the shadow
    // and keeps the time.
    struct Passage {
        // Until `didShow` or `didDismiss`.
        float time = 0;
        // With 0 the shadow is left as it is.
        float shadowTime = 0;
        float shadowDelay = 0;
        // Whether the buttons go off and the opener's will-call-back runs.
        bool announced = true;
    };
    // A time for the dialog that calls `didShow` or `didDismiss` itself.
    static constexpr float kByHand = -1;

    // The back key calls `close`, or it is not heard at all.
    enum class BackKey { Closes, Off };

    Background background = {};
    // Title and close button are those of an AlertBase.
    Title title = {};
    CloseButton closeButton = {};
    // Of the container. An AlertBase stands 30 below the middle and shrinks on tablets; other dialogs do neither.
    Offset offset = {};
    float (*scale)() = nullptr;
    // That of an AlertTouchBase.
    Block block = {};
    int zOrder = 2000;
    float shadow = 0.7f;

    quarn2d::QNAlertBase::Animation animation = quarn2d::QNAlertBase::Animation::Pop;
    // Also when it is pushed or popped, or asked for another.
    bool keepsAnimation = false;
    // Without the dialog sound.
    bool silent = false;
    // Where it counts as shown later than its animation says.
    float shownAfter = 0;
    Passage ownEntrance = {};
    Passage ownExit = {};
    BackKey backKey = BackKey::Closes;
};
