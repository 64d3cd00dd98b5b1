#pragma once

#include "engine/skeletal/SkeletonPlayer.h"

#include <functional>
#include <memory>
#include <string>

// Plays the movements of an exported armature. Its content size is 0 × 0. A movement that has ended holds its last
// frame, and playing it again starts it from its beginning.
class Armature : public SkeletonPlayer {
public:
    enum class MovementEvent { Start = 0, Complete = 1, LoopComplete = 2 };
    using MovementCallback = std::function<void(Armature*, MovementEvent, const std::string& movement)>;

    // Null for an unknown name.
    static Armature* create(const std::string& name) { return make<Armature>(name); }
    virtual bool init(const std::string& name);

    // A blend time of −1 takes the data's own. An unknown name changes nothing to be seen and completes in the next
    // tick.
    void play(const std::string& movement, float blendTime = -1, bool loop = false);
    // Kept across plays until replaced.
    void setMovementCallback(MovementCallback callback);

protected:
    void onAnimationStart(const TrackEntry* entry) override { tell(MovementEvent::Start, entry); }
    void onAnimationComplete(const TrackEntry* entry) override {
        tell(entry->loop ? MovementEvent::LoopComplete : MovementEvent::Complete, entry);
    }

private:
    void tell(MovementEvent event, const TrackEntry* entry);

    // Shared with the call that is running, so that the callback may replace itself.
    std::shared_ptr<const MovementCallback> movementCallback;
};
