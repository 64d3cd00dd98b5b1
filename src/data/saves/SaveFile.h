#pragma once

#include <string>

namespace quarn2d {
class QNArray;
class QNCoder;
class QNCoding;
class QNDictionary;
}

// An enciphered save with its backup. Each is written beside the old one and takes its place only once it is whole: the
// file at once, the backup when the file has reached the disk. So a game that ends leaves the latest state, and a cut
// of the power that of a moment before.
struct SaveFile {
    std::string path;
    // Empty for a file that has none, since what it holds can be made anew.
    std::string backup = {};
    // The backup of earlier versions: read last, and never written.
    std::string olderBackup = {};

    // True when the file was written whole. DiskSync takes care of the rest.
    bool write(quarn2d::QNCoding* object) const;
    bool write(quarn2d::QNArray* array) const;
    bool write(quarn2d::QNDictionary* dictionary) const;

    // From the first of the files that can be read; null when none can.
    quarn2d::QNCoder* readObject() const;
    quarn2d::QNArray* readArray() const;
    quarn2d::QNDictionary* readDictionary() const;
};
