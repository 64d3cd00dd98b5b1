#pragma once

#include "sample/kit/Picture.h"

#include <string>
#include <string_view>

// The content of a picture file, in the format that its name's ending asks for: ".png", ".webp" or ".pvr.ccz". Throws
// std::runtime_error for any other.
std::string encodePicture(const Bitmap& bitmap, std::string_view name);
