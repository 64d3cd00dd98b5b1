#pragma once

#include "puzzle/model/play/CarGoal.h"
#include "ui/animation/Figures.h"

class Label;

// The badge that tells how many of one thing a minecart still wants, and has a tick when that is none.
class CarGoalItemNumBG : public Node {
public:
    static CarGoalItemNumBG* create(CarGoalItem* item) { return make<CarGoalItemNumBG>(item); }
    CarGoalItemNumBG();
    ~CarGoalItemNumBG() override;
    using Node::init;
    bool init(CarGoalItem* item);

    CarGoalItem* getGoalItem() const { return goalItem; }
    void updateNum();
    void showComplete();
    // Only the first time.
    void playCompleteAnim();

private:
    RefPtr<CarGoalItem> goalItem;
    RefPtr<Sprite> badgeSprite;
    RefPtr<Label> countLabel;
    RefPtr<UISpineAnimation> completeAnimation;
    RefPtr<Sprite> checkmark;
};
