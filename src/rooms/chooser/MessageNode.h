#pragma once

#include "engine/scene/Node.h"

class LabelExt;

// A short hint on a band across the window, which rises and fades. Its parent covers the window.
class MessageNode : public Node {
public:
    static MessageNode* create() { return make<MessageNode>(); }
    bool init() override;

    // Takes the place of a hint that is still to be seen.
    void show(const std::string& message);

private:
    LabelExt* label = nullptr;
};
