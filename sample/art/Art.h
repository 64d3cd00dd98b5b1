#pragma once

// All that a feature's rows are written with.

#include "sample/families/Furniture.h"
#include "sample/families/Gems.h"
#include "sample/families/Lights.h"
#include "sample/families/Panels.h"
#include "sample/families/People.h"
#include "sample/families/Scenery.h"
#include "sample/families/Signs.h"
#include "sample/families/Things.h"
#include "sample/generator/Content.h"

// For names with a number in them: numbered("Goals/", 7, ".png").
inline std::string numbered(const std::string& before, int number, const char* after = "") {
    return before + std::to_string(number) + after;
}
