#pragma once

#include "level/begin/LevelBeginTag.h"

class Level;
class Node;
class UISpineAnimation;

// The upper half of the dialog that begins a level: the title, the panel with the goals or with what a first try earns,
// and the line that asks for boosters.
struct LevelHeading {
    static LevelHeading putInto(Node* container, Level* level, LevelBeginTag tag);

    Node* goalPanel = nullptr;
    // Where there is one, it stands still until it is given a time scale.
    UISpineAnimation* titleAnimation = nullptr;
};
