#pragma once

#include <string>

// How a time is written in hand-drawn digits, such as "23s59s59" or, below an hour, "59s59": the letter s is the
// picture of the colon.
std::string clockText(int seconds, char colon = 's');
// The same with the hours also where there are none.
std::string longClockText(int seconds, char colon = 's');
