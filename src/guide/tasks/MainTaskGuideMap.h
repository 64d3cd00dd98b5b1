#pragma once

#include "guide/tasks/GuideTask.h"

class MainMapLayer;
class MergeBuildSlotData;
class MergeGuideLayer;
class MergeItem;
class MergeRewardAlertBase;
class MergeTilePos;
class MergeTouchNode;

// The garden's story and all the tutorials of the merge map. While it runs, the map asks it which touches to let
// through, tells it what the player has done, and hands it the dialogs that follow.
class MainTaskGuideMap : public GuideTask {
public:
    enum class GuideContent { All, UnlockArea, BuildGarden, MergeDiamond };

    // Opens the garden on the way.
    static bool checkTaskEnable(MainLayerBase* layer);
    static bool isGuideLevelBoxEnable();
    static bool isGuideUnlockAreaEnable();
    static bool isGuideBuildGardenEnable();
    static bool isGuideMergeDiamondEnable();
    static bool isGuideMainBubbleEnable();
    static bool isGuideCastleOpenEnable();

    MainTaskGuideMap(MainLayerBase* layer, Callback completed);
    ~MainTaskGuideMap() override;

    void setGuideContent(GuideContent content) { guideContent = content; }
    void run() override;

    // The tutorial that is being played.
    RoomGuideData* getCurrentGuideData() const;
    bool isGuideLevelBox() const;
    bool isGuideLevelBegin() const;
    bool isGuideUnlockArea() const;
    bool isGuideBuildGarden() const;
    bool isGuideMergeDiamond() const;
    bool isGuideMainBubble() const;

    bool allowToPressMainButton(MainMenuItemType type) override;
    bool allowToPressMergeUIButton(MergeUIButtonTag tag) override;
    bool allowToTapMapItem() override;
    bool allowToDragMergeItem() override;
    bool isTouchedGuideItem(MergeTouchNode* node) const;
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
    bool leadsToLevel(GuideScene scene) const override;

    GuideContent guideContent = GuideContent::All;
};
