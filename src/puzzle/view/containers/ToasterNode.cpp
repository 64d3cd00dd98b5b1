/*
 * Shows either a toaster skeleton or a bread picture, chosen by isBread. A clear plays once for
 * 1.03 seconds while the clearing flag holds off refreshes, and then the look follows the
 * element's level again: closed at 0, the idle loop otherwise. A bread node has a jump of its own
 * instead.
 */
#include "puzzle/view/containers/ToasterNode.h"

#include "engine/actions/Actions.h"
#include "ui/util/Fitted.h"

namespace {
constexpr UISpineAnimationID kClear{456};
constexpr UISpineAnimationID kClose{457};
constexpr UISpineAnimationID kIdle{458};
constexpr float kClearTime = 1.03f;
}

ToasterNode* ToasterNode::createBread(Element* element) {
    return element && element->isToaster() ? makeWith<ToasterNode>(&ToasterNode::initBread, element) : nullptr;
}

bool ToasterNode::initBread(Element* toaster) {
    // Set before init, so that a refresh during init would already show the bread.
    isBread = true;
    return init(toaster);
}

void ToasterNode::updateElementSprite() {
    if (isBread) {
        showPicture("Elements/Bread.png");
    } else if (showToasterSpine() && !clearing) {
        element->getLevel() != 0 ? playLoop(toasterSpine, kIdle) : playOnce(toasterSpine, kClose);
    }
}

float ToasterNode::runClearAction() {
    if (!showToasterSpine()) return 0;
    clearing = true;
    toasterSpine->stopAllActions();
    playOnce(toasterSpine, kClear);
    runAfter(toasterSpine, kClearTime, [this] {
        clearing = false;
        updateElementSprite();
    });
    return kClearTime;
}

void ToasterNode::runCollectAction() {
    if (!isBread) return;
    elementSprite->stopAllActions();
    stopAllActions();

    // Heights count from where the bread stood before setPosition moves it. The steps take 0.1 +
    // 0.1 + 0.23 + 0.17 + 0.16 = 0.76 seconds and end at height 189.
    auto above = [start = getPosition()](float height) { return start + fitted(0, height); };
    setPosition(above(-22));
    setScale(0.7f, 0.2f);
    setOpacity(0);
    runAction(sequence({
        delay(0.1f),
        sineOut(moveTo(0.1f, above(-50))),
        spawn(
            {sineInOut(moveTo(0.23f, above(189))), sequence({scaleTo(0.13f, 0.8f), scaleTo(0.1f, 1)}), fadeIn(0.03f)}),
        sineInOut(moveTo(0.17f, above(175.5f))),
        moveTo(0.16f, above(189)),
    }));
}
