#pragma once

#include <string>

namespace quarn2d {
class QNArray;
class QNCoder;
class QNCoding;
class QNDictionary;
}

// An enciphered save with its backup. The backup is renewed only after the file itself was written whole, so that at
// every moment one of the two can be read.
struct SaveFile {
    std::string path;
    // Empty for a file that has none.
    std::string backup = {};
    // The backup of earlier versions: read last, and never written.
    std::string olderBackup = {};

    // True when the file was written whole, whatever became of the backup.
    bool write(quarn2d::QNCoding* object) const;
    bool write(quarn2d::QNArray* array) const;
    bool write(quarn2d::QNDictionary* dictionary) const;

    // From the first of the files that can be read; null when none can.
    quarn2d::QNCoder* readObject() const;
    quarn2d::QNArray* readArray() const;
    quarn2d::QNDictionary* readDictionary() const;
};
