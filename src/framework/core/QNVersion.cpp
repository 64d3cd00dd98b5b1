/*
 * Reads a version from dotted text, compares versions number by number and saves the four numbers
 * through a QNCoder.
 */
#include "framework/core/QNVersion.h"

#include "framework/core/QNString.h"
#include "framework/core/coding/QNCoder.h"

#include <algorithm>

namespace quarn2d {

namespace {

// The key at an index belongs to the code at that index, for writing and reading alike; changed
// keys would no longer find saved versions.
constexpr const char* kKeys[] = {"1", "2", "3", "4"};

}

QNVersion& QNVersion::operator=(const QNVersion* other) { return *this = other ? *other : QNVersion(); }

void QNVersion::setVersion(const std::string& text) {
    std::vector<std::string> pieces = QNString::componentsSeparatedByStringV(text, ".", false);
    for (std::size_t i = 0; i < std::min(pieces.size(), codes.size()); ++i) codes[i] = QNString::intValue(pieces[i]);
}

bool QNVersion::isEqual(const Operand& other) const { return codes == other.codes; }
bool QNVersion::isHigherThan(const Operand& other) const { return codes > other.codes; }
bool QNVersion::isSmallerThan(const Operand& other) const { return codes < other.codes; }

void QNVersion::encodeWithCoder(QNCoder* coder) {
    for (std::size_t i = 0; i < codes.size(); ++i) coder->encodeIntForKey(codes[i], kKeys[i]);
}

void QNVersion::initWithCoder(QNCoder* coder) {
    // Unlike in setVersion, a number that is missing here becomes 0.
    for (std::size_t i = 0; i < codes.size(); ++i) codes[i] = coder->decodeIntForKey(kKeys[i]);
}

}
