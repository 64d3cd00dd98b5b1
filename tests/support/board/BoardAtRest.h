#pragma once

#include <string>
#include <vector>

class Bot;
class Game;
class TilePageLayer;

// Waits until nothing has moved on the board for longer than its slowest delayed step. False when the play has ended.
bool awaitRest(Game& game, Bot& bot);

// What is wrong with a page at rest, one line for each fault. In its window no match stands, every element has one view
// and that on its cell, loose gems and bombs are free, and a move exists; covers join as on a new board, nothing is
// left in the air, and the goals show what they count.
std::vector<std::string> faultsAtRest(TilePageLayer* page);
