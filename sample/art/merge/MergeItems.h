#pragma once

#include "sample/art/Art.h"

// The picture of a merge item, standing on its shadow.
Drawing mergeItem(int id, int level);
