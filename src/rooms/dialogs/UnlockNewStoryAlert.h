#pragma once

#include "ui/dialogs/Dialog.h"

class RoomData;
class UISpineAnimation;
enum class RoomLook;

// The card that announces a snow room: one that has just opened, with a button to go in, or one that is finished, which
// any tap closes.
class UnlockNewStoryAlert : public Dialog {
public:
    enum class UnlockNewStoryTag { Unlock, Completed };

    static UnlockNewStoryAlert* create(RoomData* room, UnlockNewStoryTag tag) {
        return make<UnlockNewStoryAlert>(room, tag);
    }
    UnlockNewStoryAlert();
    ~UnlockNewStoryAlert() override;
    using Dialog::init;
    bool init(RoomData* room, UnlockNewStoryTag tag);

    // For every tap on Enter. The opener takes over, and the card stays.
    std::function<void(UnlockNewStoryAlert*)> enterRoomCallback;

    RoomData* getRoomData() const { return roomData; }
    bool getIsFromRoomCompleted() const { return isFromRoomCompleted; }
    void setIsFromRoomCompleted(bool value) { isFromRoomCompleted = value; }

    void close() override;
    void onTouchEnded(Touch* touch, Event* event) override;
    bool onKeyBackAction() override;

private:
    Node* addPicture(const std::string& file, float y);
    Node* addRoomPicture(RoomLook roomLook, float y);
    void addUnlockParts();
    void playEntrance() override;
    void playUnlockEntrance();
    void playCompletedEntrance();
    void playExit() override;
    void closeIfCompleted();
    void enterAction();

    RefPtr<RoomData> roomData;
    bool isCompleted = false;
    bool isFromRoomCompleted = false;

    Node* titleSprite = nullptr;
    Node* messageLabel = nullptr;
    Node* cardBG = nullptr;
    Node* roomSprite = nullptr;
    UISpineAnimation* backAnimation = nullptr;
    UISpineAnimation* frontAnimation = nullptr;
    // Only for a room that has opened.
    Node* roomColorSprite = nullptr;
    Node* enterItem = nullptr;
    Node* closeItem = nullptr;
};
