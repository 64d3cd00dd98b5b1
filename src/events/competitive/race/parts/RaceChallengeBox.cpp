/*
 * Shows the reward box as a button with a skeleton, whose animations depend on the race type and
 * whose skin depends on the place. The play methods all go through play(), which works only after
 * init() has chosen the animation set.
 */
#include "events/competitive/race/parts/RaceChallengeBox.h"

#include "events/EventSkeletons.h"
#include "events/competitive/race/RaceWords.h"
#include "ui/animation/Figures.h"
#include "ui/words/Skeletons.h"

bool RaceChallengeBox::init(const Callback& callback, RaceChallengeType type, int place) {
    using ID = UISpineAnimationID;
    static constexpr Animations kBoat{.dismiss = ID{166}, .idle = ID{167}, .jump = ID{168}, .show = ID{169}};
    static constexpr Animations kKnight{.dismiss = ID{170}, .idle = ID{171}, .jump = ID{172}, .show = ID{173}};

    Node* face = group({170, 170});
    if (!MainSpriteItem::init(face, callback)) return false;
    // Must be set before playIdleAnim() below, which reads the idle animation through this
    // pointer.
    animations = type == RaceChallengeType::Boat ? &kBoat : &kKnight;
    skeleton = putSkeleton(face, EventSkeletons::RaceBoxAni);
    if (skeleton) skeleton->setSkin(raceBoxSkin(place));
    playIdleAnim();
    return true;
}

float RaceChallengeBox::play(UISpineAnimationID animation, bool loops) {
    if (!skeleton) return 0;
    const float length = loops ? playLoop(skeleton, animation) : playOnce(skeleton, animation);
    // A step of no time applies the new animation now, not with the next frame.
    skeleton->update(0);
    return length;
}
