#pragma once

#include "home/scene/MainLayerBase.h"
#include "merge/model/store/MergeStorePage.h"
#include "merge/rules/MergeControllerDelegate.h"

class MainTaskGuideMap;
class MergeBuildHammerNode;
class MergeBuildSlotData;
class MergeBuildTipAlert;
class MergeController;
class MergeItem;
class MergeMapData;
class MergeMapLayer;
class MergeMapTouch;
class MergeMissionListItem;
class MergeRewardLayer;
class MergeTaskItem;
class MergeTilePageLayer;
class MergeTouchNode;

// The home screen of the merge map. It gives each finger to a gesture or to the map's scrolling, opens the dialogs that
// the rules ask for, and leads through what takes several steps: a building, a bought land, an area's rewards. The map
// is locked for as long as those last.
class MainMapLayer : public MainLayerBase, public MergeControllerDelegate {
public:
    // The tutorial adds its story under this one.
    static constexpr int kGardenDialogTag = 101;

    static MainMapLayer* create(MainSource source) { return make<MainMapLayer>(source); }
    MainMapLayer();
    ~MainMapLayer() override;
    using MainLayerBase::init;
    bool init(MainSource source) override;

    MergeMapData* getMapData() const;
    MergeMapLayer* getMergeMapLayer() const { return mapLayer; }
    MergeController* getMergeController() const { return controller; }
    MainSceneType getSceneType() const override { return MainSceneType::MergeMap; }
    bool isGuiding() const override { return getGuide(); }
    bool isBuildingOrAction() const override;
    bool isDisplayTipAlert() const override;
    void dismissTipAlert() override;

    void onMainButtonLayerDidPress(MainMenuItem* item) override;
    void showMergeStoreAlert(MergeStorePage::PageType page);
    void showBookAlert(MergeItem* item);

    void completeLandTransaction(IAPTransaction* transaction) override;
    void checkUnlockPayLands() override;
    // Nothing happens for a land that has not been bought.
    void playUnlockPayLandLayer(MergeTilePageLayer* page);

    void onControllerDisplayMessage(const std::string& text) override { showMessage(text); }
    void onControllerTapToOpenBox(MergeItemNode* node) override;
    void onControllerTapToShowFreeBalloon(MergeBalloonNode* node) override;
    void onControllerTapToShowAirship(MergeAirshipNode* node) override;
    void onControllerWillUnlockArea(MergeArea* area) override;
    void onControllerDidUnlockArea(MergeArea* area) override;
    void onControllerShowPayLandAlert(MergeLandTilePage* page) override;
    void onControllerUnlockPayLand(MergeLandTilePage* page) override;
    void onControllerCheckGuide(GuideScene scene) override;
    void onControllerUpdateMergeTask() override;

    void cancelAllTouches();
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override { endTouch(touch, event, false); }
    // As when a dialog comes: what is dragged drops where it is, and nothing counts as tapped.
    void onTouchCancelled(Touch* touch, Event* event) override { endTouch(touch, event, true); }
    void onEnter() override;
    void onExit() override;

protected:
    void loadResources() override;

private:
    MainTaskGuideMap* getGuide() const;
    // The tutorial, while it teaches building.
    MainTaskGuideMap* getBuildGuide() const;
    // Nothing runs, and no dialog stands.
    bool isAtRest() const;

    bool beginFirstTouch(Touch* touch, Event* event);
    bool beginFurtherTouch(Touch* touch, Event* event);
    MergeTouchNode* getTouchedNode(const Touch* touch) const;
    void endTouch(Touch* touch, Event* event, bool cancelled);
    void endGesture(Touch* touch, bool cancelled);

    void pressStore(MergeStorePage::PageType page);
    void pressBook();
    void pressLevelBox();
    void pressMainBubble(MainMenuItem* item);
    void onMergeUILayerButtonDidPress(MergeUIButtonTag tag, Ref* object);

    // For the dialogs of a tip's buttons: false while another one stands.
    bool makeWayForDialog();
    void showLevelBoxNoEnoughAlert();
    void showHealHelpAlert();
    void showBuildHelpAlert();
    void showSellMergeItemAlert(MergeItem* item);
    void showDetailMergeItemAlert(MergeItem* item);
    void showBoxAlert(MergeItem* item);
    void balloonAlertDidDismiss(MergeBalloonNode* node);
    void airshipAlertDidDismiss(MergeAirshipNode* node);
    void onMergeTaskItemClicked(MergeMissionListItem* entry);
    void claimTask(MergeTaskItem* task, MergeMissionListItem* entry, const Vec2& iconPosition);
    void leadToTask(const MergeTaskItem* task);

    // From the button to the reward, in this order.
    void showAreaRewards(MergeArea* area);
    void doBuildAction(const MergeBuildTipAlert* tip);
    void didBuildStarsFlyCompleted(MergeBuildSlotData* slot);
    void doPlayBuildAnimation(MergeBuildSlotData* slot);
    void didLandBuildComplete(MergeBuildSlotData* slot);
    void playUnlockPayLandAnimation(MergeTilePageLayer* page);

    RefPtr<MergeController> controller;
    MergeMapLayer* mapLayer = nullptr;
    MergeRewardLayer* rewardLayer = nullptr;
    RefPtr<MergeMapTouch> gesture;
    // The fingers that it has claimed.
    RefVector<Touch> touches;
};
