#pragma once

#include "ui/words/Texts.h"

#include <functional>

struct Popping {
    // Of the bubble when it is there.
    float scale = 1;
    // What it shrinks to as it goes.
    float goneScale = 0.3f;
    float fadeInTime = 0.2f;
    // Whether it is hidden once it has faded.
    bool hides = true;
    std::function<void()> done = {};
};

// Shows a bubble: it grows from nothing in 0.2 seconds, a little too far.
void popIn(Node* bubble, const Popping& popping = {});
// It shrinks and fades in 0.1 seconds. Nothing happens to one that is hidden, or null.
void popOut(Node* bubble, const Popping& popping = {});

// The line at the foot of the window that asks for a tap.
struct TapHint {
    Fit size = 55;
    float y = 72;
    Color4 color = {255, 243, 213};
    int z = 0;
};
// The parent covers the window.
LabelExt* putTapHint(Node* parent, const std::string& key, const TapHint& hint = {});
