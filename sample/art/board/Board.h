#pragma once

#include "sample/art/Art.h"

#include "puzzle/model/kinds/CarGoalID.h"
#include "puzzle/model/kinds/GoalID.h"

// What the rows of the board share. A kind of piece has its frames, skeletons and goal icon side by side.

// A whole number of pixels on every screen, and so is half of it.
inline constexpr float kTile = 171;
inline constexpr Size kOneTile(kTile, kTile);
inline constexpr Size kFourTiles(2 * kTile, 2 * kTile);
inline constexpr int kColors = 6;
inline constexpr const char* kColorSkins[] = {"Red", "Green", "Yellow", "Blue", "Purple", "Cyan"};

class Board {
public:
    explicit Board(Content& content) : content(content) {}

    // Frames, by their names without folder and ending.
    void element(const std::string& name, const Drawing& drawing, const Size& size = kOneTile);
    void splice(const std::string& name, const Drawing& drawing, const Size& size = kOneTile);
    void ground(const std::string& name, const Drawing& drawing, const Size& size = kOneTile);
    void goal(GoalID id, const Drawing& drawing);
    // As a minecart asks for it.
    void cargo(CarGoalID id, const Drawing& drawing);

    // One whose other animations show only what is given to them.
    Skeleton& skeleton(UISpineFileID file);
    // In these animations pieces fly about, and the skeleton's pictures burst.
    Skeleton& breaks(UISpineFileID file, const std::string& animations, const Drawing& piece,
                     const Tone& sparks = kGold);

    Content& content;
};

// "Box_2", "ColorBox_1_3".
std::string named(const std::string& kind, int number);
std::string named(const std::string& kind, int first, int second);

// Flat bands from a shape's edge inwards. They look the same wherever the shape is cut, and however it is turned.
struct Band {
    float inset;
    Color4F color;
};
void fillBands(Canvas& canvas, const Shape& shape, std::initializer_list<Band> bands);

// So many of three lamps are lit, side by side.
Drawing lamps(int lit, const Tone& tone = kYellow);
// A strap with a stud at each end, in an icon's units.
void drawStrap(Canvas& canvas, const Vec2& middle, float length, float degrees, const Tone& tone);
Drawing splinter(const Tone& tone);
Drawing petal(const Tone& tone);
// The picture of a trail, whose lower edge lies at what flies.
Drawing trail(const Color4F& color);
