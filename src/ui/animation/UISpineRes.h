#pragma once

#include "ui/animation/UISpineAnimationID.h"

#include <string>

enum class UISpineFileID : int;

// Tells where the files of skeletal animations lie, as a path without extension, and what their animations are called.
// What does not exist gives an empty text.
class UISpineRes {
public:
    static std::string getFilePrefix(UISpineFileID file);
    static std::string getAnimationName(UISpineAnimationID animation);

    // What the player has placed: the skin of a slot in a room, or of a building on the merge map. Some of a skin's
    // items have files of their own.
    static std::string getStoryFilePrefix(int building, int room, int slot, int skin, int item);
    static std::string getMergeBuildFilePrefix(int map, int land, int slot, int skin, int item);
    static std::string getPreStoryFilePrefix(int building, int room, int skin);
};
