#pragma once

#include "ui/animation/UISpineAnimationID.h"

class LabelExt;
class Node;
class TCCupCfg;
class TreasureChallenge;
class UISpineAnimation;
enum class UISpineFileID : int;

// What the pieces of the cup's dialog share.
namespace cup {

TreasureChallenge* challenge();
// From 1 to 5; 0 for none.
int levelOf(const TCCupCfg* cfg);
// The animations of neighbouring levels have neighbouring numbers.
constexpr UISpineAnimationID after(UISpineAnimationID first, int steps) {
    return UISpineAnimationID{static_cast<int>(first) + steps};
}

// In the middle of a node. Null when the skeleton's files are missing.
UISpineAnimation* playOnce(Node* parent, UISpineFileID file, UISpineAnimationID animation, int z = 0);

// The bubble that tells how many coins a cup brings.
struct CoinBubble {
    static CoinBubble create(float coinY);

    Node* node = nullptr;
    LabelExt* label = nullptr;
};

}
