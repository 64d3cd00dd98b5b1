#pragma once

// The kinds of node that a finger can act on in the merge map.
enum class MergeTouchItemType : int {
    None,
    Tile,
    Item,
    Bubble,
    FlyFlower,
    Balloon,
    // No node is of this kind, but it has its place in the drawing order.
    Reserved,
    Cloud,
    Hammer,
    Produce,
    Airship,
};
