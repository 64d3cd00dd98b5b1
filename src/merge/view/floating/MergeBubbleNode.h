#pragma once

#include "merge/view/MergeTouchNode.h"
#include "merge/view/Presence.h"
#include "ui/animation/UISpineAnimationID.h"

class UISpineAnimation;

// A ball that floats with something in it. Its shadow follows it, but is for the owner to add, below all bubbles.
class MergeBubbleNode : public MergeTouchNode {
public:
    enum class Type : int { Item, Button, Exp };

    Type getType() const { return look.type; }
    virtual bool isEmpty() const = 0;
    // Null for one that casts none.
    Node* getShadowNode() const { return shadowNode; }
    bool containsPoint(const Vec2& worldPoint) const { return content->containsWorldPoint(worldPoint); }

    void show();
    // It bursts, and then removes itself.
    virtual void dismiss();
    bool isDismissing() const { return presence == Presence::Going; }
    virtual void updateDisplay() = 0;
    void runIdleAction();
    void runTapAction();

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::Bubble; }
    bool isActiveForTap() const override { return true; }
    bool isActiveForDrag() const override { return true; }
    void tapBegin() override { runTapAction(); }

    void setPosition(const Vec2& position) override;
    void setPosition(float x, float y) override { setPosition(Vec2(x, y)); }
    void setScaleX(float scale) override;
    void setScaleY(float scale) override;
    void setVisible(bool visible) override;
    void removeFromParentAndCleanup(bool cleanup) override;

protected:
    struct Look {
        Type type = Type::Item;
        const char* ball = nullptr;
        // With 0 there is no shadow. Its offset is in design units.
        float shadowScale = 0;
        float shadowOffsetY = 0;
        UISpineAnimationID appearing{};
        UISpineAnimationID bursting{};
        UISpineAnimationID shining{};
        // It bobs: so high in the lengths of the layout, and in these times.
        float rise = 25;
        float riseTime = 2;
        float sinkTime = 2;
    };
    // Within `content`.
    static constexpr int kZOrderReward = 3;
    static constexpr int kZOrderCount = 5;

    void initBall(const Look& kind);

    // Carries the ball and what it holds.
    Node* content = nullptr;

private:
    UISpineAnimation* addAnimation();

    Look look;
    Node* ball = nullptr;
    RefPtr<Node> shadowNode;
    Node* shadow = nullptr;
    UISpineAnimation* light = nullptr;
    Presence presence = Presence::Gone;
};
