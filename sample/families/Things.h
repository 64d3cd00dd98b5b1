#pragma once

#include "sample/families/Canvas.h"

// Rewards and other objects, each fitted into its canvas.
namespace thing {

Drawing coin();
// From 1, a few, to 6, a hoard.
Drawing coins(int plenty);
Drawing banknote();
Drawing banknotes(int count);
Drawing crown(const Tone& tone = kGold);
Drawing heart(const Tone& tone = kRed);
Drawing star(const Tone& tone = kGold);
Drawing flower(const Tone& tone = kPink);
Drawing honey();
Drawing diamond(const Tone& tone = kCyan);
Drawing key(const Tone& tone = kGold);
Drawing medal(const Tone& tone = kGold, const Tone& band = kRed);
Drawing cup(const Tone& tone = kGold);
Drawing ticket(const Tone& tone, const Shape& sign);
Drawing hammer(const Tone& head = kRed, const Shape& sign = {});

Drawing gift(const Tone& paper, const Tone& band = kGold);
// The same without its lid, and the lid where it lay.
Drawing openGift(const Tone& paper, const Tone& band = kGold);
Drawing giftLid(const Tone& paper, const Tone& band = kGold);
Drawing chest(const Tone& wood = kWood, const Tone& metal = kGold);
// With coins in it.
Drawing openChest(const Tone& wood = kWood, const Tone& metal = kGold);
Drawing crate(const Tone& tone = kWood);
Drawing bag(const Tone& tone = kSand);
Drawing piggyBank(const Tone& tone = kPink);

Drawing padlock(const Tone& tone = kGold);
Drawing stopwatch(const Tone& tone = kGold);
Drawing book(const Tone& tone = kBlue);
Drawing scroll();
Drawing envelope(const Tone& tone = kCream);
Drawing calendar(const Tone& tone = kRed);
Drawing clapperboard(const Tone& tone = kBlue);
Drawing wheel(int sectors = 8);
Drawing potion(const Tone& tone);
Drawing balloon(const Tone& tone);
Drawing boat(const Tone& sail);
Drawing pumpkin();
Drawing cushion(const Tone& tone);
// The fingertip lies near the top left corner.
Drawing hand();

// The picture of a reward, by its id.
Drawing reward(int id);

}
