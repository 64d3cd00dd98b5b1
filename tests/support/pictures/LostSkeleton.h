#pragma once

class Game;
enum class UISpineFileID : int;

// From now on the running game finds what lies in "damaged/" among its saves before the files of its package.
void preferDamagedFiles();
// From now on the running game finds this skeleton damaged.
void loseSkeleton(Game& game, UISpineFileID file);
