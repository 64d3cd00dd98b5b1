#pragma once

class IntervalAction;
class Node;
class Sprite;

// What the cards of the coin store and of the merge store share. The marks need the coin store's sheet.

// The red seal: "30% OFF".
Sprite* discountSeal(int percent);
// The band over the price of a small card that is sold only once.
Sprite* oneTimeBand();

// A card pops up to its scale, the later the further right it stands; it leaves after a wait. Both tell when it is
// done.
float bringCardIn(Node* card, float scale, int column);
float takeCardOut(Node* card, float scale, float wait);
// It swells, and then fades and shrinks.
IntervalAction* cardExit(float scale);
