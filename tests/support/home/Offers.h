#pragma once

#include "offers/LiveOffer.h"

#include <string>
#include <vector>

class HolidayOffer;

// Steps that put an offer before a prepared player.
namespace offers {

std::vector<LiveOffer> all();
std::string nameOf(LiveOffer offer);
// A day on which it opens. Some days have two holiday offers.
const char* dateOf(LiveOffer offer);
// For a player beyond all tutorials, who has no coins. The most that they have ever paid chooses the packs.
void open(LiveOffer offer, float maxPaid = 0);
void fillPiggyBank(int coins);
// Null for the offers of all the year.
HolidayOffer* dataOf(LiveOffer offer);

}
