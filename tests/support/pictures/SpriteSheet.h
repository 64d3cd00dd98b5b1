#pragma once

#include "tests/support/Sandbox.h"

#include "engine/base/Color.h"

#include <functional>
#include <string>
#include <vector>

// A picture of a sprite sheet, painted pixel by pixel from its top left, in straight colours.
struct SheetPicture {
    std::string name;
    int width;
    int height;
    std::function<Color4(int x, int y)> paint;
};

// Writes a sheet as the game finds them: the list of its frames, and their pictures side by side in a WebP file. The
// name has a folder, but no extension. Tells the path without extension.
std::string addSheet(const Sandbox& sandbox, const std::string& name, const std::vector<SheetPicture>& pictures);
