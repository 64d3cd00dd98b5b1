#pragma once

#include "engine/render/NineSliceSprite.h"

#include <string>

// None of these is ever null: a picture that is missing is an empty sprite. What is put on them fades with them.

// The scale of a picture on devices of 480, 720, 1080 and 1620 pixels, where one file serves several of them.
struct ByDefinition {
    float scales[4] = {1, 1, 1, 1};

    float get() const;
};
// Backgrounds, drawn for 720 pixels.
inline constexpr ByDefinition kEnlarged{{1, 1, 1.5f, 2.25f}};
inline constexpr ByDefinition kEnlargedFor1080{{1, 1, 1.5f, 1}};
// Lights, drawn for 480 pixels.
inline constexpr ByDefinition kEnlargedLight{{1, 1.5f, 2.25f, 3.375f}};

// A picture in a file of its own.
Sprite* picture(const std::string& file, const ByDefinition& scale = {});
// A picture in a sheet that is loaded.
Sprite* frame(const std::string& name);

// The same, stretched to a size: the middle, counted from the upper left corner, stretches and the borders do not.
NineSliceSprite* stretchedPicture(const std::string& file, const Rect& middle, const Size& size);
NineSliceSprite* stretchedFrame(const std::string& name, const Rect& middle, const Size& size);
