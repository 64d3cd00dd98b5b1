#pragma once

#include <string>

namespace quarn2d {

class QNArray;
class QNCoder;
class QNCoding;
class QNData;
class QNDictionary;

// Writes and reads archive files: JSON text, enciphered under a key. An empty key leaves the text plain.
//
// Files are written in place, so one that was cut off is damaged: where an old file matters, the new one is written
// beside it. Whatever is missing, damaged, of another kind or enciphered under another key reads as null. `ok` may be
// null, and tells whether there is a result.
class QNKeyedArchiver {
public:
    static bool archiveObjectToFile(QNCoding* object, const std::string& path, const std::string& key);
    static bool archiveDictionaryToFile(QNDictionary* dictionary, const std::string& path, const std::string& key);
    static bool archiveArrayToFile(QNArray* array, const std::string& path, const std::string& key);
    static bool archiveStringToFile(const std::string& text, const std::string& path, const std::string& key);

    static QNCoder* unarchiveObjectWithFile(const std::string& path, const std::string& key, bool* ok = nullptr);
    static QNDictionary* unarchiveDictionaryWithFile(const std::string& path, const std::string& key,
                                                     bool* ok = nullptr);
    static QNArray* unarchiveArrayWithFile(const std::string& path, const std::string& key, bool* ok = nullptr);
    static std::string unarchiveStringWithFile(const std::string& path, const std::string& key, bool* ok = nullptr);

    // These decipher the caller's bytes in place.
    static QNCoder* unarchiveObjectWithData(QNData* data, const std::string& key, bool* ok = nullptr);
    static QNDictionary* unarchiveDictionaryWithData(QNData* data, const std::string& key, bool* ok = nullptr);
    static QNArray* unarchiveArrayWithData(QNData* data, const std::string& key, bool* ok = nullptr);
    static std::string unarchiveStringWithData(QNData* data, const std::string& key, bool* ok = nullptr);
};

}
