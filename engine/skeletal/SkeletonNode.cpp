/*
 * Puts names and listeners in front of the player: animations, skins and fade times are looked up
 * by name here, while the timing and the pose are the base class's work. A name that is not found
 * is reported and leaves the node as it was. The base class calls back for fade times, ends and
 * events, and the latter two go on to the listeners.
 */
#include "engine/skeletal/SkeletonNode.h"

#include "engine/app/Missing.h"

// An empty function becomes a null pointer, so one test of the pointer is enough before a call.
template <class Function> static std::shared_ptr<const Function> shareable(Function function) {
    return function ? std::make_shared<const Function>(std::move(function)) : nullptr;
}

const SkeletonNode::TrackEntry* SkeletonNode::setAnimation(int track, const std::string& name, bool loop) {
    const Animation* animation = track == 0 ? demandAnimation(name) : nullptr;
    if (!animation) return nullptr;
    return play(animation, name, loop, getPlaying() ? getMixTime(getPlaying()->animation, name) : 0);
}

const SkeletonNode::TrackEntry* SkeletonNode::addAnimation(int track, const std::string& name, bool loop, float delay) {
    const Animation* animation = track == 0 ? demandAnimation(name) : nullptr;
    return animation ? queue(animation, loop, delay) : nullptr;
}

const SkeletonNode::TrackEntry* SkeletonNode::setEmptyAnimation(int track, float mixTime) {
    // Static because the entry keeps only a pointer to it. It has no motions, so the fade ends in
    // the rest pose.
    static const Animation kNothing;
    return getData() && track == 0 ? play(&kNothing, "", false, mixTime) : nullptr;
}

void SkeletonNode::setMix(const std::string& from, const std::string& to, float seconds) {
    // Each ordered pair is kept once, so the last call counts. A fade from walk to run says
    // nothing of one from run to walk.
    std::erase_if(mixes, [&](const Mix& mix) { return mix.from == from && mix.to == to; });
    mixes.push_back({from, to, seconds});
}

float SkeletonNode::getMixTime(const std::string& from, const std::string& to) const {
    for (const Mix& mix : mixes) {
        if (mix.from == from && mix.to == to) return mix.seconds;
    }
    return 0;
}

bool SkeletonNode::setSkin(const std::string& name) {
    const SkeletonData::Skin* skin = getData() ? getData()->findSkin(name) : nullptr;
    if (skin) {
        SkeletonPlayer::setSkin(skin);
    } else {
        reportMissing("skin", name);
    }
    return skin;
}

void SkeletonNode::setCompleteListener(CompleteListener listener) { completeListener = shareable(std::move(listener)); }
void SkeletonNode::setEventListener(EventListenerFunction listener) { eventListener = shareable(std::move(listener)); }

void SkeletonNode::onAnimationComplete(const TrackEntry* entry) {
    // Having faded to no animation is no end of one.
    if (entry->animation.empty()) return;
    if (auto listener = completeListener) (*listener)(entry);
}

void SkeletonNode::onAnimationEvent(const TrackEntry* entry, const std::string& event) {
    if (auto listener = eventListener) (*listener)(entry, event);
}
