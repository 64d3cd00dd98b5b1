/*
 * Adds examples of landscapes, rooms, outdoor things and furniture to the catalogue, each titled
 * with its own call by SHOW. Full scenes get a picture of 2880 by 1620, single things a smaller
 * one in their own proportions.
 */
#include "sample/art/catalogue/Catalogue.h"

namespace {

void addExamples(Content& content) {
    SHOW(2880, 1620, landscape(Sky::Day));
    SHOW(2880, 1620, landscape(Sky::Evening));
    SHOW(2880, 1620, landscape(Sky::Sunset));
    SHOW(2880, 1620, landscape(Sky::Night));
    SHOW(2880, 1620, landscape(Sky::Winter));
    SHOW(2880, 1620, interior(kCyan));
    // A whole landscape serves as the content of the frame here, and as the view from the window
    // further down.
    SHOW(600, 450, framed(landscape(Sky::Day)));
    SHOW(500, 280, cloud());
    SHOW(400, 400, tree());
    SHOW(400, 400, pine());
    SHOW(400, 400, pine(true));
    SHOW(400, 400, bush());
    SHOW(400, 400, sprout());
    SHOW(400, 400, rock());
    SHOW(400, 400, snowman());
    SHOW(400, 400, house());
    SHOW(400, 400, shop());
    SHOW(400, 400, castle());
    SHOW(900, 500, furniture::sofa(kRed));
    SHOW(500, 500, furniture::armchair(kBlue));
    SHOW(900, 550, furniture::bed(kPurple));
    SHOW(700, 400, furniture::table());
    SHOW(550, 500, furniture::dresser());
    SHOW(450, 700, furniture::bookshelf());
    SHOW(600, 550, furniture::fireplace());
    SHOW(300, 700, furniture::lamp(kPink));
    SHOW(600, 450, furniture::chandelier());
    SHOW(600, 600, furniture::window(kRed, landscape(Sky::Day)));
    SHOW(1000, 300, furniture::rug(kPurple));
    SHOW(400, 550, furniture::plant());
    // The same sofa as above at the same size, so the two pictures differ in the wear alone.
    SHOW(900, 500, worn(furniture::sofa(kRed)));
}

const Feature kFeature(addExamples);

}
