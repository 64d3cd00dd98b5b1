#pragma once

#include "data/offers/holiday/HolidayOffer.h"

// An offer for one holiday, which opens once a year and sells that holiday's avatar.
class YearlyOffer : public HolidayOffer {
protected:
    YearlyOffer(quarn2d::QNCodingMark* mark, double openDuration, int avatarID)
        : HolidayOffer(mark), openDuration(openDuration), avatarID(avatarID) {}

    // 0 for a year beyond the calendar.
    static double midnightOf(int year, int month, int day);
    // Of the window in which it can open.
    virtual double getOpenStartDate(int year) const = 0;
    bool enterHoliday(double now) override;
    void didClose() override { activeBeginDate = activeEndDate = 0; }
    // The avatar is shown among the rewards while the player lacks it.
    void updateAvatarDisplay() { change(displayAvatar, isAvatarLocked(avatarID, displayAvatar)); }

    // The end of the window in which it opened last.
    double lastCloseDate = 0;
    bool displayAvatar = true;

private:
    double openDuration;
    int avatarID;
};
