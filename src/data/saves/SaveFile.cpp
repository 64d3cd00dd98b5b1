/*
 * Writes and reads saves of three shapes through one pair of templates, which take the matching
 * archiver function as an argument. A write is either collected by the journal or, once no journal
 * is pending, handed to DiskSync to replace the file. A read asks the journal first, then the
 * file, and then its backups.
 */
#include "data/saves/SaveFile.h"

#include "BuildSettings.h"
#include "data/saves/DiskSync.h"
#include "data/saves/SaveJournal.h"
#include "engine/files/Files.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNCoder.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "framework/core/json/QNJson.h"

#include <filesystem>

using namespace quarn2d;

namespace {

template <class Content> using Writer = bool (*)(Content*, const std::string& path, const std::string& key);
template <class Content> using Reader = Content* (*)(QNData* data, const std::string& key, bool* ok);

// The earliest date for a file that is missing.
std::filesystem::file_time_type dateOf(const std::string& path) {
    // The overload with an error code does not throw, and returns the smallest file time when it
    // fails.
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
    SaveJournal* journal = SaveJournal::sharedInstance();
    if (journal->isCollecting()) {
        const QNString* text = QNJson::writeJson(content);
        if (text) journal->add(file, text->getString());
        return text != nullptr;
    }
    // A pending journal would win over the file in `readFirst`, and be written over it at the next
    // start. So it has to be finished before a newer state goes into the file directly.
    if (!journal->finish()) return false;

    // Asked before the replacing, which itself puts the file on its way and would make the answer
    // true.
    const bool mayLag = isCovered(file);
    const auto writeTo = [&](const std::string& path) {
        // Without a backup to fall back on, the new content must reach the disk before it takes
        // the old file's place.
        return write(content, path, kGameEncryptKey) && (mayLag || Files::sync(path));
    };
    if (!DiskSync::sharedInstance()->replace(file, writeTo)) return false;
    // Waits for the backup to be renewed as well, so the next write can usually go without
    // waiting.
    if (!mayLag) DiskSync::sharedInstance()->await();
    return true;
}

template <class Content> Content* readFirst(const SaveFile& file, Reader<Content> read) {
    if (const std::string* text = SaveJournal::sharedInstance()->find(file))
        return read(QNData::create(*text), "", nullptr);
    for (const std::string* path : {&file.path, &file.backup, &file.olderBackup}) {
        if (path->empty()) continue;
        // A file that is missing or cannot be read gives null, and the next path gets its turn.
        if (Content* content = read(QNData::createWithFile(*path), kGameEncryptKey, nullptr)) return content;
    }
    return nullptr;
}

}

// An object is turned into a dictionary first, and shares that path from there on.
bool SaveFile::write(QNCoding* object) const { return write(QNCoder::getEncodeObjectDictionary(object)); }

bool SaveFile::write(QNArray* array) const {
    return writeWithBackup(*this, QNKeyedArchiver::archiveArrayToFile, array);
}

bool SaveFile::write(QNDictionary* dictionary) const {
    return writeWithBackup(*this, QNKeyedArchiver::archiveDictionaryToFile, dictionary);
}

QNCoder* SaveFile::readObject() const { return readFirst(*this, QNKeyedArchiver::unarchiveObjectWithData); }

QNArray* SaveFile::readArray() const { return readFirst(*this, QNKeyedArchiver::unarchiveArrayWithData); }

QNDictionary* SaveFile::readDictionary() const {
    return readFirst(*this, QNKeyedArchiver::unarchiveDictionaryWithData);
}
