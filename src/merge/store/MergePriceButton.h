#pragma once

#include "ui/buttons/MainSpriteItem.h"
#include "ui/words/Placing.h"

class Sprite;

// A button of the merge store whose colour tells how a thing is to be had: green for a price, blue for a video, and
// grey for not now. A grey one cannot be pressed, and a blue one carries a badge.
class MergePriceButton : public MainSpriteItem {
protected:
    enum class Tone { Grey, Green, Blue };

    struct Pictures {
        // By tone.
        const char* files[3];
        // From the lower left corner.
        Vec2 badgeAt;
    };

    // The pictures must outlive it.
    bool initButton(const Pictures& all, const Callback& callback);
    // Gives it the colour, and answers an empty node of its size in the place of what it showed.
    Node* beginLook(Tone tone);

    // The sign that a video is on its way.
    static Sprite* spinner(const char* frameName);

private:
    const Pictures* pictures = nullptr;
    Sprite* face = nullptr;
    Node* content = nullptr;
    Node* reminderBadge = nullptr;
};
