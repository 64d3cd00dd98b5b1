#pragma once

#include "engine/scene/Node.h"
#include "merge/view/clouds/HealingAreas.h"

class LabelExt;
class LoadingBar;
class UISpineAnimation;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// The lock on an area's clouds. It counts the tiles that have been healed and, once all are, shines and asks for a tap.
class MergeCloudLock : public Node {
public:
    // Tiles a second.
    static constexpr float kUpdateProgressSpeed = 10;

    static MergeCloudLock* create(const MergeArea* area, const RefVector<MergeArea>& healingAreas) {
        return make<MergeCloudLock>(area, healingAreas);
    }
    // For a land that is sold: there is nothing to heal.
    static MergeCloudLock* createRainbow(const MergeArea* area) {
        return makeWith<MergeCloudLock>(&MergeCloudLock::initRainbow, area);
    }
    using Node::init;
    bool init(const MergeArea* area, const RefVector<MergeArea>& healingAreas);
    bool initRainbow(const MergeArea* area);

    void show(bool animated);
    // The count never runs ahead of what is really healed.
    void updateProgress(int added);
    void synProgress();
    bool isDisplayHealingCompleted() const;
    std::string getDisplayProgressString() const;
    float getDisplayHealingPercent() const;
    Vec2 getProgressCenterWorldPosition() const;
    void runZoomInAction();
    void runZoomOutAction();

private:
    void showLockSpine(bool animated);
    void showInvitation(bool animated);
    void showProgressBar(bool animated);
    void updateProgressDisplay();
    void startCounting();
    void doUpdatingProgress(float delta);
    void playAddProgressAnimation();
    void playUnlockAnimation();

    HealingAreas healing;
    float shownNum = 0;
    int targetNum = 0;
    int totalNum = 0;

    UISpineAnimation* padlock = nullptr;
    Node* panel = nullptr;
    LoadingBar* bar = nullptr;
    quarn2d::QNLabelSpriteFrame* countLabel = nullptr;
    Node* light = nullptr;
    Node* sparkle = nullptr;
    LabelExt* invitation = nullptr;
};
