#pragma once

#include "engine/controls/MenuItem.h"

class LabelExt;
class MainSpriteItem;
class Sprite;
class TreasureCollectItemCfg;
class UISpineAnimation;

// One stage in the strip of the treasure collect: its number on a line that joins the cards, and its prize or a tick.
class MysteryCard : public Node {
public:
    // Cards count from 0. The call-back gets the prize's button, whose tag is the card's index.
    static MysteryCard* create(TreasureCollectItemCfg* cfg, int index, int current, int count,
                               const MenuItem::Callback& callback) {
        return make<MysteryCard>(cfg, index, current, count, callback);
    }

    MysteryCard();
    ~MysteryCard() override;

    using Node::init;
    bool init(TreasureCollectItemCfg* cfg, int place, int current, int count, const MenuItem::Callback& onPrize);

    // The player is at another stage.
    void reloadCurrentIndex(int current);

    TreasureCollectItemCfg* getCollectItemCfg() const { return itemCfg; }

private:
    void showGlow(bool shown);
    void addPrize(bool isCurrent);

    RefPtr<TreasureCollectItemCfg> itemCfg;
    int index = 0;
    MenuItem::Callback callback;

    Sprite* background = nullptr;
    Sprite* line = nullptr;
    Sprite* dot = nullptr;
    LabelExt* numberLabel = nullptr;
    Sprite* checkMark = nullptr;
    Sprite* lock = nullptr;
    UISpineAnimation* glow = nullptr;
    MainSpriteItem* prizeItem = nullptr;
};
