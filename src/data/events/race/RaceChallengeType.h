#pragma once

// The two races, which take turns. A lost level costs a boat nothing, and sends a knight back to the start.
enum class RaceChallengeType { None = 0, Boat = 1, Knight = 2 };
