#pragma once

#include "sample/kit/Picture.h"

#include <memory>
#include <vector>

// The pictures of one file, each in its place. All places and sizes are pixels, from the top left.
class Page {
public:
    using Pictures = std::vector<std::shared_ptr<const Picture>>;

    // Several pictures lie in rows, the highest first. The pixels at their edges are repeated into the gaps between
    // them, so that pieces which join show no seam when they are scaled.
    Page(Pictures pictures, float pixelsPerUnit);

    const Size& getSize() const { return size; }
    const Rect& getPlace(std::size_t picture) const { return places[picture]; }
    Key getKey() const;
    Bitmap paint() const;

private:
    void layOutRows();

    Pictures pictures;
    float pixelsPerUnit;
    std::vector<Rect> places;
    Size size;
};
