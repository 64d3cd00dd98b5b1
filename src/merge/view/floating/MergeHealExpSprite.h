#pragma once

#include "engine/scene/Node.h"

class FiniteAction;
class IntervalAction;
class MergeExpBubbleNode;
class MergeHealExp;
class MergeItemNode;
class MergeLandCoordCfg;
class MergeMapLayer;

// A butterfly that carries heal experience to a tile, or to the bubble that keeps it.
class MergeHealExpSprite : public Node {
public:
    static constexpr float kFlySpeed = 330;
    static constexpr float kFlyDurationMin = 0.9f;
    static constexpr float kStreakFadeTime = 0.4f;

    static MergeHealExpSprite* create(MergeHealExp* exp, bool combo, int num) {
        return make<MergeHealExpSprite>(exp, combo, num);
    }
    MergeHealExpSprite();
    ~MergeHealExpSprite() override;
    using Node::init;
    bool init(MergeHealExp* exp, bool fromCombo, int num);

    // Spreads so many over the four quarters around a point: along the land's axes, or else within the item.
    static Vec2 getFlyStartPosition(int count, int index, const Vec2& center, const MergeLandCoordCfg* land,
                                    const MergeItemNode* item);
    // A random arc, or a wave.
    static IntervalAction* getFlyAction(const Vec2& from, const Vec2& to, bool arc);
    static float getFlyDuration(const Vec2& from, const Vec2& to);

    MergeHealExp* getHealExp() const { return healExp; }
    int getHealExpNum() const { return healExpNum; }
    // What rises from the bubble when it arrives there.
    int getDisplayAddExpNum() const { return displayAddExpNum; }
    void setDisplayAddExpNum(int value) { displayAddExpNum = value; }
    MergeExpBubbleNode* getTargetExpBubbleNode() const { return targetBubble; }
    void setTargetExpBubbleNode(MergeExpBubbleNode* bubble);

    // From where it stands; then it removes itself. Its tail goes into the map, or else beside it.
    void flyExpToTile(float wait, MergeMapLayer* map, const Vec2& target, bool arc, FiniteAction* arrival);
    // It fades on its way.
    void dismiss();

private:
    RefPtr<MergeHealExp> healExp;
    int healExpNum = 1;
    bool combo = false;
    int displayAddExpNum = 0;
    RefPtr<MergeExpBubbleNode> targetBubble;
    RefPtr<Node> tail;
    Node* tailAnchor = nullptr;
    bool dismissing = false;
};
