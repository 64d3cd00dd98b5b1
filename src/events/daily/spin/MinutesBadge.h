#pragma once

#include "ui/words/Placing.h"

class Reward;

// The plate on a timed booster in the lucky spin: so many minutes, and the sign for unlimited.
struct MinutesBadge {
    Fit numberSize = Fit(76, Th(70), Es(65));
    Fit unitSize = Fit(76, (Chinese | Ja)(66), (Ko | Vi)(68), (Th | Es)(65));
    // From their places in a centred row.
    Vec2 numberAt = {1, -2};
    Vec2 signAt = {10, -5};
    float signScale = 1;

    Node* create(int minutes) const;
};

// The bomb's picture is off centre. A timed one moves by this, and its badge back, so that the badge keeps its place.
Vec2 offCentreOf(const Reward* reward);

struct TextStyle;
// A number with the short word for minutes as its child, to its right. Answers the width of that word.
float appendMinutesUnit(Node* number, int minutes, const TextStyle& style);
