/*
 * Runs the one `describe` of a subclass over a SavedFields whose mode sets the direction, so
 * reading and writing share a list of keys. `didRead` follows once the fields are in.
 */
#include "data/saves/SavedData.h"

#include "data/saves/SavedFields.h"
#include "framework/core/coding/QNCoder.h"

using namespace quarn2d;

void SavedData::encodeWithCoder(QNCoder* coder) {
    SavedFields fields(coder->getEncodeDic(), SavedFields::Mode::Write);
    describe(fields);
}

void SavedData::initWithCoder(QNCoder* coder) {
    SavedFields fields(coder->getEncodeDic(), SavedFields::Mode::ReadCoder);
    describe(fields);
    didRead();
}

// Encodes into a scratch coder, so the conditions in `describe` decide here as well.
bool SavedData::isDefaultValue() {
    QNCoder coder;
    encodeWithCoder(&coder);
    return coder.getEncodeDic()->empty();
}

QNDictionary* SavedEntry::encodeWithDictionary() {
    SavedFields fields(QNDictionary::create(), SavedFields::Mode::Write);
    describe(fields);
    return fields.getDictionary();
}

void SavedEntry::initWithDictionary(QNDictionary* dictionary) {
    SavedFields fields(dictionary, SavedFields::Mode::ReadDictionary);
    describe(fields);
    didRead();
}
