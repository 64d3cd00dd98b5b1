/*
 * Moves one animation and a queue of followers through time and draws the resulting pose. play and
 * queue make the entries; advance and update lead to move, which tells events and ends and lets
 * the first waiting entry take over through start. Moving only marks the pose as old, and
 * updatePose works it out for drawing or before a change of animation. Call-backs may replace what
 * is playing, so move checks that its entry is still the current one before it goes on.
 */
#include "engine/skeletal/SkeletonPlayer.h"

#include "engine/actions/IntervalAction.h"
#include "engine/app/Missing.h"
#include "engine/base/Tell.h"
#include "engine/scene/Director.h"

#include <algorithm>
#include <cmath>

static constexpr double kTolerance = IntervalAction::kTolerance;

struct SkeletonPlayer::Playing : Ref, TrackEntry {
    const Animation* motion = nullptr;
    // Both in the present turn; a turn may begin a little early, with a time below 0.
    double time = 0;
    // Events up to this time have been told. The -1 lies before the start, so that an event at 0
    // is told too.
    double toldUntil = -1;
    // Until it takes over from the one before it.
    double wait = 0;
    // The tick in which play made the entry; advance leaves it alone during that tick.
    unsigned startTick = 0;
    bool hasMoved = false;
    bool isOver = false;

    Playing(const Animation* motion, const std::string& name, bool isLoop) : motion(motion) {
        animation = name;
        duration = motion ? motion->duration : 0;
        loop = isLoop;
    }

    bool hasLength() const { return duration > kTolerance; }

    // Whether the turn is at its end. A loop then begins the next one; several turns at once count as one.
    bool endTurn() {
        if (isOver || time + kTolerance < duration) return false;
        // A single play ends once: from here on endTurn gives false.
        isOver = !loop;
        if (loop) {
            // A duration of 1 and a time of 2.3 give 0.3. If the turn ends early by half the
            // tolerance, the next begins at minus that half, so nothing is gained or lost.
            time = hasLength() ? std::fmod(time + kTolerance, duration) - kTolerance : 0;
            toldUntil = -1;
        }
        return true;
    }
};

SkeletonPlayer::SkeletonPlayer() = default;
SkeletonPlayer::~SkeletonPlayer() = default;

bool SkeletonPlayer::init(const SkeletonData* newData) {
    if (!newData || !Node::init()) return false;
    data = newData;
    // Needs at least one skin; the reader puts the default one in front. The bare pointer holds as
    // long as data is kept.
    skin = &data->skins.front();
    pose.setToRest(*data);
    setAdvancing(true);
    return true;
}

const SkeletonPlayer::Animation* SkeletonPlayer::findAnimation(const std::string& name) const {
    return data && !name.empty() ? data->findAnimation(name) : nullptr;
}

const SkeletonPlayer::Animation* SkeletonPlayer::demandAnimation(const std::string& name) const {
    const Animation* animation = findAnimation(name);
    if (!animation) reportMissing("animation", name);
    return animation;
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
    // At 0.5 of 2 seconds with a delay of 0.25 the wait is 1.75. Behind an entry that is itself
    // waiting, it is that one's whole duration plus the delay, as only the front wait is counted
    // down.
    entry->wait = std::max(before.duration - before.time + delay, 0.0);
    waiting.push_back(entry);
    return entry;
}

void SkeletonPlayer::start(const RefPtr<Playing>& next, float mix) {
    // Must come before playing changes, since the fade starts from the old entry's pose. At the
    // very first start no pose is old, so updatePose returns before it touches playing.
    updatePose();
    mixTime = playing && mix > 0 ? mix : 0;
    mixed = 0;
    if (mixTime > 0) mixedFrom = pose;
    playing = next;
    poseIsOld = true;
}

void SkeletonPlayer::advance(float delta) {
    if (!playing || timeScale <= 0 || playing->startTick == Director::sharedInstance()->getTickCount()) return;
    // A finished entry still has to move while another waits or a fade is running.
    if (playing->isOver && waiting.empty() && mixTime <= 0) return;
    // A wait counts nothing in its first tick, so one that is shorter than a tick ends with the second.
    move(static_cast<double>(delta) * timeScale, playing->hasMoved);
}

void SkeletonPlayer::update(float delta) {
    if (playing && delta > 0 && timeScale > 0) move(static_cast<double>(delta) * timeScale, true);
}

void SkeletonPlayer::move(double delta, bool mayEnd) {
    // A call-back may let go of the node or replace the entry, so both are held until the return.
    RefPtr<SkeletonPlayer> alive = this;
    RefPtr<Playing> moving = playing;
    if (!std::exchange(moving->hasMoved, true)) onAnimationStart(moving);
    if (playing != moving) return;

    // What is left when a waiting animation takes over goes into that one.
    double left = waiting.empty() ? -1 : delta - waiting.front()->wait;
    bool isReplaced = mayEnd && !waiting.empty() && left + kTolerance >= 0;
    // With a delta of 0.1 and a wait of 0.03, the old entry moves by 0.03 and the next one begins
    // at 0.07.
    if (isReplaced) delta -= left;
    // If no end is allowed yet, the wait may fall below 0. That adds to what is left in the
    // following move, so the time is not lost.
    if (!waiting.empty()) waiting.front()->wait -= delta;
    moving->time += delta;
    mixed += delta;
    if (mixed >= mixTime) mixTime = 0;
    poseIsOld = true;

    tellEvents(*moving);
    // Without length the entry ends in its first move, even when mayEnd is false.
    if (playing == moving && (mayEnd || !moving->hasLength()) && moving->endTurn()) {
        tell(moving->whenComplete);
        onAnimationComplete(moving);
        // The loop has begun a new turn, whose first events are due now. A replaced loop does not
        // get that far.
        if (playing == moving && moving->loop && !isReplaced) tellEvents(*moving);
    }
    if (playing != moving || !isReplaced) return;

    RefPtr<Playing> next = waiting.front();
    waiting.erase(waiting.begin());
    start(next, getMixTime(moving->animation, next->animation));
    next->time = left;
}

void SkeletonPlayer::tellEvents(Playing& moving) {
    if (!moving.motion) return;
    double to = moving.time + kTolerance;
    // Stored before the call-backs, so that one which calls update does not hear the same events
    // again.
    double from = std::exchange(moving.toldUntil, to);
    for (const auto& event : moving.motion->events) {
        if (event.time <= from || event.time > to) continue;
        onAnimationEvent(&moving, event.name);
        if (playing != &moving) return;
    }
}

void SkeletonPlayer::updatePose() {
    if (!std::exchange(poseIsOld, false)) return;
    // An entry without a motion keeps the pose as it stands. Otherwise the rest pose comes first,
    // because apply adds to and multiplies what it finds.
    if (playing->motion) {
        pose.setToRest(*data);
        pose.apply(*playing->motion, static_cast<float>(playing->time));
    }
    // After 0.1 of a fade of 0.4 the progress is 0.25. move clears mixTime once the fade is
    // through, so the progress stays below 1.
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
