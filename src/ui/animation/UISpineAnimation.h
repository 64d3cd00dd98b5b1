#pragma once

#include "engine/skeletal/SkeletonNode.h"
#include "ui/animation/UISpineAnimationID.h"
#include "ui/animation/UISpineData.h"

// Shows a skeleton and plays its animations by number. UISpineLoader hands them out.
class UISpineAnimation : public SkeletonNode {
public:
    // Null without data, and when it is empty.
    static UISpineAnimation* create(UISpineData* data) { return make<UISpineAnimation>(data); }
    using SkeletonNode::init;
    virtual bool init(UISpineData* data);

    // The answer is null, and nothing changes to be seen, when the skeleton has no such animation.
    const TrackEntry* setAnimation(UISpineAnimationID animation, bool loop);
    // Follows the one playing or queued last.
    const TrackEntry* addAnimation(UISpineAnimationID animation, bool loop);
    void setMix(UISpineAnimationID from, UISpineAnimationID to, float duration);
    // Fades to the skeleton at rest.
    void stopAnimation(float mixDuration);
    bool containsAnimation(UISpineAnimationID animation) const;

    UISpineData* getSpineData() const { return spineData; }
    UISpineFileID getFileID() const { return spineData ? spineData->getFileID() : UISpineFileID(); }
    // The one last asked for, or last mixed to.
    UISpineAnimationID getLastAnimationID() const { return lastAnimationID; }

private:
    RefPtr<UISpineData> spineData;
    UISpineAnimationID lastAnimationID{};
};
