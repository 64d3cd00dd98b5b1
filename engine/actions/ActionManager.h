#pragma once

#include <memory>

class Action;
class Node;

// Steps the running actions of all nodes, in the order in which they were run. Nodes are reached through their own
// operations; only the engine calls this class.
class ActionManager {
public:
    ActionManager();
    ~ActionManager();

    void run(Action* action, Node* node);
    void stopAll(Node* node);
    void stop(Action* action, Node* node);
    void stopByTag(int tag, Node* node);
    Action* find(int tag, const Node* node) const;
    int count(const Node* node) const;

    // A node tells these when it falls asleep or wakes, and when it is destroyed: its actions then lose it first, and
    // neither `stop` nor a call-back runs.
    void sleep(Node* node);
    void wake(Node* node);
    void forget(Node* node);

    void tick(double delta);

private:
    struct State;
    std::unique_ptr<State> state;
};
