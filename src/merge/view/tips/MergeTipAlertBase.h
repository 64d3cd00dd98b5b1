#pragma once

#include "engine/scene/Layer.h"
#include "merge/view/Presence.h"
#include "merge/view/tips/MergeUIButtonTag.h"

// A bubble that pops up over the merge map and keeps touches from it. Its position is its lowest point.
class MergeTipAlertBase : public Layer {
public:
    std::function<void(MergeUIButtonTag, Ref*)> buttonCallback;
    // Once it has left its parent.
    std::function<void(MergeTipAlertBase*)> dismissedCallback;

    void show();
    virtual void dismiss();
    bool getIsShowing() const { return presence == Presence::Coming; }
    bool getDidShow() const { return presence == Presence::There; }
    bool getIsDismissing() const { return presence == Presence::Going; }
    bool getDidDismiss() const { return dismissed; }

    bool onTouchBegan(Touch* touch, Event* event) override;

protected:
    void initBubble(Node* bubble);
    // The plain bubble, with its arrow.
    void initDetailBubble(const Size& size);
    // Under the bubble, with its middle so far above the bubble's lower edge. The tip grows by what sticks out.
    void addArrowSprite(const char* frameName, float y);
    // Half of that, in the lengths of the layout: how far the tip's middle lies above the bubble's in `content`.
    float getLift() const;
    void report(MergeUIButtonTag tag, Ref* object);

    // As large as the bubble.
    Node* content = nullptr;

private:
    void didDismiss();

    Presence presence = Presence::Gone;
    bool dismissed = false;
};
