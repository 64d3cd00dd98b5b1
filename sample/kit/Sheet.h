#pragma once

#include "sample/kit/Canvas.h"

#include <string>
#include <vector>

// A piece of a sheet, cut out of the picture it was drawn as.
struct SheetPiece {
    std::string name;
    Bitmap bitmap;
    // Filled in when the sheet is packed: what is left of the picture after trimming, and where it lies in the sheet.
    Rect kept;
    Vec2 place;
};

// Lays pictures side by side into one, two clear pixels apart.
class Sheet {
public:
    // Trimming cuts off what is clear around a picture.
    Sheet(std::vector<SheetPiece> pieces, bool trimming);

    const Bitmap& getBitmap() const { return bitmap; }
    const std::vector<SheetPiece>& getPieces() const { return pieces; }

private:
    void place();
    void copy(const SheetPiece& piece);

    std::vector<SheetPiece> pieces;
    Bitmap bitmap;
};
