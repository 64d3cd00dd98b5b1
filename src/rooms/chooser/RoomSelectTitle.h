#pragma once

#include "engine/scene/Node.h"

#include <functional>

// The two tabs at the top of the room chooser. The chosen one is a plate, the other a text to be tapped.
class RoomSelectTitle : public Node {
public:
    enum class SelectType { Story, Castle };

    static RoomSelectTitle* create(SelectType type) { return make<RoomSelectTitle>(type); }
    using Node::init;
    bool init(SelectType type);

    std::function<void(SelectType)> selectTypeCallback;

    // Without sound and call-back.
    void selectType(SelectType type);

private:
    struct Tab {
        Node* plate = nullptr;
        Node* button = nullptr;
    };

    Tab addTab(Node* menu, SelectType type, const char* plateFrame, const std::string& name, float side);

    Tab story;
    Tab castle;
};
