#pragma once

#include "ui/buttons/MainSpriteItem.h"

// Starts the balloon's video. While there is none it is grey and says that one is loading.
class MergeBalloonButton : public MainSpriteItem {
public:
    static constexpr const char* kFreePicture = "Merge/AlertBG/Button38.webp";
    static constexpr const char* kLoadingPicture = "Merge/AlertBG/Button37.webp";

    static MergeBalloonButton* create(const Callback& callback) { return make<MergeBalloonButton>(callback); }
    using MainSpriteItem::init;
    bool init(const Callback& callback) override;

    // Asks for a video the first time that there is none.
    void updateButtonStatus();

private:
    bool videoRequested = false;
};
