/*
 * Reads cells and lengths from the parts of a text and writes cells back as text, cutting numbers
 * to a range only when reading.
 */
#include "puzzle/model/config/CfgText.h"

#include <algorithm>

namespace {

constexpr int kLongest = std::max(kMaxTileRowNum, kMaxTileColNum);
// Short of the distance at which the keys of two rows meet.
constexpr int kLowestCoordinate = -kLongest / 2;
// Columns from -50 to 149 are 200 values, as many as a row has keys: {0, 149} has key 149 and {1,
// -50} has key 150.
constexpr int kHighestCoordinate = kLongest + kLongest / 2 - 1;

int coordinateAt(const TextParts& parts, std::size_t index) {
    return std::clamp(parts.intAt(index), kLowestCoordinate, kHighestCoordinate);
}

}

TilePos CfgText::posAt(const TextParts& parts, std::size_t index) {
    return {coordinateAt(parts, index), coordinateAt(parts, index + 1)};
}

std::optional<TilePos> CfgText::optionalPosAt(const TextParts& parts, std::size_t index) {
    // One of the two parts is enough to make a position.
    if (!parts.has(index) && !parts.has(index + 1)) return std::nullopt;
    return posAt(parts, index);
}

std::vector<TilePos> CfgText::positionsFrom(const TextParts& parts, std::size_t index) {
    std::vector<TilePos> positions;
    // A last part without a partner is dropped: five parts from index 0 on give two positions.
    for (; index + 1 < parts.size(); index += 2) positions.push_back(posAt(parts, index));
    return positions;
}

int CfgText::lengthAt(const TextParts& parts, std::size_t index, int fallback) {
    // The fallback is cut to the range as well.
    return std::clamp(parts.intAt(index, fallback), -kLongest, kLongest);
}

std::string CfgText::write(TilePos pos) { return pieces(pos.row, pos.col); }

std::string CfgText::write(const std::vector<TilePos>& positions) {
    std::vector<std::string> texts;
    for (TilePos pos : positions) texts.push_back(write(pos));
    return join(texts, "_");
}

std::string CfgText::join(const std::vector<std::string>& texts, std::string_view separator) {
    std::string joined;
    for (std::size_t i = 0; i < texts.size(); ++i) joined.append(i ? separator : "").append(texts[i]);
    return joined;
}
