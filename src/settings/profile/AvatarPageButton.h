#pragma once

#include "settings/ChoiceButton.h"

class LabelExt;
class Sprite;

// The tab over the avatars or over the frames. Its badge says that there is a new one behind it.
class AvatarPageButton : public ChoiceButton {
public:
    enum class PageTag { Avatar, Frame };

    static AvatarPageButton* create(PageTag tag, const Callback& callback) {
        return make<AvatarPageButton>(tag, callback);
    }

    using ChoiceButton::init;
    bool init(PageTag tag, const Callback& callback);
    void setHinting(bool hinting);

private:
    void updateLook() override;

    Sprite* backgroundSprite = nullptr;
    LabelExt* titleLabel = nullptr;
    Sprite* hintSprite = nullptr;
};
