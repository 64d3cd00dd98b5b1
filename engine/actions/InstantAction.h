#pragma once

#include "engine/actions/FiniteAction.h"

#include <functional>

// Takes full effect in the one step in which its turn comes.
class InstantAction : public FiniteAction {
public:
    void startWithTarget(Node* node) override;
    void step(float delta) override;
    bool isDone() const override { return done; }
    // Runs `execute` once a start, whatever the progress.
    void update(float progress) override;
    virtual void execute() = 0;

private:
    bool done = false;
};

// Calls a function. What the function has captured lives as long as the action.
class CallAction : public InstantAction {
public:
    static CallAction* create(std::function<void()> function) { return make<CallAction>(std::move(function)); }
    virtual bool init(std::function<void()> function = nullptr);
    CallAction* clone() const override;
    void execute() override;

private:
    std::function<void()> function;
};
