#include "data/saves/SaveFile.h"

#include "BuildSettings.h"
#include "data/saves/DiskSync.h"
#include "engine/files/Files.h"
#include "framework/core/coding/QNKeyedArchiver.h"

#include <filesystem>

using namespace quarn2d;

namespace {

template <class Content> using Writer = bool (*)(Content*, const std::string& path, const std::string& key);
template <class Content> using Reader = Content* (*)(const std::string& path, const std::string& key, bool* ok);

// The earliest date for a file that is missing.
std::filesystem::file_time_type dateOf(const std::string& path) {
    std::error_code missing;
    return std::filesystem::last_write_time(path, missing);
}

// Whether the backup stands in for the file while its successor is on its way to the disk. It does not when an earlier
// game was killed, or the disk was full, before it was renewed. What has none can be made anew.
bool isCovered(const SaveFile& file) {
    return file.backup.empty() || DiskSync::sharedInstance()->isOnItsWay(file) ||
           dateOf(file.backup) >= dateOf(file.path);
}

template <class Content> bool writeWithBackup(const SaveFile& file, Writer<Content> write, Content* content) {
    const bool mayLag = isCovered(file);
    const auto writeTo = [&](const std::string& path) {
        return write(content, path, kGameEncryptKey) && (mayLag || Files::sync(path));
    };
    if (!DiskSync::sharedInstance()->replace(file, writeTo)) return false;
    if (!mayLag) DiskSync::sharedInstance()->await();
    return true;
}

template <class Content> Content* readFirst(const SaveFile& file, Reader<Content> read) {
    for (const std::string* path : {&file.path, &file.backup, &file.olderBackup}) {
        if (path->empty()) continue;
        if (Content* content = read(*path, kGameEncryptKey, nullptr)) return content;
    }
    return nullptr;
}

}

bool SaveFile::write(QNCoding* object) const {
    return writeWithBackup(*this, QNKeyedArchiver::archiveObjectToFile, object);
}

bool SaveFile::write(QNArray* array) const {
    return writeWithBackup(*this, QNKeyedArchiver::archiveArrayToFile, array);
}

bool SaveFile::write(QNDictionary* dictionary) const {
    return writeWithBackup(*this, QNKeyedArchiver::archiveDictionaryToFile, dictionary);
}

QNCoder* SaveFile::readObject() const { return readFirst(*this, QNKeyedArchiver::unarchiveObjectWithFile); }

QNArray* SaveFile::readArray() const { return readFirst(*this, QNKeyedArchiver::unarchiveArrayWithFile); }

QNDictionary* SaveFile::readDictionary() const {
    return readFirst(*this, QNKeyedArchiver::unarchiveDictionaryWithFile);
}
