/*
 * Joins a land's building and one of its slots to a badge that can be tapped. The owner swaps the
 * slot with reloadSlotData, calls show or dismiss, and reports each arriving star with
 * runHitAction. Progress is not passed in but read from the slot on every update.
 */
#pragma once

#include "merge/view/MergeTouchNode.h"
#include "merge/view/Presence.h"

class MergeBuildSlotData;
class MergeLandBuildData;
class ProgressTimer;
class Sprite;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// The badge at the slot that a land builds next. It fills as the player's stars near the price.
class MergeBuildHammerNode : public MergeTouchNode {
public:
    // Per cent a second.
    static constexpr float kUpdateSpeed = 40;

    static MergeBuildHammerNode* create(MergeLandBuildData* building, MergeBuildSlotData* slot) {
        return make<MergeBuildHammerNode>(building, slot);
    }
    MergeBuildHammerNode();
    ~MergeBuildHammerNode() override;
    using Node::init;
    bool init(MergeLandBuildData* building, MergeBuildSlotData* slot);

    MergeLandBuildData* getLandBuildData() const { return buildData; }
    MergeBuildSlotData* getSlotData() const { return slotData; }
    void reloadSlotData(MergeBuildSlotData* slot);
    bool isReadyToBuild() const;

    void show();
    void dismiss();
    void updateProgress(bool animated);
    // A star has arrived.
    void runHitAction();

    // Makes no visibility check of its own; MergeLandLayer asks isVisible first.
    bool containsPoint(const Vec2& worldPoint) const { return containsWorldPoint(worldPoint); }
    Vec2 getHammerWorldPosition() const;
    Vec2 getHammerWorldLeftBottom() const;
    Vec2 getHammerWorldRightTop() const;

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::BuildHammer; }
    // Taps are taken whether or not the stars suffice; isReadyToBuild answers that separately.
    bool isActiveForTap() const override { return true; }
    void tapBegin() override { zoomIn(); }
    void tapActive() override { zoomOut(); }
    void tapCancelled() override { zoomOut(); }
    void zoomIn();
    void zoomOut();

private:
    void doUpdatingProgress(float delta);
    void showPercent();

    RefPtr<MergeLandBuildData> buildData;
    RefPtr<MergeBuildSlotData> slotData;
    Sprite* badge = nullptr;
    ProgressTimer* fill = nullptr;
    quarn2d::QNLabelSpriteFrame* percentLabel = nullptr;
    // What the badge reads now. It is a float so that small frame steps add up, and is cut to a
    // whole number only for the label.
    float shownPercent = 0;
    int targetPercent = 0;
    // Gone at first, so the first show pops up from nothing.
    Presence presence = Presence::Gone;
    double lastHitDate = 0;
};
