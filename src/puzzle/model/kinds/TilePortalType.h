#pragma once

// Elements vanish into an entrance and come out of an exit.
enum class TilePortalType : int { None, Entrance, Exit, Both };
