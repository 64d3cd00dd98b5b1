#pragma once

#include "engine/scene/Node.h"
#include "engine/skeletal/SkeletonPose.h"

#include <functional>
#include <string>
#include <vector>

// A node that plays the animations of a skeleton: what skeletal nodes and armatures have in common. Its origin is its
// position and its content size 0 × 0.
//
// An animation moves from the tick after its start, whoever started it when, and ends in the same tick as a wait of its
// length, before the actions. The pose is worked out when it is drawn.
class SkeletonPlayer : public Node {
public:
    // One playing of an animation. Valid until it is replaced and the call-back that did so has returned.
    struct TrackEntry {
        std::string animation;
        float duration = 0;
        bool loop = false;
        // Hears the end of this playing alone. Whoever has started it may set it.
        mutable std::function<void()> whenComplete;
    };

    ~SkeletonPlayer() override;

    // Advances by hand.
    void update(float delta) override;
    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    using Animation = SkeletonData::Animation;

    SkeletonPlayer();
    using Node::init;
    // False without data.
    bool init(const SkeletonData* data);

    const SkeletonData* getData() const { return data; }
    // Null for an unknown or empty name.
    const Animation* findAnimation(const std::string& name) const;
    // The same for one that is to be played, and so is missed.
    const Animation* demandAnimation(const std::string& name) const;
    const TrackEntry* getPlaying() const;
    // Replaces what is playing and forgets what is queued, fading from the present pose over the given time. Without an
    // animation the pose stays as it is.
    const TrackEntry* play(const Animation* animation, const std::string& name, bool loop, float mixTime);
    // Plays the animation when the turn that is then playing has ended, and some seconds have passed.
    const TrackEntry* queue(const Animation* animation, bool loop, float delay);
    void setSkin(const SkeletonData::Skin* newSkin) { skin = newSkin; }

    void advance(float delta) override;
    // How long to fade from one animation to the one queued after it.
    virtual float getMixTime(const std::string& from, const std::string& to) const;
    // These may do anything to the node.
    virtual void onAnimationStart(const TrackEntry* entry);
    virtual void onAnimationComplete(const TrackEntry* entry);
    virtual void onAnimationEvent(const TrackEntry* entry, const std::string& event);

    float timeScale = 1;

private:
    struct Playing;

    void move(double delta, bool mayEnd);
    void tellEvents(Playing& moving);
    void start(const RefPtr<Playing>& next, float mix);
    void updatePose();

    RefPtr<const SkeletonData> data;
    const SkeletonData::Skin* skin = nullptr;
    RefPtr<Playing> playing;
    std::vector<RefPtr<Playing>> waiting;

    SkeletonPose pose;
    bool poseIsOld = false;
    // What the present animation fades from.
    SkeletonPose mixedFrom;
    double mixTime = 0;
    double mixed = 0;
};
