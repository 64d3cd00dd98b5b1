#pragma once

#include "sample/generator/Content.h"

// The exhibits whose feature or name holds a regular expression, side by side with their names. Few are shown larger.
Picture contactSheet(const std::vector<Content::Exhibit>& exhibits, const std::string& expression);
