#pragma once

#include "data/offers/holiday/HolidaySaleType.h"
#include "data/player/profile/AvatarItemCfg.h"
#include "data/saves/SavedData.h"

#include <string>

// A picture or a frame of the profile, as the player has it: locked, newly unlocked, or known.
class AvatarItemData : public SavedEntry {
public:
    // Unlocked.
    AvatarItemData(int id, bool isFrame) : id(id), frame(isFrame) {}
    AvatarItemData(AvatarItemCfg* cfg, bool isFrame);

    int getID() const { return id; }
    bool isAvatarFrame() const { return frame; }
    // Null for an id that is not configured.
    AvatarItemCfg* getAvatarItemCfg();
    bool isSpineAnimation();

    bool isLock() const { return locked != 0; }
    bool getIsLock() const { return isLock(); }
    void unlock();
    // From its unlocking until the player has looked at it.
    bool getNeedHint() const { return needHint != 0; }
    void unhint() { change(needHint, 0); }
    // Tells how it is obtained.
    std::string getHintMessage() const;

    // The holiday whose offer grants it, if any.
    HolidaySaleType getHoliday() const;
    bool isChristmasItem() const { return getHoliday() == HolidaySaleType::Christmas; }
    bool isLunarNewYearItem() const { return getHoliday() == HolidaySaleType::LunarNewYear; }
    bool isValentineItem() const { return getHoliday() == HolidaySaleType::Valentine; }
    bool isHalloweenItem() const { return getHoliday() == HolidaySaleType::Halloween; }
    // Whether that offer can be bought now.
    bool isPurchaseActive() const;
    // An opponent wears nothing that was never on sale.
    bool isAvailableForNPC() const;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override { cfg = nullptr; }

private:
    int id;
    bool frame;
    // Flags, which the file holds as numbers.
    int locked = 0;
    int needHint = 0;
    RefPtr<AvatarItemCfg> cfg;
};
