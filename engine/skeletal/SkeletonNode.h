#pragma once

#include "engine/scene/Node.h"
#include "engine/skeletal/SkeletonData.h"

#include <functional>
#include <memory>
#include <string>

// Plays a skeleton's animations on shared data. Its origin is its position and its content size 0 × 0. A finished
// animation holds its last pose.
class SkeletonNode : public Node {
public:
    // One playing of an animation. Valid until the animation is replaced.
    struct TrackEntry {
        std::string animation;
        // Exact: an animation and a wait of its length end in the same tick, the animation first.
        float duration = 0;
        bool loop = false;
    };
    using CompleteListener = std::function<void(const TrackEntry*)>;
    using EventListenerFunction = std::function<void(const TrackEntry*, const std::string& event)>;

    ~SkeletonNode() override;

    // Null for an unknown or empty name, and then nothing changes. The same animation starts anew.
    const TrackEntry* setAnimation(int track, const std::string& name, bool loop);
    const TrackEntry* addAnimation(int track, const std::string& name, bool loop, float delay = 0);
    // Fades to no animation at all.
    const TrackEntry* setEmptyAnimation(int track, float mixTime);
    void setMix(const std::string& from, const std::string& to, float seconds);
    const TrackEntry* getCurrent(int track = 0) const;
    bool hasAnimation(const std::string& name) const;
    // An unknown name changes nothing.
    bool setSkin(const std::string& name);
    float getTimeScale() const;
    void setTimeScale(float scale);

    // At the end of a single play and of every turn of a loop. It stays across animations until replaced.
    void setCompleteListener(CompleteListener listener);
    void setEventListener(EventListenerFunction listener);

    // Advances by hand: the pose is applied at once, outside a scene too.
    void update(float delta) override;
    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    SkeletonNode();
    using Node::init;
    // The data is shared and not owned: whoever keeps it may free it before this node's destructor runs. False for
    // null.
    virtual bool initWithData(SkeletonData* data);
    void advance(float delta) override;
};
