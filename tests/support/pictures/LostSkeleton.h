#pragma once

#include <functional>
#include <string>

class Game;
namespace quarn2d {
class QNDictionary;
}
enum class UISpineFileID : int;

// From now on the running game finds what lies in "damaged/" among its saves before the files of its package.
void preferDamagedFiles();
// Lays a changed configuration there, such as "Config/config.bin".
void changeConfig(Game& game, const std::string& file, const std::function<void(quarn2d::QNDictionary*)>& change);
// From now on the running game finds this skeleton damaged.
void loseSkeleton(Game& game, UISpineFileID file);
