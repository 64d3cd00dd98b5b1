#pragma once

#include <memory>

class Action;
class Node;

// Steps the running actions of all nodes, in the order in which they were run, whenever their nodes entered the scene.
// Only nodes call this class; everybody else runs and stops actions through them.
//
// An action's first step comes in the tick after its start and counts as 0 s, so that the start is shown; the second
// one makes up for it, so that chains of call-backs lose no time.
class ActionManager {
public:
    ActionManager();
    ~ActionManager();
    ActionManager(const ActionManager&) = delete;
    ActionManager& operator=(const ActionManager&) = delete;

    void run(Action* action, Node* node, bool awake);
    void stopAll(Node* node);
    // Harmless for an action that has ended or runs on another node.
    void stop(Action* action, Node* node);
    void stopByTag(int tag, Node* node);
    Action* find(int tag, const Node* node) const;
    int count(const Node* node) const;

    void setAwake(const Node* node, bool awake);
    // The node is being destroyed: its actions lose it first, then go without a stop or a call-back.
    void forget(const Node* node);

    void tick(double delta);

private:
    struct State;
    std::unique_ptr<State> state;
};
