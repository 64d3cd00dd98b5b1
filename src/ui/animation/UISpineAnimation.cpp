/*
 * Plays skeleton animations by number: UISpineRes turns each number into the name that
 * SkeletonNode knows, and the call goes on to the base class. The node holds its UISpineData, so
 * the skeleton and atlas last at least as long as the node.
 */
#include "ui/animation/UISpineAnimation.h"

#include "ui/animation/UISpineRes.h"

// Everything runs on this one track, so added animations queue behind the one set, and stopping
// acts on the same ones.
static constexpr int kTrack = 0;

bool UISpineAnimation::init(UISpineData* data) {
    if (!data || !initWithData(data->getSkeletonData())) return false;
    spineData = data;
    return true;
}

const SkeletonNode::TrackEntry* UISpineAnimation::setAnimation(UISpineAnimationID animation, bool loop) {
    // Recorded before the name is looked up, so it tells the request even when the answer is null.
    lastAnimationID = animation;
    return SkeletonNode::setAnimation(kTrack, UISpineRes::getAnimationName(animation), loop);
}

const SkeletonNode::TrackEntry* UISpineAnimation::addAnimation(UISpineAnimationID animation, bool loop) {
    lastAnimationID = animation;
    return SkeletonNode::addAnimation(kTrack, UISpineRes::getAnimationName(animation), loop);
}

void UISpineAnimation::setMix(UISpineAnimationID from, UISpineAnimationID to, float duration) {
    lastAnimationID = to;
    SkeletonNode::setMix(UISpineRes::getAnimationName(from), UISpineRes::getAnimationName(to), duration);
}

void UISpineAnimation::stopAnimation(float mixDuration) { setEmptyAnimation(kTrack, mixDuration); }

bool UISpineAnimation::containsAnimation(UISpineAnimationID animation) const {
    return hasAnimation(UISpineRes::getAnimationName(animation));
}
