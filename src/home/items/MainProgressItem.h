#pragma once

#include "engine/scene/Node.h"
#include "ui/words/Resources.h"
#include "ui/words/Texts.h"

#include <functional>

class LoadingBar;
class MainSpriteItem;
class RoomData;

// How far a main room is furnished, with the room's gift at its end. A tap on the gift tells what it holds.
class MainProgressItem : public Node {
public:
    static constexpr const char* kEventRoomDataChanged = "kEventRoomDataChanged";

    // Without a room it shows 0.
    static MainProgressItem* create(RoomData* room) { return make<MainProgressItem>(room); }
    MainProgressItem();
    ~MainProgressItem() override;
    using Node::init;
    bool init(RoomData* room);
    static void notifyRoomDataChanged();

    // Called once, when the bar of a complete room has filled up.
    std::function<void()> completeCallback;

    RoomData* getRoomData() const { return roomData; }
    void reload(RoomData* room);
    void updatePercent(bool atOnce);
    void setPercent(float percent);
    bool isProgressAnimPlaying() const { return isScheduled(&MainProgressItem::fill); }
    float getOriginScale() const { return originScale; }

    bool isDetailShow() const { return detailOpen || detailAppearing; }
    void hideDetail();
    void showGift();
    void hideGift();

private:
    void fill(float delta);
    void detailAction();
    void showDetailBubble();
    void languageChanged();

    Resources resources;
    RefPtr<RoomData> roomData;
    float originScale = 1;
    float fillStart = 0;
    float fillTarget = 0;
    float fillElapsed = 0;
    bool detailOpen = false;
    bool detailAppearing = false;
    LoadingBar* bar = nullptr;
    MainSpriteItem* gift = nullptr;
    Digits* percentLabel = nullptr;
    Node* detailBubble = nullptr;
};
