#pragma once

#include "sample/families/Canvas.h"

enum class Hair { Long, Bun, Pigtails, Short, Curls };
enum class Mood { Smiling, Laughing, Surprised, Sad, Thinking, Winking };

struct Person {
    Hair hair = Hair::Long;
    Tone hairTone = kBrown;
    Tone clothes = kBlue;
    Tone skin = kSkin;
};

// The girl who shows the player around.
inline constexpr Person kGuide{Hair::Long, {rgb(0xf7a060), rgb(0xd0602e), rgb(0x7c2c22)}, kCyan};

// Head and shoulders, standing on the lower edge of a square.
Drawing portrait(const Person& person = kGuide, Mood mood = Mood::Smiling);
// From head to foot, in a box of 61 × 100. She waves, unless she is sad or thinking.
Drawing figure(const Person& person = kGuide, Mood mood = Mood::Smiling);

// Faces of animals, and the bird as a whole.
Drawing cat(const Tone& fur = kOrange);
Drawing dog(const Tone& fur = kSand);
Drawing bear(const Tone& fur = kWood);
Drawing rabbit(const Tone& fur = kWhite);
Drawing bird(const Tone& feathers = kBlue);
