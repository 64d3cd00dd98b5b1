#pragma once

#include "rewards/flights/RewardFan.h"
#include "ui/animation/UISpineAnimationID.h"
#include "ui/dialogs/Dialog.h"

class RoomData;
class UISpineAnimation;

// The rewards of a completed room: a gift jumps in and opens, and at a tap what it held flies to the home screen's
// buttons. They are granted and saved as soon as the dialog is created.
class RoomGiftDialog : public Dialog {
public:
    RoomGiftDialog();
    ~RoomGiftDialog() override;

    RoomData* getRoomData() const { return roomData; }

    void close() override { dismiss(); }
    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }

protected:
    static constexpr float kJumpTime = 0.5f;
    // After the last reward has landed.
    static constexpr float kLingerTime = 1;

    struct Gift {
        UISpineFileID file;
        UISpineAnimationID flying;
        // In the window, and so far above that.
        Vec2 start;
        float lift;
        float scale;
        // Until the rewards come out.
        float fanDelay;
    };

    bool initGift(RoomData* room, const Gift& gift);
    void playEntrance() override;
    // Sends the rewards on their way, and tells when the last has landed.
    float collectRewards(bool moneyFlies);

    // Null when its files are missing.
    UISpineAnimation* giftAnimation = nullptr;

private:
    void claimRewards();
    void reportRewards() const;
    void fanOutRewards();

    RefPtr<RoomData> roomData;
    RewardFan fan;
    LabelExt* tapLabel = nullptr;
    float fanDelay = 0;
};
