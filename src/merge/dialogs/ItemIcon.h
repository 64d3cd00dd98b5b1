#pragma once

#include "ui/words/Placing.h"

class MergeItemCfg;

// The picture of an item with its visual centre on the spot, no larger than the room. Null without a configuration.
Node* putItemIcon(Node* parent, MergeItemCfg* cfg, const Size& room, const Spot& at = {}, int z = 0);
