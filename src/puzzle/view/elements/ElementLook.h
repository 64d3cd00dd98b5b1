#pragma once

#include "puzzle/model/kinds/ElementTable.h"
#include "ui/actions/KeyFrames.h"

class Element;
class ElementNode;

// How a kind of element is shown. A row of ElementLook.cpp says what differs from the common case, a box with a picture
// for each of its levels.
struct ElementLook {
    // Which neighbours it overlaps.
    enum class Overlaps { Nobody, RowBelow, RowAbove, RowAboveUntilItMoves };
    // The picture that is left at level 0: none, one of its own, or that of level 1.
    enum class Emptied { Vanishes, HasPicture, LooksTheSame };

    static const ElementLook& of(ElementType type) { return ElementTable::rowOf(kAll, type); }

    ElementType type = ElementType::None;
    // Makes its view; null stands for BoxNode.
    ElementNode* (*view)(Element*) = nullptr;
    Overlaps overlaps = Overlaps::Nobody;
    // For a kind that has a height of its own.
    int zOrder = 0;

    // The rest is for BoxNode. Pictures are called "Elements/NAME_LEVEL.png", or "Elements/NAME_COLOUR_LEVEL.png".
    const char* picture = nullptr;
    bool isColored = false;
    Emptied emptied = Emptied::Vanishes;
    // Where the picture is squashed, as a part of its height.
    float pivot = 0.07f;
    // The jolt of a hit; a different one for the last, if there is any. The new picture comes where the frames say so,
    // and otherwise at once.
    std::span<const KeyFrame> hit = {};
    std::span<const KeyFrame> lastHit = {};
    // The picture is in the air then, and no other motion may put it down.
    bool isLifted = false;

    static const ElementLook kAll[];
};
