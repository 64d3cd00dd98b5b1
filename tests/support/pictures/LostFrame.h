#pragma once

#include <string>

class Game;

// Takes a frame out of a sheet that the running game has loaded, for as long as it keeps that sheet.
void loseFrame(Game& game, const std::string& name);
