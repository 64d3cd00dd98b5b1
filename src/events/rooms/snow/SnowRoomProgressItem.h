#pragma once

#include "engine/scene/Node.h"

class LoadingBar;

// One segment of a snow room's bar.
class SnowRoomProgressItem : public Node {
public:
    enum class DisplayType { Head = 1, Numbered, Tail };

    static SnowRoomProgressItem* create(DisplayType type, int index, bool completed) {
        return make<SnowRoomProgressItem>(type, index, completed);
    }

    using Node::init;
    bool init(DisplayType type, int index, bool completed);

    bool isCompleted() const { return completed; }
    // Fills it after the wait, unless it is full, and tells when the next one may start.
    float playCompleteAnim(float wait);

private:
    void loadRightSprite();

    bool completed = false;
    LoadingBar* bar = nullptr;
    Node* number = nullptr;
};
