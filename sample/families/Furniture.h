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
Drawing fireplace(const Tone& stone = kGrey, bool burns = true);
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
// 100 × 160
Drawing stove(const Tone& enamel);
// 60 × 160
Drawing clock(const Tone& wood = kWood);
// 130 × 100
Drawing piano(const Tone& lacquer);
// 100 × 140
Drawing easel(const Drawing& picture, const Tone& wood = kWood);
// 100 × 110
Drawing telescope(const Tone& tube, const Tone& wood = kWood);
// 100 × 140
Drawing globe(const Tone& wood = kWood);

}

// A piece as it is before the player renews it.
Drawing worn(const Drawing& drawing);
