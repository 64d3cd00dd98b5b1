#pragma once

#include "engine/base/Geometry.h"
#include "ui/words/Fit.h"

#include <string>

class MergeTaskItem;

// What the strip and the dialog show for a sort of mission.
struct MissionLook {
    // Null for a mission about an item, which shows that item.
    const char* icon = nullptr;
    // Of the icon: on the strip's card, and on the dialog's tile.
    Vec2 onCard = {};
    Vec2 onTile = {};
    const char* title = nullptr;
    Fit titleSize = Fit(64, Th(68));
    // With a place for how many are left. Null for a mission about an item, which shows that item's chain.
    const char* description = nullptr;
    Fit descriptionWrap = {};

    // Null for a sort that this version does not know.
    static const MissionLook* of(const MergeTaskItem* task);
    bool isAboutItem() const { return icon == nullptr; }
};

// "3-15", in which the digit sets draw the dash as a slash.
std::string progressText(const MergeTaskItem* task);
