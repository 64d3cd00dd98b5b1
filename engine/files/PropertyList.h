#pragma once

#include "engine/base/Value.h"

#include <string>

// Property lists in their XML form. Whole numbers are read as integers, others as doubles. Safe from any thread.
class PropertyList {
public:
    // Empty when the file is missing, damaged, or its root is of the other shape.
    static ValueMap readMap(const std::string& file);
    static ValueList readList(const std::string& file);
    // False as well, and nothing written, for what nests too deep to be read again.
    static bool write(const ValueMap& map, const std::string& path);
    static bool write(const ValueList& list, const std::string& path);
};
