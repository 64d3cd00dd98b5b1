#pragma once

#include "sample/families/Canvas.h"

#include <optional>

enum class Sky { Day, Evening, Sunset, Night, Winter };

// Hills and trees under a sky, from edge to edge of the canvas. Sun and moon stand at the upper left, or at a place
// that counts in hundredths of the height.
Drawing landscape(Sky sky, std::optional<Vec2> sunOrMoonAt = {});
// A wall and its floor, from edge to edge; the floor takes a share of the height.
Drawing interior(const Tone& wall, const Tone& floor = kWood, float floorShare = 0.32f);
// A drawing cut to round corners, in a frame.
Drawing framed(const Drawing& drawing, const Tone& frame = kGold, float corner = 40);

Drawing cloud(const Tone& tone = kWhite);
Drawing tree(const Tone& leaves = kGreen);
Drawing pine(bool isSnowy = false);
Drawing bush(const Tone& leaves = kGreen);
Drawing sprout();
Drawing rock(const Tone& tone = kGrey);
Drawing snowman();
Drawing house(const Tone& roof = kRed, const Tone& wall = kCream);
Drawing shop(const Tone& awning = kRed);
Drawing castle(const Tone& roof = kBlue, const Tone& towers = kCream, const Tone& wall = kSand);
