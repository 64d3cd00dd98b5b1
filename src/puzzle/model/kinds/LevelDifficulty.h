/*
 * Grades levels from 0 to 3, with Normal as the zero value.
 */
#pragma once

enum class LevelDifficulty : int { Normal, Hard, SuperHard, OneShot };
