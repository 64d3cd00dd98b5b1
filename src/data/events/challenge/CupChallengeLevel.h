#pragma once

// How far the medals of a season have raised its cup.
enum class CupChallengeLevel { None = 0, First = 1, Second = 2, Third = 3, Fourth = 4, Highest = 5 };
