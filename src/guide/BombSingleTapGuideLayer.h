#pragma once

#include "guide/LevelGuideLayer.h"

// Tells a returning player that one tap now sets a bomb off. The first tap after her words ends it, and reaches the
// board as well.
class BombSingleTapGuideLayer : public LevelGuideLayer {
public:
    // The guide stands where she hides fewer of the bombs; `topRow` is the first one on screen.
    static BombSingleTapGuideLayer* create(int levelID, const std::vector<TilePos>& bombs, int topRow) {
        return make<BombSingleTapGuideLayer>(levelID, bombs, topRow);
    }

    using LevelGuideLayer::init;
    bool init(int levelID, const std::vector<TilePos>& bombs, int topRow);
    void showInNode(Node* parent) override;

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

private:
    void checkSkip() override;
    std::string getGirlTalkString() const override;
    bool letsTouchesThrough() const;
};
