#pragma once

#include "engine/controls/MenuItem.h"
#include "ui/words/Resources.h"
#include "ui/words/Texts.h"

class UnitTimeRow;

// The sign that hangs beside a level's dialog while the win streak runs: the gift of the stage reached, and the time
// left.
class LevelStreakWinNode : public MenuItem {
public:
    static LevelStreakWinNode* create(const Callback& callback) { return make<LevelStreakWinNode>(callback); }

    using MenuItem::init;
    bool init(const Callback& onTap) override;

    void selected() override;
    void unselected() override;

private:
    void updateTime(float = 0);

    Resources resources;
    Sprite* gift = nullptr;
    Digits* clockLabel = nullptr;
    UnitTimeRow* timeRow = nullptr;
    LabelExt* finishedLabel = nullptr;
};
