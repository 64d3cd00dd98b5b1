#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Texts.h"

class Sprite;

// The big button of the home screen. It leads to the next level, into the treasure room, or to the next level there.
// While events count double it wears a plate with the time that is left for that.
class MainPlayItem : public MainMenuItem {
public:
    enum class PlayTag { Level, TreasureRoom, TreasureLevel };

    static constexpr int kReceiveActionTag = kHitActionTag;

    static MainPlayItem* create(PlayTag tag, const Callback& callback) { return make<MainPlayItem>(tag, callback); }

    using MainMenuItem::init;
    bool init(PlayTag tag, const Callback& callback);
    void reload(PlayTag tag);
    void setSpriteScale(float scale) override;
    void runReceiveAction() { runHitAction(); }

private:
    void showFace();
    void addLevelLabel(int number, const std::string& digitPath);
    void addKeyBadge();
    void addTreasure();
    void breathe();
    void updateTime(float = 0);

    PlayTag playTag = PlayTag::Level;
    Sprite* face = nullptr;
    // What belongs to the present face alone.
    std::vector<Node*> trimmings;
    Node* doublePlate = nullptr;
    Digits* doubleTimeLabel = nullptr;
};
