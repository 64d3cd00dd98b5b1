#pragma once

#include "framework/presentation/dialogs/QNLayerBase.h"
#include "home/scene/MainSceneType.h"
#include "home/scene/MainSource.h"
#include "ui/buttons/MainMenuItemType.h"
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
class MainLayerBase : public quarn2d::QNLayerBase {
public:
    using Alert = quarn2d::QNAlertBase;
    // That of the dialog on screen, among the layer's children.
    static constexpr int kPopupTag = 2000;

    MainLayerBase();
    ~MainLayerBase() override;
    using QNLayerBase::init;
    virtual bool init(MainSource source);

    MainSource getSourceFrom() const { return sourceFrom; }
    virtual RoomData* getRoomData() const { return nullptr; }
    MainButtonLayer* getButtonLayer() const { return buttonLayer; }
    virtual MainSceneType getSceneType() const;
    bool isInMainRoomScene() const { return getSceneType() == MainSceneType::MainRoom; }
    bool isInTreasureChallengeScene() const;
    bool isInGardenScene() const { return getSceneType() == MainSceneType::MergeMap; }
    bool isInSnowStoryScene() const { return getSceneType() == MainSceneType::SnowRoom; }

    // What keeps the back key and the pointing hand away.
    virtual bool isGuiding() const { return false; }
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
    // Whether the way into the next main room has begun.
    virtual bool checkTaskUnlockNewRoom(bool /*withProgress*/) { return false; }

    // Shows a dialog and sends the bar's buttons away, which the dialog calls back. Null is passed over.
    template <class T> T* present(T* alert) {
        presentAlert(alert);
        return alert;
    }
    // For a dialog that fills the window: what it covers is hidden while it stands. Its did-show and will-dismiss
    // call-backs are taken for that.
    void presentFullScreen(Alert* alert);
    virtual void showButtonAndRoomLayer();
    virtual void hideButtonAndRoomLayer();
    void showMessage(const std::string& message);

    // The answer to every button of the bar. A subclass takes its own ones, and passes on the rest.
    virtual void onMainButtonLayerDidPress(MainMenuItem* item);
    // The dialog before the next level, or the notice that there is none.
    virtual void quickPlayAction();
    virtual Alert* showLevelBeginAlert(Level* level);
    virtual Alert* showComingSoonAlert();
    virtual Alert* showLiveStoreAlert(LivesStoreSource source);
    void showCoinStoreAlert();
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
    // Leads to where something can be built, and tells whether that is another scene.
    virtual bool missionBuilding();
    // Null when there is none, or it is complete.
    static RoomData* getMainRoomToBuild();
    static RoomData* getSnowRoomToBuild();
    // Under the loading cover. Before the first snow room's story has been seen, the cover tells of the years between.
    void travelTo(MainSceneType target, MainSource source);
    // The source with which another home screen is entered from this one.
    MainSource getSourceForLeaving() const;

    // What the player has gained flies to its button.
    void playStreakWinCollectAnim();
    void playRaceChallengeCollectAnim();
    void playDailyMissionsCollectAnim(int count);
    void playLevelBoxAndMoneyCollectAnim();
    void playPiggyBankCoinCollectAnim();
    void checkDailyMissions();
    // "+3", which rises and fades.
    void playRewardNumAnim(int number, const Vec2& position, const Vec2& anchor);
    void playRewardNumAnimGreen(int number, const Vec2& position, const Vec2& anchor);

    // For the merge map.
    virtual void completeLandTransaction(IAPTransaction*) {}
    virtual void checkUnlockPayLands() {}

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
    MainSource sourceFrom = MainSource::Launch;
    MainButtonLayer* buttonLayer = nullptr;
    MainButtonHintLayer* buttonHintLayer = nullptr;
    RefPtr<MainTaskController> taskController;
    bool isChangingScene = false;
    bool isHandlingPurchase = false;

private:
    void bindFeatureCallbacks();
    void presentAlert(Alert* alert);
    bool isBusy() const;
    void tellGuideOfLevelBegin(Alert* alert);
    void downloadAlertDidDismiss(Alert* alert);
    void purchaseCompleted(quarn2d::QNEvent* event);
    void takePurchaseLater(IAPTransaction* transaction);
    void purchaseCompletedCallback(IAPTransaction* transaction);
    void doCheckingButtonHint(float delta);

    MessageNode* messageNode = nullptr;
};
