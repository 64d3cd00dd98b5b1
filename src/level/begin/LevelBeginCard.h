#pragma once

#include "ui/words/Texts.h"

#include <functional>

class Level;
class UISpineAnimation;

// The card that is pinned to a level's dialog and tells what more a win brings: coins and money, a key and a medal, or
// a multiple of what the events count. It is anchored at its pin.
class LevelBeginCard : public Node {
public:
    enum class Style { None, Normal, NormalDouble, Hard, HardDouble, Treasure };

    static LevelBeginCard* create(Level* level) { return make<LevelBeginCard>(level); }

    LevelBeginCard();
    ~LevelBeginCard() override;

    using Node::init;
    bool init(Level* shown);

    // The multiple was tapped.
    std::function<void()> helpCallback;

    Style getStyle() const { return style; }
    // Whether it shows a multiple, and where the bubble belongs that explains it: from the pin, in design units.
    bool canShowDoubleNode() const;
    Vec2 getBubbleDeltaPos() const;

    void updateStatus();
    void playCardEnterAnim();

private:
    Style chooseStyle() const;
    void updateTime(float) { updateStatus(); }
    void reload();
    Node* putPanel(Node* panel, const Spot& at);
    void addPayment();
    void addTreasure();
    void addDoubleNode();
    void addCountdown();
    void updateCountdown();

    RefPtr<Level> level;
    Style style = Style::None;
    Sprite* background = nullptr;
    Sprite* line = nullptr;
    Node* countdown = nullptr;
    Digits* countdownLabel = nullptr;
};
