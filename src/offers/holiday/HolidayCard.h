#pragma once

#include "data/offers/holiday/HolidaySaleType.h"
#include "offers/TimedEventCard.h"
#include "ui/time/CountdownType.h"
#include "ui/words/Resources.h"
#include "ui/words/Texts.h"

class HolidayOffer;

// Advertises a holiday's offer with a picture and a countdown. It shows no price: its host opens the offer's dialog.
class HolidayCard : public TimedEventCard {
public:
    struct Skin {
        // What differs between the store and the play-on dialog.
        struct Layout {
            const char* picture;
            float pictureScale = 1;
            Fit titleSize;
            Spot titleAt;
            Fit saleSize = {};
            Spot saleAt = {};
            Vec2 countdownAt;
            float countdownScale = 1;
            Vec2 buttonAt;
        };

        // Null while its sale serves another holiday.
        HolidayOffer* (*offer)();
        const char* title;
        TextStyle titleInk;
        // With 0 the title is straight.
        Fit titleBend = {};
        // Of the word "Sale", which stands only where the layout gives it a size.
        TextStyle saleInk = {};
        float saleRotation = 0;
        CountdownType countdown;
        Layout inStore;
        Layout atPlayOn;
        Vec2 tagAt;
        Vec2 ropeAt;
    };

    using TimedEventCard::init;
    bool init(const Skin& skin, EventCardType type, IAPProduct* sold, Callback onTap);

private:
    Resources resources;
};
