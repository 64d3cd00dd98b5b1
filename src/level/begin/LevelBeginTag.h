#pragma once

// Why the dialog that begins a level is shown: the level was chosen, or it has just been lost.
enum class LevelBeginTag { Begin = 0, Retry = 1 };
