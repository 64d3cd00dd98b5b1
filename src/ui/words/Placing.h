#pragma once

#include "engine/scene/Node.h"
#include "ui/util/Fitted.h"
#include "ui/words/Fit.h"

#include <initializer_list>

// Every length in the words of the screens is one of the layout (see Fitted.h), and the words fit it themselves. Only
// what goes straight to the engine, such as the end of a move, is in design units.

// The way back from design units.
float unfitted(float length);
// The room that a node takes, its own scale included.
float layoutWidth(const Node* node);
float layoutHeight(const Node* node);
Size layoutWindow();

// An offset, x to the right and y upwards. Each may differ by language.
struct Spot {
    Fit x;
    Fit y;

    constexpr Spot() = default;
    constexpr Spot(const Fit& x, const Fit& y) : x(x), y(y) {}
    constexpr Spot(const Vec2& offset) : x(offset.x), y(offset.y) {}

    Vec2 get() const { return {x.get(), y.get()}; }
};

// The points of a box.
namespace At {
inline constexpr Vec2 TopLeft{0, 1}, Top{0.5f, 1}, TopRight{1, 1};
inline constexpr Vec2 Left{0, 0.5f}, Middle{0.5f, 0.5f}, Right{1, 0.5f};
inline constexpr Vec2 BottomLeft{0, 0}, Bottom{0.5f, 0}, BottomRight{1, 0};
}

struct Placing {
    // The point of the parent that the offset counts from.
    Vec2 from = At::Middle;
    // For a parent that covers the window: its left and right edge are those that no notch hides.
    bool safe = false;
    // The point of the node that comes to lie there.
    Vec2 anchor = At::Middle;
    int z = 0;
    // Multiplies the scale that the node has.
    Fit scale = 1;
    float rotation = 0;
};

// Where an offset lies in a parent, in design units: the end of a move, for instance. A menu has no box of its own; its
// items count from the node that holds it.
Vec2 pointIn(const Node* parent, const Spot& spot, const Placing& placing = {});

void putNode(Node* parent, Node* node, const Spot& spot, const Placing& placing);
// Adds a node to a parent and hands it back. Null, such as an animation whose files are missing, is left out.
//
//     put(container, frame("Shop/Coin.png"), {-120, 30});
//     put(this, counter, {40, -103}, {.from = At::TopLeft, .safe = true, .anchor = At::Left, .z = 11});
template <class T> T* put(Node* parent, T* node, const Spot& spot = {}, const Placing& placing = {}) {
    putNode(parent, node, spot, placing);
    return node;
}

// Moves a node within its parent, and changes nothing else.
void shift(Node* node, const Spot& spot, const Vec2& from = At::Middle);

// An empty node whose children fade with it.
Node* group(const Size& size = {});

// The scale, 1 at most, at which the content of a node is no wider than that.
float scaleToFit(const Node* node, float width);
// Gives a node the scale, or as much less as it needs to be no wider than that.
void shrinkTo(Node* node, float width, float scale = 1);

struct RowItem {
    Node* node = nullptr;
    Fit y = {};
    // More room before it than the row's gap.
    Fit lead = {};
};

struct RowStyle {
    Fit gap = {};
    // A longer row shrinks; 0 sets no limit.
    float maxWidth = 0;
};

// A group of nodes side by side, as wide as they are together and as high as the highest.
//
//     put(face, row({{coin, 4.5f}, {price, 3.5f}}, {.gap = 14, .maxWidth = 540}));
Node* row(std::initializer_list<RowItem> items, const RowStyle& style = {});
// Lays a row out anew, as after a change of text. Items that it does not hold yet are added.
void lineUp(Node* row, std::initializer_list<RowItem> items, const RowStyle& style = {});
