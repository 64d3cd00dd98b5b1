#pragma once

#include "engine/scene/Node.h"
#include "rooms/view/GiftBubble.h"
#include "ui/words/Resources.h"

namespace quarn2d {
class QNLabelSpriteFrame;
}
class LoadingBar;
class MainSpriteItem;
class RoomData;

// How many slots of the room are furnished, and the gift that waits at the end.
class QuickChangeProgress : public Node {
public:
    static QuickChangeProgress* create(RoomData* room) { return make<QuickChangeProgress>(room); }
    // How far the bar is filled: its ends lie under the pictures, so a part of the way is drawn between them.
    static float calcPercent(float percent);

    QuickChangeProgress();
    ~QuickChangeProgress() override;
    using Node::init;
    bool init(RoomData* room);

    void updateProgress();

    void showDetailBubble() { detailBubble.show(); }
    void hideDetailBubble() { detailBubble.hide(); }
    bool isDetailBubbleDisplay() const { return detailBubble.isDisplayed(); }

private:
    float barPercent() const;
    void detailAction();

    Resources resources;
    RefPtr<RoomData> roomData;
    LoadingBar* progressBar = nullptr;
    quarn2d::QNLabelSpriteFrame* progressLabel = nullptr;
    MainSpriteItem* giftItem = nullptr;
    GiftBubble detailBubble;
};
