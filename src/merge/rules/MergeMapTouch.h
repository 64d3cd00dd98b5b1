#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/base/RefPtr.h"
#include "merge/rules/MergeTouchGesture.h"

class MainTaskBase;
class MainTaskGuideMap;
class MergeController;
class MergeItemNode;
class MergeMapLayer;
class MergeTileNode;
class MergeTilePos;
class MergeTouchNode;
class Scheduler;
class Touch;
enum class MergeTouchItemType : int;

// Follows one finger on the merge map. It tells a tap from a long tap and a drag, moves what is dragged, scrolls the
// map when that comes near an edge, and hands the outcome to the controller.
class MergeMapTouch : public Ref {
public:
    static constexpr float kTouchValidMoveDistance = 5;
    // A longer press is no tap on a node that can be long-tapped.
    static constexpr float kTouchLongTapBeginDuration = 0.3f;

    // Any of them may be null. The task is the one that runs during a tutorial.
    MergeMapTouch(Touch* touch, MergeTouchNode* node, MergeController* controller, MainTaskBase* guideTask);
    ~MergeMapTouch() override;

    void touchMoved(Touch* moved);
    // What is dragged follows the last move only when this is the followed touch.
    void touchEnded(Touch* ended, bool cancelled);
    void touchCancelled() { touchEnded(nullptr, true); }

    bool isTouch(const Touch* other) const;
    Touch* getTouch() const { return touch; }
    // Whether the same touch also scrolls the map.
    bool isScheduledToMap() const { return scheduledToMap; }
    void setIsScheduledToMap(bool scheduled) { scheduledToMap = scheduled; }

    MergeTouchGesture getTouchGesture() const { return gesture; }
    bool isTapTouch() const;
    bool isLongTouch() const { return gesture == MergeTouchGesture::LongTap; }
    bool isDragging() const { return gesture == MergeTouchGesture::Dragging; }

    MergeTouchNode* getTouchedItem() const { return node; }
    MergeTouchItemType getTouchedItemType() const;
    bool isTouchedItemActiveForDrag() const;
    MergeItemNode* getTouchedMergeItem() const;

private:
    Scheduler* getScheduler();
    MergeMapLayer* getMapLayer() const;
    MainTaskGuideMap* getMapGuide() const;

    void startCheckUpdateLongTap();
    void stopUpdateLongTap();
    void doUpdateLongTapProgress(float delta);

    void leaveTap(const Vec2& location);
    void startDraggingItem();
    void followFinger(const Vec2& from, const Vec2& to);
    void dragItemToPosition(const Vec2& position);
    void dragMergeItemToPosition(MergeItemNode* item, const Vec2& position);
    Vec2 getLeftBottomOffset(MergeItemNode* item) const;
    void endDragging(Touch* ended);
    void endDraggingMergeItem(MergeItemNode* item);
    int getDefaultZorderForItem(MergeTouchNode* dropped) const;

    void checkMapScrollByDraggingItem();
    // As steps to the right and upwards: each −1, 0 or 1.
    Vec2 checkScrollDirection() const;
    bool isFingerHeading(const Vec2& direction) const;
    void startMapScroll();
    void stopMapScroll();
    void doMapScroll(float delta);

    void tapAction();
    void tapMergeTileAction(MergeTileNode* tile);
    void tapMergeItemAction(MergeItemNode* item);
    void tapBubbleAction();

    RefPtr<Touch> touch;
    RefPtr<MainTaskBase> guideTask;
    RefPtr<MergeTouchNode> node;
    RefPtr<MergeController> controller;
    RefPtr<Scheduler> scheduler;
    MergeTouchGesture gesture = MergeTouchGesture::None;
    bool scheduledToMap = false;

    // On the screen. The last two are the corners of the box within which the finger has moved.
    Vec2 beginLocation;
    Vec2 lastLocation;
    Vec2 minLocation;
    Vec2 maxLocation;
    double beginTime = 0;

    bool longTapUpdating = false;
    float longTapRemaining = 0;
    bool mapScrolling = false;
    Vec2 scrollDirection;

    RefPtr<MergeTilePos> lastTilePos;
    Vec2 lastItemWorldPosition;
    // The last tile passed over that can take the dragged item.
    RefPtr<MergeTileNode> dropTileNode;
};
