/*
 * Finds an armature's data by name and turns the player's start and completion events into calls
 * of one movement callback.
 */
#include "engine/armature/Armature.h"

#include "engine/armature/ArmatureDataManager.h"

bool Armature::init(const std::string& name) { return SkeletonPlayer::init(ArmatureDataManager::find(name)); }

void Armature::play(const std::string& movement, float blendTime, bool loop) {
    const Animation* animation = demandAnimation(movement);
    // Still passed on without an animation, so that an unknown movement also runs through the
    // player.
    if (!animation) return static_cast<void>(SkeletonPlayer::play(nullptr, movement, false, 0));
    SkeletonPlayer::play(animation, movement, loop, blendTime < 0 ? animation->blendTime : blendTime);
}

void Armature::setMovementCallback(MovementCallback callback) {
    movementCallback = callback ? std::make_shared<const MovementCallback>(std::move(callback)) : nullptr;
}

void Armature::tell(MovementEvent event, const TrackEntry* entry) {
    // The local copy keeps the function alive if it replaces itself while running.
    if (auto callback = movementCallback) (*callback)(this, event, entry->animation);
}
