#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefVector.h"
#include "guide/tasks/GuideTask.h"
#include "rooms/model/DialogScene.h"

class MainMapLayer;
class MergeBuildSlotData;
class MergeGuideLayer;
class MergeItem;
class MergeMapLayer;
class MergeRewardAlertBase;
class MergeTilePos;
class MergeTouchNode;

// The garden's story and all the tutorials of the merge map. While it runs, the map asks it which touches to let
// through, tells it what the player has done, and hands it the dialogs that follow.
class MainTaskGuideMap : public GuideTask {
public:
    enum class GuideContent { All, UnlockArea, BuildGarden, MergeDiamond };

    // Opens the garden on the way.
    static bool checkTaskEnable(HomeScreen* layer);
    static bool isGuideLevelBoxEnable();
    static bool isGuideUnlockAreaEnable();
    static bool isGuideBuildGardenEnable();
    static bool isGuideMergeDiamondEnable();
    static bool isGuideMainBubbleEnable();
    static bool isGuideCastleOpenEnable();

    MainTaskGuideMap(HomeScreen* layer, Callback completed);

    void setGuideContent(GuideContent content) { guideContent = content; }
    void run() override;

    // The tutorial that is being played.
    RoomGuideData* getCurrentGuideData() const;
    bool isGuideLevelBox() const { return isScene(GuideScene::MergeLevelBox); }
    bool isGuideLevelBegin() const { return isScene(GuideScene::StartLevel); }
    bool isGuideUnlockArea() const { return awaited == Awaited::AreaUnlock || isScene(GuideScene::MergeUnlockArea); }
    bool isGuideBuildGarden() const {
        return awaited == Awaited::BuildTip || awaited == Awaited::Building || isScene(GuideScene::BuildGarden);
    }
    bool isGuideMergeDiamond() const { return isScene(GuideScene::MergeDiamond); }
    bool isGuideMainBubble() const { return isScene(GuideScene::MergeMainBubble); }

    bool allowToPressMainButton(MainMenuItemType type) override;
    bool allowToPressMergeUIButton(MergeUIButtonTag tag) override;
    bool allowToTapMapItem() override;
    bool allowToDragMergeItem() override;
    bool isTouchedGuideItem(MergeTouchNode* node) const;
    // The touched node, or the item behind it, if the tutorial asks for that.
    MergeTouchNode* findGuideItem(MergeTouchNode* touched, const Vec2& worldPoint) const;
    bool isTouchedItemDragToGuidePos(MergeTouchNode* node, MergeTilePos* pos) const;

    void onMainMapLayerLevelBoxGuideSkip();
    void onMainMapLayerLevelBoxPressed();
    void onMainMapLayerLevelBoxDidPlaceInMap(MergeItem* item);
    void onMainMapLayerLevelBoxDidOpen();
    void onMainMapLayerLevelBoxItemsPlaced(const RefVector<MergeTilePos>& tiles);
    void onMainMapLayerDidGragItemToMerge(MergeTilePos* pos);
    void onMainMapLayerDidPressMainBubble();
    void onMainMapLayerWillUnlockArea();
    // With the dialog of the area's rewards, if it has any.
    void onMainMapLayerDidUnlockArea(MergeRewardAlertBase* alert);
    // After `wait` the map follows the stars for `flight` seconds, to the hammer's place in its container.
    void onMainMapLayerDidPressStar(float wait, float flight, const Vec2& hammer, MergeBuildSlotData* slot);
    void onMainMapLayerDidPressSlotHammer();
    // The build tip has closed: with the help dialog, if that is why.
    void onMainMapLayerDidBuildAlertDismiss(quarn2d::QNAlertBase* help);
    void onMainMapLayerDidStartBuildingGarden();
    void onMainMapLayerDidCompleteBuildGarden(MergeRewardAlertBase* alert);

private:
    // What a tutorial has set going, and the task waits for after its overlay has gone: the clouds lift, or the build
    // tip leads to a building. A dialog may follow, and then the next piece.
    enum class Awaited { Nothing, AreaUnlock, BuildTip, Building, Dialog };

    bool mayShow(GuideContent content) const { return guideContent == GuideContent::All || guideContent == content; }
    bool checkGuideGardenDialog();
    bool checkGuideLevelBox();
    bool runGuideOpenLevelBox(const MergeItem* box);
    bool checkGuideUnlockArea();
    bool checkGuideBuildGarden();
    bool checkGuideMergeDiamond();
    bool checkGuideMainBubble();
    bool checkGuideOpenCastle();
    void showDialog(StoryDialog* dialog);
    void dialogCompleted(DialogScene scene);
    void giveGardenReward();
    // Once the left buttons have come in.
    bool showGuideAtLeftButton(GuideScene scene);
    // Moves the map to the first of the tiles, which are highlighted. The tutorial is still to be shown.
    bool prepareGuideAt(GuideScene scene, const RefVector<MergeTilePos>& tiles, const MergeItem* item, float scale,
                        float time);

    bool isScene(GuideScene scene) const;
    // Null while there is no overlay, or one that knows nothing of the map.
    MergeGuideLayer* mergeGuide() const;
    void skipAndGoOn();
    // The next piece comes when its rewards have been claimed.
    void goOnAfter(MergeRewardAlertBase* alert, bool orDismissed);
    void goOnAfterClosing(Alert* alert);
    // All that is awaited ends here.
    void goOn();

    RoomGuideLayer* createGuideLayer(RoomGuideData* guide) override;
    bool leadsToLevel(GuideScene scene) const override;
    void tellPlayPressed() override;
    void onGuideStepChange(RoomGuideStepCfg* step) override;
    void onGuideStepComplete(RoomGuideStepCfg* step, Node* lent) override;
    void onGuideDidDismiss() override;

    // Both null on another kind of home screen.
    MainMapLayer* home;
    MergeMapLayer* map;
    GuideContent guideContent = GuideContent::All;
    bool didGrantGardenReward = false;
    Awaited awaited = Awaited::Nothing;
};
