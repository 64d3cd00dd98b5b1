/*
 * Builds a point from text split at commas, ignoring pieces past the second.
 */
#include "framework/core/QNVec2.h"

#include "framework/core/QNString.h"

namespace quarn2d {

QNVec2::QNVec2(const std::string& text) {
    // Empty pieces are kept, so ",2" still puts 2 into y.
    std::vector<std::string> pieces = QNString::componentsSeparatedByStringV(text, ",", false);
    if (pieces.size() > 0) point.x = QNString::floatValue(pieces[0]);
    if (pieces.size() > 1) point.y = QNString::floatValue(pieces[1]);
}

}
