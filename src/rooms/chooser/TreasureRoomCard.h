#pragma once

#include "rooms/chooser/RoomCardBase.h"

// The card of the treasure room, after the last main room. It shows the season as it was when the card was made.
class TreasureRoomCard : public RoomCardBase {
public:
    static TreasureRoomCard* create(const Callback& pressed) { return make<TreasureRoomCard>(pressed); }
    using RoomCardBase::init;
    bool init(const Callback& pressed) override;

private:
    std::string getCardSpriteFile() const override { return "Alert/RoomSelect/Room/TreasureRoom.webp"; }
};
