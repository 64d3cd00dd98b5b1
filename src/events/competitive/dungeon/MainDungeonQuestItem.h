#pragma once

#include "events/competitive/MainContestItem.h"

// The dungeon quest. It counts down whichever of its phases runs.
class MainDungeonQuestItem : public MainContestItem {
public:
    static MainDungeonQuestItem* create(const Callback& callback) { return make<MainDungeonQuestItem>(callback); }
    using MainContestItem::init;
    bool init(const Callback& callback) override;

    void updateTime(float delta = 0) override;

private:
    bool needDisplayReminder() override;
};
