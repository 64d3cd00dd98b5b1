#pragma once

#include "data/events/race/RaceChallengeType.h"
#include "ui/animation/UISpineAnimationID.h"
#include "ui/buttons/MainSpriteItem.h"

class UISpineAnimation;

// The box that waits at the finish for whoever holds one of the winning places.
class RaceChallengeBox : public MainSpriteItem {
public:
    static RaceChallengeBox* create(const Callback& callback, RaceChallengeType type, int place) {
        return make<RaceChallengeBox>(callback, type, place);
    }
    using MainSpriteItem::init;
    bool init(const Callback& callback, RaceChallengeType type, int place);

    // Each answers its length, which is 0 without the skeleton.
    float playIdleAnim() { return play(animations->idle, true); }
    float playShowAnim() { return play(animations->show, false); }
    float playJumpAnim() { return play(animations->jump, false); }
    float playDismissAnim() { return play(animations->dismiss, false); }

private:
    struct Animations {
        UISpineAnimationID dismiss, idle, jump, show;
    };

    float play(UISpineAnimationID animation, bool loops);

    const Animations* animations = nullptr;
    UISpineAnimation* skeleton = nullptr;
};
