#pragma once

#include "engine/base/Geometry.h"

#include <vector>

// Where the portraits stand and fall on the dungeon's board, in design units from its middle. A step is the number of
// levels passed: 0 the start ground, 1 to 6 the pillars, 7 the last platform.
namespace dungeon {

// Of the first of a group; the others stand behind it.
int getAvatarZOrder(int step);
float getAvatarScale(int index);

// All but the first stand a little off at random.
std::vector<Vec2> getAvatarStartPos(int count);
std::vector<Vec2> getAvatarPillarPos(int step, int count);
// In the lava around a step, apart from each other where there is room, the lowest first. The start ground has none.
std::vector<Vec2> getAvatarFallPos(int step, int count);

}
