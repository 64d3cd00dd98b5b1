/*
 * Gives tips their bubble, their arrow, their pop animations and their way of reporting. A derived
 * init calls initBubble first, since it creates the content node that all other parts hang on.
 * After that, presence carries the state: show moves it to Coming and then There, dismiss to Going
 * and then Gone. At the end the tip leaves its parent and tells its owner.
 */
#include "merge/view/tips/MergeTipAlertBase.h"

#include "engine/base/Tell.h"
#include "engine/events/Touch.h"
#include "merge/view/MapParts.h"

#include <algorithm>

namespace {
constexpr int kPopTag = 100;
}

void MergeTipAlertBase::initBubble(Node* bubble) {
    setOpacityCascading(true);
    setAnchorIgnoredForPosition(false);
    setAnchorPoint(At::Bottom);
    // The bubble may be scaled, so its size as shown is taken.
    setContentSize(bubble->getContentSize() * bubble->getScale());
    content = put(this, group(), {}, {.from = At::Top, .anchor = At::Top});
    content->setContentSize(getContentSize());
    put(content, bubble);
    listenToTouches(true);
}

void MergeTipAlertBase::initDetailBubble(const Size& size) {
    initBubble(stretchedPicture("Merge/MergeUI/DetailBubble.webp", {57, 65, 38, 26}, size));
    addArrowSprite("MergeUI/DetailArrow.png", 4);
}

void MergeTipAlertBase::addArrowSprite(const char* frameName, float y) {
    const Sprite* arrow = put(content, frame(frameName), {0, y}, {.from = At::Bottom});
    // With an arrow 40 high and its middle 4 above the edge, 16 stick out. An arrow that lies
    // wholly inside adds nothing.
    const float overhang = std::max(arrow->getContentSize().height / 2 - fitted(y), 0.0f);
    setContentSize(Size(Vec2(getContentSize()) + Vec2(0, overhang)));
    // The tip has just grown, so content is set against its top again.
    shift(content, {}, At::Top);
}

float MergeTipAlertBase::getLift() const {
    return unfitted(getContentSize().height - content->getContentSize().height) / 2;
}

void MergeTipAlertBase::report(MergeUIButtonTag tag, Ref* object) { tell(buttonCallback, tag, object); }

// Tests content, which keeps the bubble's size, and not the taller tip.
bool MergeTipAlertBase::onTouchBegan(Touch* touch, Event*) { return content->containsWorldPoint(touch->getLocation()); }

void MergeTipAlertBase::show() {
    if (isComingOrThere(presence)) return;
    // Only a tip that is gone starts from nothing. One called back while closing grows from the
    // scale it has reached.
    if (presence == Presence::Gone) setScale(0);
    presence = Presence::Coming;
    setOpacity(0);
    runAnew(this, kPopTag,
            sequence({spawn({fadeIn(0.1f), sineInOut(scaleTo(0.1f, 1.1f))}), squashes({{0.133f, 0.98f}, {0.134f, 1}}),
                      call([this] { presence = Presence::There; })}));
}

void MergeTipAlertBase::dismiss() {
    // Repeated calls end here, so the animation isn't restarted and didDismiss isn't scheduled
    // twice.
    if (std::exchange(presence, Presence::Going) == Presence::Going) return;
    runAnew(this, kPopTag,
            sequence({sineInOut(scaleTo(0.133f, 1.1f * getScaleX())),
                      spawn({fadeOut(0.134f), sineInOut(scaleTo(0.134f, 0))}), call([this] { didDismiss(); })}));
}

void MergeTipAlertBase::didDismiss() {
    presence = Presence::Gone;
    dismissed = true;
    removeFromParent();
    tell(dismissedCallback, this);
}
