/*
 * Adds an example of the panels, buttons, labels, lights and other building blocks of the
 * interface to the catalogue. SHOW turns the words of a call into the example's title and the
 * result of the same call into its picture, so the two can't drift apart. The macro uses a
 * variable called content, which is why the parameter must keep that name.
 */
#include "sample/art/catalogue/Catalogue.h"

namespace {

void addExamples(Content& content) {
    SHOW(700, 600, dialog(kBlue));
    SHOW(400, 260, panel(kCream));
    SHOW(400, 260, well());
    SHOW(400, 260, tray());
    SHOW(400, 560, card(kPurple));
    SHOW(260, 260, border(kGold, 24));
    SHOW(260, 260, highlight());
    SHOW(260, 260, flat(kGreen, 30));
    SHOW(900, 230, banner(kOrange));
    SHOW(900, 230, ribbon(kRed));
    SHOW(300, 90, pill(kCream));
    SHOW(280, 130, tag(kRed));
    SHOW(120, 120, badge(kRed, sign::exclamation()));
    SHOW(220, 220, seal(kRed));
    SHOW(560, 230, button(kGreen));
    SHOW(220, 220, button(kBlue, sign::video()));
    SHOW(180, 180, roundButton(kPurple, sign::note()));
    SHOW(140, 140, closeButton());
    SHOW(500, 70, barTrack());
    SHOW(480, 50, barFill());
    SHOW(360, 200, bubble());
    SHOW(360, 240, bubbleWithTail());
    SHOW(70, 50, bubbleTail());
    SHOW(26, 260, rope());
    SHOW(180, 180, symbol(sign::check(), kGreen));
    SHOW(180, 180, glyph(sign::gear(), {kWhite, kBlue.deep}));
    SHOW(420, 130, word("Sale", {kYellow, kRed.deep}));
    SHOW(260, 260, light());
    SHOW(260, 260, rays());
    SHOW(260, 260, halo());
    SHOW(400, 100, beam(kCyan.base));
    SHOW(400, 100, streak(kGold.base));
    SHOW(140, 140, spark());
    SHOW(260, 260, sparkles());
    SHOW(400, 400, confetti());
    SHOW(200, 200, puff());
    SHOW(80, 80, shard(kWood));
    SHOW(300, 90, groundShadow());
    // The last three wrap another drawing, and their titles show the whole nested call.
    SHOW(180, 180, greyed(closeButton()));
    SHOW(180, 180, glowing(symbol(sign::star(), kPink)));
    SHOW(180, 180, outlined(symbol(sign::star(), kPink)));
}

const Feature kFeature(addExamples);

}
