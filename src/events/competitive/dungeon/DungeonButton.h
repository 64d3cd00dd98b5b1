#pragma once

class HomeScreen;

// What the dungeon's button on the home bar does: the board while a round is played, and otherwise the way in.
void showDungeonQuest(HomeScreen* home);
