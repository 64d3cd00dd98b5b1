#pragma once

#include "merge/view/MergeTouchNode.h"

class MergeArea;
class MergeCloudLock;
class MergeCloudSaleBalloon;
class MergeCloudSprite;
class MergeLandTilePage;

// The clouds over one locked area. Those that go next carry a lock; those of a land for sale a balloon as well.
class MergeAreaCloudLayer : public MergeTouchNode {
public:
    static constexpr float kActionDurationDismissCloud = 1.233f;

    static MergeAreaCloudLayer* create(MergeLandTilePage* page, MergeArea* area) {
        return make<MergeAreaCloudLayer>(page, area);
    }
    MergeAreaCloudLayer();
    ~MergeAreaCloudLayer() override;
    using Node::init;
    // False without either.
    bool init(MergeLandTilePage* page, MergeArea* covered);

    // Once it has left its parent.
    std::function<void(MergeAreaCloudLayer*)> dismissedCallback;

    MergeLandTilePage* getTilePage() const { return tilePage; }
    MergeArea* getArea() const { return area; }
    int getCfgZOrder() const;
    std::string getShadowFrameName() const;
    bool containsPoint(const Vec2& worldPoint) const;
    void dismiss();

    // Null until one of the next two has made it.
    MergeCloudLock* getLock() const { return lock; }
    void showHealLockProgress(const RefVector<MergeArea>& healingAreas, bool animated);
    void showLockRainbowAndBalloon();
    void updateDisplayLock(int added);
    void synDisplayLock();
    Vec2 getLockWorldPosition() const;
    Vec2 getProgressCenterWorldPosition() const;

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::AreaCloud; }
    bool isActiveForTap() const override { return !clouds.empty(); }
    void tapBegin() override;
    void tapActive() override;
    void tapCancelled() override;
    void zoomIn();
    void zoomOut();

private:
    void addLock(MergeCloudLock* newLock, bool animated);
    void didDismiss();

    RefPtr<MergeLandTilePage> tilePage;
    RefPtr<MergeArea> area;
    RefVector<MergeCloudSprite> clouds;
    Node* shadow = nullptr;
    RefPtr<MergeCloudLock> lock;
    MergeCloudSaleBalloon* balloon = nullptr;
    bool dismissing = false;
};
