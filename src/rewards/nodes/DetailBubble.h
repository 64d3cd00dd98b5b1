#pragma once

#include "ui/words/Pictures.h"

// The plain bubble in which a card or a box explains itself, without its arrow.
inline constexpr const char* kDetailBubblePicture = "Alert/TreasureMysteryAlert/DetailBubble1.webp";

inline auto* detailBubblePicture(const Size& size) {
    return stretchedPicture(kDetailBubblePicture, {62, 67, 59, 46}, size);
}
