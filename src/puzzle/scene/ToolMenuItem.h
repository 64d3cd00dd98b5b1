#pragma once

#include "puzzle/scene/CountUp.h"
#include "ui/buttons/MainSpriteItem.h"

class GameData;
class ParticleSystem;
class Prop;
class Sprite;

// The button of one hammer, with a badge: how many are left, "+" for none, or that it is free.
class ToolMenuItem : public MainSpriteItem {
public:
    static ToolMenuItem* create(GameData* data, Prop* prop, const Callback& callback) {
        return make<ToolMenuItem>(data, prop, callback);
    }
    ToolMenuItem();
    ~ToolMenuItem() override;
    using MainSpriteItem::init;
    bool init(GameData* data, Prop* shownProp, const Callback& callback);

    Prop* getProp() const { return prop; }
    void reloadNumber();
    // After a purchase it counts the new hammers, and then shows all.
    void runNumAddAction();

    // A chosen hammer glows, and has no badge.
    bool isPropSelected() const { return propSelected; }
    void selectProp();
    void unselectProp();

private:
    void showFreeBadge();
    void showNumberBadge();
    void playSelectAnim();
    void stopSelectAnim();

    RefPtr<Prop> prop;
    RefPtr<Sprite> icon;
    RefPtr<Sprite> freeBadge;
    RefPtr<Sprite> numberBadge;
    RefPtr<quarn2d::QNLabelSpriteFrame> numberLabel;
    RefPtr<UISpineAnimation> glow;
    RefPtr<ParticleSystem> sparkle;
    CountUp countUp;
    bool propSelected = false;
    bool counting = false;
};
