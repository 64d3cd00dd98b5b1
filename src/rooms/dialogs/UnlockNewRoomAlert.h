#pragma once

#include "ui/dialogs/Dialog.h"

class RoomData;
class UISpineAnimation;

// What the dialog says when there is no next room: that more is coming, or that an update brings it.
enum class UnlockNewRoomTag { Automatic, Plain, NewAreas };

// Offers the next main room, whose picture turns from grey to colour as its lock opens. It unlocks nothing itself.
class UnlockNewRoomAlert : public Dialog {
public:
    // The room is null after the last one.
    static UnlockNewRoomAlert* create(RoomData* room, UnlockNewRoomTag tag) {
        return make<UnlockNewRoomAlert>(room, tag);
    }
    UnlockNewRoomAlert();
    ~UnlockNewRoomAlert() override;
    using Dialog::init;
    bool init(RoomData* room, UnlockNewRoomTag tag);

    // The player wants to go in. The opener takes over, and the dialog stays.
    std::function<void(UnlockNewRoomAlert*)> enterCallback;

    RoomData* getRoomData() const { return roomData; }
    bool getIsFromRoomCompleted() const { return isFromRoomCompleted; }
    void setIsFromRoomCompleted(bool value) { isFromRoomCompleted = value; }

private:
    void addRoom();
    void playEntrance() override;
    void playUnlocking();
    void playExit() override;
    void enterAction();
    void updateAction();

    RefPtr<RoomData> roomData;
    bool isFromRoomCompleted = false;

    Node* title = nullptr;
    Node* hint = nullptr;
    Node* card = nullptr;
    Node* button = nullptr;
    // Only with a room.
    Node* grayPicture = nullptr;
    Node* colorPicture = nullptr;
    Node* namePlate = nullptr;
    UISpineAnimation* lock = nullptr;
    UISpineAnimation* light = nullptr;
};
