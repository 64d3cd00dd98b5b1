#pragma once

#include "sample/families/Canvas.h"

// What stands in the rooms, seen from the front. Each is fitted into its canvas from a box of the size told.
namespace furniture {

// 180 × 100
Drawing sofa(const Tone& cloth);
// 100 × 100
Drawing armchair(const Tone& cloth);
// 180 × 110
Drawing bed(const Tone& cloth, const Tone& wood = kWood);
// 140 × 80
Drawing table(const Tone& wood = kWood, const Tone& cloth = kCream);
// 110 × 100
Drawing dresser(const Tone& wood = kWood);
// 90 × 140
Drawing bookshelf(const Tone& wood = kWood);
// 120 × 110
Drawing fireplace(const Tone& stone = kGrey);
// 60 × 140
Drawing lamp(const Tone& shade);
// 120 × 90
Drawing chandelier(const Tone& metal = kGold);
// 120 × 120
Drawing window(const Tone& curtains, const Drawing& view);
// 200 × 60
Drawing rug(const Tone& cloth);
// 80 × 110
Drawing plant(const Tone& pot = kOrange);

}

// A piece as it is before the player renews it.
Drawing worn(const Drawing& drawing);
