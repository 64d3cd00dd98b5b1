/*
 * Starts all members together and gives each the common time divided by its own length. With
 * lengths 1 and 2, progress 0.75 is time 1.5: the first gets 1, the second 0.75. Calls into a
 * member may stop or restart the spawn, so the loops in startWithTarget and update leave when run
 * has changed.
 */
#include "engine/actions/Spawn.h"

#include <algorithm>

bool Spawn::init(const std::vector<FiniteAction*>& actions) {
    double longest = 0;
    for (FiniteAction* action : actions) {
        if (!action) continue;
        longest = std::max(longest, action->getDuration());
        members.push_back({action});
    }
    setDuration(longest);
    return true;
}

void Spawn::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    unsigned thisRun = ++run;
    for (Member& member : members) {
        member.resting = false;
        member.action->startWithTarget(node);
        if (run != thisRun) return;
    }
}

void Spawn::update(float progress) {
    unsigned thisRun = run;
    double time = progress * getDuration();
    for (Member& member : members) {
        double length = member.action->getDuration();
        // An easing may lead back before the start, where a length of 0 would give no progress.
        bool isOver = length <= kTolerance || time + kTolerance >= length;
        // A resting member has had its final 1 and is not updated again, unless an easing leads
        // the time back to before its end.
        if (isOver && member.resting) continue;
        // Only the longest follow an easing beyond the end.
        bool followsBeyond = progress > 1 && length == getDuration() && length > 0;
        member.resting = isOver && !followsBeyond;
        // A length of 0 always rests here, so the division is not reached with it. At progress 1.1
        // the longest get 1.1.
        member.action->update(member.resting ? 1 : static_cast<float>(time / length));
        if (run != thisRun) return;
    }
}

void Spawn::stop() {
    run++;
    for (Member& member : members) member.action->stop();
    IntervalAction::stop();
}

void Spawn::loseTarget() {
    for (Member& member : members) member.action->loseTarget();
    IntervalAction::loseTarget();
}

Spawn* Spawn::clone() const {
    std::vector<FiniteAction*> copies;
    for (const Member& member : members) copies.push_back(member.action->clone());
    return copyTag(create(copies));
}
