#pragma once

// What a finger on the merge map has turned out to be doing so far.
enum class MergeTouchGesture : int { None, Tap, Dragging, LongTap };
