#pragma once

#include "data/daily/DailyMissionBoxData.h"
#include "data/daily/MissionData.h"
#include "data/saves/SaveRoot.h"

#include <optional>

// Today's missions, the activity points claimed for them and the boxes that those open. A day ends at midnight by
// server time; only the very first one may run on the device's clock.
class DailyMissionsData : public SaveRoot {
public:
    static constexpr int kUnlockLevel = 25;
    static constexpr int kDisplayLevel = 5;
    static constexpr int kDailyMissionsCount = 8;

    static bool checkDisplay();
    static bool isConfigEnable();
    void checkOpen();
    bool isOpen() const { return open; }

    // A day does not end while a box is within reach.
    bool readyToRefresh() const;
    // Starts the next day when it is due, and tells whether it was.
    bool refresh();
    double getRefreshDate();
    int getRemainTime();
    bool isRefreshWithLocalTime() const { return refreshWithLocalTime; }
    void updateRefreshTime();

    bool hasMission() const { return !missions.empty(); }
    // Those to claim, those in progress, those claimed.
    RefVector<MissionData> getAllMissionsSorted() const;
    void completeMission(MissionID id, int steps);
    void claimMission(MissionData* mission);
    int getCanClaimMissionNum() const;
    bool hasMissionCanClaim() const { return getCanClaimMissionNum() > 0; }
    double getDailyFirstMissionCompletedTime() const { return dailyFirstMissionCompletedTime; }

    int getActiveValue() const { return activeValue; }
    int getMaxActiveValue() const;
    bool isActiveFull() const { return activeValue >= getMaxActiveValue(); }

    const RefVector<DailyMissionBoxData>& getAllBoxes() const { return boxes; }
    DailyMissionBoxData* getBox(int index) const { return boxes.at(index); }
    bool isBoxCanClaim(const DailyMissionBoxData* box) const;
    // The boxes within reach, with the points of the missions that wait to be claimed.
    int getCanClaimBoxNum() const;
    bool hasBoxCanClaim() const { return getCanClaimBoxNum() > 0; }
    // The boxes that the points claimed so far open.
    int getCanClaimMissionNumDisplay() const { return countBoxesWithin(activeValue); }
    bool isAllBoxCalimed() const;

    // The badge counts what can be claimed. The number shown falls at once, and rises when it is told to.
    int getRealDisplayReminderNum() const { return getCanClaimMissionNumDisplay() + getCanClaimMissionNum(); }
    int getDisplayReminderNum();
    int getDeltaReminderNum() const;
    int synReminderNum() { return displayReminderNum = getRealDisplayReminderNum(); }
    // False while a rise waits to be shown.
    bool checkIsSynedReminderNum();
    bool shouldReminder() const { return reminding; }
    void setShouldReminder(bool value) { reminding = value; }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;
    void didRead() override { synReminderNum(); }

private:
    // By the clock that the day runs on; none while that is the server's and unknown.
    std::optional<double> getTime() const;
    bool isDayOver() const;
    void startDay();
    void drawMissions();
    static int checkTimeZone();
    void checkDailyMissionCompleteTime();
    int countBoxesWithin(int points) const;

    bool open = false;
    int activeValue = 0;
    double nextRefreshTime = 0;
    RefVector<MissionData> missions;
    RefVector<DailyMissionBoxData> boxes;
    bool reminding = false;
    double dailyFirstMissionCompletedTime = 0;
    int displayReminderNum = 0;
    bool refreshWithLocalTime = false;
};
