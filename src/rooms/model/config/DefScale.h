#pragma once

#include "data/config/ConfigRecord.h"

// The scale of an item's picture on this device's class of screens: 1, unless the item's record gives another under the
// key.
float readDefScale(ConfigRecord item, std::string_view key);
