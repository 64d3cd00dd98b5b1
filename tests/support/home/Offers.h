#pragma once

#include "offers/LiveOffer.h"
#include "tests/support/TestClock.h"
#include "ui/buttons/MainMenuItemType.h"

#include <string>
#include <vector>

class HolidayOffer;

// Steps that put an offer before a prepared player.
namespace offers {

struct Traits {
    LiveOffer offer;
    const char* name;
    // On the home screen.
    MainMenuItemType button;
    // What the analytics service calls its dialog.
    int payScene;
    // A day on which it opens. Some days have two holiday offers.
    const char* date = TestClock::kStart;
    // Of a holiday offer's dialog.
    const char* closeButton = nullptr;
};
const Traits& traitsOf(LiveOffer offer);

std::vector<LiveOffer> all();
std::string nameOf(LiveOffer offer);
// For a player beyond all tutorials, who has no coins. The most that they have ever paid chooses the packs.
void open(LiveOffer offer, float maxPaid = 0);
void fillPiggyBank(int coins);
// Null for the offers of all the year.
HolidayOffer* dataOf(LiveOffer offer);

}
