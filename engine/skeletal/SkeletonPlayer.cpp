#include "engine/skeletal/SkeletonPlayer.h"

#include "engine/actions/IntervalAction.h"
#include "engine/scene/Director.h"

#include <algorithm>
#include <cmath>
#include <limits>

static constexpr double kTolerance = IntervalAction::kTolerance;

struct SkeletonPlayer::Playing : Ref, TrackEntry {
    const Animation* motion = nullptr;
    double time = 0;
    // The turns whose end has been told, and the time up to which events have been.
    double turns = 0;
    double told = -1;
    // When it takes over, on the clock of the one before it.
    double takeover = 0;
    unsigned startTick = 0;
    bool hasMoved = false;

    Playing(const Animation* motion, const std::string& name, bool isLoop) : motion(motion) {
        animation = name;
        duration = motion ? motion->duration : 0;
        loop = isLoop;
    }

    bool hasLength() const { return duration > kTolerance; }
    bool isOver() const { return !loop && turns > 0; }
    double getTurn() const { return hasLength() ? std::floor((time + kTolerance) / duration) : 0; }
    double getTurnEnd() const { return loop ? (getTurn() + 1) * duration : duration; }
    float getPoseTime() const {
        return static_cast<float>(loop && hasLength() ? std::fmod(time, duration) : std::min<double>(time, duration));
    }

    // Whether a turn has ended since this was last asked. Several at once count as one.
    bool endsTurn() {
        double ended = hasLength() ? getTurn() : turns + 1;
        if (isOver() || ended <= turns) return false;
        turns = ended;
        return true;
    }
};

SkeletonPlayer::SkeletonPlayer() = default;
SkeletonPlayer::~SkeletonPlayer() = default;

bool SkeletonPlayer::init(const SkeletonData* newData) {
    if (!newData || !Node::init()) return false;
    data = newData;
    skin = &data->skins.front();
    pose.setToRest(*data);
    setAdvancing(true);
    return true;
}

const SkeletonPlayer::Animation* SkeletonPlayer::findAnimation(const std::string& name) const {
    return data && !name.empty() ? data->findAnimation(name) : nullptr;
}

const SkeletonPlayer::TrackEntry* SkeletonPlayer::getPlaying() const { return playing; }

const SkeletonPlayer::TrackEntry* SkeletonPlayer::play(const Animation* animation, const std::string& name, bool loop,
                                                       float mix) {
    auto entry = makeRef<Playing>(animation, name, loop);
    entry->startTick = Director::sharedInstance()->getTickCount();
    waiting.clear();
    start(entry, mix);
    return entry;
}

const SkeletonPlayer::TrackEntry* SkeletonPlayer::queue(const Animation* animation, bool loop, float delay) {
    if (!playing) return play(animation, animation->name, loop, 0);
    const Playing& before = waiting.empty() ? *playing : *waiting.back();
    auto entry = makeRef<Playing>(animation, animation->name, loop);
    entry->takeover = std::max(before.time, before.getTurnEnd() + delay);
    waiting.push_back(entry);
    return entry;
}

void SkeletonPlayer::start(const RefPtr<Playing>& next, float mix) {
    updatePose();
    mixTime = playing && mix > 0 ? mix : 0;
    mixed = 0;
    if (mixTime > 0) mixedFrom = pose;
    playing = next;
    poseIsOld = true;
}

void SkeletonPlayer::advance(float delta) {
    if (!playing || timeScale <= 0 || playing->startTick == Director::sharedInstance()->getTickCount()) return;
    if (playing->isOver() && waiting.empty() && mixTime <= 0) return;
    // A wait counts nothing in its first tick, so one that is shorter than a tick ends with the second.
    move(static_cast<double>(delta) * timeScale, playing->hasMoved);
}

void SkeletonPlayer::update(float delta) {
    if (playing && delta > 0) move(static_cast<double>(delta) * timeScale, true);
}

void SkeletonPlayer::move(double delta, bool mayEnd) {
    RefPtr<SkeletonPlayer> alive = this;
    RefPtr<Playing> moving = playing;
    if (!std::exchange(moving->hasMoved, true)) onAnimationStart(moving);
    if (playing != moving) return;

    // What is left when a waiting animation takes over goes into that one.
    double takeover = waiting.empty() ? std::numeric_limits<double>::infinity() : waiting.front()->takeover;
    double time = moving->time + delta;
    bool isReplaced = mayEnd && time + kTolerance >= takeover;
    moving->time = isReplaced ? takeover : time;
    mixed += delta;
    if (mixed >= mixTime) mixTime = 0;
    poseIsOld = true;

    tellEvents(*moving);
    if (playing != moving) return;
    if ((mayEnd || !moving->hasLength()) && moving->endsTurn()) onAnimationComplete(moving);
    if (playing != moving || !isReplaced) return;

    RefPtr<Playing> next = waiting.front();
    waiting.erase(waiting.begin());
    start(next, getMixTime(moving->animation, next->animation));
    next->time = std::max(time - takeover, 0.0);
}

void SkeletonPlayer::tellEvents(Playing& moving) {
    if (!moving.motion || moving.motion->events.empty()) return;
    double to = moving.time + kTolerance;
    double from = std::exchange(moving.told, to);
    double turn = 0;
    if (moving.loop && moving.hasLength()) {
        // Of several turns at once, each event is told for the last one.
        from = std::max(from, to - moving.duration);
        turn = std::max(moving.getTurn() - 1, 0.0);
    }
    for (; turn <= moving.getTurn(); turn++) {
        for (const auto& event : moving.motion->events) {
            double time = event.time + turn * moving.duration;
            if (time <= from || time > to) continue;
            onAnimationEvent(&moving, event.name);
            if (playing != &moving) return;
        }
    }
}

void SkeletonPlayer::updatePose() {
    if (!std::exchange(poseIsOld, false)) return;
    if (playing->motion) {
        pose.setToRest(*data);
        pose.apply(*playing->motion, playing->getPoseTime());
    }
    if (mixTime > 0) pose.blendFrom(mixedFrom, static_cast<float>(mixed / mixTime));
}

void SkeletonPlayer::draw(Renderer* renderer, const Affine& transform, std::uint32_t) {
    updatePose();
    pose.draw(*data, *skin, *this, transform, renderer);
}

float SkeletonPlayer::getMixTime(const std::string&, const std::string&) const { return 0; }
void SkeletonPlayer::onAnimationStart(const TrackEntry*) {}
void SkeletonPlayer::onAnimationComplete(const TrackEntry*) {}
void SkeletonPlayer::onAnimationEvent(const TrackEntry*, const std::string&) {}
