#pragma once

#include "offers/LiveOffer.h"

class HolidayOffer;

// Steps that put an offer before a prepared player.
namespace offers {

// A day on which it opens. Some days have two holiday offers.
const char* dateOf(LiveOffer offer);
// For a player beyond all tutorials, who has no coins.
void open(LiveOffer offer);
void fillPiggyBank(int coins);
void startSpecialOffer();
// Null for the offers of all the year.
HolidayOffer* dataOf(LiveOffer offer);

}
