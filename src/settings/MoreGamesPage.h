#pragma once

#include "engine/render/Sprite.h"
#include "ui/buttons/MainSpriteItem.h"
#include "ui/words/Resources.h"

class PromoteItem;

// The button of one of our other games.
class MoreGameItem : public MainSpriteItem {
public:
    static MoreGameItem* create(PromoteItem* item, Node* picture, const Callback& callback);
    MoreGameItem();
    ~MoreGameItem() override;

    using MainSpriteItem::init;
    bool init(PromoteItem* item, Node* picture, const Callback& callback);
    PromoteItem* getPromoteItem() const { return promoteItem; }

private:
    RefPtr<PromoteItem> promoteItem;
};

// The settings' second page: a list of our other games, each with a button that starts it or leads to its store page.
class MoreGamesPage : public Sprite {
public:
    static MoreGamesPage* create() { return make<MoreGamesPage>(); }

    bool init() override;
    // In the language of the moment.
    void reloadPlayNowLabel();

private:
    void addList();

    Resources resources;
    std::vector<Sprite*> playNowButtons;
};
