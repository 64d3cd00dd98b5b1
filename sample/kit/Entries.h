#pragma once

#include "engine/base/Value.h"

#include <map>
#include <string>

// Reads the plain form in which texts and descriptions are kept: lines of `key = value`, "\n" standing for a line
// break and quotes keeping blanks at the ends, below headings such as `[Fr]`. What stands before the first heading has
// the empty one. Empty lines and those that begin with "#" say nothing. Throws std::runtime_error.
std::map<std::string, ValueMap> readEntries(const std::string& path);
