#pragma once

#include "engine/scene/Node.h"
#include "ui/words/Texts.h"

#include <functional>

class LoadingBar;
class Menu;
class NewUserGiftItemCfg;

// The levels that a new player has won towards the next gift, as a bar. A tap on the gift at its end tells what is in
// it.
class NewUserGiftProgressItem : public Node {
public:
    // Null when no gift is to come.
    static NewUserGiftProgressItem* create() { return make<NewUserGiftProgressItem>(); }
    NewUserGiftProgressItem();
    ~NewUserGiftProgressItem() override;
    bool init() override;

    // Moves on to the player's real count. Reports at once when that is shown already.
    void updateProgress(std::function<void()> done);
    Vec2 getRewardWorldPos() const;
    void disableGiftMenu();
    void hideGiftItem();
    void hideDetailBubble();

private:
    void detailAction();
    Node* createDetailBubble() const;

    RefPtr<NewUserGiftItemCfg> gift;
    LoadingBar* bar = nullptr;
    Digits* counter = nullptr;
    Menu* menu = nullptr;
    Node* giftButton = nullptr;
    Node* bubble = nullptr;
    int shownCount = 0;
    bool isBubbleBusy = false;
};
