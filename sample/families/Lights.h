#pragma once

#include "sample/families/Canvas.h"

// What shines or drifts, and fades out towards its edges.

Drawing light(const Color4F& color = kLight);
Drawing rays(const Color4F& color = kOrange.light, int count = 12);
// A ring of light, as a blast leaves it.
Drawing halo(const Color4F& color = kLight);
// Lies along the canvas; the streak's head is at the right.
Drawing beam(const Color4F& color = kLight);
Drawing streak(const Color4F& color = kLight);
// One glint, and a wreath of them.
Drawing spark(const Color4F& color = kLight);
Drawing sparkles(const Tone& tone = kGold);
Drawing confetti();
Drawing puff(const Tone& tone = kWhite);
// A splinter, for a skeleton's debris.
Drawing shard(const Tone& tone);
// Under what stands on the ground.
Drawing groundShadow(float opacity = 0.4f);
