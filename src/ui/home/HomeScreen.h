#pragma once

#include "framework/presentation/dialogs/QNLayerBase.h"
#include "ui/home/MainSceneType.h"
#include "ui/home/MainSource.h"

class HomeBar;
class Level;
class RoomData;
namespace quarn2d {
class QNAlertBase;
}

// What a feature may ask of the home screen that it is shown on. The screens are in home/, above all features.
class HomeScreen : public quarn2d::QNLayerBase {
public:
    using Alert = quarn2d::QNAlertBase;
    // That of the dialog on screen, among the layer's children.
    static constexpr int kPopupTag = 2000;

    virtual MainSceneType getSceneType() const = 0;
    bool isInMainRoomScene() const { return getSceneType() == MainSceneType::MainRoom; }
    bool isInTreasureChallengeScene() const;
    bool isInGardenScene() const { return getSceneType() == MainSceneType::MergeMap; }
    bool isInSnowStoryScene() const { return getSceneType() == MainSceneType::SnowRoom; }
    MainSource getSourceFrom() const { return sourceFrom; }
    virtual RoomData* getRoomData() const { return nullptr; }
    virtual HomeBar* getBar() const = 0;
    // A tutorial keeps the back key and the pointing hand away.
    virtual bool isGuiding() const { return false; }

    // Shows a dialog and sends the bar's buttons away, which the dialog calls back. Null is passed over.
    template <class T> T* present(T* alert) {
        presentAlert(alert);
        return alert;
    }
    // For a dialog that fills the window: what it covers is hidden while it stands. Its did-show and will-dismiss
    // call-backs are taken for that.
    virtual void presentFullScreen(Alert* alert) = 0;
    virtual void showButtonAndRoomLayer() = 0;
    virtual void hideButtonAndRoomLayer() = 0;
    virtual void showMessage(const std::string& message) = 0;

    // The dialog before the next level, or the notice that there is none.
    virtual void quickPlayAction() = 0;
    // The dialog before a level.
    virtual Alert* createLevelBegin(Level* level) const = 0;
    virtual bool isLevelBeginShown() const = 0;
    virtual void showCoinStoreAlert() = 0;

    // Leads to where something can be built, and tells whether that is another scene.
    virtual bool missionBuilding() = 0;
    // Whether the way into the next main room has begun.
    virtual bool checkTaskUnlockNewRoom(bool /*withProgress*/) { return false; }
    // Under the loading cover. Before the first snow room's story has been seen, the cover tells of the years between.
    virtual void travelTo(MainSceneType target, MainSource source) = 0;
    // The source with which another home screen is entered from this one.
    virtual MainSource getSourceForLeaving() const = 0;

    // For the merge map: lands that have been bought and are still closed.
    virtual void checkUnlockPayLands() {}

    // What the player has gained flies to its button.
    virtual void playStreakWinCollectAnim() = 0;
    virtual void playRaceChallengeCollectAnim() = 0;
    virtual void playDailyMissionsCollectAnim(int count) = 0;
    virtual void playLevelBoxAndMoneyCollectAnim() = 0;
    virtual void playPiggyBankCoinCollectAnim() = 0;

protected:
    virtual void presentAlert(Alert* alert) = 0;

    MainSource sourceFrom = MainSource::Launch;
};
