#pragma once

#include "engine/base/Geometry.h"

class Node;

// Where things fly to and set out from: the counters and buttons on screen, known by what they stand for. Whoever makes
// one marks it, and whoever flies something asks for the place; neither knows the other.
enum class Place {
    Lives,
    Coins,
    Money,
    Crowns,
    CrownNumber,
    Flowers,
    Stars,
    // Of the home screens.
    Play,
    Settings,
    Garden,
    MergeBook,
    MergeBubble,
    MergeLevelBox,
    CollectTarget,
    CollectGift,
    RoomGift,
    SnowRoomGift,
    TreasureBox,
    Cup,
    // Of a level.
    Pause,
    Hammer,
    HammerCross,
    HammerColor,
};

// The node's middle is such a place, for as long as the node is in the scene.
void markPlace(Node* node, Place place);
// What is marked below the node comes in front of all others of its kind.
void bringPlacesToFront(const Node* root);
// Or behind them, since it leaves.
void sendPlacesToBack(const Node* root);
// It comes in front, and it rests where it is now, wherever it moves from here.
void settlePlaces(const Node* root);

// In the world: where the one in front rests, also while its bar is away or under a dialog. The last one that has left
// the scene is remembered for as long as there is no other.
Vec2 placeOf(Place place);
bool isInScene(Place place);
// Whether one of them is below the node.
bool holdsPlace(const Node* root, Place place);
