#pragma once

class Sprite;

// The red seal on a card of a store: "30% OFF". It needs the coin store's sheet.
Sprite* discountSeal(int percent);
