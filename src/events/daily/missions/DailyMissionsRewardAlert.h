#pragma once

#include "engine/base/RefVector.h"
#include "ui/dialogs/Dialog.h"

class DailyMissionBoxData;
class RewardNode;
class UISpineAnimation;
class VideoFlow;

// Grants what some opened activity boxes hold, as it is made, and flies it home at a tap. A video doubles a single box.
class DailyMissionsRewardAlert : public Dialog {
public:
    static DailyMissionsRewardAlert* create(const RefVector<DailyMissionBoxData>& boxes) {
        return make<DailyMissionsRewardAlert>(boxes);
    }
    DailyMissionsRewardAlert();
    ~DailyMissionsRewardAlert() override;
    using Dialog::init;
    bool init(const RefVector<DailyMissionBoxData>& boxes);

    // All has landed; the dialog is about to go.
    std::function<void(DailyMissionsRewardAlert*)> rewardsClaimedCallback;

    void close() override { dismiss(); }
    void onTouchEnded(Touch* touch, Event* event) override;
    void loadResources() override;

private:
    void grantRewards(const RefVector<DailyMissionBoxData>& boxes);
    void offerVideo();
    void playEntrance() override;
    void playLight();

    void doubleAction();
    void onVideoDidCached();
    void watchVideoSuccess();
    void dismissDoubleCoins();

    void playExit() override;
    void didClaimAllRewards();

    Node* titleLabel = nullptr;
    Node* tapLabel = nullptr;
    UISpineAnimation* light = nullptr;
    RefVector<RewardNode> rewardNodes;
    int coinsGranted = 0;
    // Both are null where no video is offered; the button also once it has been taken away.
    VideoFlow* video = nullptr;
    MainSpriteItem* doubleItem = nullptr;
};
