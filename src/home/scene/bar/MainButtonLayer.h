#pragma once

#include "engine/scene/Layer.h"
#include "framework/presentation/actions/QNCallFuncO.h"
#include "home/scene/bar/MainButtonPart.h"
#include "ui/home/HomeBar.h"

#include <array>

class CollectProgressItem;
class CupChallengeItem;
class MainButtonBottom;
class MainButtonLeft;
class MainButtonRight;
class MainButtonTop;
class MainCrownItem;
class MainDailyMissionsItem;
class MainDownloadItem;
class MainFlowerItem;
class MainGardenItem;
class MainMergeBookItem;
class MainMergeLevelBoxItem;
class MainPiggyItem;
class MainRaceChallengeItem;
class MainStarItem;
class MainStreakWinItem;
class MergeMapData;
class MergeMissionListItem;
class TreasureChallenge;
class TreasureCollectItemCfg;

// The buttons around a home screen, in four parts. The home layer hears of presses through the call-backs; all other
// screens only send the events of HomeBar.
class MainButtonLayer : public Layer, public HomeBar {
public:
    using DisplayStatus = MainButtonPart::DisplayStatus;
    // Whoever shows a stage's rewards runs the action when the player has seen them.
    using StageCallback = std::function<void(TreasureCollectItemCfg*, quarn2d::QNCallFuncO*)>;
    using StagesCallback = std::function<void(const RefVector<TreasureCollectItemCfg>&, quarn2d::QNCallFuncO*)>;

    static MainButtonLayer* create(RoomData* room, MainSource source);
    static MainButtonLayer* create(TreasureChallenge* challenge, MainSource source);
    static MainButtonLayer* create(MergeMapData* map, MainSource source);
    using Layer::init;
    bool init(RoomData* room, MainSceneType scene, MainSource source);

    std::function<void(MainMenuItem*)> pressCallback;
    // The normal buttons are leaving the screen.
    std::function<void()> itemsHiddenCallback;
    // The room's bar has filled up.
    std::function<void()> roomBuildCompleteCallback;
    std::function<void()> dailyMissionsItemShownCallback;
    std::function<void(MergeMissionListItem*)> mergeTaskItemClickCallback;
    // For the stages of the treasure collect.
    StageCallback boxRewardCallback;
    StageCallback grandPrizeCallback;
    StagesCallback finalRewardsCallback;

    MainSceneType getMainSceneType() const { return sceneType; }

    void showItems() override;
    void hideItems() override;
    void showItemsNormal() { changeStatus(DisplayStatus::Normal); }
    void showItemsOnlyCoin() { changeStatus(DisplayStatus::OnlyCoin); }
    void showItemsQuickChange() { changeStatus(DisplayStatus::QuickChange); }
    void showItemsOnlyStar() { changeStatus(DisplayStatus::OnlyStar); }
    void showItemsSnowProgress() { changeStatus(DisplayStatus::SnowProgress); }
    DisplayStatus getButtonStatus() const { return buttonStatus; }
    // They have all arrived.
    bool didShowNormalItems() const;
    // Gives both columns the same spacing.
    void updateLeftRightLayout();

    // Top, bottom, left and right.
    const std::array<MainButtonPart*, 4>& getParts() const { return parts; }
    MainButtonTop* getMainButtonTop() const;
    MainButtonBottom* getMainButtonBottom() const;
    MainButtonLeft* getMainButtonLeft() const;
    MainButtonRight* getMainButtonRight() const;

    MainMenuItem* getItem(MainMenuItem::Type type) const override;
    MainCrownItem* getCrownItem() const;
    MainStarItem* getStarItem() const;
    MainFlowerItem* getFlowerItem() const;
    CupChallengeItem* getCupChallengeItem() const;
    CollectProgressItem* getCollectProgressItem() const;
    MainMenuItem* getPlayItem() const { return getItem(MainMenuItem::Type::Play); }
    MainDailyMissionsItem* getDailyMissionsItem() const;
    MainMergeBookItem* getMainMergeBookItem() const;
    MainGardenItem* getGardenItem() const;
    MainMergeLevelBoxItem* getMergeBoxItem() const;
    MainStreakWinItem* getStreakWinItem() const;
    MainRaceChallengeItem* getRaceChallengeItem() const;
    MainPiggyItem* getPiggyItem() const;
    MainDownloadItem* getDownloadItem() const;

    // Handed on to the part or button that they concern, if it is there.
    void runCrownBuildAction();
    void runStarBuildAction();
    void runFlowerBuildAction();
    void playCupItemHitAnim();
    void updateSettingsItem() override;
    void hideCollectRewardDetail();
    void collectProgressItemClosed() override;
    void hideQuickChangeProgressDetail();
    void hideSnowRoomProgressDetail();
    float updateSnowRoomProgress();
    void hideSnowRoomProgressGift();
    void showProgress();
    void hideProgress();
    void hideProgressDetail();
    void hideProgressGift();
    void displayToMainPlayItem();
    void updateBottomItems() override;
    void updateMergeMissionTask();
    void playMergeTaskItemClaimAction(MergeMissionListItem* item);
    void updateLeftItems() override;
    void updateRightItems() override;
    void takeBack(MainMenuItem* item) override;
    void dismissDownloadItem();

    // With this on, a tap anywhere closes the bubbles of the top part. It goes on to what lies below.
    void enableTouch() { listenToTouches(false); }
    void disableTouch() { ignoreTouches(); }
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override { onTouchEnded(touch, event); }
    void onEnter() override;

private:
    void placeParts();
    void listenToEvents();
    void changeStatus(DisplayStatus status);
    void requestVideoOnce();

    MainSceneType sceneType = MainSceneType::MainRoom;
    DisplayStatus buttonStatus = DisplayStatus::Normal;
    std::array<MainButtonPart*, 4> parts = {};
    bool videoRequested = false;
};
