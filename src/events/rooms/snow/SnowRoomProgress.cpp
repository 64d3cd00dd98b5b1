/*
 * Lays the segments out from left to right, puts the gift button behind the last one, and sizes
 * the node to hold both. The segments come first because their summed width decides where the gift
 * goes. Whether a segment counts as earned is worked out from the room's data each time, while the
 * segment itself remembers if it has been filled. That is why an update can simply go over the
 * whole row again.
 */
#include "events/rooms/snow/SnowRoomProgress.h"

#include "engine/controls/Menu.h"
#include "events/rooms/snow/SnowRoomDetailBubble.h"
#include "events/rooms/snow/SnowRoomProgressItem.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/places/Places.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kHeight = 138;
// From the end of the segments: to the gift's middle, and to the end of the bar.
constexpr float kGiftDistance = 56, kRoomForGift = 151;
constexpr Size kGiftSize{215, 179};
constexpr float kGiftScale = 0.4f;
constexpr UISpineAnimationID kGiftClosed{270}, kGiftEmpty{275};

}

SnowRoomProgress::SnowRoomProgress() = default;

SnowRoomProgress::~SnowRoomProgress() = default;

bool SnowRoomProgress::init(RoomData* room) {
    if (!room || !Node::init()) return false;
    roomData = room;
    resources.load({.sheets = {"Common/RewardIcon", "MainLayer/SnowRoomProgress"},
                    .spines = {RoomSkeletons::StoryBuildRewardAni}});
    setOpacityCascading(true);
    const float width = addSegments();
    addGiftItem(width + kGiftDistance);
    setContentSize(fitted(Size(width + kRoomForGift, kHeight)));
    return true;
}

// Segment 0 is the head, 1 to the slot count are the numbered ones, and the one after is the tail.
// The head fills along with segment 1, and the tail needs every slot. With 5 slots and 3 of them
// complete, segments 0 to 3 are earned, and 4, 5 and the tail are not.
bool SnowRoomProgress::isEarned(std::size_t segment) const {
    const int index = static_cast<int>(segment), done = roomData->getCompleteSlotCount();
    if (index > roomData->getTotalSlotCount()) return done == roomData->getTotalSlotCount();
    return done >= std::max(index, 1);
}

float SnowRoomProgress::addSegments() {
    using enum SnowRoomProgressItem::DisplayType;
    const int tail = roomData->getTotalSlotCount() + 1;
    float width = 0;
    for (int index = 0; index <= tail; ++index) {
        auto* segment = SnowRoomProgressItem::create(index == 0      ? Head
                                                     : index == tail ? Tail
                                                                     : Numbered,
                                                     index, isEarned(index));
        // Each left edge stands where the widths before it end, so the order of the vector is the
        // order on screen.
        segments.push_back(put(this, segment, {width, kHeight / 2}, {.from = At::BottomLeft, .anchor = At::Left}));
        width += layoutWidth(segment);
    }
    return width;
}

void SnowRoomProgress::addGiftItem(float x) {
    Node* box = group(kGiftSize);
    giftAnimation = putSkeleton(box, RoomSkeletons::StoryBuildRewardAni, {}, {.scale = kGiftScale});
    poseGift();
    giftItem = putButton(putMenu(this), box, {}, [this] { detailAction(); });
    giftItem->setPosition(fitted(x, kHeight / 2));
    markPlace(giftItem, Place::SnowRoomGift);
    giftItem->setEnabled(!roomData->isComplete());
}

void SnowRoomProgress::poseGift() {
    // The skeleton may be missing; the button then works without a picture.
    if (!giftAnimation) return;
    giftAnimation->setAnimation(roomData->isClaimed() ? kGiftEmpty : kGiftClosed, true);
    shift(giftAnimation, {-1.5f, roomData->isClaimed() ? -11 : 4});
}

float SnowRoomProgress::updateProgress() {
    float time = 0;
    // The running time is each earned segment's wait. A segment that is full already hands it back
    // unchanged, so only new ones add to it: two that take 1 second each start at 0 and 1, and 2
    // is returned.
    for (std::size_t i = 0; i < segments.size(); ++i) {
        if (isEarned(i)) time = segments[i]->playCompleteAnim(time);
    }
    return time;
}

void SnowRoomProgress::showGiftItem() {
    if (roomData->isClaimed()) {
        poseGift();
        giftItem->setEnabled(false);
    }
    giftItem->setVisible(true);
}

void SnowRoomProgress::hideGiftItem() { giftItem->setVisible(false); }

void SnowRoomProgress::detailAction() {
    detailBubble.toggle(this, giftItem, [this] { return SnowRoomDetailBubble::create(roomData); });
}
