#pragma once

#include "merge/model/items/MergeItemID.h"
#include "ui/util/UIText.h"

// What a kind of item is called, in the player's language.
inline std::string mergeItemName(MergeItemID id) {
    return uiText("MergeBook.MergeItem_" + std::to_string(static_cast<int>(id)));
}
