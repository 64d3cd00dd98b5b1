#pragma once

#include "sample/art/Art.h"

// A box that opens for its prizes, which come out of it a second after "Open" has begun. Its rays appear with them, and
// fade with the box.
Skeleton& prizeBox(Content& content, UISpineFileID file, float raysWidth = 1100);

// What is in it, by skin. A chest changes from one picture to the other; a gift loses its lid.
void addChest(Skeleton& box, const Size& size, const Drawing& closed, const Drawing& open, const std::string& skin);
void addGift(Skeleton& box, const Size& size, const Tone& paper, const std::string& skin = "");
