#pragma once

#include "engine/skeletal/SkeletonPlayer.h"

#include <functional>
#include <memory>

// Plays a skeleton's animations on shared data. A finished animation holds its last pose. There is one track, number 0;
// any other gives null.
class SkeletonNode : public SkeletonPlayer {
public:
    using CompleteListener = std::function<void(const TrackEntry*)>;
    using EventListenerFunction = std::function<void(const TrackEntry*, const std::string& event)>;

    // Null for an unknown or empty name, and then nothing changes. The same animation starts anew.
    const TrackEntry* setAnimation(int track, const std::string& name, bool loop);
    // Follows the one playing or queued last, some seconds after the end of its turn.
    const TrackEntry* addAnimation(int track, const std::string& name, bool loop, float delay = 0);
    // Fades to no animation at all.
    const TrackEntry* setEmptyAnimation(int track, float mixTime);
    void setMix(const std::string& from, const std::string& to, float seconds);
    const TrackEntry* getCurrent(int track = 0) const { return track == 0 ? getPlaying() : nullptr; }
    bool hasAnimation(const std::string& name) const { return findAnimation(name) != nullptr; }
    // An unknown name changes nothing.
    bool setSkin(const std::string& name);
    float getTimeScale() const { return timeScale; }
    // 0 freezes.
    void setTimeScale(float scale) { timeScale = scale; }

    // At the end of a single play and of every turn of a loop. Both stay across animations until replaced.
    void setCompleteListener(CompleteListener listener);
    void setEventListener(EventListenerFunction listener);

protected:
    SkeletonNode() = default;
    // The data is shared: whoever else keeps it may let go of it first. False for null.
    virtual bool initWithData(SkeletonData* data) { return init(data); }

    float getMixTime(const std::string& from, const std::string& to) const override;
    void onAnimationComplete(const TrackEntry* entry) override;
    void onAnimationEvent(const TrackEntry* entry, const std::string& event) override;

private:
    struct Mix {
        std::string from;
        std::string to;
        float seconds;
    };

    std::vector<Mix> mixes;
    // Shared with the call that is running, so that a listener may replace itself.
    std::shared_ptr<const CompleteListener> completeListener;
    std::shared_ptr<const EventListenerFunction> eventListener;
};
