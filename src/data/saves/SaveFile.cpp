#include "data/saves/SaveFile.h"

#include "BuildSettings.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "framework/presentation/resources/QNFileHelper.h"

using namespace quarn2d;

namespace {

template <class Content> using Writer = bool (*)(Content*, const std::string& path, const std::string& key);
template <class Content> using Reader = Content* (*)(const std::string& path, const std::string& key, bool* ok);

template <class Content> bool writeWithBackup(const SaveFile& file, Writer<Content> write, Content* content) {
    const auto writeTo = [&](const std::string& path) { return write(content, path, kGameEncryptKey); };
    if (!QNFileHelper::replaceFile(file.path, writeTo)) return false;
    if (!file.backup.empty()) QNFileHelper::copyFile(file.path, file.backup);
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
