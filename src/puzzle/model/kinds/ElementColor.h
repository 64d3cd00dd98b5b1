#pragma once

// Levels and the names of pictures hold the numbers. A gem that a level leaves without a colour gets one by chance.
enum class ElementColor : int { None, Red, Green, Yellow, Blue, Purple, Cyan };

inline constexpr ElementColor kElementColors[] = {ElementColor::Red,  ElementColor::Green,  ElementColor::Yellow,
                                                  ElementColor::Blue, ElementColor::Purple, ElementColor::Cyan};

constexpr bool isElementColor(ElementColor color) { return color >= ElementColor::Red && color <= ElementColor::Cyan; }
