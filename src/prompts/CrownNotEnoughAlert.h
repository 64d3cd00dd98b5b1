#pragma once

#include "ui/dialogs/AlertBase.h"

// Tells a player who cannot pay for a slot that crowns, or flowers, are won in levels. After Play Now the opener goes
// on to the level, and the home bar stays away.
class CrownNotEnoughAlert : public AlertBase {
public:
    enum class DisplayType { Crown = 1, Flower };
    enum class ButtonTag { Close, Play };

    static CrownNotEnoughAlert* create(DisplayType type) { return make<CrownNotEnoughAlert>(type); }
    using AlertBase::init;
    bool init(DisplayType type);

    DisplayType getDisplayType() const { return displayType; }
    bool wantsToPlay() const { return pressedTag == ButtonTag::Play; }

    std::string getTitle() const override;
    void close() override;

private:
    void playAction();

    DisplayType displayType = DisplayType::Crown;
    ButtonTag pressedTag = ButtonTag::Close;
};
