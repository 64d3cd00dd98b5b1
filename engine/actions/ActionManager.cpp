#include "engine/actions/ActionManager.h"

#include "engine/actions/Action.h"
#include "engine/scene/Director.h"
#include "engine/scene/Node.h"

#include <unordered_map>
#include <vector>

namespace {

// Timers run before actions in a tick, and what they start moves from the next one on.
unsigned currentTick() { return Director::sharedInstance()->getTickCount(); }

struct NodeActions;

// One action running on one node. The runs of a node are linked, so that any of them ends without a search.
struct Run {
    RefPtr<Action> action;
    NodeActions* owner = nullptr;
    Run* previous = nullptr;
    Run* next = nullptr;
    // The time that the first step has not counted.
    double owed = 0;
    unsigned startTick = 0;
    bool stepped = false;
};

struct NodeActions {
    Node* node = nullptr;
    Run* first = nullptr;
    Run* last = nullptr;
    int count = 0;
    bool awake = true;
    unsigned wokenTick = 0;

    void link(Run* run) {
        run->owner = this;
        run->previous = last;
        (last ? last->next : first) = run;
        last = run;
        count++;
    }

    void unlink(Run* run) {
        (run->previous ? run->previous->next : first) = run->next;
        (run->next ? run->next->previous : last) = run->previous;
        run->previous = run->next = nullptr;
        run->owner = nullptr;
        count--;
    }
};

}

struct ActionManager::State {
    // In the order of running. One without an owner has ended and stays until the tick is over.
    std::vector<std::unique_ptr<Run>> runs;
    std::vector<std::unique_ptr<Run>> spare;
    std::unordered_map<const Node*, NodeActions> nodes;
    Run* stepping = nullptr;
    bool anyEnded = false;

    NodeActions* find(const Node* node) {
        auto found = nodes.find(node);
        return found == nodes.end() ? nullptr : &found->second;
    }

    // The action is no longer found from here on. It is handed back, since it may be the last thing that holds whoever
    // is calling.
    RefPtr<Action> end(Run* run) {
        NodeActions* owner = run->owner;
        owner->unlink(run);
        if (!owner->first) nodes.erase(owner->node);
        anyEnded = true;
        // One that ends in its own step lives on until that returns.
        return run == stepping ? run->action : std::move(run->action);
    }

    void stop(Run* run) { end(run)->stop(); }

    template <class Wanted> void stopIf(Node* node, Wanted wanted) {
        NodeActions* actions = find(node);
        if (!actions) return;
        // Stopping may stop others in turn, so all that are meant are taken out first.
        std::vector<RefPtr<Action>> stopped;
        for (Run* run = actions->first; run;) {
            Run* next = run->next;
            bool isLast = actions->count == 1;
            if (wanted(*run->action)) stopped.push_back(end(run));
            if (isLast) break;
            run = next;
        }
        for (const auto& action : stopped) action->stop();
    }

    void sweep() {
        if (!anyEnded) return;
        std::size_t kept = 0;
        for (auto& run : runs) {
            if (run->owner) {
                std::swap(runs[kept++], run);
            } else {
                *run = Run();
            }
        }
        while (runs.size() > kept) {
            spare.push_back(std::move(runs.back()));
            runs.pop_back();
        }
        anyEnded = false;
    }
};

ActionManager::ActionManager() : state(std::make_unique<State>()) {}
ActionManager::~ActionManager() = default;

void ActionManager::run(Action* action, Node* node, bool awake) {
    RefPtr<Action> kept = action;
    if (action->getTarget()) stop(action, action->getTarget());
    if (state->spare.empty()) state->spare.push_back(std::make_unique<Run>());
    Run* run = state->runs.emplace_back(std::move(state->spare.back())).get();
    state->spare.pop_back();
    run->action = action;
    run->startTick = currentTick();

    NodeActions& actions = state->nodes[node];
    actions.node = node;
    actions.awake = awake;
    actions.link(run);
    action->startWithTarget(node);
}

void ActionManager::stopAll(Node* node) {
    state->stopIf(node, [](const Action&) { return true; });
}

void ActionManager::stop(Action* action, Node* node) {
    state->stopIf(node, [action](const Action& running) { return &running == action; });
}

void ActionManager::stopByTag(int tag, Node* node) {
    state->stopIf(node, [tag](const Action& running) { return running.getTag() == tag; });
}

Action* ActionManager::find(int tag, const Node* node) const {
    NodeActions* actions = state->find(node);
    for (Run* run = actions ? actions->first : nullptr; run; run = run->next) {
        if (run->action->getTag() == tag) return run->action;
    }
    return nullptr;
}

int ActionManager::count(const Node* node) const {
    NodeActions* actions = state->find(node);
    return actions ? actions->count : 0;
}

void ActionManager::setAwake(const Node* node, bool awake) {
    NodeActions* actions = state->find(node);
    if (!actions || actions->awake == awake) return;
    actions->awake = awake;
    actions->wokenTick = currentTick();
}

void ActionManager::forget(const Node* node) {
    NodeActions* actions = state->find(node);
    if (!actions) return;
    std::vector<RefPtr<Action>> lost;
    lost.reserve(static_cast<std::size_t>(actions->count));
    for (int left = actions->count; left > 0; left--) {
        actions->first->action->loseTarget();
        lost.push_back(state->end(actions->first));
    }
}

void ActionManager::tick(double delta) {
    const unsigned now = currentTick();
    // Those added meanwhile start with the next tick.
    std::size_t count = state->runs.size();
    for (std::size_t i = 0; i < count; i++) {
        Run* run = state->runs[i].get();
        NodeActions* owner = run->owner;
        if (!owner || !owner->awake || owner->wokenTick == now || run->startTick == now) continue;

        RefPtr<Node> node = owner->node;
        double time = run->stepped ? delta + run->owed : 0;
        run->owed = run->stepped ? 0 : delta;
        run->stepped = true;
        state->stepping = run;
        run->action->step(static_cast<float>(time));
        state->stepping = nullptr;
        if (!run->owner) {
            run->action = nullptr;
        } else if (run->action->isDone()) {
            state->stop(run);
        }
    }
    state->sweep();
}
