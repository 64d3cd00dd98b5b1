#pragma once

// Free fonts that `setup` installs, for texts in tests.
namespace fonts {

// Latin, Greek and Cyrillic, with combining marks.
inline constexpr const char* kWestern = "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf";
// Chinese, Japanese and Korean.
inline constexpr const char* kEastern = "/usr/share/fonts/truetype/droid/DroidSansFallbackFull.ttf";

}
