#pragma once

#include "engine/actions/IntervalAction.h"

#include <string>

// A second base of nodes that follow a number over time.
class TweenDelegate {
public:
    virtual ~TweenDelegate() = default;
    virtual void updateTweenAction(float value, const std::string& key) = 0;
};

// Leads a number from one value to another and tells it to the node, which is a TweenDelegate.
class Tween : public IntervalAction {
public:
    static Tween* create(float duration, const std::string& key, float from, float to) {
        return make<Tween>(duration, key, from, to);
    }
    bool init(float duration, const std::string& key, float from, float to);
    void update(float progress) override;
    Tween* clone() const override;

private:
    std::string key;
    float from = 0;
    float to = 0;
};
