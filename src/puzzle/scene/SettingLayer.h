#pragma once

#include "engine/scene/Layer.h"

#include <functional>

class Menu;

// The level's settings, which unfold to the left of their button. The board stays in play below, and a tap on it folds
// them away. The layer removes itself once it has folded.
class SettingLayer : public Layer {
public:
    static SettingLayer* create() { return make<SettingLayer>(); }
    bool init() override;

    std::function<void()> exitCallback;

    bool isOpen() const { return open; }
    void closeMenuAction();

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    void addSwitches();
    void openMenuAction();
    void exitAction();

    Node* background = nullptr;
    Menu* menu = nullptr;
    // From right to left: the settings button itself, the three switches and the exit.
    RefVector<Node> buttons;
    bool open = false;
    bool beganOutside = false;
};

// Where the level's settings button lies in a layer that covers the window.
Vec2 settingButtonPosition(const Node* layer);
