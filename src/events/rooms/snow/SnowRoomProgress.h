#pragma once

#include "engine/scene/Node.h"
#include "rooms/view/GiftBubble.h"
#include "ui/words/Resources.h"

#include <vector>

class MainSpriteItem;
class RoomData;
class SnowRoomProgressItem;
class UISpineAnimation;

// The bar above a snow room: a segment for each slot, and at its end the room's gift.
class SnowRoomProgress : public Node {
public:
    static SnowRoomProgress* create(RoomData* room) { return make<SnowRoomProgress>(room); }

    SnowRoomProgress();
    ~SnowRoomProgress() override;
    using Node::init;
    bool init(RoomData* room);

    // Fills the segments that have been earned since, one after another, and tells how long that takes.
    float updateProgress();

    void showGiftItem();
    void hideGiftItem();

    void showDetailBubble() { detailBubble.show(); }
    void hideDetailBubble() { detailBubble.hide(); }
    bool isDetailBubbleDisplay() const { return detailBubble.isDisplayed(); }

private:
    bool isEarned(std::size_t segment) const;
    // Their width together.
    float addSegments();
    void addGiftItem(float x);
    void poseGift();
    void detailAction();

    Resources resources;
    RefPtr<RoomData> roomData;
    // The head, one for each slot, and the tail.
    std::vector<SnowRoomProgressItem*> segments;
    MainSpriteItem* giftItem = nullptr;
    UISpineAnimation* giftAnimation = nullptr;
    GiftBubble detailBubble;
};
