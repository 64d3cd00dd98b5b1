#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"

class Sprite;
class UISpineAnimation;

// The button of a holiday's offer: its animation, a swinging tag that says "Sale", a sweep of light and the time that
// is left. The nine of them differ in a row of its table.
class MainHolidayItem : public MainMenuItem {
public:
    struct Holiday;

    // Null for a type that is no holiday's.
    static MainHolidayItem* create(Type type, const Callback& callback) {
        return make<MainHolidayItem>(type, callback);
    }
    using MainMenuItem::init;
    bool init(Type type, const Callback& callback);

    // Whether that offer runs, with all its products. One that the player has used up is closed first.
    static bool checkDisplay(Type type);

private:
    bool needDisplayReminder() override;
    Vec2 getReminderPosition() override;
    void addSaleTag();
    void addCountdown();
    void runShineAction(Sprite* light);

    const Holiday* holiday = nullptr;
    Resources resources;
    UISpineAnimation* skeleton = nullptr;
    Node* saleTag = nullptr;
};
