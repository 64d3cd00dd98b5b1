#pragma once

class Game;
enum class UISpineFileID : int;

// From now on the running game finds this skeleton damaged.
void loseSkeleton(Game& game, UISpineFileID file);
