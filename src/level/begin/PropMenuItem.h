#pragma once

#include "ui/buttons/MainSpriteItem.h"
#include "ui/words/Texts.h"

class Armature;
class Prop;
class UnitTimeRow;

// The button of one booster before a level: locked, with its count, chosen, or with the time for which it costs
// nothing. A tap only tells the dialog, which chooses.
class PropMenuItem : public MainSpriteItem {
public:
    static PropMenuItem* create(Prop* prop, const Callback& callback) { return make<PropMenuItem>(prop, callback); }

    PropMenuItem();
    ~PropMenuItem() override;

    using MainSpriteItem::init;
    bool init(Prop* booster, const Callback& onTap);

    Prop* getProp() const { return prop; }

    // After anything that may have changed the booster.
    void updateStatus();

    void selectProp() { setChosen(true); }
    void unselectProp() { setChosen(false); }
    // An unlimited booster always is.
    bool isPropSelected() const;

    // The first hides it, the second pops it in.
    void readyPlayShowAnim();
    void playShowAnim();
    // From grey to its colours.
    void playUnlockAnim();

private:
    std::string iconFrame(bool unlocked) const;
    void setChosen(bool value);
    void updateTime(float) { updateStatus(); }
    void displayNumber();
    void displayUnlimited();
    void addTimePlate();

    RefPtr<Prop> prop;
    bool chosen = false;
    // Then the end of that time takes the choice back.
    bool wasUnlimited = false;

    Sprite* background = nullptr;
    Sprite* icon = nullptr;
    Sprite* badge = nullptr;
    Sprite* checkMark = nullptr;
    Digits* countLabel = nullptr;
    Sprite* timePlate = nullptr;
    LabelExt* clockLabel = nullptr;
    UnitTimeRow* timeRow = nullptr;
    Armature* unlockAnimation = nullptr;
};
