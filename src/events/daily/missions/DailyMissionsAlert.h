#pragma once

#include "data/daily/MissionID.h"
#include "engine/base/RefVector.h"
#include "ui/dialogs/AlertTouchBase.h"

#include <vector>

class DailyMissionBoxData;
class DailyMissionsBox;
class DailyMissionsCard;
class DailyMissionsRewardAlert;
class LoadingBar;
class TreasureCountdown;
namespace quarn2d {
class QNScrollLayer;
}

// Today's missions as a row of cards, under the bar of activity points with its boxes. When the day is over it hands
// out what is still owed, and then begins the next.
class DailyMissionsAlert : public AlertTouchBase {
public:
    static constexpr int kUpdateMissionsActionTag = 1001;

    static DailyMissionsAlert* create() { return make<DailyMissionsAlert>(); }
    DailyMissionsAlert();
    ~DailyMissionsAlert() override;
    bool init() override;

    // The mission whose Go was pressed last. Taking the player there is left to the opener.
    MissionID getDismissMissionID() const { return dismissMissionID; }

    // Refused while the bar grows.
    void close() override;
    void didShow() override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void loadResources() override;
    void onEnter() override;
    void onExit() override;

private:
    void addActivityBar();
    void addScrollLayer();
    void addEdges();
    void playExit() override;

    void reloadActiveBoxes();
    // A box within reach lights up at once, and does not wait for the bar.
    void updateBoxes();
    void setActiveProgress(float value);
    void updatingProgress(float delta);
    void reloadAllMissions();
    void onMissionClaim(const DailyMissionsCard* card);
    void onMissionPlay(const DailyMissionsCard* card);

    void boxAction(DailyMissionsBox* box);
    void showBoxBubble(DailyMissionsBox* box);
    void hideBoxBubble();
    void showRewardAlert(const RefVector<DailyMissionBoxData>& opened);
    void clearRewardAlert();

    void updateTime(float delta = 0);
    void settleDay();
    void refreshDailyMission();

    LoadingBar* activityBar = nullptr;
    float displayedActivity = 0;
    // Points a second, while the bar grows.
    float growth = 0;
    std::vector<DailyMissionsBox*> boxes;
    // Both are null while no bubble is shown.
    Node* bubble = nullptr;
    DailyMissionsBox* bubbleBox = nullptr;
    quarn2d::QNScrollLayer* scrollLayer = nullptr;
    std::vector<DailyMissionsCard*> cards;
    TreasureCountdown* countdown = nullptr;
    RefPtr<DailyMissionsRewardAlert> rewardAlert;
    MissionID dismissMissionID = MissionID::None;
    bool timeRequested = false;
};
