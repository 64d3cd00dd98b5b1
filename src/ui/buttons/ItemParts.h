#pragma once

#include "ui/words/Skeletons.h"
#include "ui/words/Texts.h"

class FiniteAction;
class Sprite;

// What the buttons of the home bar are made of.

inline constexpr const char* kNamePlate = "MainButtonLayer/ButtonNameBG.png";
inline constexpr const char* kTimeDigits = "MainButtonLayer/Time/";
// Of what is written on a plate.
inline constexpr TextStyle kPlateText{.color = {172, 76, 59}, .shadow = {Color4::White, {2, -2}}};

// Zero for null.
Vec2 worldMiddleOf(const Node* node);

// "LV.25", on a locked button.
LabelExt* unlockLevelLabel(int level, float size);

// An animation that plays once over a button, and is then taken away.
struct Flourish {
    UISpineFileID file;
    UISpineAnimationID animation;
    Spot at = {};
    int z = 3;
    // With 0 as long as the animation.
    float lasts = 0;

    // Tells how long it stays.
    float playIn(Node* parent) const;
};

// A band of light that crosses a sprite. One that is clear itself shows only the band.
FiniteAction* shine(float duration, bool followsOpacity = false, bool rises = false);
// Lays such a clear copy of a frame over a picture, for the light to cross.
Sprite* putShineOver(Node* picture, const std::string& frameName, const Spot& at = {});

// One step of a bounce: to these scales, and so far up.
struct Squash {
    float time;
    float x;
    float y = x;
    float rise = 0;
};
// One step of a swing, to this angle.
struct Swing {
    float time;
    float degrees;
};
// Every step is eased at both ends.
FiniteAction* squashes(std::initializer_list<Squash> steps);
FiniteAction* swings(std::initializer_list<Swing> steps);

// The word "Sale", from the frame of that name in the player's language or else in English. It follows a change of
// language, and is empty without either.
Sprite* saleWord(const std::string& frameName);
