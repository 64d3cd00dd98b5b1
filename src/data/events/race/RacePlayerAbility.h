#pragma once

// How well a computer racer plays.
enum class RacePlayerAbility { Strongest = 0, Strong = 1, Average = 2, Weak = 3, Weakest = 4 };
