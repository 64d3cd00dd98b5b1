#pragma once

#include <sstream>
#include <string>

// Joins the pieces of a JSON text that a Script lays out: `json(R"({"X":)", x, "},")`.
template <class... Pieces> std::string json(const Pieces&... pieces) {
    std::ostringstream text;
    (text << ... << pieces);
    return text.str();
}
