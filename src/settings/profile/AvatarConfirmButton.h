#pragma once

#include "ui/buttons/MainSpriteItem.h"
#include "ui/words/Resources.h"

// The picker's button. It can be tapped in each of its looks, and its owner goes by the look.
class AvatarConfirmButton : public MainSpriteItem {
public:
    enum class Look { Normal, Disabled, Purchase };

    static AvatarConfirmButton* create(const Callback& callback) { return make<AvatarConfirmButton>(callback); }

    using MainSpriteItem::init;
    bool init(const Callback& callback) override;

    void show(Look value);
    Look getConfirmTag() const { return look; }

private:
    Resources resources;
    Look look = Look::Normal;
};
