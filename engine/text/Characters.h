#pragma once

// What a line of text needs to know of a character.

// Leaves a gap, after which a line may end.
bool isBlank(char32_t character);

// Control and formatting characters, which show nothing and take no room.
bool isInvisible(char32_t character);

// Stands over, under or within the character before it.
bool isCombiningMark(char32_t character);

// Whether a line may end between two neighbours: after a blank, or between two Chinese or Japanese characters;
// with `anywhere`, between any two. A mark always stays with its character.
bool canBreakBetween(char32_t left, char32_t right, bool anywhere);
