#pragma once

#include <string>

class SpriteFrame;

// The frames of the loaded sheets by name. When two sheets hold a frame of the same name, the one added last counts,
// and removing a sheet takes away only the names that still come from it.
//
// A sheet is a property list beside its picture. Its root dictionary has the picture's file name under "picture" and,
// under "frames", a dictionary for each frame's name; all lengths are pixels:
//
//     place     "{x,y}"   the upper left corner in the sheet, counted from its top left
//     size      "{w,h}"   what is left of the picture after trimming, as it was before turning
//     turned    true      when it lies in the sheet turned clockwise by a quarter
//     offset    "{x,y}"   from the middle of the untrimmed picture to the middle of the trimmed one, y upwards
//     fullSize  "{w,h}"   the untrimmed size, when it differs
//
// Frames stand at least two clear pixels apart, since a scaled picture blends with what lies at its edge.
class SpriteFrameCache {
public:
    // Reads a sheet and loads its picture. An empty name or a missing file does nothing and answers false.
    static bool addFile(const std::string& list);
    static void removeFile(const std::string& list);
    static void add(SpriteFrame* frame, const std::string& name);
    // Null when absent, without a word.
    static SpriteFrame* find(const std::string& name);
    // The same for one that is to be shown, and so is missed.
    static SpriteFrame* demand(const std::string& name);
    static void clear();
};
