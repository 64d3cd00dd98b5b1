#pragma once

#include "engine/scene/Node.h"

#include <functional>
#include <optional>

class LoadingBar;

// The upright gauge beside the treasure room's box. It begins hidden.
class TreasureBoxProgress : public Node {
public:
    static TreasureBoxProgress* create(float percent) { return make<TreasureBoxProgress>(percent); }

    using Node::init;
    bool init(float startPercent);

    float getPercent() const { return percent; }
    // Nothing happens, and nobody is called, when it has that value already.
    void setPercent(float value, bool animated, const std::function<void()>& done = nullptr);

    void show();
    // While it pops in, the wait only begins once it stands.
    void hide(float wait);

private:
    enum class State { Hidden, PoppingIn, Shown, PoppingOut };

    void didShow();
    void dismiss(float wait);

    LoadingBar* bar = nullptr;
    float percent = 0;
    State state = State::Hidden;
    std::optional<float> pendingHide;
};
