#pragma once

#include "engine/scene/Node.h"

class GoalItem;
class Sprite;
class UISpineAnimation;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// One item of a level's goal: its picture with what is left to collect, or with a tick.
class GoalItemSprite : public Node {
public:
    // The goals panel and the level's opening show the small ones.
    static GoalItemSprite* create(GoalItem* item, bool small) { return make<GoalItemSprite>(item, small); }
    GoalItemSprite();
    ~GoalItemSprite() override;
    using Node::init;
    bool init(GoalItem* item, bool small);

    GoalItem* getGoalItem() const { return goalItem; }
    void updateNum();
    void showComplete();
    // Something has landed on it; the last one has.
    void playCollectAnim();
    void playCompleteAnim();

private:
    RefPtr<GoalItem> goalItem;
    RefPtr<Sprite> iconSprite;
    RefPtr<quarn2d::QNLabelSpriteFrame> countLabel;
    RefPtr<UISpineAnimation> completeAnimation;
    RefPtr<Sprite> checkmark;
};
