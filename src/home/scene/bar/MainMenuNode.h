#pragma once

#include "engine/scene/Node.h"
#include "ui/home/MainMenuBase.h"

// Slides in and out like the bar's menus, for content that is no button.
class MainMenuNode : public Node, public MainMenuBase {
public:
    static MainMenuNode* create() { return make<MainMenuNode>(); }
    MainMenuNode() : MainMenuBase(this) {}
};
