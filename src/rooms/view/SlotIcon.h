#pragma once

#include "ui/animation/UISpineAnimationID.h"
#include "ui/buttons/MainReminderItem.h"

class SlotData;
class UISpineAnimation;
enum class UISpineFileID : int;

// The round button over a slot, in a main room or a snow room. While the player can afford the slot it glows and wears
// a badge.
class SlotIcon : public MainReminderItem {
public:
    struct Look {
        UISpineFileID hintFile;
        UISpineAnimationID hintAnimation;
        float hintScale;
        // From the middle.
        Vec2 badgeAt;
    };

    // It shrinks less than the room does.
    static float restScale();

    SlotIcon();
    ~SlotIcon() override;

    SlotData* getSlotData() const { return slotData; }
    Vec2 getIconWorldPosition() const;

    void appear();
    // Takes no more taps, and its hint ends too.
    void disappear();
    // Only when the player can afford the slot; otherwise it ends.
    void showHint();
    void hideHint() { setHint(false); }

protected:
    bool initIcon(SlotData* slot, Node* face, const Look& look, const Callback& callback);
    // What the player has of the room's currency.
    virtual int getFunds() const = 0;

    void createReminderNode() override;
    bool needDisplayReminder() override { return hintShown; }
    Vec2 getReminderPosition() override;

private:
    void setHint(bool shown);

    RefPtr<SlotData> slotData;
    Look look{};
    UISpineAnimation* hintAnimation = nullptr;
    bool hintShown = false;
};
