/*
 * Adds examples of the board's pieces and of the objects in the thing namespace to the catalogue.
 * All share one square size, so their proportions can be compared. SHOW uses the words of a call
 * as its title, which is why the calls keep their thing:: prefix: a using directive would let it
 * be dropped, and the title would lose it too.
 */
#include "sample/art/catalogue/Catalogue.h"

namespace {

void addExamples(Content& content) {
    // The gems are chosen by number, from 1 to 6.
    SHOW(256, 256, gem(1));
    SHOW(256, 256, gem(2));
    SHOW(256, 256, gem(3));
    SHOW(256, 256, gem(4));
    SHOW(256, 256, gem(5));
    SHOW(256, 256, gem(6));
    SHOW(256, 256, rocket());
    SHOW(256, 256, bomb());
    SHOW(256, 256, rainbowBall());
    SHOW(256, 256, butterfly());
    SHOW(256, 256, thing::coin());
    // The count changes the drawing, so several counts are shown; five is left out.
    SHOW(256, 256, thing::coins(1));
    SHOW(256, 256, thing::coins(2));
    SHOW(256, 256, thing::coins(3));
    SHOW(256, 256, thing::coins(4));
    SHOW(256, 256, thing::coins(6));
    SHOW(256, 256, thing::banknote());
    SHOW(256, 256, thing::banknotes(3));
    SHOW(256, 256, thing::crown());
    SHOW(256, 256, thing::heart());
    SHOW(256, 256, thing::star());
    SHOW(256, 256, thing::flower());
    SHOW(256, 256, thing::honey());
    SHOW(256, 256, thing::diamond());
    SHOW(256, 256, thing::key());
    SHOW(256, 256, thing::medal());
    SHOW(256, 256, thing::cup());
    // The ticket takes a sign besides its tone, which is printed as part of the title as well.
    SHOW(256, 256, thing::ticket(kGold, sign::crown()));
    SHOW(256, 256, thing::hammer());
    SHOW(256, 256, thing::gift(kRed));
    SHOW(256, 256, thing::openGift(kRed));
    SHOW(256, 256, thing::chest());
    SHOW(256, 256, thing::openChest());
    SHOW(256, 256, thing::crate());
    SHOW(256, 256, thing::bag());
    SHOW(256, 256, thing::piggyBank());
    SHOW(256, 256, thing::padlock());
    SHOW(256, 256, thing::stopwatch());
    SHOW(256, 256, thing::book());
    SHOW(256, 256, thing::scroll());
    SHOW(256, 256, thing::envelope());
    SHOW(256, 256, thing::calendar());
    SHOW(256, 256, thing::clapperboard());
    SHOW(256, 256, thing::wheel());
    SHOW(256, 256, thing::potion(kPurple));
    SHOW(256, 256, thing::balloon(kRed));
    SHOW(256, 256, thing::boat(kRed));
    SHOW(256, 256, thing::pumpkin());
    SHOW(256, 256, thing::cushion(kRed));
    SHOW(256, 256, thing::hand());
    SHOW(256, 256, thing::reward(51));
}

const Feature kFeature(addExamples);

}
