#pragma once

#include "sample/families/Canvas.h"

#include <string>

// What screens are built from. All of these fill their canvas, whatever its size, and stretch as nine slices where
// their middle is plain.

// A frame around a cream sheet. The headroom stays clear above it, where the picture is higher than the frame.
Drawing dialog(const Tone& frame, float headroom = 0);
Drawing panel(const Tone& tone, float corner = 40);
// Sunk into a sheet, for goals, lists and fields.
Drawing well(const Tone& tone = kSand, float corner = 44);
// Dark glass over a scene.
Drawing tray(float corner = 50, float opacity = 0.82f);
// For an offer or a reward, with a light behind what it will show.
Drawing card(const Tone& tone, const Tone& frame = kGold);
// Only an edge, around what shows through; a highlight is one that shines.
Drawing border(const Tone& tone, float width, float corner = 40);
Drawing highlight(const Color4F& color = kYellow.light, float corner = 40);
// From edge to edge, for masks, stencils, covers and lines.
Drawing flat(const Paint& paint, float corner = 0);

// Title plates: with a golden edge, or a band with folded ends.
Drawing banner(const Tone& tone, const Tone& edge = kGold);
Drawing ribbon(const Tone& tone);
// A small plate with round ends, for a name, a count or a time.
Drawing pill(const Tone& tone);
// Pointed at its left end, for a price.
Drawing tag(const Tone& tone);
// Round with a white edge, and round with teeth.
Drawing badge(const Tone& tone, const Shape& sign = {});
Drawing seal(const Tone& tone);

Drawing button(const Tone& tone, const Shape& sign = {});
Drawing roundButton(const Tone& tone, const Shape& sign = {});
Drawing closeButton(const Tone& tone = kRed);

Drawing barTrack(const Tone& tone = kPlum);
// Without a margin, so that its whole width shows progress.
Drawing barFill(const Tone& tone = kGreen);

// A speech bubble. The tail of the second one points down, at so far from the middle; the third is a tail alone, to be
// laid on a bubble's lower edge, or turned for another.
Drawing bubble(const Tone& edge = kSand, float corner = 44, const Color4F& sheet = kCream.light);
Drawing bubbleWithTail(const Tone& edge = kSand, float tailX = 0);
Drawing bubbleTail(const Tone& edge = kSand, const Color4F& sheet = kCream.light);
// Hangs from the top to the bottom.
Drawing rope(const Tone& tone = kSand);

// A sign as a thing by itself, and painted in ink.
Drawing symbol(const Shape& sign, const Tone& tone);
Drawing glyph(const Shape& sign, const Ink& ink = {});
// One line of text, as large as fits.
Drawing word(const std::string& text, const Ink& ink = {});
