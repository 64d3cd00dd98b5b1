#pragma once

#include "ui/animation/UISpineAnimationID.h"

class Sprite;

// From the sheet "PiggyBank/PiggyBankCommon/PiggyBankCommon".
Sprite* piggyPicture(int stage, bool isFull);
// For tables by stage: 0 to 2. A stage that is not known looks like the first.
int piggyIndexOf(int stage);

// Of the large light behind it.
inline constexpr UISpineAnimationID kPiggyGlow{145};
