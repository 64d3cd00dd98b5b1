/*
 * Turns the progress of the whole into a time, finishes the members that lie before it and gives
 * the current one its share. Members are started when their turn comes, not with the sequence.
 * With lengths 0.2 and 0.3, progress 0.6 is time 0.3: the first gets 1, the second 0.1 / 0.3.
 */
#include "engine/actions/Sequence.h"

#include <algorithm>

bool Sequence::init(const std::vector<FiniteAction*>& actions) {
    double total = 0;
    for (FiniteAction* action : actions) {
        if (action) total += action->getDuration();
        members.append(action);
    }
    setDuration(total);
    return true;
}

void Sequence::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    current = 0;
    currentStarted = false;
    begin = 0;
    run++;
}

void Sequence::update(float progress) {
    const unsigned thisRun = run;
    const double time = progress * getDuration();
    while (current < members.size()) {
        FiniteAction* member = members[current];
        if (!std::exchange(currentStarted, true)) member->startWithTarget(target);
        // The member's start may have stopped or restarted the sequence, and then current and
        // begin no longer belong to this call.
        if (run != thisRun) return;

        const bool isLast = current + 1 == members.size();
        const double length = member->getDuration();
        const double local = time - begin;
        // At the end every member counts as over, even if the summed lengths are off by rounding.
        const bool isOver = progress >= 1 || local + kTolerance >= length;
        if (!isOver || isLast) {
            double share = length > kTolerance ? local / length : 1;
            if (current > 0) share = std::max(share, 0.0);
            // Beyond 1 the share is kept: with two members of 1 second, progress 1.1 gives the
            // last one 1.2.
            if (isOver && progress <= 1) share = 1;
            member->update(static_cast<float>(share));
            return;
        }

        member->update(1);
        if (run != thisRun) return;
        begin += length;
        current++;
        currentStarted = false;
        // Stopped only after the sequence has moved on, so that a stop or restart from in here
        // finds consistent state.
        member->stop();
        if (run != thisRun) return;
    }
}

void Sequence::stop() {
    run++;
    if (currentStarted) members[current]->stop();
    currentStarted = false;
    IntervalAction::stop();
}

void Sequence::loseTarget() {
    for (const auto& member : members) member->loseTarget();
    IntervalAction::loseTarget();
}

Sequence* Sequence::clone() const {
    // A repeated member stays one object.
    std::vector<FiniteAction*> copies;
    for (std::size_t i = 0; i < members.size(); i++) {
        copies.push_back(i > 0 && members[i] == members[i - 1] ? copies.back() : members[i]->clone());
    }
    return copyTag(create(copies));
}
