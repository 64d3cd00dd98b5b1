#pragma once

#include "ui/buttons/MainMenuItemType.h"
#include "ui/home/HomeScreen.h"
#include "ui/words/Resources.h"

class IAPTransaction;
class Level;
class MainButtonHintLayer;
class MainButtonLayer;
class MainMenuItem;
class MainTaskBase;
class MainTaskController;
class MessageNode;
class RoomData;
class Scene;
enum class LivesStoreSource;
enum class MergeUIButtonTag;
namespace quarn2d {
class QNAlertBase;
class QNAssetInfo;
class QNEvent;
}

// What all home screens share: the button bar and what its buttons do, the queue of pop-ups that greets the player, the
// ways to the other home screens, and the hand that points at Play.
//
// A subclass calls `init`, builds its content, sets `buttonLayer`, calls `initMainButtonLayer` and adds the bar. What a
// feature does at a press of its button stands in the feature's folder; docs/screens.md tells how it is joined.
class MainLayerBase : public HomeScreen {
public:
    MainLayerBase();
    ~MainLayerBase() override;
    using QNLayerBase::init;
    virtual bool init(MainSource source);

    MainButtonLayer* getButtonLayer() const { return buttonLayer; }
    HomeBar* getBar() const override;
    MainSceneType getSceneType() const override;

    // Like a tutorial, this keeps the back key and the pointing hand away.
    virtual bool isBuildingOrAction() const { return isChangingScene; }
    bool isDisplayingPopup() const;
    virtual bool isDisplayTipAlert() const { return false; }
    virtual void dismissTipAlert() {}

    MainTaskController* getTaskController() const { return taskController; }
    MainTaskBase* getRunningTask() const;
    // Null unless the running task is of that class.
    template <class Task> Task* runningTask() const { return dynamic_cast<Task*>(getRunningTask()); }
    // Asked before acting on the player's input: a running task lets through only what it waits for.
    bool isTaskEnableButton(MainMenuItemType type) const;
    bool isTaskEnableMergeUIButton(MergeUIButtonTag tag) const;
    bool isTaskEnableTapMapItem() const;
    bool isTaskEnableDragMergeItem() const;

    void presentFullScreen(Alert* alert) override;
    void showButtonAndRoomLayer() override;
    void hideButtonAndRoomLayer() override;
    void showMessage(const std::string& message) override;

    // The answer to every button of the bar. A subclass takes its own ones, and passes on the rest.
    virtual void onMainButtonLayerDidPress(MainMenuItem* item);
    void quickPlayAction() override;
    Alert* createLevelBegin(Level* level) const override;
    bool isLevelBeginShown() const override;
    virtual Alert* showLevelBeginAlert(Level* level);
    virtual Alert* showComingSoonAlert();
    virtual Alert* showLiveStoreAlert(LivesStoreSource source);
    void showCoinStoreAlert() override;
    // Its play button leads to the treasure room, or to the next level while that is out of reach.
    Alert* showTreasureChallengeAlert(bool offersPlay = true);
    virtual void showDownloadAlert(quarn2d::QNAssetInfo* pack);

    // The ways to the other home screens. A layer takes one of them, once.
    void goBackHome();
    void enterCastle();
    void enterGarden();
    void enterSnowRoom();
    void tryToEnterTreasureRoom();
    void treasureChallengeQuickPlayAction();
    bool missionBuilding() override;
    // Null when there is none, or it is complete.
    static RoomData* getMainRoomToBuild();
    static RoomData* getSnowRoomToBuild();
    void travelTo(MainSceneType target, MainSource source) override;
    MainSource getSourceForLeaving() const override;

    void playStreakWinCollectAnim() override;
    void playRaceChallengeCollectAnim() override;
    void playDailyMissionsCollectAnim(int count) override;
    void playLevelBoxAndMoneyCollectAnim() override;
    void playPiggyBankCoinCollectAnim() override;
    void checkDailyMissions();
    // "+3", which rises and fades.
    void playRewardNumAnim(int number, const Vec2& position, const Vec2& anchor);
    void playRewardNumAnimGreen(int number, const Vec2& position, const Vec2& anchor);

    // For the merge map.
    virtual void completeLandTransaction(IAPTransaction*) {}

    // Only beginners get the hand, unless that is waived.
    void startCheckingButtonHint(bool onlyLowLevel);
    void stopCheckingButtonHint();
    // Takes the hand away, and waits anew.
    void stopButtonHint();

    void enableTouch() { listenToTouches(true); }
    void disableTouch() { ignoreTouches(); }
    bool onTouchBegan(Touch*, Event*) override { return false; }
    bool onKeyBackAction() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;

protected:
    virtual void loadResources();
    void initMainButtonLayer();
    // Fills the queue of pop-ups and starts it, unless it is busy.
    virtual void onLaunchPopup();
    virtual void onAllTasksCompleted() { startCheckingButtonHint(true); }
    virtual void roomSelectDidShow(Alert*) { hideButtonAndRoomLayer(); }
    virtual void roomSelectWillDismiss(Alert*) { showButtonAndRoomLayer(); }

    // The short way to another home screen; the scene is built only if the layer is not leaving yet.
    void fadeTo(float duration, const std::function<Scene*()>& buildScene);
    void fadeToTreasureRoom(MainSource source, bool opensDoor);
    // Made on first use.
    MainButtonHintLayer* getButtonHintLayer();

    Resources resources;
    MainButtonLayer* buttonLayer = nullptr;
    MainButtonHintLayer* buttonHintLayer = nullptr;
    RefPtr<MainTaskController> taskController;
    bool isChangingScene = false;
    bool isHandlingPurchase = false;

private:
    void bindFeatureCallbacks();
    void presentAlert(Alert* alert) override;
    bool isBusy() const;
    void tellGuideOfLevelBegin(Alert* alert);
    void downloadAlertDidDismiss(Alert* alert);
    void purchaseCompleted(quarn2d::QNEvent* event);
    void takePurchaseLater(IAPTransaction* transaction);
    void purchaseCompletedCallback(IAPTransaction* transaction);
    void doCheckingButtonHint(float delta);

    MessageNode* messageNode = nullptr;
};
