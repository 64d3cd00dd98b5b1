#pragma once

#include "engine/scene/Node.h"
#include "ui/buttons/MainMenuItemType.h"
#include "ui/words/Resources.h"

class MainButtonLayer;
class MainMenuItem;
class Sprite;

// The hand that points an idle beginner at the play button or, on the merge map, at the level boxes that wait.
class MainButtonHintLayer : public Node {
public:
    static constexpr float kHintStartInterval = 3;
    static constexpr int kHintShowMaxLevel = 35;

    static MainButtonHintLayer* create(MainButtonLayer* bar) { return make<MainButtonHintLayer>(bar); }
    MainButtonHintLayer();
    ~MainButtonHintLayer() override;
    using Node::init;
    bool init(MainButtonLayer* buttons);

    // Adds to the time that the player has been idle.
    void updateHint(float delta);
    // False when no such button is on screen.
    bool hintButton(MainMenuItemType type);
    MainMenuItem* getMenuItem(MainMenuItemType type) const;
    bool isHinting() const { return hinting; }
    void stopHint();

private:
    Resources resources;
    RefPtr<MainButtonLayer> bar;
    Sprite* hand = nullptr;
    bool hinting = false;
    float idleTime = 0;
};
