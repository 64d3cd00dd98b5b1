#pragma once

#include "data/config/TextParts.h"
#include "engine/base/RefPtr.h"
#include "puzzle/model/board/TilePos.h"

#include <optional>

// What the readers and writers of a level's texts share.
namespace CfgText {

template <class Enum> Enum kindAt(const TextParts& parts, std::size_t index, Enum fallback = {}) {
    return static_cast<Enum>(parts.intAt(index, static_cast<int>(fallback)));
}

// The row at the index and the column behind it. Absurd numbers are cut down to ones that lie off every page as well,
// but can be reckoned with.
TilePos posAt(const TextParts& parts, std::size_t index);
// None when both are missing.
std::optional<TilePos> optionalPosAt(const TextParts& parts, std::size_t index);
// One for each pair of parts from the index on.
std::vector<TilePos> positionsFrom(const TextParts& parts, std::size_t index);
// A number of cells, of either sign and no longer than a page can be.
int lengthAt(const TextParts& parts, std::size_t index, int fallback);

inline std::string write(std::string text) { return text; }
std::string write(TilePos pos);
std::string write(const std::vector<TilePos>& positions);
template <class Number>
requires std::is_enum_v<Number> || std::is_integral_v<Number> std::string write(Number number) {
    return std::to_string(static_cast<int>(number));
}
// Nothing for the value that a reader takes anyway.
template <class Number> std::string writeUnless(Number number, Number usual = {}) {
    return number == usual ? "" : write(number);
}

// With "_" between them.
template <class First, class... Rest> std::string pieces(const First& first, const Rest&... rest) {
    return (write(first) + ... + ("_" + write(rest)));
}
// The same, but an empty last piece leaves no separator behind.
template <class First, class Last> std::string piecesOrFirst(const First& first, const Last& last) {
    return write(last).empty() ? write(first) : pieces(first, last);
}
std::string join(const std::vector<std::string>& texts, std::string_view separator);

// A part that is read from a field, and its text again. Null stands for an empty field.
template <class Part> RefPtr<Part> readPart(const std::string& field) {
    return field.empty() ? nullptr : makeRef<Part>(field);
}
template <class Part> std::string writePart(const RefPtr<Part>& part) {
    return part && !part->isEmpty() ? part->createCfgString() : "";
}

}
