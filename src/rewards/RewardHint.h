#pragma once

#include "ui/words/Hints.h"

// The line at the foot of every dialog that hands out rewards for a tap.
inline LabelExt* putRewardHint(Node* dialog) {
    return putTapHint(dialog, "Common.TapToGetRewards", {.size = 48, .y = 68, .color = {254, 240, 213}});
}
