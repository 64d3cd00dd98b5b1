/*
 * Builds the pill that the counters share: a background, an icon over its left end and a face
 * around both that becomes the button. initPill() has to run first, since the other helpers
 * measure or use the background and icon it makes.
 */
#include "rewards/counters/MainCounterItem.h"

#include "app/ads/AdVideoCallback.h"
#include "ui/words/Words.h"

namespace {

constexpr float kBadgeScale = 13.0f / 14;
constexpr float kVideoReminderDelay = 0.1f;

}

bool MainCounterItem::initPill(const Pill& pill, const Callback& callback) {
    background = frame(pill.background);
    icon = put(background, frame(pill.icon), pill.iconAt, {.from = At::Left, .z = pill.iconZ});
    iconRest = pill.iconAt;
    markPlace(icon, pill.place);
    // How far the icon sticks out on the left. An icon 100 wide at x 33 gives 17, and one 60 wide
    // gives 0. The face grows by that much and the pill is set against its right edge, which
    // leaves the room on the left.
    const float overhang = std::max(layoutWidth(icon) / 2 - iconRest.x, 0.0f);
    Node* face = group({layoutWidth(background) + overhang, layoutHeight(pill.isAsHighAsIcon ? icon : background)});
    face->setScale(DeviceUtil::getMapButtonScaleForPad());
    put(face, background, {}, {.from = At::Right, .anchor = At::Right});
    return MainMenuItem::init(pill.type, face, callback);
}

void MainCounterItem::addPlusMark(const Vec2& offset, int z) {
    put(background, frame("MainTopInfo/Add.png"), {iconRest.x + offset.x, offset.y}, {.from = At::BottomLeft, .z = z});
}

float MainCounterItem::getFreeMiddle(float underIcon, float rightMargin) const {
    // With an icon 100 wide at x 40, a pill 300 wide and a right margin of 20, the free part runs
    // from 90 to 280 and its middle is 185.
    const float left = iconRest.x + layoutWidth(icon) / 2 - underIcon;
    return (left + layoutWidth(background) - rightMargin) / 2;
}

void MainCounterItem::remindOfVideos() {
    listen(this, kAdVideoCallbackEventDidCache,
           [this] { runAfter(this, kVideoReminderDelay, [this] { updateReminder(false); }); });
}

void MainCounterItem::createReminderNode() {
    // The base makes reminderNode, so it has to run before the scaling.
    MainMenuItem::createReminderNode();
    reminderNode->setScale(kBadgeScale);
}
