/*
 * Writes a sheet of one white pixel that claims the frame's name, adds it to the cache and removes
 * it again, then lets the game go on without that frame.
 */
#include "tests/support/pictures/LostFrame.h"

#include "engine/render/SpriteFrameCache.h"
#include "tests/support/Game.h"
#include "tests/support/pictures/Painting.h"

void loseFrame(Game& game, const std::string& name) {
    // Without this check a misspelt name would be allowed as missing while the real frame stayed
    // in place.
    if (!SpriteFrameCache::find(name)) Game::fail("No loaded sheet has " + name);
    // Another sheet takes the name over, and away with it.
    game.sandbox.addSave("Lost.webp", Painting(1, 1, [](int, int) { return Color4::White; }).webp());
    const std::string list = game.sandbox.addSave(
        "Lost.plist", "<plist><dict><key>picture</key><string>Lost.webp</string><key>frames</key><dict><key>" + name +
                          "</key><dict><key>size</key><string>{1,1}</string></dict></dict></dict></plist>");
    SpriteFrameCache::addFile(list);
    SpriteFrameCache::removeFile(list);
    game.allowMissing(name);
}
