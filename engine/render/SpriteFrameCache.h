#pragma once

#include <string>

class SpriteFrame;

// The frames of the loaded sheets by name. When two sheets hold a frame of the same name, the one added last counts,
// and removing a sheet takes away only the names that still come from it.
class SpriteFrameCache {
public:
    // Reads a sheet's property list and loads its picture. An empty name or a missing file does nothing and answers
    // false.
    static bool addFile(const std::string& list);
    static void removeFile(const std::string& list);
    static bool isFileAdded(const std::string& list);
    static void add(SpriteFrame* frame, const std::string& name);
    // Null when absent, without a word.
    static SpriteFrame* find(const std::string& name);
    static void clear();
};
