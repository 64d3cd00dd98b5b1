#pragma once

// What the board counts for the treasure collect: red gems cleared by a match, or single bombs.
enum class ElementCollectType { None = 0, Red = 1, Single = 2 };
