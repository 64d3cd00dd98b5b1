#pragma once

#include "sample/config/Story/RoomPlans.h"
#include "sample/families/Canvas.h"

// An item of a room in one of its skins; skin 0 is the piece before the player has renewed it.
Drawing drawingOf(const plan::Room& room, const plan::Item& item, int skin);

// A room of `plan::rooms()` with every slot in that skin, from edge to edge of any canvas that is wider than high.
Drawing wholeRoom(const plan::Room& room, int skin = 1);
